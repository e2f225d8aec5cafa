import { CommonCfg } from '../constants/config';
import { gameClock } from '../engine/clock';
import { Node } from '../engine/node';
import { Picture } from '../engine/picture';
import type { Control } from '../ui/control';

// From the atlas of the update screen, which loads before anything else.
const petalPicture = 'res/atlas/Update.atlas#Update/petal.png';
const glowPicture = 'res/atlas/Update.atlas#Update/glow.png';

const petals = 18;
const petalColors = [0xffc4d6, 0xffb0c8, 0xffdbe6, 0xffffff];
/** Distance beyond the stage's edges at which petals appear and disappear. */
const margin = 20;

/** Cherry petals that drift to the left. */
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
  /** Near petals are larger and faster. */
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
    // Looks as if the petal turned about its long axis.
    this.scale.set(this.nearness * (0.35 + 0.65 * Math.abs(Math.cos(this.phase * 1.3))), this.nearness);
    if (this.x < -margin || this.y > CommonCfg.screenHeight + margin) this.comeAgain();
  }

  /** Puts the petal back above the stage or to the right of it. */
  private comeAgain() {
    const { screenWidht, screenHeight } = CommonCfg;
    const way = Math.random() * (screenWidht + screenHeight / 2);
    this.position.set(Math.min(way, screenWidht) + margin, Math.max(way - screenWidht, 0) - margin);
  }
}

/** A soft spot of light. With a dark colour it is a shadow. */
export class Glow extends Picture {
  constructor(color: number, width: number, height: number) {
    super();
    this.anchorX = this.anchorY = 0.5;
    this.touchable = false;
    this.tint = color;
    this.onLoad = () => this.scale.set(width / this.width, height / this.height);
    this.src = glowPicture;
  }

  /** Lets the light pulse. `strength` is its highest alpha. */
  pulse(strength: number): this {
    gameClock.frameLoop(1, this, () => {
      this.alpha = strength * (0.75 + 0.25 * Math.sin(gameClock.now / 900));
    });
    return this;
  }
}

/** Lets a control grow and shrink very slightly, so that the screen looks alive. */
export function breathe(control: Control) {
  control.setPivot(0.5, 0.5);
  gameClock.frameLoop(1, control, () => control.setScale(1 + 0.014 * Math.sin(gameClock.now / 900)));
}
