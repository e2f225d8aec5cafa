import { beforeAll, expect, test } from 'vitest';
import { Dialogtongyonghuode } from '../common/obtainedDialog';
import { handlers } from '../data/quests/handlers';
import { GameDBCfg } from '../data/tables';
import { DialogMgr } from '../framework/dialogs';
import { control, echo, hear, pass, registerHandlers, registerScreen } from '../framework/testScreens';
import { Msg } from '../net/messages';
import { loadPackage } from '../ui/packages';
import { DIalogmeirijiangli } from './dailyChest';

const dialogs = DialogMgr.Instance;
const [chest, contents] = ['DIalogmeirijiangli', 'Dialogtongyonghuode'] as const;
registerScreen(chest, 'libao.DIalogmeirijiangli', DIalogmeirijiangli);
registerScreen(contents, 'Common.Dialogtongyonghuode', Dialogtongyonghuode);

const tell = (cd: number, bxnum: number) => hear(new Msg.meiribaoxiangRet({ cd, bxnum, item: [{ id: 2, num: 300 }] }));

beforeAll(async () => {
  registerHandlers(handlers);
  await loadPackage('res/ui/Common');
  Object.assign(GameDBCfg.Instance, { itemJson: { 2: { name: '金币', Icon: 2, Quality: 2 } } });
});

test('a chest that is opened shows at once what was in it, and can be opened again only after the answer', async () => {
  const canOpen = () => control(chest, 'n20').enabled;
  await dialogs.showDialog(chest);
  tell(0, 3);
  control(chest, 'n20').click();
  await pass(1000);
  expect([dialogs.dialogVisiable(chest), dialogs.dialogVisiable(contents)]).toEqual([false, true]);
  await dialogs.showDialog(chest);
  // The answer to an earlier look.
  tell(0, 3);
  expect(canOpen()).toBe(false);
  tell(60, 2);
  echo(0);
  expect(canOpen()).toBe(false);
  tell(0, 2);
  await pass(1000);
  expect([canOpen(), dialogs.dialogVisiable(contents)]).toEqual([true, true]);
});
