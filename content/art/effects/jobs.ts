/*
 * Lists the jobs that turn drawn effects into animation files, atlases and sounds. A fixed table
 * covers those with file names of their own, and each remaining effect gets files named after its
 * key, plus a second pair for use over a field. A job draws nothing until it is run: it has the
 * frames made, adds the sound to the description and, where needed, derives the field copies from
 * the result. The brawl, the ambush banner and two reels without a description are added at the
 * end.
 */
import type { Files, Job } from '../../jobs';
import { soundAddress } from '../../sound/address';
import { range } from '../draw';
import { job } from '../job';
import type { Canvas } from '../raster';
import { effect, reel } from '../sheets';
import { ambushBanner } from './ambush';
import { brawl } from './brawl';
import { type EffectName, effects } from './effects';
import { fieldFile } from './names';
import { ground } from './shapes';
import { sounds } from './sounds';

/** Effect files, each with the atlas that the client asks for beside it, and what is played on somebody's feet. */
const effectFiles: [file: string, atlas: string, effect: EffectName, onFeet?: boolean][] = [
  ['Anim/Texiao/shengjitexiao.ani', 'res/atlas/sprites/shengjitexiao.atlas', 'levelUp', true],
  ['Anim/Guaji/zaoyu.ani', 'res/atlas/sprites/Guaji/zaoyu.atlas', 'encounter'],
  ['Anim/Guaji/siwangtexiao.ani', 'res/atlas/sprites/Guaji/siwangtexiao.atlas', 'vanish', true],
  ['Anim/Skill/flash.ani', 'res/atlas/sprites/Skill/flash.atlas', 'flash'],
  ['Anim/Skill/guangzhu.ani', 'res/atlas/sprites/Skill/guanzhu.atlas', 'arrival'],
];

const own = 'effects/jobs';

export function effectJobs(): Job[] {
  const inBattle = (Object.keys(effects) as EffectName[]).map((name): (typeof effectFiles)[number] => [
    `Anim/Skill/${name}.ani`,
    `res/atlas/sprites/Skill/${name}.atlas`,
    name,
  ]);
  // The flash is both in the table and among the effects by key. Filtering by file keeps two jobs
  // from making the same file; the table wins, so the flash gets no field copy.
  const known = new Set(effectFiles.map(([file]) => file));
  return [
    ...effectFiles.map(([file, atlas, name, onFeet]) =>
      job([file, atlas], own, async () =>
        addSound(file, name, await effect(file, atlas, effects[name], onFeet ? standing(ground) : undefined)),
      ),
    ),
    ...inBattle
      .filter(([file]) => !known.has(file))
      .map(([file, atlas, name]) =>
        job([file, atlas, fieldFile(file), fieldFile(atlas)], own, async () => {
          // The sound goes in before the field copy is made, because the copy is derived from this
          // description and takes the sound over with it.
          const files = addSound(file, name, await effect(file, atlas, effects[name]));
          return { ...files, ...overAField(file, atlas, files) };
        }),
      ),
    job(['Anim/Guaji/zhandou.ani', 'res/atlas/sprites/Guaji/zhandou.atlas'], 'effects/brawl', brawl),
    job(['Anim/Guaji/direnlaixi.ani', 'res/atlas/sprites/Guaji/direnlaixi.atlas'], 'effects/ambush', ambushBanner),
    bareEffect('res/atlas/sprites/Dianji.atlas', 'tapMark', { width: 640, height: 480, originX: 320, originY: 240 }),
    bareEffect('res/suijibaoxiang/faguang-0.atlas', 'boxGlow', { width: 112, height: 154, originX: 56, originY: 77 }),
  ];
}

function addSound(file: string, name: EffectName, files: Files): Files {
  const sound = sounds[name];
  // The description has to be among the files as JSON text, even for an effect without a sound,
  // since it is parsed first.
  const description = JSON.parse(String(files[file]));
  return sound ? { ...files, [file]: JSON.stringify({ ...description, sound: soundAddress(sound) }) } : files;
}

/** A canvas whose middle lies so far below that of the drawing. */
const standing = (below: number): Canvas => ({ width: 300, height: 300 + 2 * below, originX: 150, originY: 150 });

/** The same pictures once more for a whole group, whose middle is a place on the ground. */
function overAField(file: string, atlas: string, files: Files): Files {
  // Only the height changes, and the origin stays at 150. Were ground - 16 equal to 50, the height
  // would be 400 and the middle 200, 50 below the origin.
  const { height } = standing(ground - 16);
  const [ownFile, ownAtlas] = [file, atlas].map(fieldFile);
  const lower = (address: string, change: object) =>
    JSON.stringify({ ...JSON.parse(String(files[address])), height, ...change });
  // No picture is drawn again. The description must name the renamed atlas, or it would load the
  // one with the old height.
  return { [ownFile]: lower(file, { atlas: [ownAtlas] }), [ownAtlas]: lower(atlas, {}) };
}

/** The client plays these without a description, from the corner of a canvas that it knows. */
function bareEffect(atlas: string, name: EffectName, canvas: Canvas): Job {
  // Time is taken at the middle of each frame: with 12 frames it runs from about 0.04 to 0.96 and
  // never touches 0 or 1.
  const { frames, draw } = effects[name];
  return job(atlas, own, () =>
    reel(
      atlas,
      canvas,
      range(frames, (i) => () => draw((i + 0.5) / frames, i)),
      { scale: 1.25, soft: true },
    ),
  );
}
