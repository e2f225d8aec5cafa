import { WebGLRenderer } from 'pixi.js';
import { moveAlike } from '../../tools/bench/alike';
import { bench } from '../../tools/bench/page';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { DialogMgr } from '../framework/dialogs';
import { SceneMgr } from '../framework/scenes';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import { loadPackage } from '../ui/packages';
import { BattleScene } from './scene/scene';

const frameTime = 1000 / 60;
const places = Array.from({ length: 16 }, (_, i) => i + 1);
const framesAStep = 20;
const fireball = 30211;

const renderer = new WebGLRenderer();
await renderer.init({ width: 1136, height: 640, resolution: 0.1 });
document.body.append(renderer.canvas);
await GameDBCfg.Instance.initAllCfg(0);
for (const name of ['Common', 'tanchuang']) await loadPackage(`res/ui/${name}`);
DialogMgr.Instance.showDialog = () => Promise.resolve();

const scene = await enterFight();
let frames = 0;
for (let i = 0; i < 90; i++) fight();
bench('a frame of a fight of 16', {
  limit: 1.5,
  ours: fight,
  bare: moveAlike(scene, (stage) => renderer.render(stage)),
});

async function enterFight() {
  SceneMgr.Instance.register('BattleScene', () => BattleScene);
  let isReady = false;
  void SceneMgr.Instance.changeScene('BattleScene', lineUp()).then(() => {
    isReady = true;
  });
  while (!isReady) {
    gameClock.advance(frameTime);
    await new Promise((done) => setTimeout(done));
  }
  return SceneMgr.Instance.curScene!;
}

function lineUp() {
  const shujutab = places.map((position) => {
    const job = (position % 3) + 1;
    const waiguan = { name: `旅人${position}`, job, sex: 1, yifu: job * 1000 + 1, wuqi: job * 1000 + 101 };
    return { position, zy: position > 8 ? 2 : 1, maxhp: 1000, jineng: [fireball], waiguan };
  });
  return new Msg.tiaozhanguankaRet({ guankaleixing: 2, guanka: 1, mapid: 1, weizhi: 1, shujutab });
}

/** Somebody strikes somebody three times a second, so that four effects are always on their way. Everybody bears a mark. */
function fight() {
  if (frames++ % framesAStep === 0) strike(places[((frames / framesAStep) % 16) | 0]);
  gameClock.advance(frameTime);
  renderer.render(scene);
}

function strike(paposition: number) {
  const position = ((paposition + 7) % 16) + 1;
  const buff = [{ id: 2, diejia: 1 }];
  const struck = places.map((place) => ({
    position: place,
    buff,
    nhp: 900,
    maxhp: 1000,
    damage: place === position ? 100 : 0,
  }));
  const step = { magid: fireball, paposition, beushu: 1, gongjiweizhi: [position], Attackdata: struck };
  NetEngine.Instance.dispatcher.dispatch(new Msg.AttackReturn(step));
}
