/*
 * Runs fights with no server: the messages that one would send are built here and handed straight
 * to the dispatcher, and the clocks move on by one sixtieth of a second with each frame. The
 * renderer, the stage and the open battles have to be set up once, before the first fight is
 * entered. From then on a bench can either draw frame after frame of an endless fight or go
 * through whole fights from start to finish.
 */
import { WebGLRenderer } from 'pixi.js';
import { DataFunctionOpen } from '../src/data/functions/functions';
import { DataPlayer } from '../src/data/player/player';
import { gameClock, plainClock } from '../src/engine/clock';
import { stage } from '../src/engine/stage';
import { model } from '../src/framework/data';
import { SceneMgr } from '../src/framework/scenes';
import { NetEngine } from '../src/net/engine';
import { Msg } from '../src/net/messages';
import { uiRoot } from '../src/ui/root';
import { openBattles } from './battleground';

const frameTime = 1000 / 60;
const places = Array.from({ length: 15 }, (_, i) => i + 1);
const companion = { position: 200, zy: 1, id: 500001, masterwz: 1, maxhp: 1, jineng: [] };
const framesAStep = 20;
const fireball = 30811;
const { dispatcher } = NetEngine.Instance;

export const renderer = new WebGLRenderer();
/**
 * Runs on from one fight to the next, so the turn to strike does too.
 */
let frames = 0;

/** For benches: fights of 16 that go on for ever, frame by frame. */
export async function openBouts() {
  await renderer.init({ width: 1136, height: 640, resolution: 0.1 });
  document.body.append(renderer.canvas);
  stage.root.addChild(uiRoot.fullScreen().node);
  await openBattles();
  model(DataPlayer).enterRole({ name: '小满', job: 1, sex: 1, oid: '7' });
  model(DataFunctionOpen).gmOpenAllFunction();
}

export async function enterBout() {
  dispatcher.dispatch(lineUp());
  // Loading needs both: frames that move the clocks on, and a timeout that lets promises and
  // events have their turn. Without the timeout this loop would block them for ever.
  while (SceneMgr.Instance.loading) {
    frame();
    await new Promise((done) => setTimeout(done));
  }
}

function lineUp() {
  const heroes = places.map((position) => {
    // Position 1 gets job 2, with yifu 2001 and wuqi 2101; position 3 gets job 1.
    const job = (position % 3) + 1;
    const waiguan = { name: `旅人${position}`, job, sex: 1, yifu: job * 1000 + 1, wuqi: job * 1000 + 101 };
    return { position, zy: position > 8 ? 2 : 1, maxhp: 1000, yinlingweizhi: 200, jineng: [fireball], waiguan };
  });
  const shujutab = [...heroes, companion];
  return new Msg.tiaozhanguankaRet({ guankaleixing: 2, guanka: 1, mapid: 1, weizhi: 1, shujutab });
}

export function frame() {
  gameClock.advance(frameTime);
  plainClock.advance(frameTime);
  renderer.render(stage.root);
}

/** Somebody strikes three times a second, so that about four effects are always on their way. Everybody bears a mark. */
export function fight() {
  // The condition sees the count before it is raised, the index the one after. At 0 it is
  // places[0], at 20 places[1], and after 300 frames the first is back.
  if (frames++ % framesAStep === 0) strike(places[Math.floor(frames / framesAStep) % places.length]);
  frame();
}

function strike(paposition: number) {
  // Eight places further on, round the circle of 15: 1 strikes 9, 8 strikes 1, and 15 strikes 8.
  // Nobody ever strikes himself.
  const struck = ((paposition + 7) % places.length) + 1;
  const Attackdata = places.map((position) => {
    const damage = position === struck ? 100 : 0;
    // The health sent is 900 whatever the damage, so that no number of strikes wears anybody down.
    return { position, damage, nhp: 900, maxhp: 1000, buff: [{ id: 2, diejia: 1 }] };
  });
  dispatcher.dispatch(
    new Msg.AttackReturn({ magid: fireball, paposition, beushu: 1, gongjiweizhi: [struck], Attackdata }),
  );
}

/** Into a fight, to its end, and out of it. */
export async function fightOnce() {
  await enterBout();
  // Any 200 frames in a row hold ten strikes.
  for (let i = 0; i < 200; i++) fight();
  dispatcher.dispatch(new Msg.tiaozhanguankajiegou({ guankaleixing: 2, guanka: 1 }));
  for (let i = 0; i < 240; i++) frame();
  dispatcher.dispatch(new Msg.guanqiajiangliRet({ guanka: 1, mapid: 1 }));
  await new Promise((done) => setTimeout(done));
}
