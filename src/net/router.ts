import { Msg } from './messages';
import type { Message, MessageClass } from './schema';

type Type = Message['$type'];

/** Finds the type of a message by the name in its data. */
export class Router {
  private static readonly router: Record<string, MessageClass | undefined> = Msg;
  /** Known types by a number made of some letters of their names, which saves creating a string for each message. */
  private static readonly known = new Map<number, Type>();

  static find(frame: Uint8Array, start: number, end: number): Type | undefined {
    let key = end - start;
    for (let i = start; i < end; i += 3) key = (key * 31 + frame[i]) & 0xffffff;
    const known = Router.known.get(key);
    if (known && isName(known.name, frame, start, end)) return known;

    const type = Router.router[String.fromCharCode(...frame.subarray(start, end))]?.$type;
    if (type) Router.known.set(key, type);
    return type;
  }
}

function isName(name: string, frame: Uint8Array, start: number, end: number): boolean {
  if (name.length !== end - start) return false;
  for (let i = start; i < end; i++) if (frame[i] !== name.charCodeAt(i - start)) return false;
  return true;
}
