import type { Control } from '../../ui/control';
import type { RichText } from '../../ui/richText';

/** Space between the words and the edge of the bubble. */
const [aside, above] = [14, 9];
/** Space between the face and the bubble, and the width of the bubble's tip. */
const gap = 8;
const tip = 10;

interface Line {
  readonly row: Control;
  readonly face?: Control;
  readonly ground: Control;
  readonly words: RichText;
  readonly isOwn: boolean;
}

/** Writes a line of chat and fits its bubble to the text. The player's own lines stand at the right. */
export function writeBubble({ row, face, ground, words, isOwn }: Line, text: string) {
  const head = face ? face.width + gap : 0;
  words.width = row.width - 2 * (head + aside) - tip;
  words.text = text;
  words.setSize(Math.min(words.width, Math.ceil(words.textWidth) + 1), Math.ceil(words.textHeight));
  ground.setSize(words.width + 2 * aside + tip, words.height + 2 * above);
  ground.x = isOwn ? row.width - head - ground.width : head;
  words.setPosition(ground.x + aside + (isOwn ? 0 : tip), ground.y + above);
  row.height = Math.max(head, ground.y + ground.height);
}
