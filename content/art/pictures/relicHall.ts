/** Where artifacts are shown: four niches, each with a light that waits. */
import { darker, fill, gradient, light, lighter, newId, outlineColor, oval, range, stroke, transform } from '../draw';

/**
 * The shapes below use these measures as plain numbers, so a change here resizes the picture but
 * not the hall.
 */
export const hallSize = { width: 872, height: 370 };
/** The middle of each niche. */
const niches = range(4, (i) => 145 + i * 194);
const floorLine = 306;

/**
 * The wall reaches down to y 320 although the floor begins at 306, so that no gap shows between
 * them. The panel lines end at 264, under the skirting that starts at 262.
 */
function wall() {
  const id = newId();
  const panels = range(12, (i) => stroke(`M${i * 76 - 18} 34v230M${i * 76 - 12} 34v230`, '#5a4474', 2, 0.7));
  return (
    gradient(id, ['#2c2348', '#4c3a68', '#5c4470']) +
    fill('M0 0h872v320H0z', `url(#${id})`) +
    panels.join('') +
    fill('M0 262h872v46H0z', '#3c2a4c') +
    stroke('M0 262h872', '#c89a50', 4)
  );
}

/**
 * Drawn around x 0 and then moved. The folds and the beam of light run past the arch, down to y
 * 270, so they are clipped to it; the lamp comes after the clipped group because it begins at y
 * 18, above the arch's top at 40. New ids keep the four niches from using each other's velvet and
 * clip.
 */
function niche(x: number) {
  const [velvet, clip] = [newId(), newId()];
  const arch = 'M-72 262V116q0-76 72-76t72 76v146z';
  return transform(
    gradient(velvet, ['#5a1f3c', '#a03a54']) +
      fill('M-84 262V112q0-84 84-84t84 84v150z', '#e0cba4') +
      stroke('M-84 262V112q0-84 84-84t84 84v150z', outlineColor, 3) +
      stroke('M-78 262V114q0-80 78-80t78 80v148', '#b8986a', 3) +
      `<clipPath id="${clip}"><path d="${arch}"/></clipPath><g clip-path="url(#${clip})">` +
      fill(arch, `url(#${velvet})`) +
      range(7, (i) => stroke(`M${(i - 3) * 22} 30q${(i - 3) * 3} 120 0 240`, '#6a2440', 5, 0.5)).join('') +
      fill('M-14 40h28L72 270H-72z', '#fff0b8', 0.22) +
      light(0, 176, 92, '#ffe6a0', 0.6) +
      '</g>' +
      stroke(arch, outlineColor, 3) +
      // The lamp, and the stone in the arch that holds it.
      fill('M-15 18h30l-6 28h-18z', '#f0c45a') +
      stroke('M-15 18h30l-6 28h-18z', outlineColor, 2.6) +
      fill(oval(0, 49, 8, 4), '#fffbe0') +
      light(0, 50, 26, '#fff4c0', 0.9),
    `translate(${x} 0)`,
  );
}

/** With a plate for the name of what stands on it. */
const pedestal = (x: number) => {
  const id = newId();
  // The gradient names no direction, so it runs from left to right and leaves the right side in
  // shade. The plate is drawn twice: the gold border, 2.5 wide, lies on a dark one of 5, which
  // shows as a thin edge around it.
  return transform(
    fill(oval(0, 340, 84, 10), '#1c1430', 0.45) +
      `<linearGradient id="${id}"><stop stop-color="#fffaf0"/><stop offset=".5" stop-color="#e6d8c4"/><stop offset="1" stop-color="#a8947c"/></linearGradient>` +
      fill('M-62 258h124v70H-62z', `url(#${id})`) +
      stroke('M-62 258h124v70H-62z', outlineColor, 2.8) +
      fill('M-74 246h148v14H-74zM-74 326h148v14H-74z', '#fbf2e0') +
      fill('M-74 255h148v5H-74zM-74 335h148v5H-74z', '#c0aa8c') +
      stroke('M-74 246h148v14H-74zM-74 326h148v14H-74z', outlineColor, 2.8) +
      '<rect x="-68" y="272" width="136" height="38" rx="7" fill="#3c2616" stroke="#3a2230" stroke-width="5"/><rect x="-68" y="272" width="136" height="38" rx="7" fill="#4c3020" stroke="#f0c45a" stroke-width="2.500"/>',
    `translate(${x} 0)`,
  );
};

/**
 * Pillars stand at 48, 242, 436, 630 and 824, so each niche is halfway between two of them: 145
 * lies between 48 and 242.
 */
const pillar = (x: number) => {
  const id = newId();
  return transform(
    `<linearGradient id="${id}"><stop stop-color="#fff6e4"/><stop offset=".45" stop-color="#e4d2b4"/><stop offset="1" stop-color="#97805f"/></linearGradient>` +
      fill('M-12 40h24v262h-24z', `url(#${id})`) +
      stroke('M-4 44v254M4 44v254', '#a8906c', 2, 0.7) +
      stroke('M-12 40h24v262h-24z', outlineColor, 2.8) +
      fill('M-19 24h38v16h-38zM-19 298h38v16h-38z', '#f0c45a') +
      fill('M-19 34h38v6h-38zM-19 308h38v6h-38z', '#b87c2c') +
      stroke('M-19 24h38v16h-38zM-19 298h38v16h-38z', outlineColor, 2.8),
    `translate(${x} 0)`,
  );
};

function floor() {
  const slabs = range(3, (row) =>
    range(26, (i) => {
      // The rows start at 306, 326 and 346 and end at 326, 350 and 374. The last one covers the
      // strip that the second runs below it, and itself runs past the picture's lower edge at 370.
      const [top, foot] = [floorLine + row * 20, floorLine + 20 + row * 24];
      // The x of a joint at a given height. Column 13 is the middle, 436, and slabs widen from 44
      // at the floor line to 55 at y 326. As every row uses this rule, the joints run straight
      // from row to row.
      const at = (column: number, y: number) => 436 + (column - 13) * (44 + (y - floorLine) * 0.55);
      const color = (i + row) % 2 ? '#6e5484' : '#8c70a0';
      return fill(`M${at(i, top)} ${top}H${at(i + 1, top)}L${at(i + 1, foot)} ${foot}H${at(i, foot)}z`, color);
    }).join(''),
  );
  return slabs.join('') + stroke(`M0 ${floorLine}h872`, outlineColor, 3);
}

/** So that nobody touches. */
const rope = () => {
  const posts = range(5, (i) => 48 + i * 194);
  // The slice drops the first post, so posts[i] is the left neighbour of x. A swag hangs to y 357,
  // half the way to its control point.
  const swags = posts.slice(1).map((x, i) => `M${posts[i]} 338Q${(posts[i] + x) / 2} 376 ${x} 338`);
  return (
    stroke(swags.join(''), outlineColor, 10) +
    stroke(swags.join(''), '#d8485a', 6) +
    posts
      .map(
        (x) =>
          fill(`M${x - 4} 332h8v34h-8z`, '#f0c45a') +
          stroke(`M${x - 4} 332h8v34h-8z`, outlineColor, 2.4) +
          fill(oval(x, 330, 7), '#ffe08a') +
          stroke(oval(x, 330, 7), outlineColor, 2.4),
      )
      .join('')
  );
};

/**
 * Eleven folds of 80 from x -4 reach 876 and so cover the whole width. The gold line leaves out
 * their straight upper edge and follows only the hem.
 */
const valance = () => {
  const folds = range(11, (i) => `M${i * 80 - 4} 0h80q-4 30-40 30t-40-30z`);
  return (
    fill(folds.join(''), '#b03a50') +
    stroke(range(11, (i) => `M${i * 80 - 4} 0q4 30 40 30t40-30`).join(''), '#ffd070', 4) +
    fill('M0 0h872v9H0z', lighter('#b03a50', 0.2)) +
    fill('M0 9h872v4H0z', darker('#b03a50', 0.3))
  );
};

/**
 * The order is the depth: pedestals stand before niches and pillars, the rope before them, and the
 * valance hangs over all.
 */
export const relicHall = () =>
  [
    wall(),
    floor(),
    ...niches.map(niche),
    ...range(5, (i) => pillar(48 + i * 194)),
    ...niches.map(pedestal),
    rope(),
    valance(),
  ].join('');
