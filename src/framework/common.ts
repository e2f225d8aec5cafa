import { gameClock } from '../engine/clock';
import { grayMatrix } from '../engine/colorMatrix';
import { getText } from '../engine/http';
import type { Node } from '../engine/node';

/** Small helpers that screens, scenes and managers share. */
export class CommonFunc {
  /** The last `length` digits, filled up with up to six zeros. */
  static prefixInteger(num: number, length: number): string {
    return `000000${num}`.slice(-length);
  }

  /** On the game's clock, which a battle speeds up. Clearing the caller's timers drops it for good. */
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

  /** Multiplies the colours. */
  static setColor(obj: Node, r: number, g: number, b: number): void {
    CommonFunc.setSpriteColorByRGB(obj, r, g, b, 1);
  }

  /** Adds shares of a full channel where the picture is solid. */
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

  /** Tints by a colour text; a text that is none changes nothing. */
  static setSpriteColor(obj: Node, text: string): void {
    const color = CommonFunc.getColorRGB(text);
    if (color) CommonFunc.setColor(obj, ...color);
  }

  /** The channels of "#abc" or "#aabbcc" as shares. */
  static getColorRGB(text: string): [r: number, g: number, b: number] | undefined {
    if (!/^#([\da-f]{3}|[\da-f]{6})$/i.test(text)) return undefined;
    const digits = text.length === 4 ? text.replace(/[\da-f]/gi, '$&$&') : text;
    const channel = (at: number) => Number.parseInt(digits.slice(at, at + 2), 16) / 255;
    return [channel(1), channel(3), channel(5)];
  }

  /** A number also equals its text. */
  static includes(list: readonly unknown[] | null | undefined, value: unknown): boolean {
    return list?.some((element) => String(element) === String(value)) ?? false;
  }

  /** Keeps the children in the order of their feet: whoever stands lower is drawn over the others. */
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

  /** Tables write a line break as a backslash and an n. */
  static getShowText(text: string): string {
    return text.replaceAll('\\n', '\n');
  }

  /** The answer's text, or nothing when there is none. */
  static doHttpRequest(url: string): Promise<string | undefined> {
    return getText(url).catch(() => undefined);
  }
}

/** Rounded before it is split, or 59.6 would show as sixty seconds. */
function wholeSeconds(seconds: number): number {
  return Math.max(Math.round(seconds), 0);
}

function clockText(...fields: number[]): string {
  return fields.map((field) => CommonFunc.prefixInteger(Math.floor(field), 2)).join(':');
}
