// biome-ignore-all format: points belong in pairs

/** What people walk on in streets and squares, and the lawn beside it. */
import { fill, oval, type Point, polygon, range, round, seeded, stroke } from '../art/draw';
import type { Clearing, Line } from './plans';

/**
 * Piers and rails are not roads, nor is any kind that isn't named here.
 */
export const isRoad = ({ kind }: Line) => kind === 'stone' || kind === 'dirt';

const joint = '#b39c80';

/** Stones of many tints, no two courses alike; here and there grass grows between them. */
function slabs() {
  // A fixed seed gives the same stones on every run. Adding or moving a call of random changes all
  // the tints after it.
  const random = seeded(3);
  const tints = ['#dccbb0', '#e8dac0', '#e0cfb4', '#d6c3a6', '#ebdfc8', '#dfcdb6'];
  const stones = range(6, (row) => {
    // Both rows add up to 256, the width of the pattern; with another sum the courses would not
    // join where it repeats.
    const widths = row % 2 ? [70, 54, 74, 58] : [54, 76, 60, 66];
    const chosen = widths.map(() => tints[Math.floor(random() * tints.length)]);
    // Odd courses start 30 points outside, so their first stone shows 40 of its 70 points here.
    // Its copy starts at 226 and shows the other 30.
    let x = row % 2 ? -30 : 0;
    // The first comes again at the other edge, where the pattern begins anew.
    return [...widths, widths[0]].map((width, i) => {
      const tint = chosen[i % chosen.length];
      // The outline spans x + 2 to x + width and 37 of the 42 points of a course. What is left
      // over shows the joint colour beneath.
      const stone = fill(`M${x + 5} ${row * 42 + 2.5}h${width - 8}q3 0 3 4v29q0 4-3 4h${8 - width}q-3 0-3-4v-29q0-4 3-4z`, tint)
        + stroke(`M${x + 7} ${row * 42 + 5}h${width - 13}`, '#fbf3e2', 2.5, 0.8);
      x += width;
      return stone;
    }).join('');
  });
  // Each y is a multiple of 42, so the grass sits on a joint between courses, and it keeps clear
  // of the side edges, where it would be cut.
  const moss = [[54, 42], [128, 168], [196, 84], [30, 210]].map(([x, y]) => stroke(`M${x - 7} ${y}h14M${x} ${y}v7`, '#93b068', 5, 0.7));
  return `<pattern id="slab" width="256" height="252" patternUnits="userSpaceOnUse">${fill('M0 0h256v252H0z', joint)}${stones.join('')}${moss.join('')}</pattern>`;
}

/** Blades and clover, hardly to be seen: they keep a lawn from looking like paper. */
function lawn() {
  const random = seeded(11);
  // Every third one is a clover, the others are pairs of blades. The margins keep them whole:
  // blades rise at most 11 points, and y starts at 14.
  const blades = range(46, (i) => {
    const [x, y] = [12 + random() * 360, 14 + random() * 270].map(Math.round);
    return i % 3 ? stroke(`M${x} ${y}q-1-6-4-9M${x + 4} ${y}q0-7 3-11`, '#3f7a3a', 2.6, 0.2) : fill(oval(x, y, 5, 3), '#fffbd0', 0.3);
  });
  return `<pattern id="lawn" width="384" height="300" patternUnits="userSpaceOnUse">${blades.join('')}</pattern>`;
}

function gravel() {
  const random = seeded(5);
  // Four random numbers go to each pebble. At its largest it reaches from 1 to 255 across, so the
  // edge of the pattern cuts none.
  const pebbles = range(26, (i) => fill(oval(8 + random() * 240, 8 + random() * 184, 3 + random() * 4, 2.5 + random() * 2), i % 2 ? '#cda56e' : '#f6e0b4', 0.8));
  return `<pattern id="gravel" width="256" height="200" patternUnits="userSpaceOnUse">${pebbles.join('')}</pattern>`;
}

/**
 * Built once, when the module loads. A fill finds a pattern by its id, so these have to be in the
 * same SVG as the shapes that use them.
 */
export const patterns = slabs() + lawn() + gravel();

/** Rings of stone about a sun. Streets run into its outermost ring. */
export function plaza([x, y, radius]: Clearing) {
  // Heights are divided by 1.4, as in disc, so that stones and discs keep to the same oval.
  const at = (angle: number, reach: number): Point => [x + reach * Math.cos(angle), y + (reach / 1.4) * Math.sin(angle)];
  const disc = (reach: number, color: string) => fill(oval(x, y, reach, reach / 1.4), color);
  const ring = (outer: number, inner: number, count: number, colors: string[]) => {
    const step = (2 * Math.PI) / count;
    const stones = range(count, (i) => {
      // The gap is an angle and not a length, so the joints between stones narrow towards the
      // middle.
      const [from, to] = [i * step + 0.007, (i + 1) * step - 0.007];
      const corners = [at(from, outer - 3), at((from + to) / 2, outer - 2), at(to, outer - 3), at(to, inner + 3), at((from + to) / 2, inner + 3), at(from, inner + 3)];
      // The tint follows from the index alone. With four colours the stones take 0, 0, 0, 1, 1, 1,
      // 2 and so on.
      return fill(polygon(corners), colors[(i * 7 + (i % 3)) % colors.length]);
    });
    return stones.join('');
  };
  const cream = ['#e8dac0', '#dfceb2', '#ebdfc8', '#e3d3b8'];
  const rose = ['#dba98c', '#d49f82', '#e0b296'];
  const sun = Math.min(radius * 0.5, 300);
  const depth = 62;
  // The depth is only a wish: the number of courses is rounded and the width then fitted to it.
  // For a radius of 780 the sun takes 300, and the 430 left make 7 courses of about 61. It takes a
  // radius of 162 to get one course.
  const courses = Math.round((radius - 50 - sun) / depth);
  const width = (radius - 50 - sun) / courses;
  const rings = range(courses, (i) => {
    const outer = radius - 50 - i * width;
    return ring(outer, outer - width, Math.round(outer / 11), i === 1 ? rose : cream);
  });
  // Long and short rays take turns, 22.5 degrees apart. The longest ends at 0.94 of the sun,
  // inside the pale disc for a sun of more than 150.
  const rays = range(16, (i) => {
    const angle = (i * Math.PI) / 8;
    const reach = i % 2 ? sun * 0.74 : sun * 0.94;
    return fill(polygon([at(angle - 0.17, sun * 0.5), at(angle, reach), at(angle + 0.17, sun * 0.5)]), i % 2 ? '#e8b96a' : '#d98f6a');
  });
  // Later shapes cover earlier ones. The rays start at 0.5 of the sun, and the disc of 0.52 drawn
  // after them hides their feet.
  return [
    disc(radius + 18, '#a08c70'), disc(radius, joint), ring(radius, radius - 50, Math.round(radius / 9), ['#c9b494', '#d3bf9f']), ...rings,
    disc(sun, '#c9a074'), disc(sun - 9, '#f2e6d0'), ...rays, disc(sun * 0.52, '#c9a074'), disc(sun * 0.49, '#f0cf8a'), disc(sun * 0.36, '#f7e2b0'),
  ].join('');
}

/** Planks on piles, out over the water. */
export function pier({ width, points: [[fromX, fromY], [toX, toY]] }: Line) {
  const half = width / 2;
  // One may walk round its last point, as at the end of a road.
  const length = Math.hypot(toX - fromX, toY - fromY) + half;
  // In degrees, as rotate expects. The pier is drawn along the x axis from 0 and turned into place
  // afterwards.
  const angle = (Math.atan2(toY - fromY, toX - fromX) * 180) / Math.PI;
  // Only whole planks are laid: a length of 415 gets 17 of them, and the last 7 points show the
  // bare deck.
  const planks = range(Math.floor(length / 24), (i) => fill(`M${i * 24 + 1.5} ${-half}h21v${width}h-21z`, ['#cf9a64', '#c48f5a', '#d8a670'][(i * 5) % 3]));
  // The limit of length - 8 keeps the last pair from standing beyond the end of the deck.
  const piles = range(Math.floor(length / 110) + 1, (i) => [-half, half].map((side) =>
    fill(oval(Math.min(i * 110 + 14, length - 8), side, 13), '#5a3a34') + fill(oval(Math.min(i * 110 + 14, length - 8), side, 9), '#b57a4a')).join(''));
  // Used three times: as shadow, as ground for the planks and as outline. The shadow is moved 30
  // points before the turn, so it falls straight down whichever way the pier points.
  const deck = `M0 ${-half}h${round(length)}v${width}h${round(-length)}z`;
  return [
    `<g transform="translate(${fromX} ${fromY + 30}) rotate(${round(angle)})">${fill(deck, '#2f6f8f', 0.45)}</g>`,
    `<g transform="translate(${fromX} ${fromY}) rotate(${round(angle)})">${fill(deck, '#8a5a3a')}${planks.join('')}${stroke(deck, '#5a3a34', 6)}${piles.join('')}</g>`,
  ].join('');
}
