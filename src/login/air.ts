import { CommonCfg } from '../constants/config';
import { gameClock } from '../engine/clock';
import { Node } from '../engine/node';
import { Picture } from '../engine/picture';
import type { Control } from '../ui/control';

// They lie in the atlas of the loading screen, which is there before anything else.
const petalPicture = 'res/atlas/Update.atlas#Update/petal.png';
const glowPicture = 'res/atlas/Update.atlas#Update/glow.png';

const petals = 18;
const petalColors = [0xffc4d6, 0xffb0c8, 0xffdbe6, 0xffffff];
/** How far beyond the edges a petal comes and goes. */
const margin = 20;

/** Cherry blossom on a light wind, which blows from the right. */
export class Blossom extends Node {
  constructor() {
    super();
    this.touchable = false;
    for (let i = 0; i < petals; i++) this.addChild(new Petal(petalColors[i % petalColors.length]));
    gameClock.frameLoop(1, this, this.blow);
  }

  private blow() {
    for (const petal of this.children) (petal as Petal).fly(gameClock.delta / 1000);
  }
}

class Petal extends Picture {
  /** Near ones are larger and faster. */
  private readonly nearness = 0.45 + Math.random() * 0.65;
  private readonly rhythm = 0.7 + Math.random() * 0.8;
  private phase = Math.random() * 2 * Math.PI;

  constructor(color: number) {
    super(petalPicture);
    this.anchorX = this.anchorY = 0.5;
    this.tint = color;
    this.alpha = 0.55 + this.nearness * 0.4;
    this.position.set(Math.random() * CommonCfg.screenWidht, Math.random() * CommonCfg.screenHeight);
  }

  fly(seconds: number) {
    this.phase += seconds * this.rhythm;
    this.x -= (46 + 26 * Math.sin(this.phase)) * this.nearness * seconds;
    this.y += (34 + 16 * Math.cos(this.phase * 1.7)) * this.nearness * seconds;
    this.angle = 70 * Math.sin(this.phase) + 40;
    // Turning about its length, it shows now its face, now its edge.
    this.scale.set(this.nearness * (0.35 + 0.65 * Math.abs(Math.cos(this.phase * 1.3))), this.nearness);
    if (this.x < -margin || this.y > CommonCfg.screenHeight + margin) this.comeAgain();
  }

  /** Above the stage or at its right. */
  private comeAgain() {
    const { screenWidht, screenHeight } = CommonCfg;
    const way = Math.random() * (screenWidht + screenHeight / 2);
    this.position.set(Math.min(way, screenWidht) + margin, Math.max(way - screenWidht, 0) - margin);
  }
}

/** A soft patch of light, or in a dark colour of shadow. */
export class Glow extends Picture {
  constructor(color: number, width: number, height: number) {
    super();
    this.anchorX = this.anchorY = 0.5;
    this.touchable = false;
    this.tint = color;
    this.onLoad = () => this.scale.set(width / this.width, height / this.height);
    this.src = glowPicture;
  }

  /** Swells and fades, up to that strength. */
  pulse(strength: number): this {
    gameClock.frameLoop(1, this, () => {
      this.alpha = strength * (0.75 + 0.25 * Math.sin(gameClock.now / 900));
    });
    return this;
  }
}

/** Hardly to be seen, but without it the screen looks like a picture. */
export function breathe(control: Control) {
  control.setPivot(0.5, 0.5);
  gameClock.frameLoop(1, control, () => control.setScale(1 + 0.014 * Math.sin(gameClock.now / 900)));
}
