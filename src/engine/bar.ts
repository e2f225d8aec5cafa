import { Sprite, Texture } from 'pixi.js';
import { Node } from './node';

/** A plain bar for figures and things on a map. Screens use `ProgressBar` of `src/ui/`. */
export class Bar extends Node {
  private readonly ground = this.addChild(new Sprite(Texture.WHITE));
  private readonly fill = this.addChild(new Sprite(Texture.WHITE));
  private fraction = 0;

  constructor(width: number, height: number, color: string, ground: string) {
    super();
    this.width = width;
    this.height = height;
    this.ground.setSize(width, height);
    this.ground.tint = ground;
    this.fill.tint = color;
    this.value = 0;
  }

  /** From 0 to 1. */
  get value(): number {
    return this.fraction;
  }

  set value(value: number) {
    this.fraction = Math.min(Math.max(value, 0), 1);
    this.fill.setSize(this.width * this.fraction, this.height);
  }
}
