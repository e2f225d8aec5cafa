import { beforeAll, beforeEach, expect, test } from 'vitest';
import { ItemBaseType } from '../../constants/items';
import { DataBag } from '../../data/bag/bag';
import type { ItemRow, SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, echo, refuse, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import type { Label } from '../../ui/label';
import { loadPackage } from '../../ui/packages';
import { DIalogzhandouMian } from '../loadout';
import { DIalogfuwenshengji } from './devour';
import { Dialogfuwenzhuangbei } from './equip';

const [flame, frost] = [9201, 9301];
const [loadout, devouring, equipping] = ['DIalogzhandouMian', 'DIalogfuwenshengji', 'Dialogfuwenzhuangbei'];
const slots = () =>
  [1, 2].map((slot) => (DialogMgr.Instance.getElemenmt(loadout, 'DialogFuWen', `slot${slot}.name`) as Label).text);
const hear = (...fuwen: object[]) => model(DataSkill).setRuneData(new Msg.fuwenmianbanRet({ fuwen }));

beforeAll(async () => {
  const rune = (id: number, SkillMapPosition: number, Name: string) =>
    [0, 1].map((i) => [id + i, { id: id + i, ICON: id, Grades: i + 1, SkillMapPosition, Name } as SkillRow]);
  GameDBCfg.Instance.skillJson = Object.fromEntries([...rune(flame, 1, '炎'), ...rune(frost, 4, '霜')]);
  await loadPackage('res/ui/Common');
  registerScreen(loadout, 'budui.DIalogzhandouMian', DIalogzhandouMian);
  registerScreen(devouring, 'budui.DIalogfuwenshengji', DIalogfuwenshengji);
  registerScreen(equipping, 'budui.Dialogfuwenzhuangbei', Dialogfuwenzhuangbei);
});

beforeEach(() => DialogMgr.Instance.destroyAll());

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

test('a rune that is learned while the player looks for one is there to choose', async () => {
  hear();
  await DialogMgr.Instance.showDialog(equipping, null, 1);
  hear({ id: frost, zb: 0 });
  expect([control(equipping, 'runes').numItems, control(equipping, 'empty').visible]).toEqual([1, false]);
});

test('a rune that was refused a stone can be fed again', async () => {
  GameDBCfg.Instance.itemJson = { [flame]: { ID: flame, Type: ItemBaseType.runeStone } as ItemRow };
  model(DataBag).refreshBagData(
    new Msg.huoqusuoyouwupinRet({ itemtab: [{ id: flame, oid: 'stone', num: 1, pos: 1 }] }),
  );
  await DialogMgr.Instance.showDialog(devouring, null, { fuwenSkillID: flame, currentExP: 0, maxExp: 1000 });
  control(devouring, 'stones').clickItem(0);
  sent.length = 0;
  const devour = control(devouring, 'devour');
  devour.click();
  expect(devour.enabled).toBe(false);
  refuse();
  devour.click();
  expect(sent).toMatchObject([{ tsid: 'stone' }, { tsid: 'stone' }]);
});

test('a stone that is taken back while another one is devoured stays in the bag', async () => {
  GameDBCfg.Instance.itemJson = { [flame]: { ID: flame, Type: ItemBaseType.runeStone } as ItemRow };
  const stones = ['a', 'b', 'c'].map((oid, i) => ({ id: flame, oid, num: 1, pos: i + 1 }));
  model(DataBag).refreshBagData(new Msg.huoqusuoyouwupinRet({ itemtab: stones }));
  await DialogMgr.Instance.showDialog(loadout, null, 2);
  await DialogMgr.Instance.showDialog(devouring, null, { fuwenSkillID: flame, currentExP: 0, maxExp: 1000 });
  echo();
  for (const i of [0, 1, 2]) control(devouring, 'stones').clickItem(i);
  sent.length = 0;
  control(devouring, 'devour').click();
  control(devouring, 'food2').click();
  echo();
  hear({ id: flame, exp: 500, maxexp: 1000 });
  expect(sent).toMatchObject([{ tsid: 'a' }, { tsid: 'c' }]);
});
