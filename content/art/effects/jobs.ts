import type { Files, Job } from '../../jobs';
import { soundAddress } from '../../sound/effects';
import { range } from '../draw';
import { basics, job } from '../job';
import type { Canvas } from '../raster';
import { effect, reel } from '../sheets';
import { ambushBanner } from './ambush';
import { type EffectName, effects } from './effects';
import { sounds } from './sounds';

/** Effect files, each with the atlas that the client asks for beside it. */
const effectFiles: [file: string, atlas: string, effect: EffectName][] = [
  ['Anim/Texiao/shengjitexiao.ani', 'res/atlas/sprites/shengjitexiao.atlas', 'levelUp'],
  ['Anim/Guaji/zaoyu.ani', 'res/atlas/sprites/Guaji/zaoyu.atlas', 'encounter'],
  ['Anim/Guaji/zhandou.ani', 'res/atlas/sprites/Guaji/zhandou.atlas', 'brawl'],
  ['Anim/Guaji/siwangtexiao.ani', 'res/atlas/sprites/Guaji/siwangtexiao.atlas', 'vanish'],
  ['Anim/Skill/flash.ani', 'res/atlas/sprites/Skill/flash.atlas', 'flash'],
  ['Anim/Skill/guangzhu.ani', 'res/atlas/sprites/Skill/guanzhu.atlas', 'arrival'],
];

const sources = [...basics, 'content/art/effects'];

export function effectJobs(): Job[] {
  const inBattle = (Object.keys(effects) as EffectName[]).map((name): (typeof effectFiles)[number] => [
    `Anim/Skill/${name}.ani`,
    `res/atlas/sprites/Skill/${name}.atlas`,
    name,
  ]);
  const known = new Set(effectFiles.map(([file]) => file));
  return [
    ...[...effectFiles, ...inBattle.filter(([file]) => !known.has(file))].map(([file, atlas, name]) =>
      job(`effect-${file}`, sources, async () => addSound(file, name, await effect(file, atlas, effects[name]))),
    ),
    job('ambush', [...sources, 'content/art/lettering.ts'], ambushBanner),
    bareEffect('res/atlas/sprites/Dianji.atlas', 'tapMark', { width: 640, height: 480, originX: 320, originY: 240 }),
    bareEffect('res/suijibaoxiang/faguang-0.atlas', 'boxGlow', { width: 112, height: 154, originX: 56, originY: 77 }),
  ];
}

function addSound(file: string, name: EffectName, files: Files): Files {
  const sound = sounds[name];
  const description = JSON.parse(String(files[file]));
  return sound ? { ...files, [file]: JSON.stringify({ ...description, sound: soundAddress(sound) }) } : files;
}

/** The client plays these without a description, from the corner of a canvas that it knows. */
function bareEffect(atlas: string, name: EffectName, canvas: Canvas): Job {
  const { frames, draw } = effects[name];
  return job(`effect-${atlas}`, sources, () =>
    reel(
      atlas,
      canvas,
      range(frames, (i) => () => draw((i + 0.5) / frames, i)),
      { scale: 1.25, soft: true },
    ),
  );
}
