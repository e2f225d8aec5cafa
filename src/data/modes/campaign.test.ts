/*
 * Checks the campaign's progress, grades, stages and monster talk against the real tables, which
 * must be loaded first. All tests share one model, so state left by one reaches the next.
 */
import { beforeAll, expect, test } from 'vitest';
import { model } from '../../framework/data';
import { Msg } from '../../net/messages';
import { GameDBCfg } from '../tables';
import { DataCampaign, TalkKind } from './campaign';

const campaign = model(DataCampaign);

beforeAll(() => GameDBCfg.Instance.initAllCfg(0));

// In turn: nothing cleared, the middle of a chapter, the end of a chapter that leads to the next,
// and the last level, which stays the newest.
test.each([
  [0, 10101, 1],
  [10103, 10104, 1],
  [10106, 10201, 2],
  [10806, 10806, 8],
])('after level %i comes %i, with %i chapters open', (idpt, newest, chapters) => {
  campaign.setHighestLevel(new Msg.zhanyizuigaoguankaRet({ idpt }));
  expect(campaign.getNewestLevelId()).toBe(newest);
  expect(campaign.getOpendChapters().map(({ ID }) => ID)).toEqual(Array.from({ length: chapters }, (_, i) => 101 + i));
  expect(campaign.currentHighestChapterId).toBe(100 + chapters);
});

test('the faster a clear, the better its grade', () => {
  // One point for a clear, plus one for each limit met: 180 meets 300 and 180 and gives 3, 181
  // meets only 300 and gives 2.
  const grades = [0, 1, 180, 181, 300, 301].map((seconds) => campaign.getPassLevel(seconds));
  expect(grades).toEqual([0, 3, 3, 2, 2, 1]);
});

test('neither the next dungeon nor the next login inherits stages that were not won', () => {
  const enter = (xiaoguan: number[]) =>
    campaign.setGuanQiaRet(new Msg.zhanyijinruguankaRet({ guankaidda: 10101, leixing: 1, xiaoguan }));
  enter([1, 2]);
  campaign.addPassedLevel(1);
  // Not a stage of this dungeon, so it must not be added.
  campaign.addPassedLevel(7);
  expect([...campaign.getDicData()]).toEqual([
    [1, true],
    [2, false],
  ]);
  enter([3]);
  expect([...campaign.getDicData()]).toEqual([[3, false]]);
  campaign.isBattling = true;
  campaign.clear();
  expect([campaign.isBattling, campaign.getDicData().size, campaign.getGuanQiaRet()]).toEqual([false, 0, undefined]);
});

test('monsters say what suits their land', () => {
  const row = GameDBCfg.Instance.getCampaignCfg(10101)!;
  // Needs the dungeon 10101 entered in the test before, whose id clear() keeps. Speech is a matter
  // of chance, hence 200 tries.
  const said = Array.from({ length: 200 }, () => campaign.getMonsterInjureTalkContent(TalkKind.hurt));
  const lines = new Set(said.filter((line) => line !== undefined));
  expect([...lines].every((line) => row.InjureTalkContent.split('+').includes(line))).toBe(true);
  expect(lines.size).toBeGreaterThan(0);
});
