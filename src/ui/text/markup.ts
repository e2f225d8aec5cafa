/** A stretch of text that looks the same all through, or a picture in the line. A line feed breaks the line. */
export interface Piece {
  readonly text: string;
  readonly color?: string;
  readonly size?: number;
  readonly link?: string;
  /** Address below the resource root. */
  readonly picture?: string;
}

/** Every length is bounded, so that a broken tag in a long text costs no more than a whole one. */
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

/** Reads the few tags there are. Whatever else stands in the text is shown as it was typed. */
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
    // An end without a beginning is no tag.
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

/** Makes what a player typed harmless inside rich text: it shows exactly as typed, also as the target of a link. */
export function escapeText(text: string): string {
  return text.replace(/[&<>'"[\]]/g, (character) => `&#${character.charCodeAt(0)};`);
}

const entities: Record<string, string> = { nbsp: '\u00a0', amp: '&', lt: '<', gt: '>', quot: '"', apos: "'" };

/** Comes last, so that nothing that was escaped turns into a tag. */
function decode(text: string): string {
  return text.replace(/&(?:#(\d{1,6})|(nbsp|amp|lt|gt|quot|apos));/g, (_, code, name) =>
    code ? String.fromCodePoint(Number(code)) : entities[name],
  );
}

/** A picture from elsewhere would tell a stranger who reads the line. */
function isLocal(address: string): boolean {
  return !/^\s*([a-z][a-z\d+.-]*:|[/\\])/i.test(address) && !address.includes('..');
}
