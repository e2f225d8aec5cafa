import type { Component } from '../../ui/component';
import type { Control } from '../../ui/control';
import type { RichText } from '../../ui/richText';

/** Between the words and the edge of their ground. */
const [aside, above] = [14, 9];
/** The head, and the bubble's tip that points to it. */
const head = 64;
const tip = 10;

/** Short lines take only the room they need, long ones break where it ends. */
function write(label: RichText, ground: Control, text: string, room: number) {
  label.width = room;
  label.text = text;
  label.setSize(Math.min(room, Math.ceil(label.textWidth) + 1), Math.ceil(label.textHeight));
  ground.setSize(label.width + 2 * aside, label.height + 2 * above);
  label.y = ground.y + above;
}

export function writeLine(row: Component<'liaotian.ChatRow'>, text: string) {
  const ground = row.getChild('ground');
  write(row.getChild('n0'), ground, text, row.width - 2 * aside);
  row.height = ground.height;
}

export function writeBubble(row: Component<'liaotian.Comyou'>, text: string, isOwn: boolean) {
  const [label, ground] = [row.getChild('n3'), row.getChild('ground')];
  write(label, ground, text, row.width - 2 * (head + aside) - tip);
  ground.width += tip;
  ground.x = isOwn ? row.width - head - ground.width : head;
  label.x = ground.x + aside + (isOwn ? 0 : tip);
  row.height = Math.max(head, ground.y + ground.height);
}
