/*
 * Checks public chat lines by what a player would see: a line is built from a message, turned into
 * rich text by `getShowContent`, and read back through `parseMarkup`. Pieces are compared by text,
 * colour, link or picture.
 */
import { expect, test } from 'vitest';
import { ChatChannel } from '../../constants/chat';
import { model } from '../../framework/data';
import { Msg } from '../../net/messages';
import { parseMarkup } from '../../ui/text/markup';
import { GameDBCfg } from '../tables';
import { channelName } from './channels';
import { DataChat } from './chat';
import { EmojiParser } from './emoji';
import { ChatMsg } from './line';

const { worldChat, zhanchangChat, systemChat, notable } = ChatChannel;

test.each([worldChat, zhanchangChat])(
  'what a player typed on channel %i is shown as typed, in his name too',
  (type) => {
    const name = "[size=99]O'Hara<br/>";
    const text = "<img src='x'/>[color=#ff0000]red[/color] &lt;";
    const line = new ChatMsg(new Msg.liaotianfasongRET({ name, text, type })).getShowContent();
    // An unescaped bracket or `<` would be taken as markup here and go missing from the joined
    // text. The typed `&lt;` must come back as those four characters.
    const pieces = parseMarkup(line);
    expect(pieces.map((piece) => piece.text).join('')).toBe(`|${channelName(type)}| [${name}]：${text}`);
    expect(pieces.find(({ link }) => link)?.link).toBe(name);
  },
);

test("the server's own lines have its colours, in the chat and across the screen", () => {
  const text = '恭喜[color=#1bd103]小满[/color]获得传世长剑';
  const chat = model(DataChat);
  for (const type of [systemChat, notable]) chat.onChatRet(new Msg.liaotianfasongRET({ text, type }));
  const [line] = chat.getChatCache(systemChat);
  for (const shown of [line.getShowContent(), chat.notableCache[0]]) {
    // The inner tag colours only the name; after it closes, the system colour applies again.
    expect(parseMarkup(shown).slice(-2)).toMatchObject([
      { text: '小满', color: '#1bd103' },
      { text: '获得传世长剑', color: '#f49111' },
    ]);
  }
});

test('emoji tags become pictures, but not in a name, and only those that there are', () => {
  // Must come before `new EmojiParser()`, which reads the face keys once, when it is built. Key 3
  // is absent, so `[:3]` stays text.
  Object.assign(GameDBCfg.Instance, { faceJson: { 1: {}, A2: {} } });
  const line = new ChatMsg(new Msg.liaotianfasongRET({ name: '[:1]', text: '[:1]喵[:A2][:3]', type: 1 }));
  const pieces = parseMarkup(new EmojiParser().parse(line.getShowContent()));
  expect(pieces.flatMap(({ picture }) => picture ?? [])).toEqual(['sprites/Emoji/1.png', 'sprites/Emoji/a2.png']);
  expect(pieces.map(({ text }) => text).join('')).toBe('|世界| [[:1]]：喵[:3]');
});
