/*
 * Turns clips and looks into named drawings and hands each set, with its sheet, to `character`.
 * Walkers are drawn in five headings and get names like `action_direction`; fighters have one
 * fixed view and keep the plain clip names. `allRound` does the walkers' job for figures that come
 * with a draw function instead of clips. Frames are functions, so a figure is drawn only when its
 * frame is called.
 */
import { transform } from './draw';
import { fighterClips, riderClips, walkerClips } from './human/clips';
import { drawHuman, type View } from './human/human';
import type { Look, Weapon } from './human/look';
import type { JobName } from './human/people';
import { type Clip, played, poseAt } from './human/pose';
import { character, type Drawings, type Sheet } from './sheets';

const walkerSheet: Sheet = { reach: [130, 190], interval: 60, scale: 1.5 };
/** Attacks are timed by these 50 ms. */
export const fighterSheet: Sheet = { reach: [260, 280], interval: 50, scale: 1.25 };

const walkerZoom = 0.76;
/** How high a rider sits above the ground he would stand on. */
const saddle = 34;

/** Five directions are drawn; the client mirrors clips whose names contain "zuo". */
export const headings = { shang: -90, youshang: -42, you: 24, youxia: 50, xia: 90 };
/**
 * Straight up and straight down have no entry here, so they get one name and the slanted headings
 * two.
 */
const mirrored: Record<string, string> = { youshang: 'zuoshang', you: 'zuo', youxia: 'zuoxia' };

const walkerView = 25;
const fighterView = { heading: 38, pitch: 8 };

export type Layer = 'clothes' | 'weapon';

export function walker(address: string, look: Look, weapon: Weapon, job: JobName, layer: Layer) {
  // The drawing is scaled by `walkerZoom` afterwards, so the height is divided by it first: 34 /
  // 0.76 is about 44.7, which shrinks back to 34.
  const rides = layer === 'clothes' ? riderClips(saddle / walkerZoom) : {};
  const clips = { ...walkerClips(job), ...rides };
  const drawings = Object.entries(clips).flatMap(([action, clip]) =>
    inAllDirections(action, clip, (pose, heading) => {
      const person = drawHuman(look, weapon, pose, { heading, pitch: walkerView });
      return transform(person[layer], `scale(${walkerZoom})`);
    }),
  );
  return character(address, walkerSheet, drawings);
}

function inAllDirections(
  action: string,
  clip: Clip,
  draw: (pose: ReturnType<typeof poseAt>, heading: number) => string,
) {
  // `filter(Boolean)` drops the missing mirror name of `shang` and `xia`. Frames times `hold`
  // comes to 24 for standing, however many frames the clip has: 8 frames hold 3 each.
  return Object.entries(headings).map(
    ([direction, heading]): Drawings => ({
      names: [direction, mirrored[direction]].filter(Boolean).map((name) => `${action}_${name}`),
      loop: true,
      hold: action.endsWith('stand') ? 24 / clip.frames : 1,
      frames: played(clip, (i) => () => draw(poseAt(clip, i), heading)),
    }),
  );
}

export function fighter(address: string, look: Look, weapon: Weapon, job: JobName, layer: Layer) {
  // One clip serves several names, so `attack1` and `attack3` show the frames of `attack`.
  const also: Record<string, string[]> = { attack: ['attack1', 'attack3'], skill: ['skill2'] };
  const drawings = Object.entries(fighterClips(job)).map(
    ([name, clip]): Drawings => ({
      names: [name, ...(also[name] ?? [])],
      loop: clip.loop ?? false,
      frames: played(clip, (i) => () => drawHuman(look, weapon, poseAt(clip, i), fighterView)[layer]),
    }),
  );
  return character(address, fighterSheet, drawings);
}

/** Whatever stands and runs in all directions: a phase goes once round, the pace is 0 or 1. */
export function allRound(
  address: string,
  prefix: string,
  draw: (phase: number, pace: number, view: View) => string,
  { stand = 8, run = 8 } = {},
) {
  const drawings = Object.entries({ stand, run }).flatMap(([action, frames]) =>
    Object.entries(headings).map(
      ([direction, heading]): Drawings => ({
        names: [direction, mirrored[direction]].filter(Boolean).map((name) => `${prefix}${action}_${name}`),
        loop: true,
        hold: action === 'stand' ? 24 / frames : 1,
        frames: Array.from({ length: frames }, (_, i) => () => {
          // With 8 frames the phase ends at 315, not 360, which would repeat the first frame in
          // the loop.
          const drawing = draw((i / frames) * 360, action === 'run' ? 1 : 0, { heading, pitch: walkerView });
          return transform(drawing, `scale(${walkerZoom})`);
        }),
      }),
    ),
  );
  return character(address, walkerSheet, drawings);
}
