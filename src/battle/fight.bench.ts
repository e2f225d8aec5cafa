import { WebGLRenderer } from 'pixi.js';
import { openBattles } from '../../tests/battleground';
import { moveAlike } from '../../tools/bench/alike';
import { bench, growth } from '../../tools/bench/page';
import { DataFunctionOpen } from '../data/functions/functions';
import { gameClock } from '../engine/clock';
import { stage } from '../engine/stage';
import { model } from '../framework/data';
import { SceneMgr } from '../framework/scenes';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import { uiRoot } from '../ui/root';

const frameTime = 1000 / 60;
const places = Array.from({ length: 15 }, (_, i) => i + 1);
const companion = { position: 200, zy: 1, id: 500001, masterwz: 1, maxhp: 1 };
const framesAStep = 20;
const fireball = 30211;
const { dispatcher } = NetEngine.Instance;

const renderer = new WebGLRenderer();
await renderer.init({ width: 1136, height: 640, resolution: 0.1 });
document.body.append(renderer.canvas);
stage.root.addChild(uiRoot.fullScreen().node);
await openBattles();
model(DataFunctionOpen).gmOpenAllFunction();

let frames = 0;
await enterFight();
for (let i = 0; i < 90; i++) fight();
const alike = moveAlike(stage.root, (copy) => renderer.render(copy));
bench('a frame of a fight of 16', { limit: 1.5, ours: fight, bare: alike });
growth('after 20 fights', { limit: 1.02, first: 3, more: 17, round: fightOnce });

async function enterFight() {
  dispatcher.dispatch(lineUp());
  while (SceneMgr.Instance.loading) {
    frame();
    await new Promise((done) => setTimeout(done));
  }
}

function lineUp() {
  const shujutab = places.map((position) => {
    const job = (position % 3) + 1;
    const waiguan = { name: `旅人${position}`, job, sex: 1, yifu: job * 1000 + 1, wuqi: job * 1000 + 101 };
    return { position, zy: position > 8 ? 2 : 1, maxhp: 1000, yinlingweizhi: 200, jineng: [fireball], waiguan };
  });
  return new Msg.tiaozhanguankaRet({
    guankaleixing: 2,
    guanka: 1,
    mapid: 1,
    weizhi: 1,
    shujutab: [...shujutab, companion],
  });
}

function frame() {
  gameClock.advance(frameTime);
  renderer.render(stage.root);
}

/** Somebody strikes three times a second, so that about four effects are always on their way. Everybody bears a mark. */
function fight() {
  if (frames++ % framesAStep === 0) strike(places[Math.floor(frames / framesAStep) % places.length]);
  frame();
}

function strike(paposition: number) {
  const struck = ((paposition + 7) % places.length) + 1;
  const Attackdata = places.map((position) => {
    const damage = position === struck ? 100 : 0;
    return { position, damage, nhp: 900, maxhp: 1000, buff: [{ id: 2, diejia: 1 }] };
  });
  dispatcher.dispatch(
    new Msg.AttackReturn({ magid: fireball, paposition, beushu: 1, gongjiweizhi: [struck], Attackdata }),
  );
}

/** To the end and out of it. */
async function fightOnce() {
  if (SceneMgr.Instance.curSceneName !== 'BattleScene') await enterFight();
  for (let i = 0; i < 200; i++) fight();
  dispatcher.dispatch(new Msg.tiaozhanguankajiegou({ guankaleixing: 2, guanka: 1 }));
  for (let i = 0; i < 240; i++) frame();
  dispatcher.dispatch(new Msg.guanqiajiangliRet({ guanka: 1, mapid: 1 }));
  await new Promise((done) => setTimeout(done));
}
