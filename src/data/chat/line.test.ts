import { expect, test } from 'vitest';
import { Msg } from '../../net/messages';
import { parseMarkup } from '../../ui/text/markup';
import { GameDBCfg } from '../tables';
import { EmojiParser } from './emoji';
import { ChatMsg } from './line';

test('what a player typed is shown as typed, in his name too', () => {
  const name = "[size=99]O'Hara<br/>";
  const text = "<img src='x'/>[color=#ff0000]red[/color] &lt;";
  const line = new ChatMsg(new Msg.liaotianfasongRET({ name, text, type: 1 })).getShowContent();
  const pieces = parseMarkup(line);
  expect(pieces.map((piece) => piece.text).join('')).toBe(`|世界| [${name}]：${text}`);
  expect(pieces.find(({ link }) => link)?.link).toBe(name);
});

test('emoji tags become pictures, but not in a name, and only those that there are', () => {
  Object.assign(GameDBCfg.Instance, { faceJson: { 1: {}, A2: {} } });
  const line = new ChatMsg(new Msg.liaotianfasongRET({ name: '[:1]', text: '[:1]喵[:A2][:3]', type: 1 }));
  const pieces = parseMarkup(new EmojiParser().parse(line.getShowContent()));
  expect(pieces.flatMap(({ picture }) => picture ?? [])).toEqual(['sprites/Emoji/1.png', 'sprites/Emoji/a2.png']);
  expect(pieces.map(({ text }) => text).join('')).toBe('|世界| [[:1]]：喵[:3]');
});
