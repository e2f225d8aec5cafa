import { FuncOpen } from '../constants/functions';
import { QuestRequest } from '../constants/quests';
import { DataFunctionOpen } from '../data/functions/functions';
import { DataRenWu, DataZhuXianRenWu } from '../data/quests/quests';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { type ScreenName, show } from '../framework/dialogs';
import { Log } from '../framework/log';
import { TipsManager } from '../framework/tips';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

/** What happens when a step of the ring quest is done at an NPC. */
type RingAction = 'none' | 'talk' | 'report' | 'report and talk' | 'gather';

/** Whether the main quest has lines for him, his part in the ring quest, and the screen that he offers. */
type Duty = [inStory: boolean, ring: RingAction, dialog?: ScreenName, func?: FuncOpen];

const onlooker: Duty = [false, 'talk'];
const storyteller: Duty = [true, 'report and talk'];

const duties: Record<number, Duty> = {
  10001: [true, 'report', 'DialogZhanyi', FuncOpen.campaign],
  10002: [false, 'none', 'DialogReward', FuncOpen.rewardQuest],
  10003: [false, 'talk', 'Dialogjieshourenwu'],
  10004: [false, 'talk', 'DialogPetCopy', FuncOpen.abilityUnlock],
  10005: onlooker,
  10006: onlooker,
  10007: [false, 'talk', 'DialogSoloArenaMain', FuncOpen.soloArena],
  10008: onlooker,
  10009: storyteller,
  10010: storyteller,
  10011: storyteller,
  10014: onlooker,
  10015: [false, 'talk', 'Dialogbabieta', FuncOpen.babieta],
  10016: [true, 'report and talk', 'DialogDailyCopy', FuncOpen.dailyCopy],
  10018: onlooker,
  10019: onlooker,
  10020: [true, 'report and talk', 'DialogNvShenFuBen', FuncOpen.nvshenfuben],
  10021: [false, 'talk', 'Dialogwabao', FuncOpen.ord],
  10022: [true, 'report and talk', 'DialogGuaiGuaiForest', FuncOpen.guaiguaiForest],
  10023: [true, 'report and talk', 'DialogSkyAdventureEnter', FuncOpen.skyAdventure],
  10024: storyteller,
  10025: storyteller,
  10026: onlooker,
  10027: onlooker,
  10028: onlooker,
  10029: onlooker,
  10030: onlooker,
  10031: onlooker,
  10032: [true, 'gather'],
  10033: storyteller,
  10034: storyteller,
};

/** What an NPC of the main city does for whoever comes to him: quests go before his trade. */
export class NpcEvent {
  static onNpcClick(npcID: number) {
    const npc = GameDBCfg.Instance.getNpcCfg(npcID);
    const duty = duties[npcID];
    if (!duty) {
      Log.error(`npc事件    ${npcID}`);
      return;
    }
    const [inStory, ring, dialog, func] = duty;
    if (inStory && tellStory(npcID)) return;
    if (ring !== 'none' && goOnWithRing(npcID, ring)) return;
    if (dialog && (!func || model(DataFunctionOpen).isFuncOpen(func))) void show(dialog);
    else if (npc && (dialog || inStory)) TipsManager.Instance.addTips(npc.Dialog);
  }
}

/** Answers whether the main quest leads here now, for a talk. Where it has no lines, it leads to the trade. */
function tellStory(npcid: number) {
  const [step] = model(DataZhuXianRenWu).getData()?.sj ?? [];
  const quest = step && GameDBCfg.Instance.getQuestCfg(step.id);
  if (!quest?.dialogID || Number(quest.proceed) !== npcid) return false;
  void show('DialogNpcDuihua', { plotid: quest.dialogID, npcid });
  return true;
}

/** Answers whether the ring quest does. */
function goOnWithRing(NPCID: number, action: RingAction) {
  // With the number 0 none is taken.
  const { id = 0 } = model(DataRenWu).datahuanRenwu ?? {};
  const quest = id ? GameDBCfg.Instance.getHuanRenwuCfg(id) : undefined;
  if (!quest || Number(quest.proceed) !== NPCID) return false;
  if (action.includes('report')) send(new Msg.questmianban({ type: QuestRequest.handInRing, id }));
  if (action.includes('talk')) void show('DialogNPCduihua', { ID: quest.ID, NPCID });
  if (action === 'gather') void show('Dialogcaijiloding');
  return true;
}
