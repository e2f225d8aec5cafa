import { DataChat } from '../data/chat/chat';
import { EmojiParser } from '../data/chat/emoji';
import { model } from '../framework/data';
import type { Control } from '../ui/control';

const emoji = new EmojiParser();

/** What a strip of the chat needs of its list. */
interface Strip<C> {
  readonly height: number;
  readonly controls: readonly Control[];
  fill(lines: readonly string[], write: (cell: C, line: string) => void): void;
}

/** The latest of the chat in a strip: whole lines only, since the mere end of one tells nothing. */
export function showLatestLines<C>(strip: Strip<C>, most: number, write: (cell: C, line: string) => void): void {
  const lines = model(DataChat)
    .getAllChatCache()
    .slice(-most)
    .map((line) => emoji.parse(line.getShowContent()));
  strip.fill(lines, write);
  const heights = strip.controls.map(({ height }) => height);
  while (heights.length > 1 && heights.reduce((sum, height) => sum + height) > strip.height) heights.shift();
  if (heights.length < lines.length) strip.fill(lines.slice(-heights.length), write);
}
