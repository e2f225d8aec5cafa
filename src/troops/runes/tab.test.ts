import { beforeAll, expect, test } from 'vitest';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { registerScreen } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import type { Label } from '../../ui/label';
import { loadPackage } from '../../ui/packages';
import { DIalogzhandouMian } from '../loadout';

const [flame, frost] = [9201, 9301];
const loadout = 'DIalogzhandouMian';
const slots = () =>
  [1, 2].map((slot) => (DialogMgr.Instance.getElemenmt(loadout, 'DialogFuWen', `slot${slot}.name`) as Label).text);
const hear = (...fuwen: object[]) => model(DataSkill).setRuneData(new Msg.fuwenmianbanRet({ fuwen }));

beforeAll(async () => {
  const rune = (id: number, SkillMapPosition: number, Name: string) =>
    [0, 1].map((i) => [id + i, { id: id + i, ICON: id, Grades: i + 1, SkillMapPosition, Name } as SkillRow]);
  GameDBCfg.Instance.skillJson = Object.fromEntries([...rune(flame, 1, '炎'), ...rune(frost, 4, '霜')]);
  await loadPackage('res/ui/Common');
  registerScreen(loadout, 'budui.DIalogzhandouMian', DIalogzhandouMian);
});

test('the slots show what the server says, also when a late answer has filled one again', async () => {
  await DialogMgr.Instance.showDialog(loadout, null, 2);
  hear({ id: flame, zb: 1 }, { id: frost, zb: 2 });
  expect(slots()).toEqual(['炎', '霜']);
  hear({ id: flame + 1, zb: 0 }, { id: frost, zb: 2 });
  expect(slots()).toEqual(['未装备', '霜']);
  hear();
  expect(slots()).toEqual(['未装备', '霜']);
  hear({ id: flame + 1, zb: 2 }, { id: frost, zb: 1 });
  expect(slots()).toEqual(['霜', '炎']);
});
