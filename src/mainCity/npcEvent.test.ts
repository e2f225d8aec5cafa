/*
 * Checks what a tap on an NPC leads to, depending on the quests under way. Spies replace screens,
 * tips and messages to the server, and write what they are given into one shared log in order of
 * the calls. A table of cases then compares that log with the expected deeds, so it also proves
 * that nothing further happened.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { FuncOpen } from '../constants/functions';
import { DataFunctionOpen } from '../data/functions/functions';
import { DataRenWu, DataZhuXianRenWu } from '../data/quests/quests';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';
import { TipsManager } from '../framework/tips';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import { NpcEvent } from './npcEvent';

const log: unknown[] = [];
// Dropping empty arguments lets a screen opened without data appear as just its name in a list.
vi.spyOn(DialogMgr.Instance, 'showDialog').mockImplementation(async (...shown) => void log.push(shown.filter(Boolean)));
vi.spyOn(DialogMgr.Instance, 'dialogVisiable').mockReturnValue(true);
vi.spyOn(TipsManager.Instance, 'addTips').mockImplementation((text) => void log.push(text));
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => void log.push({ ...message }));

beforeEach(() => {
  // The array is emptied, not replaced, because the spies hold on to it.
  log.length = 0;
  const npcJson = Object.fromEntries([10001, 10002, 10005, 10009, 10016, 10032].map((ID) => [ID, { Dialog: '你好' }]));
  Object.assign(GameDBCfg.Instance, { npcJson, questJson: {}, huanRenwu: {} });
});

const report = { type: 9, id: 7 };
const ringTalk = (NPCID: number) => ['DialogNPCduihua', { ID: 7, NPCID }];

test.each<[npc: number, quests: string, does: unknown[]]>([
  [10001, 'main ring', [['DialogNpcDuihua', { plotid: 3, npcid: 10001 }]]],
  // A quest for what he offers has no lines.
  [10001, 'trade ring', [report]],
  [10001, 'trade', [['DialogZhanyi']]],
  [10001, 'ring', [report]],
  [10001, '', [['DialogZhanyi']]],
  [10002, 'main ring', ['你好']],
  [10005, 'main', []],
  [10005, 'ring', [ringTalk(10005)]],
  [10009, 'ring', [report, ringTalk(10009)]],
  [10009, '', ['你好']],
  [10016, '', ['你好']],
  [10032, 'ring', [['Dialogcaijiloding']]],
  [10012, '', []],
])('NPC %i with the quests "%s"', (npc, quests, does) => {
  // Only the campaign is open, so 10002 and 10016 fall back on their words from the table.
  model(DataFunctionOpen).funcitonOpen(new Msg.xitongkaiqiyikaiqiid({ id: [FuncOpen.campaign] }));
  // A quest that isn't among the words is given to NPC 1, whom no case taps.
  const at = (quest: string) => (quests.includes(quest) ? String(npc) : '1');
  Object.assign(GameDBCfg.Instance, {
    questJson: {
      5: { proceed: at(quests.includes('trade') ? 'trade' : 'main'), dialogID: quests.includes('main') ? 3 : 0 },
    },
  });
  Object.assign(GameDBCfg.Instance, { huanRenwu: { 7: { ID: 7, proceed: at('ring') } } });
  model(DataZhuXianRenWu).setData(new Msg.zhuxianrenwuRet({ sj: [{ id: 5 }] }));
  model(DataRenWu).onhuanQuestRet(new Msg.questhuanrenwu({ id: 7 }));
  NpcEvent.onNpcClick(npc);
  expect(log).toMatchObject(does);
  expect(log).toHaveLength(does.length);
});
