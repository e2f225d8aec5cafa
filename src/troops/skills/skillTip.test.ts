import { beforeAll, expect, test } from 'vitest';
import { DataPlayer } from '../../data/player/player';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, registerScreen } from '../../framework/testScreens';
import { loadPackage } from '../../ui/packages';
import { DialogJNTIPS } from './skillTip';

registerScreen('DialogJNTIPS', 'TIPS.DialogJNTIPS', DialogJNTIPS);

const level = (id: number, Grades: number, NeedPlayerGrade: number): Partial<SkillRow> => {
  return { id, Grades, NeedPlayerGrade, MaxGrade: 2, NextID: id + 1, PreID: '0', Cost: 0, Discription: `${Grades}` };
};

beforeAll(async () => {
  await loadPackage('res/ui/Common');
  Object.assign(GameDBCfg.Instance, { skillJson: { 1: level(1, 1, 5), 2: level(2, 2, 9) } });
});

test.each([
  ['not learned, and can be', 1, false, 5, { now: false, next: true, missing: false, learn: true }],
  ['not learned, and too early', 1, false, 4, { now: false, next: true, missing: true, learn: false }],
  ['learned', 1, true, 9, { now: true, next: true, missing: false, learn: true }],
  ['at its highest level', 2, true, 9, { now: true, next: false, missing: false, learn: false }],
])('a skill that is %s tells each level once', async (_, id, isLearned, lv, seen) => {
  model(DataPlayer).lv = lv;
  const row = GameDBCfg.Instance.getSkillCfg(id);
  Object.assign(model(DataSkill), { currentCheckSkillCfg: row, currentSkillIsLearned: isLearned });
  await DialogMgr.Instance.showDialog('DialogJNTIPS');
  const card = (name: string) => control('DialogJNTIPS', `card.${name}`);
  expect({
    now: card('now').visible,
    next: card('next').visible,
    missing: card('needs.missing').visible,
    learn: card('buttons.learn').enabled,
  }).toEqual(seen);
  DialogMgr.Instance.destroyAll();
});
