/** A part of a text with a uniform look, or a picture in the line. */
export interface Piece {
  readonly text: string;
  readonly color?: string;
  readonly size?: number;
  readonly link?: string;
  /** Address below the resource root. */
  readonly picture?: string;
}

/** All lengths are limited, so that broken tags in a long text don't make the search slow. */
const tags = new RegExp(
  [
    /\[color=(?<color>#(?:[\da-f]{8}|[\da-f]{6}|[\da-f]{3}))\]/,
    /\[size=(?<size>\d{1,2})\]/,
    /\[\/(?<end>color|size)\]/,
    /<a href='(?<link>[^'<>]{0,200})'>/,
    /(?<linkEnd><\/a>)/,
    /<img src='(?<picture>[^'<>]{1,200})'\s?\/?>/,
    /(?<lineEnd><br\s?\/?>)/,
  ]
    .map((tag) => tag.source)
    .join('|'),
  'gi',
);

/** Splits a text at its tags. Anything that isn't one of the tags above remains text. */
export function parseMarkup(text: string): Piece[] {
  const pieces: Piece[] = [];
  const colors: string[] = [];
  const sizes: number[] = [];
  let link: string | undefined;
  let from = 0;
  const add = (piece: Piece) => pieces.push({ color: colors.at(-1), size: sizes.at(-1), link, ...piece });
  const addText = (end: number) => {
    if (end > from) add({ text: decode(text.slice(from, end)) });
  };
  const addPicture = (address: string) => {
    if (isLocal(address)) add({ text: '', picture: address });
  };

  for (const match of text.matchAll(tags)) {
    const tag = match.groups as Partial<Record<string, string>>;
    // A closing tag without an opening one is plain text.
    if (tag.end && (tag.end.toLowerCase() === 'color' ? colors : sizes).length === 0) continue;
    addText(match.index);
    from = match.index + match[0].length;
    if (tag.color) colors.push(tag.color);
    else if (tag.size) sizes.push(Math.max(Number(tag.size), 8));
    else if (tag.end) (tag.end.toLowerCase() === 'color' ? colors : sizes).pop();
    else if (tag.link !== undefined) link = decode(tag.link) || undefined;
    else if (tag.linkEnd) link = undefined;
    else if (tag.lineEnd) add({ text: '\n' });
    else if (tag.picture) addPicture(decode(tag.picture));
  }
  addText(text.length);
  return pieces;
}

/** Makes text typed by players safe in rich text, also as the target of a link: it shows exactly as typed. */
export function escapeText(text: string): string {
  return text.replace(/[&<>'"[\]]/g, (character) => `&#${character.charCodeAt(0)};`);
}

const entities: Record<string, string> = { nbsp: '\u00a0', amp: '&', lt: '<', gt: '>', quot: '"', apos: "'" };

/** Runs after the tags have been read, so that escaped text can't become a tag. */
function decode(text: string): string {
  return text.replace(/&(?:#(\d{1,6})|(nbsp|amp|lt|gt|quot|apos));/g, (_, code, name) =>
    code ? String.fromCodePoint(Number(code)) : entities[name],
  );
}

/** Only the game's own pictures are allowed: a foreign server would learn who reads the text. */
function isLocal(address: string): boolean {
  return !/^\s*([a-z][a-z\d+.-]*:|[/\\])/i.test(address) && !address.includes('..');
}
