/*
 * Checks what the skill dialog shows and sends, with three made-up skill rows and a real dialog.
 * The tests write the chosen skill straight into DataSkill, as a click on a tree node would, and
 * then open the dialog. Requests to the server are read from sent, and answers are played in with
 * hear.
 */
import { beforeAll, expect, test } from 'vitest';
import { DataPlayer } from '../../data/player/player';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { handlers } from '../../data/troops/handlers';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, hear, registerHandlers, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogJNTIPS } from './skillTip';

registerScreen('DialogJNTIPS', 'TIPS.DialogJNTIPS', DialogJNTIPS);

const level = (id: number, Grades: number, NeedPlayerGrade: number): Partial<SkillRow> => {
  // PreID '0' turns into the number 0, which missingFor drops, so the player's level alone decides
  // here.
  const shown = { Name: `${id}`, PreID: '0', Cost: 0, Discription: `${Grades}` };
  // Ids 1 and 2 share position 1, and id 3 gets position 2. Row 2 still names 3 as its NextID, so
  // its Grades of 2 out of 2 must keep a next level from showing.
  return { id, Grades, NeedPlayerGrade, MaxGrade: 2, NextID: id + 1, SkillMapPosition: Math.ceil(id / 2), ...shown };
};

beforeAll(async () => {
  registerHandlers(handlers);
  await loadPackage('res/ui/Common');
  Object.assign(GameDBCfg.Instance, { skillJson: { 1: level(1, 1, 5), 2: level(2, 2, 9), 3: level(3, 1, 5) } });
});

test.each([
  ['not learned, and can be', 1, false, 5, { now: false, next: true, missing: false, learn: true }],
  ['not learned, and too early', 1, false, 4, { now: false, next: true, missing: true, learn: false }],
  ['learned', 1, true, 9, { now: true, next: true, missing: false, learn: true }],
  ['at its highest level', 2, true, 9, { now: true, next: false, missing: false, learn: false }],
])('a skill that is %s tells each level once', async (_, id, isLearned, lv, seen) => {
  // The level is compared with the next row: 5 just suffices for row 1, 4 doesn't, and raising 1
  // to 2 takes 9.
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

test('what has been learned meanwhile takes no other skill from sight', async () => {
  model(DataPlayer).lv = 9;
  const open = async (id: number) => {
    DialogMgr.Instance.destroyAll();
    Object.assign(model(DataSkill), {
      currentCheckSkillCfg: GameDBCfg.Instance.getSkillCfg(id),
      currentSkillIsLearned: false,
    });
    await DialogMgr.Instance.showDialog('DialogJNTIPS');
  };
  const learn = () => control('DialogJNTIPS', 'card.buttons.learn').click();
  await open(1);
  learn();
  await open(3);
  // The answer for skill 1 arrives while skill 3 is open, and must not replace it.
  hear(new Msg.tianfushengjiRet({ type: 1, error: 1, id: 1 }));
  expect(control('DialogJNTIPS', 'card.head.name').text).toBe('3');
  learn();
  expect(sent).toMatchObject([{ id: 1 }, { id: 3 }]);
  hear(new Msg.tianfushengjiRet({ type: 1, error: 1, id: 3 }));
  // This title stands for a learned skill, so the answer for 3 has reached the open dialog.
  expect(control('DialogJNTIPS', 'card.buttons.learn').title).toBe('升级');
  DialogMgr.Instance.destroyAll();
});
