import { beforeEach, expect, test, vi } from 'vitest';
import { MapId } from '../constants/maps';
import { plainClock } from '../engine/clock';
import { BaseScene, SceneMgr } from '../framework/scenes';
import { TipsManager } from '../framework/tips';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import { MainCityCMD } from './cityCommands';
import { goToFight, goToIdleMap, goToSquare, goToTown, travel } from './travel';

const scenes = SceneMgr.Instance;
const asked: string[] = [];
const entered: string[] = [];
const { dispatcher } = NetEngine.Instance;
dispatcher.registerAction('mapmoveRet', MainCityCMD.mapmoveRet);

/** Its code takes its time on a slow line. */
let arrive: () => void;
for (const name of ['MainCityScene', 'InnerScene'] as const) {
  class Place extends BaseScene {
    async preload() {
      entered.push(name);
    }
  }
  scenes.register(name, () => new Promise((done) => (arrive = () => done(Place))));
}

beforeEach(() => {
  NetEngine.Instance.close();
  scenes.abandon();
  vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation(({ $type }) => void asked.push($type.name));
  asked.length = 0;
  entered.length = 0;
});

test('impatient taps lead to one place, which loads once', async () => {
  const tapEverything = () => {
    goToSquare();
    goToTown();
    goToIdleMap();
    goToFight(new Msg.tiaozhanguanka());
  };
  tapEverything();
  tapEverything();
  expect(asked).toEqual(['mapmove']);
  // The second is the answer to a wish that seemed to be lost.
  for (let i = 0; i < 2; i++) dispatcher.dispatch(new Msg.mapmoveRet({ mapid: MapId.mainCity }));
  tapEverything();
  arrive();
  await vi.waitFor(() => expect(scenes.loading).toBe(false));
  expect(entered).toEqual(['MainCityScene']);

  goToTown();
  goToTown();
  arrive();
  await vi.waitFor(() => expect(scenes.loading).toBe(false));
  expect(entered).toEqual(['MainCityScene', 'InnerScene']);
  expect(asked).toEqual(['mapmove']);
});

test('a way that gets no answer says so, and can be tried again', () => {
  const tell = vi.spyOn(TipsManager.Instance, 'addTips');
  travel({ mapid: MapId.mainCity });
  plainClock.advance(8000);
  expect(tell).toHaveBeenCalledTimes(1);
  travel({ mapid: MapId.mainCity });
  expect(asked).toHaveLength(2);
});
