/*
 * Holds the palette, the looks of texts and the colours of rich text tags, all built from one set
 * of colour families. The order matters: `colors` is filled when the module loads, and the looks
 * and tags below read their values out of it right away. `fillColors` looks names up in the same
 * table, so drawings, markup and texts share one palette.
 */
import type { TextLook } from '../../../src/ui/format';

/** Families of four steps: light edge, face, shade, outline. */
const families: Record<string, string> = {
  gold: '#fff4c6 #fbd578 #dd9a30 #86500f',
  amber: '#fff1b5 #fcc04a #d07a1c #7c420d',
  wood: '#a3724a #70482b #4c2e1b #2a180e',
  paper: '#fdf6e3 #f4e5c4 #e0c799 #b48f5c',
  rose: '#ea7a50 #c24630 #7a2217 #4a120c',
  jade: '#b9e07a #63ab3e #2f6a23 #173d12',
  sky: '#a5dcea #4297bb #1f5a78 #0f3449',
  lilac: '#e0c2ff #a163dc #5e2f93 #33155a',
  steel: '#f7fbff #b9c6d2 #6f8091 #323e4b',
  hide: '#f0c48c #b97a41 #74431f #3b1e0c',
  gray: '#e6dfd2 #b3a898 #7a7062 #4a4238',
  // Qualities, from common to mythic: edge, face, shade, ground.
  q1: '#efeade #a89d8b #655c4e #3f382f',
  q2: '#c9f09a #58ac40 #2a5f22 #183c13',
  q3: '#b0e2ff #3c8edb #1d4c85 #123156',
  q4: '#e6c4ff #a05be0 #552a86 #351856',
  q5: '#ffe0a0 #f28c1e #8f4708 #5c2c04',
  q6: '#ffc0ae #e63f2e #861a10 #560d07',
};

/**
 * Each family is spread into names numbered from 1: `gold` gives gold1 "#fff4c6" to gold4
 * "#86500f", and the quality `q1` gives q11 to q14. The families come last, so one of their names
 * would replace an equal one above.
 */
export const colors: Record<string, string> = {
  ink: '#4a2c17',
  ink2: '#7d5937',
  cream: '#fff5dc',
  red: '#e2402c',
  green: '#3d8a2a',
  blue: '#2f7fc4',
  white: '#ffffff',
  black: '#000000',
  ...Object.fromEntries(
    Object.entries(families).flatMap(([name, steps]) => steps.split(' ').map((color, i) => [`${name}${i + 1}`, color])),
  ),
};

const title = '"ZCOOL KuaiLe", "Noto Sans SC"';
const body = '"Noto Sans SC"';
/**
 * Spread first into the looks that use it, so that their own fields win: `crit` has a stroke width
 * of 5.5 instead of 4.5.
 */
const number = { font: `"Noto Digits", ${body}`, weight: 900, strokeWidth: 4.5 };
/**
 * `as const` keeps "dark" a literal type, which would otherwise widen to any string when it is
 * spread into a look.
 */
const onDark = { stroke: colors.wood4, ground: 'dark' } as const;
/**
 * Three colours from light to dark, where most looks have a single fill.
 */
const shine = [colors.gold1, colors.gold2, colors.gold3];

/**
 * A stroke does more than draw an outline: `inkText` takes the second colour of a tag for looks
 * that have one, and the first for the others. So <b> becomes "#c24630" in `body` and "#fbd578" in
 * `light`. `body` has to stay, as it is the look used when an element names none.
 */
export const looks: Record<string, TextLook> = {
  title: { font: title, size: 32, fill: colors.cream, stroke: colors.rose4, strokeWidth: 3 },
  head: { font: title, size: 24, fill: colors.ink },
  body: { font: body, weight: 700, size: 20, fill: colors.ink },
  small: { font: body, weight: 700, size: 17, fill: colors.ink2 },
  said: { font: body, weight: 700, size: 19, fill: colors.ink, ground: 'paper' },
  light: { font: body, weight: 700, size: 18, fill: colors.cream, ...onDark, strokeWidth: 2 },
  label: { font: title, size: 18, fill: colors.cream, ...onDark, strokeWidth: 2.5 },
  num: { font: body, weight: 700, size: 16, fill: colors.white, ...onDark, strokeWidth: 2 },
  foe: { font: body, weight: 900, size: 17, fill: colors.red, stroke: colors.cream, strokeWidth: 3.5 },
  halo: { font: body, weight: 900, size: 16, fill: colors.ink, stroke: colors.cream, strokeWidth: 3, ground: 'paper' },
  grade: { font: body, weight: 900, size: 20, fill: colors.ink, ground: 'paper' },
  btn: { font: title, size: 26, fill: colors.cream, stroke: colors.wood4, strokeWidth: 2.5 },
  btnink: { font: title, size: 26, fill: colors.ink },
  gold: { font: title, size: 22, fill: colors.gold2, ...onDark, strokeWidth: 2.5 },
  name: { font: body, weight: 900, size: 22, fill: colors.gold2, ...onDark, strokeWidth: 2 },
  power: { font: `"Noto Digits", ${body}`, weight: 900, size: 22, fill: shine, stroke: colors.wood4, strokeWidth: 2.5 },
  banner: { font: title, size: 44, fill: shine, stroke: colors.rose4, strokeWidth: 4 },
  // Numbers that rise from fighters.
  hit: { ...number, size: 40, fill: ['#ffffff', '#fff0d2', '#ffb866'], stroke: '#6d190b' },
  crit: { ...number, size: 56, fill: ['#fff7b8', '#ffcf33', '#ff6a1f'], stroke: '#7d0d0a', strokeWidth: 5.5 },
  cure: { ...number, size: 38, fill: ['#faffdf', '#b4f36e', '#43b13c'], stroke: '#0f4519' },
};

/** Short tags of rich texts, with their colour on parchment and on dark grounds. */
export const inkTags: Record<string, [onPaper: string, onDark: string]> = {
  b: [colors.rose2, colors.gold2],
  num: [colors.green, colors.jade1],
  dim: [colors.ink2, colors.paper3],
  bad: [colors.red, '#ff8a70'],
  ...Object.fromEntries([1, 2, 3, 4, 5, 6].map((q) => [`q${q}`, [colors[`q${q}3`], colors[`q${q}1`]]])),
};

/** Puts values in for "$gold2" and the like; `unknown` is told of names that there are not. */
export function fillColors(text: string, unknown: (name: string) => void): string {
  // A name begins with a small letter and runs as far as letters, digits and underscores go, so
  // "$gold2" is read whole and "$5" is left alone.
  return text.replace(/\$([a-z]\w*)/g, (whole, name: string) => {
    // Told once for each occurrence; `Problems` itself keeps equal lines from piling up.
    if (!colors[name]) unknown(name);
    // An unknown name stays in the text with its "$", while "$wood4" becomes "#2a180e".
    return colors[name] ?? whole;
  });
}
