/*
 * Checks parseMarkup against a table of markup and expected pieces, and its running time on long
 * broken input. Some inputs go through escapeText first, which shows that the two together give
 * back what was typed, both as text and as the target of a link.
 */
import { expect, test } from 'vitest';
import { escapeText, parseMarkup } from './markup';

const plain = (text: string) => [{ text }];
const cases: Record<string, [markup: string, pieces: object[]]> = {
  'colour, and brackets that are none': [
    '[男剑士][color=#DBBE84]力    量[/color]*7',
    [{ text: '[男剑士]' }, { text: '力    量', color: '#DBBE84' }, { text: '*7' }],
  ],
  'a link in a colour': [
    "[color=#f49111][<a href='小明'>小明</a>][/color]：",
    [
      { text: '[', color: '#f49111' },
      { text: '小明', color: '#f49111', link: '小明' },
      { text: ']', color: '#f49111' },
      { text: '：' },
    ],
  ],
  'breaks and entities': ['a<br/>&nbsp;b\n&amp;lt;', [{ text: 'a' }, { text: '\n' }, { text: '\u00a0b\n&lt;' }]],
  'a picture of ours': ["<img src='sprites/Emoji/a.png'/>", [{ text: '', picture: 'sprites/Emoji/a.png' }]],
  'pictures from elsewhere': ["<img src='https://x.y/z.png'/><img src='//x.y/z'/><img src='../z'/>", []],
  'an end without a beginning': ['a[/color]b[/size]', plain('a[/color]b[/size]')],
  'tags that are none of ours': ['<b>1</b><script>[url=x]&copy;', plain('<b>1</b><script>[url=x]&copy;')],
  'what a player typed': [
    escapeText("</a>[color=#f00]&lt;<img src='x'/>"),
    plain("</a>[color=#f00]&lt;<img src='x'/>"),
  ],
  'a player in a link': [`<a href='${escapeText("'>x<a href='y")}'>!</a>`, [{ text: '!', link: "'>x<a href='y" }]],
};

test.each(Object.entries(cases))('%s', (_, [markup, pieces]) => {
  // The round trip through JSON drops keys that are undefined, so a case lists only what its tags
  // set.
  expect(parseMarkup(markup).map((piece) => JSON.parse(JSON.stringify(piece)))).toEqual(pieces);
});

test('a long text of broken tags takes no time', () => {
  const start = performance.now();
  // The first four parts never complete a tag or an entity, so the search fails anew at each
  // repeat. The last one is a valid tag, which leaves 20,000 sizes open.
  for (const part of ["<a href='", '[color=', "<img src='a", '&#1', '[size=20]']) parseMarkup(part.repeat(20_000));
  expect(performance.now() - start).toBeLessThan(1000);
});
