/*
 * Builds SVG fragments for a level's round picture, and a highlight around the same centre, 60 61,
 * to lay over it. Layers are painted in list order: shrinking discs leave rings of outline and
 * metal, then come the land, the landmark and the edges that cross its foot. The landmark's bounds
 * are measured first, so that it can be scaled to fit and then clipped.
 */
import { Resvg } from '@resvg/resvg-js';
import { scenery } from '../../maps/scenery';
import type { Level } from '../campaign';
import { fill, gradient, light, lighter, newId, outlineColor, oval, range, round, stroke, transform } from '../draw';
import type { Landscape } from './landscape';

/** What stands at a level's place, before its land and in a ring, on 120 by 120 points. */
export function medal({ landmark }: Level, { sky, ground }: Landscape, isBoss: boolean) {
  const [day, below, rim] = [newId(), newId(), newId()];
  const metal = isBoss ? ['#ffd9a0', '#e8633c', '#8a2436'] : ['#fff0b8', '#e0a848', '#94602c'];
  // The clip leaves the landmark free to rise over the ring above y 61, but below that it follows
  // the inner disc of radius 34.
  return [
    gradient(day, sky) + gradient(below, ground) + gradient(rim, metal),
    fill(oval(60, 64, 49), outlineColor, 0.3),
    fill(oval(60, 61, 48), outlineColor),
    fill(oval(60, 61, 45), `url(#${rim})`),
    fill(oval(60, 61, 36), outlineColor),
    fill(oval(60, 61, 34), `url(#${day})`),
    light(60, 58, 30, lighter(sky[sky.length - 1], 0.5), 0.8),
    fill('M27 69Q60 60 93 69A34 34 0 0 1 27 69z', `url(#${below})`),
    cut('M16 0h88v61h-10a34 34 0 0 1-68 0h-10z', standing(landmark)),
    stroke('M26 61a34 34 0 0 0 68 0', outlineColor, 3),
    stroke('M20 74a42 42 0 0 0 80 0', '#fff6dc', 2, 0.45),
  ].join('');
}

/** Lies over the medal of the level that the player looks at. */
export function chosenRing() {
  const points = range(4, (i) =>
    transform(
      fill('M0-56l9 13q-9-5-18 0z', '#ffe27a') + stroke('M0-56l9 13q-9-5-18 0z', outlineColor, 2),
      `translate(60 61) rotate(${i * 90 + 45})`,
    ),
  );
  // Five faint strokes, 6 to 26 wide, add up to about 0.58 opacity in the middle and fade
  // outwards.
  const glow = range(5, (i) => stroke(oval(60, 61, 44), '#ffd84a', 6 + i * 5, 0.16));
  return [...glow, stroke(oval(60, 61, 43), '#fff8d0', 5), ...points].join('');
}

/** The thing as large as the medal allows, its foot on the medal's ground. */
function standing(name: string) {
  const { svg } = scenery[name];
  const page = `<svg xmlns="http://www.w3.org/2000/svg" width="1400" height="1400">${transform(svg, 'translate(700 900)')}</svg>`;
  const box = new Resvg(page).getBBox()!;
  // The tighter side decides: a box of 132 by 100 gives 0.5 and 0.68, so the scale is 0.5.
  const size = Math.min(66 / box.width, 68 / box.height);
  // Takes off the 700 and 900 by which the measuring page shifted the drawing; change them
  // together.
  const [middle, foot] = [box.x - 700 + box.width / 2, box.y - 900 + box.height];
  return transform(svg, `translate(${round(60 - middle * size)} ${round(84 - foot * size)}) scale(${size.toFixed(3)})`);
}

function cut(shape: string, content: string) {
  const id = newId();
  return `<clipPath id="${id}"><path d="${shape}"/></clipPath><g clip-path="url(#${id})">${content}</g>`;
}
