import { beforeAll, expect, test } from 'vitest';
import { handlers } from '../data/functions/handlers';
import { DialogMgr } from '../framework/dialogs';
import { SceneMgr } from '../framework/scenes';
import { control, hear, registerHandlers, registerScreen } from '../framework/testScreens';
import { Msg } from '../net/messages';
import { loadPackage } from '../ui/packages';
import { ActivityCalLogic, Dialoghuodongrili, Dialoghuodongxiangxi } from './calendar';

const dialogs = DialogMgr.Instance;
const [week, detail] = ['Dialoghuodongrili', 'Dialoghuodongxiangxi'] as const;
const monday = { weekDay: 1, activityAry: [{ name: '钓鱼', hour: 9 }] };
const answer = async (message: Msg.huodongriliRet | Msg.hdrlClickRet) => {
  hear(message);
  await new Promise((done) => setTimeout(done));
  return [week, detail].map((name) => dialogs.dialogVisiable(name));
};

beforeAll(async () => {
  registerHandlers(handlers);
  await Promise.all(['Common', 'ICON', 'huodongrili'].map((name) => loadPackage(`res/ui/${name}`)));
  registerScreen(week, 'huodongrili.Dialoghuodongrili', Dialoghuodongrili);
  registerScreen(detail, 'huodongrili.Dialoghuodongxiangxi', Dialoghuodongxiangxi);
});

test('the calendar and what it tells open only where the player still waits for them', async () => {
  const ask = () => ActivityCalLogic.Instance.openCalView();
  const calendar = new Msg.huodongriliRet({ weekAry: [monday] });
  ask();
  SceneMgr.Instance.curSceneName = 'BattleScene';
  expect(await answer(calendar)).toEqual([false, false]);
  ask();
  expect(await answer(calendar)).toEqual([true, false]);
  const activity = control(week, 'allActivityList').controls[0].getChild('list').controls[0];
  activity.click();
  dialogs.destroyDialog(week);
  expect(await answer(new Msg.hdrlClickRet())).toEqual([false, false]);
});
