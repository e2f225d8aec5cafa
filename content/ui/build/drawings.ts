import { existsSync, readdirSync, readFileSync } from 'node:fs';
import type { Four } from '../../../src/ui/format';

/** A picture before it is painted. */
export interface Drawing {
  width: number;
  height: number;
  slice?: Four;
  /** How far its shadow reaches outside the control. */
  bleed: number;
  /** Pixels a point. */
  density: number;
  /** The whole picture as SVG, colours by name. */
  svg(): string;
}

export interface Clip {
  width: number;
  height: number;
  bleed: number;
  fps: number;
  frames: number;
}

export interface Drawings {
  pictures: Map<string, Drawing>;
  clips: Map<string, Clip>;
}

/**
 * The SVG files of a package. One file may give several pictures: `variants="jade rose"` fills `$v1` to `$v4` with a
 * colour family and names the picture "button-jade", `variants="frame_1=q1"` names it itself; `words="done=完成"` does
 * the same for `$words`. `frames="8"` makes a movie clip, in which `{…}` is worked out for every frame, t running from
 * 0 to 1.
 */
export function readDrawings(folder: string): Drawings {
  const drawings: Drawings = { pictures: new Map(), clips: new Map() };
  for (const file of existsSync(folder) ? readdirSync(folder).sort() : []) {
    if (!file.endsWith('.svg')) continue;
    const svg = readFileSync(`${folder}/${file}`, 'utf8');
    for (const [name, variety] of varietiesOf(file.slice(0, -4), svg)) add(drawings, name, variety);
  }
  return drawings;
}

function varietiesOf(name: string, svg: string): [name: string, svg: string][] {
  const listed = (attribute: string) => {
    const entries = headOf(svg, attribute)?.split(' ') ?? [];
    return entries.map((entry) => (entry.includes('=') ? entry.split('=') : [`${name}-${entry}`, entry]));
  };
  const varieties = [
    ...listed('variants').map(([own, family]) => [own, svg.replace(/\$v(\d)/g, `$$${family}$1`)] as [string, string]),
    ...listed('words').map(([own, words]) => [own, svg.replaceAll('$words', words)] as [string, string]),
  ];
  return varieties.length > 0 ? varieties : [[name, svg]];
}

function add({ pictures, clips }: Drawings, name: string, svg: string) {
  const frames = Number(headOf(svg, 'frames') ?? 0);
  for (let i = 0; i < frames; i++) pictures.set(`${name}.${i}`, drawing(workOut(svg, i / frames), 1));
  const picture = drawing(svg);
  if (frames) clips.set(name, { ...picture, frames, fps: Number(headOf(svg, 'fps') ?? 12) });
  else pictures.set(name, picture);
}

/** Moving pictures are painted coarser: nobody sees it, and there are many. */
export function drawing(svg: string, density = 2): Drawing {
  const slice = headOf(svg, 'slice');
  return {
    width: Number(headOf(svg, 'width')),
    height: Number(headOf(svg, 'height')),
    bleed: Number(headOf(svg, 'bleed') ?? 0),
    density: Number(headOf(svg, 'density') ?? density),
    ...(slice && { slice: four(slice) }),
    svg: () => svg,
  };
}

function headOf(svg: string, attribute: string) {
  return svg.match(/<svg[^>]*>/)?.[0].match(new RegExp(`\\b${attribute}="([^"]*)"`))?.[1];
}

function workOut(svg: string, t: number) {
  return svg.replace(/\{([^}]+)\}/g, (_, formula: string) => {
    const value = Number(new Function('t', 'Math', `return ${formula}`)(t, Math));
    return String(Math.round(value * 1000) / 1000);
  });
}

/** One to four numbers, as in CSS: top, right, bottom, left. */
export function four(text: string): Four {
  const [top, right = top, bottom = top, left = right] = text.split(' ').map(Number);
  return [top, right, bottom, left];
}
