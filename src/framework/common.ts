import { gameClock } from '../engine/clock';
import { grayMatrix } from '../engine/colorMatrix';
import { getText } from '../engine/http';
import type { Node } from '../engine/node';

/** Small helpers that screens, scenes and managers share. */
export class CommonFunc {
  /** The last `length` digits, with up to six zeros in front. */
  static prefixInteger(num: number, length: number): string {
    return `000000${num}`.slice(-length);
  }

  /** On the game's clock, which a battle speeds up. Never resolves if the caller's timers are cleared. */
  static wait(milliseconds: number, caller: object): Promise<void> {
    return gameClock.wait(milliseconds, caller);
  }

  static frameOnceAsync(frames: number, caller: object): Promise<void> {
    return new Promise((resolve) => gameClock.frameOnce(frames, caller, resolve));
  }

  /** Both ends are included. */
  static randomInt(min: number, max: number): number {
    return min + Math.floor(Math.random() * (max - min + 1));
  }

  /** Multiplies the colours of a node. */
  static setColor(obj: Node, r: number, g: number, b: number): void {
    CommonFunc.setSpriteColorByRGB(obj, r, g, b, 1);
  }

  /** Adds to the colours of a node: 1 is a full channel. Transparent parts stay transparent. */
  static addColor(obj: Node, r: number, g: number, b: number): void {
    obj.colorMatrix = [1, 0, 0, r, 0, 0, 1, 0, g, 0, 0, 0, 1, b, 0, 0, 0, 0, 1, 0];
  }

  static setGray(obj: Node, gray: boolean): void {
    if (gray) obj.colorMatrix = grayMatrix;
    else CommonFunc.setColor(obj, 1, 1, 1);
  }

  static setSpriteColorByRGB(obj: Node, r: number, g: number, b: number, a: number): void {
    obj.colorMatrix = [r, 0, 0, 0, 0, 0, g, 0, 0, 0, 0, 0, b, 0, 0, 0, 0, 0, a, 0];
  }

  /** Takes a colour such as "#aabbcc". Any other text changes nothing. */
  static setSpriteColor(obj: Node, text: string): void {
    const color = CommonFunc.getColorRGB(text);
    if (color) CommonFunc.setColor(obj, ...color);
  }

  /** The channels of "#abc" or "#aabbcc", from 0 to 1. */
  static getColorRGB(text: string): [r: number, g: number, b: number] | undefined {
    if (!/^#([\da-f]{3}|[\da-f]{6})$/i.test(text)) return undefined;
    const digits = text.length === 4 ? text.replace(/[\da-f]/gi, '$&$&') : text;
    const channel = (at: number) => Number.parseInt(digits.slice(at, at + 2), 16) / 255;
    return [channel(1), channel(3), channel(5)];
  }

  /** Numbers and their texts count as equal. */
  static includes(list: readonly unknown[] | null | undefined, value: unknown): boolean {
    return list?.some((element) => String(element) === String(value)) ?? false;
  }

  /** Adds a child in the order of y, so that figures in front cover those behind them. */
  static addChildSortByY(container: Node, obj: Node): void {
    const { children } = container;
    const next = children.findIndex((child) => child !== obj && child.y >= obj.y);
    container.addChildAt(obj, next < 0 ? children.length : next);
  }

  /** "01:02:05" */
  static getTimeLeft2BySecond(seconds: number): string {
    const whole = wholeSeconds(seconds);
    return clockText(whole / 3600, (whole / 60) % 60, whole % 60);
  }

  /** "62:05" */
  static getTimeMinutesBySecond(seconds: number): string {
    const whole = wholeSeconds(seconds);
    return clockText(whole / 60, whole % 60);
  }

  /** Turns the "\n" of tables into line breaks. */
  static getShowText(text: string): string {
    return text.replaceAll('\\n', '\n');
  }

  /** Returns nothing if the request fails. */
  static doHttpRequest(url: string): Promise<string | undefined> {
    return getText(url).catch(() => undefined);
  }
}

/** Rounded before it is split into minutes and seconds, or 59.6 would show as 60 seconds. */
function wholeSeconds(seconds: number): number {
  return Math.max(Math.round(seconds), 0);
}

function clockText(...fields: number[]): string {
  return fields.map((field) => CommonFunc.prefixInteger(Math.floor(field), 2)).join(':');
}
