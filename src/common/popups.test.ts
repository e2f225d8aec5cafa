import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { DataAutoFight } from '../data/idle/idle';
import { DataMgr, model } from '../framework/data';
import type { AnyDialog } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import { raise, SystemEventType } from '../framework/events';
import { BaseScene, SceneMgr } from '../framework/scenes';
import { pass, registerScreen } from '../framework/testScreens';
import { loadPackage } from '../ui/packages';
import { DialogAlert, DialogdanxuanAlert } from './alert';
import { GameCommonFunc } from './game';
import { ShowRewardEffectMgr } from './lateRewards';
import { Dialogtongyonghuode } from './obtainedDialog';

const dialogs = DialogMgr.Instance;
registerScreen('DialogAlert', 'Alert.DialogAlert', DialogAlert);
registerScreen('DialogdanxuanAlert', 'Alert.DialogdanxuanAlert', DialogdanxuanAlert);
registerScreen('Dialogtongyonghuode', 'Common.Dialogtongyonghuode', Dialogtongyonghuode);
ShowRewardEffectMgr.Instance.init();

beforeAll(() => loadPackage('res/ui/Common'));
beforeEach(() => dialogs.destroyAll());

const tap = (name: string, control: string) => (dialogs.getDlg(name) as AnyDialog).getControl(control)!.click();
const isOpen = (name: string) => dialogs.dialogVisiable(name);

async function ask(alertContent: string, answers: string[], more: object = {}) {
  const say = (answer: string) => () => answers.push(`${alertContent} ${answer}`);
  GameCommonFunc.showDialogAlert({ alertContent, callBack: say('yes'), cancel: say('no'), ...more });
  await vi.waitUntil(() => isOpen('DialogAlert'));
}

test('an answer may ask the next question, and only the last question is answered', async () => {
  const answers: string[] = [];
  await ask('forgotten', answers);
  await ask('first', answers, { callBack: () => ask('next', answers) });
  tap('DialogAlert', 'n8');
  expect(isOpen('DialogAlert')).toBe(true);
  tap('DialogAlert', 'n6');
  expect(answers).toEqual(['next no']);
  expect(isOpen('DialogAlert')).toBe(false);
});

test('a question goes with the place where it was asked, but for an urgent one', async () => {
  for (const urgent of [false, true]) {
    await ask('fight?', [], { urgent });
    raise(SystemEventType.startScene);
    expect(isOpen('DialogAlert')).toBe(urgent);
  }
});

test('a question comes each time, also when the box was ticked', async () => {
  const name = 'DialogdanxuanAlert';
  let paid = 0;
  for (const answer of ['n9', 'n8', 'n8']) {
    GameCommonFunc.showDialogdanxuanAlert({ alertContent: 'two diamonds?', callBack: () => paid++ });
    await vi.waitUntil(() => isOpen(name));
    tap(name, 'n11');
    tap(name, answer);
    expect(isOpen(name)).toBe(false);
  }
  expect(paid).toBe(2);
});

test('no question takes the place of an urgent one', async () => {
  const answers: string[] = [];
  await ask('connection', answers, { urgent: true });
  await ask('other', answers);
  tap('DialogAlert', 'n8');
  await ask('later', answers);
  tap('DialogAlert', 'n9');
  expect(answers).toEqual(['connection yes', 'later no']);
});

test('rewards wait for the next scene, and a relogin drops them', async () => {
  let arrive = () => {};
  class Scene extends BaseScene {
    preload() {
      return new Promise<void>((done) => (arrive = done));
    }
  }
  for (const name of ['BossScene', 'BattleScene'] as const) SceneMgr.Instance.register(name, () => Scene);
  const cells = () => (dialogs.getDlg('Dialogtongyonghuode') as Dialogtongyonghuode).getControl('n6').numItems;
  const change = async (meanwhile: () => void, name: 'BossScene' | 'BattleScene' = 'BossScene') => {
    const changed = SceneMgr.Instance.changeScene(name);
    meanwhile();
    arrive();
    await changed;
  };
  await change(() => {
    GameCommonFunc.showRewardEffect([{ id: 1, num: 1 }]);
    GameCommonFunc.showRewardEffect(Array(3).fill({ id: 1, num: 2 }));
    expect(isOpen('Dialogtongyonghuode')).toBe(false);
  });
  await pass(100);
  await vi.waitUntil(() => isOpen('Dialogtongyonghuode'));
  // Cells come after 400, 550 and 700 ms; it closes after 1000.
  await pass(700);
  expect(cells()).toBe(3);
  tap('Dialogtongyonghuode', 'n10');
  expect(isOpen('Dialogtongyonghuode')).toBe(true);
  await pass(300);
  tap('Dialogtongyonghuode', 'n10');
  expect(isOpen('Dialogtongyonghuode')).toBe(false);

  // Those of the last fight don't wait for the end of the next.
  await change(() => GameCommonFunc.showRewardEffect([{ id: 1, num: 1 }]), 'BattleScene');
  await vi.waitUntil(() => isOpen('Dialogtongyonghuode'));
  dialogs.destroyDialog('Dialogtongyonghuode');

  await change(() => {
    GameCommonFunc.showRewardEffect([{ id: 1, num: 1 }]);
    DataMgr.Instance.clear();
  });
  expect(dialogs.getDlg('Dialogtongyonghuode')).toBeUndefined();
});

test('a reward closes by itself while stage follows stage by itself', async () => {
  for (const isAutomatic of [false, true]) {
    model(DataAutoFight).isAutoEnterFight = isAutomatic;
    await dialogs.showDialog('Dialogtongyonghuode', undefined, [{ id: 1, num: 1 }]);
    await pass(2000);
    expect(isOpen('Dialogtongyonghuode')).toBe(true);
    await pass(1000);
    expect(isOpen('Dialogtongyonghuode')).toBe(!isAutomatic);
  }
});
