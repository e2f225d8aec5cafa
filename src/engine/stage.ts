import { WebGLRenderer } from 'pixi.js';
import { gameClock, plainClock } from './clock';
import { display } from './display';
import { beatWhileHidden } from './heartbeat';
import { reportFailure } from './log';
import { Node } from './node';

const height = 640;
/** From 15:9 to the widest that the tiles of a map can fill. The rest of the screen stays empty. */
const narrowest = (height * 15) / 9;
const widest = 1536;

/** After a longer pause, such as a phone's sleep, the game goes on where it was instead of racing after the time. */
const longestFrame = 10_000;

class Stage {
  readonly root = new Node();
  readonly height = height;

  private readonly renderer = new WebGLRenderer();
  private lastFrame = 0;

  /** Taken from the screen's proportions once, at the start; a window that changes later only scales the picture. */
  get width(): number {
    return display.width;
  }

  get canvas(): HTMLCanvasElement {
    return this.renderer.canvas;
  }

  async start(parent: HTMLElement): Promise<void> {
    display.width = widthFor(parent.clientWidth, parent.clientHeight);
    await this.renderer.init({ width: display.width, height, backgroundColor: 0x000000, preferWebGLVersion: 2 });
    parent.append(this.renderer.canvas);
    new ResizeObserver(() => this.fit(parent)).observe(parent);
    this.fit(parent);

    this.lastFrame = performance.now();
    this.runFrames();
    beatWhileHidden(1000, () => this.tick());
  }

  /** Draws at the screen's own pixels, so that texts are sharp, and lets the browser place the canvas. */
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
   * Time and drawing are two steps, because whoever waited for a moment of this frame resumes between them: the picture
   * then shows what they did.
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

/** A phone that is held upright is about to be turned. */
function widthFor(screenWidth: number, screenHeight: number): number {
  const ratio = Math.max(screenWidth, screenHeight) / Math.min(screenWidth, screenHeight);
  return Math.min(Math.max(height * ratio, narrowest), widest);
}

export const stage = new Stage();
