import { expect, test } from 'vitest';
import { Msg } from '../../net/messages';
import { parseMarkup } from '../../ui/text/markup';
import { ChatMsg } from './line';

test('what a player typed is shown as typed, in his name too', () => {
  const name = "[size=99]O'Hara<br/>";
  const text = "<img src='x'/>[color=#ff0000]red[/color] &lt;";
  const line = new ChatMsg(new Msg.liaotianfasongRET({ name, text, type: 1 })).getShowContent();
  const pieces = parseMarkup(line);
  expect(pieces.map((piece) => piece.text).join('')).toBe(`|世界| [${name}]：${text}`);
  expect(pieces.find(({ link }) => link)?.link).toBe(name);
});
