import { beforeAll, expect, test } from 'vitest';
import { Dialogtongyonghuode } from '../common/obtainedDialog';
import { handlers } from '../data/quests/handlers';
import { GameDBCfg } from '../data/tables';
import { DialogMgr } from '../framework/dialogs';
import { control, hear, pass, registerHandlers, registerScreen } from '../framework/testScreens';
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

test.each([
  ['a refusal that comes first', 0, 0, false],
  ['a refusal', 1000, 0, false],
  ['a success', 1000, 60, true],
])('what was in the chest shows at the tap, and after %s or not', async (_, wait, cd, isThere) => {
  await dialogs.showDialog(chest);
  tell(0, 3);
  control(chest, 'n20').click();
  await pass(wait);
  expect(dialogs.dialogVisiable(contents)).toBe(wait > 0);
  tell(cd, cd > 0 ? 2 : 3);
  await pass(1000);
  expect(dialogs.dialogVisiable(contents)).toBe(isThere);
});
