/*
 * Measures what one frame of the idle scene costs, beside a bare scene that moves alike. The real
 * scene is preloaded with a made-up stage answer and run forward before measuring starts. The
 * clock is moved by hand, so each measured frame covers the same game time.
 */
import { WebGLRenderer } from 'pixi.js';
import { moveAlike } from '../../../tools/bench/alike';
import { bench } from '../../../tools/bench/page';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { DialogMgr } from '../../framework/dialogs';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { AutoFightScene } from './scene';

const frameTime = 1000 / 60;

const renderer = new WebGLRenderer();
await renderer.init({ width: 1136, height: 640, resolution: 0.1 });
document.body.append(renderer.canvas);
await GameDBCfg.Instance.initAllCfg(0);
for (const name of ['Common', 'tanchuang']) await loadPackage(`res/ui/${name}`);
// The scene alone is measured, without the screens over it.
DialogMgr.Instance.showDialog = () => Promise.resolve();

const scene = await enterScene();
bench('a frame of the idle scene', { limit: 2, ours: roam, bare: moveAlike(scene, (stage) => renderer.render(stage)) });

async function enterScene() {
  const entering = new AutoFightScene();
  // Ids 1 and 2 get 60 per minute each.
  const rates = [1, 2].map((id) => ({ id, num: 60 }));
  let isReady = false;
  void entering.preload(new Msg.guanqiajiangliRet({ mapid: 1, guanka: 1, jiangli: rates })).then(() => {
    isReady = true;
  });
  // On to the first fights, when all figures are loaded.
  for (let i = 0; !isReady || i < 500; i++) {
    // At least 500 frames of 1000 / 60 ms pass, about 8.3 seconds of game time.
    gameClock.advance(frameTime);
    // Gives way to the event loop, so that pending loads can finish between frames.
    await new Promise((done) => setTimeout(done));
  }
  return entering;
}

function roam() {
  gameClock.advance(frameTime);
  renderer.render(scene);
}
