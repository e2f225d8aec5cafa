import { beforeEach, expect, test, vi } from 'vitest';
import { model } from '../../framework/data';
import { NetEngine } from '../../net/engine';
import { Msg } from '../../net/messages';
import { DataPlayer } from '../player/player';
import type { SkillRow } from '../rows';
import { GameDBCfg } from '../tables';
import { DataSkill } from './skills';

const skills = model(DataSkill);
const saved: string[] = [];
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => {
  if (message instanceof Msg.qianduanshujucun) saved.push(`${message.id}=${message.shuju}`);
});

/** Of two skills, with three levels each. */
const row = (id: number) => ({ id, SkillMapPosition: Math.floor(id / 100), Grades: id % 100 }) as SkillRow;
const known = (type: number, ...id: number[]) => skills.setData(new Msg.tianfuhuoqushujuRet({ type, id }));
const hero = '小满_1_2SkillSetting';
const second = '小满_3_1SecondRoleSkillSetting';

beforeEach(() => {
  GameDBCfg.Instance.skillJson = Object.fromEntries([101, 102, 103, 201, 202, 203, 901].map((id) => [id, row(id)]));
  Object.assign(model(DataPlayer), { roleName: '小满', job: 1, sex: 2, secondRoleJob: 3, secondRoleSex: 1 });
  skills.clear();
  saved.length = 0;
});

test('a bar that is still on its way is not saved, and keeps what was put on it meanwhile', () => {
  known(1, 102, 201);
  skills.getSkillShortCutSetting(1);
  skills.setSkillShortCutSetting(1);
  skills.setSkillShortCutSetting(2);
  skills.addSetting(2, 201);
  expect(saved).toEqual([]);
  skills.refreshSkillShortCutSetting('1_102+');
  expect(saved).toEqual([`${hero}=1_102+2_201+`]);
});

test('an answer that was sent before the last change does not undo it', () => {
  known(1, 102, 201);
  skills.getSkillShortCutSetting(1);
  skills.refreshSkillShortCutSetting('1_102+2_201+');
  skills.getSkillShortCutSetting(1);
  skills.equipOutSetting(1);
  skills.refreshSkillShortCutSetting('1_102+2_201+');
  expect([...skills.dicSkillShortCutSetting]).toEqual([[2, 201]]);
  skills.getSkillShortCutSetting(1);
  skills.refreshSkillShortCutSetting('5_201+');
  expect([...skills.dicSkillShortCutSetting]).toEqual([[5, 201]]);
});

test('forgotten skills leave the bar when it is read again, and nothing is saved unasked', () => {
  known(1, 102, 201);
  skills.getSkillShortCutSetting(1);
  skills.refreshSkillShortCutSetting('1_102+2_201+');
  known(1);
  skills.getSkillShortCutSetting(1);
  skills.refreshSkillShortCutSetting('1_102+2_201+');
  expect(skills.dicSkillShortCutSetting.size).toBe(0);
  expect(saved).toEqual([]);
});

test("the second role's bar comes back whole while only the hero's skills are known", () => {
  known(1, 102);
  skills.getSkillShortCutSetting(1);
  skills.getSkillShortCutSetting(2);
  skills.refreshSecondRoleSkillShortCutSetting('1_203+2_901+');
  skills.refreshSkillShortCutSetting('1_102+3_203+');
  for (const role of [1, 2]) skills.setSkillShortCutSetting(role);
  expect(saved).toEqual([`${hero}=1_102+`, `${second}=1_203+2_901+`]);
});

test('a new login begins without the bars and runes of the former', () => {
  known(1, 102);
  skills.getSkillShortCutSetting(1);
  skills.refreshSkillShortCutSetting('1_102+');
  skills.setRuneData(new Msg.fuwenmianbanRet({ fuwen: [{ id: 9201, zb: 1 }] }));
  skills.clear();
  for (const role of [1, 2]) skills.setSkillShortCutSetting(role);
  expect(saved).toEqual([]);
  expect([skills.dicSkillShortCutSetting.size, skills.dicShortCutRuneData.size]).toEqual([0, 0]);
  expect(skills.learnedRuneData).toBeUndefined();
});
