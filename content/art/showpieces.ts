/** The heroes large: where they are made, dressed and admired, and for a moment before a great skill. */
import type { Files } from '../jobs';
import { packAtlas } from './atlas';
import {
  fill,
  lerp,
  light,
  lighter,
  newId,
  oval,
  points,
  polygon,
  range,
  round,
  seeded,
  stroke,
  transform,
} from './draw';
import { fighterClips, swinging } from './human/clips';
import { drawHuman } from './human/human';
import type { Look, Weapon } from './human/look';
import { armoury, heroLook, type JobName, jobs, type Sex } from './human/people';
import { type Clip, Face, type Pose, played, poseAt, rest } from './human/pose';
import type { Still } from './pictures/still';
import { character, type Drawings, frameName, reel } from './sheets';

/** Clothes and weapon in one, for the screen on which a role is made. */
export function newHero(address: string, job: JobName, sex: Sex): Promise<Files> {
  // Enlarges the figure in points; the sheet's 1.25 pixels a point come on top, so one unit of the
  // figure ends up 3.25 pixels long.
  const size = 2.6;
  const look = heroLook(job, sex, 0);
  // Clip and frame are fixed here, but nothing is drawn until the inner function is called, the
  // form in which a sheet takes its frames.
  const draw = (clip: Clip, frame: number) => () => {
    const { clothes, weapon } = drawHuman(look, armoury[job][0], poseAt(clip, frame), { heading: 46, pitch: 6 }, 4);
    // SVG paints in the order of the text, so here the weapon lies over the clothes.
    return transform(clothes + weapon, `scale(${size})`);
  };
  const { show, stand } = fighterClips(job);
  const clips: Drawings[] = [
    { names: ['show'], loop: false, frames: played(show, (i) => draw(show, i)) },
    { names: ['stand'], loop: true, frames: played(stand, (i) => draw(stand, i)) },
  ];
  // Twice the reach is 800 by 1120 points, or 1000 by 1400 pixels. Without the cast the pair would
  // be typed number[], which a Sheet doesn't accept.
  const sheet = { reach: [400, 560] as [number, number], interval: 50, scale: 1.25 };
  return character(address, sheet, clips);
}

/**
 * The number is the job's place in the list, from one, so reordering jobs renames the files: the
 * second job with sex 1 gives hero_2_1.json.
 */
export const newHeroAddress = (job: JobName, sex: Sex) => `res/login/hero_${jobs.indexOf(job) + 1}_${sex}.json`;

/** The client lays the weapon behind the clothes, so it is held well away from the body. */
const dollPoses: Record<JobName, Partial<Pose>> = {
  zhanshi: { look: 24, rightArm: 64, rightElbow: 18, weapon: 36, leftOut: 22 },
  sheshou: { look: 24, leftArm: 74, leftElbow: 8, rightOut: 24 },
  fashi: { look: 24, rightArm: 66, rightElbow: 22, weapon: 44, leftOut: 24 },
};

/** A layer of the figure that shows what a hero wears. The feet stand at (150, 310) of 300 by 340 points. */
export function paperDoll(address: string, look: Look, weapon: Weapon, job: JobName, layer: 'clothes' | 'weapon') {
  const pose = dollPoses[job];
  // Keeps the arms and weapon of the pose and adds only knees, legs, nod and wind.
  const breath = { ...pose, rightKnee: 10, rightLeg: 5, leftKnee: 10, leftLeg: 5, nod: 2, wind: 2 };
  const clip = swinging(6, pose, breath);
  const frames = played(clip, (i) => () => {
    // Pose and view depend on the job, not on the layer, so clothes and weapon from two calls with
    // the same job fit over each other.
    const person = drawHuman(look, weapon, poseAt(clip, i), { heading: 40, pitch: 4 }, 4);
    return transform(person[layer], 'scale(1.9)');
  });
  return reel(address, { width: 300, height: 340, originX: 150, originY: 310 }, frames, { hold: 2, scale: 1.25 });
}

/**
 * The origin is the middle: x runs from -568 to 568, y from -320 to 320. These values are also
 * spread into the .ani descriptions.
 */
const band = { width: 1136, height: 640, originX: 568, originY: 320 };

/** Before a hero's great skill his face sweeps across the screen. All six shows share one atlas. */
export async function skillShows(atlas: string): Promise<Files> {
  const heroes = jobs.flatMap((job, at) => ([1, 2] as const).map((sex) => ({ name: `${at + 1}_${sex}`, job, sex })));
  const frames = heroes.flatMap(({ name, job, sex }) =>
    moments.map((moment, i) => ({ name: frameName(name, i + 1), draw: drawings(job, sex)(moment) })),
  );
  // At half a pixel a point the canvas is 568 by 320 pixels, while the descriptions keep 1136 by
  // 640. Their pre must equal the name given to frameName above, as in 2_1_00001.
  const files = await packAtlas(atlas, band, 0.5, frames, true);
  for (const { name } of heroes) {
    const clips = [{ clip: 'play', loop: false, frames: moments.length, pre: name }];
    files[`Anim/Texiao/${name}_texie.ani`] = JSON.stringify({ interval: 60, ...band, atlas: [atlas], clips });
  }
  return files;
}

/** How far the band is open and where the hero is in it, for each frame. He almost stands still in the middle. */
const moments = [
  [0.06, -1],
  [0.5, -0.7],
  [1, -0.32],
  [1, -0.08],
  [1, -0.03],
  [1, -0.03],
  [1, 0],
  [1, 0],
  [1, 0.03],
  [1, 0.03],
  [1, 0.06],
  [1, 0.3],
  [0.5, 0.8],
  [0.06, 1],
] as const;

/** The same moment gives the same drawing, which the atlas then keeps once. */
function drawings(job: JobName, sex: Sex) {
  const known = new Map<string, () => string>();
  return ([open, along]: (typeof moments)[number]) => {
    const key = `${open} ${along}`;
    const draw = known.get(key) ?? (() => skillShow(job, sex, open, along));
    known.set(key, draw);
    return draw;
  };
}

const bandColors: Record<JobName, string> = { zhanshi: '#a82a38', sheshou: '#1f7f70', fashi: '#5644b0' };

function skillShow(job: JobName, sex: Sex, open: number, along: number) {
  const look = heroLook(job, sex, 2);
  const weapon = armoury[job][2];
  // Fully open, the left edge runs from -150 to 120 and the right one from -120 to 150, which
  // tilts the band; at 0.06 half is only 9.
  const half = 150 * open;
  const edge = polygon(points`-566,${half * 0.8} -566,${-half} 566,${-half * 0.8} 566,${half}`);
  // The seed follows the position, so the streaks change as the hero moves yet come out the same
  // on each run: along 0 gives 7, 0.06 gives 10.
  const random = seeded(7 + Math.round(along * 50));
  const streaks = range(22, () => {
    // Height is drawn first, then start, length and width; another order would change the picture
    // for the same seed. Streaks may run past the edge, where the clip cuts them.
    const y = lerp(-half, half, random());
    return stroke(
      `M${round(random() * 1100 - 566)} ${round(y)}h${round(80 + random() * 240)}`,
      '#ffffff',
      2 + random() * 5,
      0.35,
    );
  });
  const pose = {
    ...rest,
    face: Face.shout,
    lean: 6,
    rightArm: 60,
    rightElbow: 50,
    weapon: 40,
    leftArm: 50,
    leftElbow: 60,
    wind: 16,
  };
  const { clothes, weapon: arm, head } = drawHuman(look, weapon, pose, { heading: 50, pitch: 2 }, 3);
  const size = 3.7;
  // Subtracting the scaled head puts the head itself at (along * 700 - 40, 16), whatever the pose:
  // at -0.32 it is at x -264.
  const place = `translate(${round(along * 700 - head[0] * size - 40)} ${round(16 - head[1] * size)}) scale(${size})`;
  const id = newId();
  // The hero appears only when the band is fully open. Both edge lines stand outside the clipped
  // group, which would otherwise cut off their outer half, and the thin pale one lies on the wide
  // glow.
  return [
    fill(edge, bandColors[job], 0.96),
    `<clipPath id="${id}"><path d="${edge}"/></clipPath><g clip-path="url(#${id})">`,
    light(along * 700, 0, 430, lighter(weapon.glow, 0.4), 0.9),
    ...streaks,
    open === 1 ? transform(clothes + arm, place) : '',
    '</g>',
    stroke(edge, weapon.glow, 9),
    stroke(edge, '#fffbe4', 4),
  ].join('');
}

const stone: Pick<Look, 'skin' | 'hair' | 'eyes' | 'robe' | 'trim' | 'accent' | 'legs' | 'boots'> = {
  skin: '#d9d2c8',
  hair: '#aaa49c',
  eyes: '#7d776f',
  robe: '#bdb6ac',
  trim: '#d9d2c8',
  accent: '#c9a85a',
  legs: '#a39c93',
  boots: '#968f86',
};

/** The first of a ranking, in stone, on 150 by 210 points. */
function statue(job: JobName, sex: Sex) {
  const look = { ...heroLook(job, sex, 2), ...stone };
  const { show } = fighterClips(job);
  // Frames count from 0, so this is the closing pose of the show.
  const pose = poseAt(show, show.frames - 1);
  const person = drawHuman(
    look,
    { ...armoury[job][2], color: '#cfc8be', glow: '#c9a85a' },
    { ...pose, face: 0 },
    { heading: 56, pitch: 8 },
  );
  const slab = (y: number, width: number, height: number, color: string) => {
    // The side is painted before this oval, which hides its straight upper edge. With width 56 the
    // oval is 16.8 high from its middle, so the lower slab ends at 180 + 12 + 16.8 = 208.8 of 210
    // points, outline aside.
    const top = oval(75, y, width, width * 0.3);
    const side = `M${75 - width} ${y}v${height}a${width} ${width * 0.3} 0 0 0 ${2 * width} 0v${-height}z`;
    return fill(side, '#8f887f') + stroke(side, '#3a2230', 3) + fill(top, color) + stroke(top, '#3a2230', 3);
  };
  // The upper slab's foot, 166 + 14, meets the lower one's top at 180. The figure comes last, to
  // stand on both.
  return (
    slab(180, 56, 12, '#b5aea4') +
    slab(166, 44, 14, '#cdc6bc') +
    transform(person.clothes + person.weapon, 'translate(75 168) scale(0.76)')
  );
}

/** Someone ready to fight, on 200 by 270 points. */
function standing(job: JobName, sex: Sex) {
  const { clothes, weapon } = drawHuman(
    heroLook(job, sex, 1),
    armoury[job][1],
    poseAt(fighterClips(job).stand, 0),
    { heading: 46, pitch: 6 },
    4,
  );
  return transform(clothes + weapon, 'translate(90 258) scale(1.6)');
}

export const heroStills: Still[] = jobs.flatMap((job, at) =>
  ([1, 2] as const).flatMap((sex): Still[] => [
    {
      address: `sceneactor/paihangbangshixiang/${job}${sex === 1 ? 'A' : 'B'}.png`,
      width: 150,
      height: 210,
      draw: () => statue(job, sex),
    },
    {
      address: `actor/qianrendi/ren_${at + 1}_${sex}.png`,
      width: 200,
      height: 270,
      scale: 1.5,
      draw: () => standing(job, sex),
    },
  ]),
);
