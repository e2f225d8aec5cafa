/*
 * Feeds messages straight into the main quest's model, without the dispatcher, and checks both
 * what it keeps and what its event tells.
 */
import { expect, test } from 'vitest';
import { GameEventType } from '../../constants/events';
import { model } from '../../framework/data';
import { EventSystem } from '../../framework/events';
import { Msg } from '../../net/messages';
import { DataZhuXianRenWu } from './quests';

// The listener notes 4 events: undefined as no quest has come yet, 1 for the quest with id 3, then
// 0 twice, as the event carries the stored empty message where `getData` gives undefined.
test('an empty main quest is none, and the latest list of finished ones holds', () => {
  const told: unknown[] = [];
  EventSystem.Instance.GameEvent.addListener(GameEventType.zhuxianrenwu, (quest) => told.push(quest?.sj.length), told);
  const quests = model(DataZhuXianRenWu);
  quests.onTaskFinishData(new Msg.zxquest_finishret({ ids: [{ id: 1 }, { id: 2 }] }));
  expect([quests.taskComplete(2), quests.taskComplete(3)]).toEqual([true, false]);
  quests.setData(new Msg.zhuxianrenwuRet({ sj: [{ id: 3 }] }));
  expect(quests.getData()?.sj[0].id).toBe(3);
  quests.setData(new Msg.zhuxianrenwuRet());
  quests.onTaskFinishData(new Msg.zxquest_finishret());
  expect([quests.getData(), quests.taskComplete(2)]).toEqual([undefined, false]);
  expect(told).toEqual([undefined, 1, 0, 0]);
});
