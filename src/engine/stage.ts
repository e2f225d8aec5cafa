import { WebGLRenderer } from 'pixi.js';
import { gameClock, plainClock } from './clock';
import { display } from './display';
import { beatWhileHidden } from './heartbeat';
import { reportFailure } from './log';
import { Node } from './node';

const height = 640;
/** Width of the stage: at least 15:9, at most what the tiles of a map fill. The rest of the screen stays black. */
const narrowest = (height * 15) / 9;
const widest = 1536;

/** After a longer pause, such as a phone's sleep, the game doesn't try to catch up on the time that has passed. */
const longestFrame = 10_000;

class Stage {
  readonly root = new Node();
  readonly height = height;

  private readonly renderer = new WebGLRenderer();
  private lastFrame = 0;

  /** Set once, from the screen's proportions at the start. A window that changes later only scales the stage. */
  get width(): number {
    return display.width;
  }

  get canvas(): HTMLCanvasElement {
    return this.renderer.canvas;
  }

  /** `size` is that of the parent, unless it is about to change. */
  async start(parent: HTMLElement, size = { width: parent.clientWidth, height: parent.clientHeight }): Promise<void> {
    display.width = widthFor(size.width, size.height);
    await this.renderer.init({ width: display.width, height, backgroundColor: 0x000000, preferWebGLVersion: 2 });
    parent.append(this.renderer.canvas);
    new ResizeObserver(() => this.fit(parent)).observe(parent);
    this.fit(parent);

    this.lastFrame = performance.now();
    this.runFrames();
    beatWhileHidden(1000, () => this.tick());
  }

  /** Scales the canvas into its parent, and draws at the screen's resolution to keep texts sharp. */
  private fit(parent: HTMLElement): void {
    const { canvas } = this.renderer;
    const scale = Math.min(parent.clientWidth / display.width, parent.clientHeight / height);
    const before = display.resolution;
    display.resolution = Math.max(scale * devicePixelRatio, 0.1);
    if (display.resolution !== before) for (const painter of display.painters) painter.repaint();
    this.renderer.resize(display.width, height, display.resolution);
    canvas.style.width = `${display.width * scale}px`;
    canvas.style.height = `${height * scale}px`;
  }

  /**
   * Two callbacks, as code that awaits the clock resumes between them. What it changes is drawn in the same frame.
   */
  private readonly runFrames = (): void => {
    requestAnimationFrame(this.tick);
    requestAnimationFrame(this.draw);
  };

  private readonly tick = (): void => {
    const now = performance.now();
    const passed = Math.min(now - this.lastFrame, longestFrame);
    this.lastFrame = now;
    plainClock.advance(passed);
    gameClock.advance(passed);
  };

  private readonly draw = (): void => {
    this.runFrames();
    try {
      this.renderer.render(this.root);
    } catch (error) {
      reportFailure(error);
    }
  };
}

/** A phone held upright counts as turned, as the game is played in landscape. */
function widthFor(screenWidth: number, screenHeight: number): number {
  const ratio = Math.max(screenWidth, screenHeight) / Math.min(screenWidth, screenHeight);
  return Math.min(Math.max(height * ratio, narrowest), widest);
}

export const stage = new Stage();
