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

/** What an NPC of the main city does. */
interface Duty {
  /** Takes part in talks of the main quest. */
  readonly story?: true;
  /** The NPC's part in the ring quest. */
  readonly ring?: { readonly report?: true; readonly talk?: true; readonly gather?: true };
  /** The screen that the NPC opens, once `func` is open to the player. */
  readonly dialog?: ScreenName;
  readonly func?: FuncOpen;
}
const onlooker: Duty = { ring: { talk: true } };
const storyteller: Duty = { story: true, ring: { report: true, talk: true } };

const duties: Record<number, Duty> = {
  10001: { story: true, ring: { report: true }, dialog: 'DialogZhanyi', func: FuncOpen.campaign },
  10002: { dialog: 'DialogReward', func: FuncOpen.rewardQuest },
  10003: { ...onlooker, dialog: 'Dialogjieshourenwu' },
  10004: { ...onlooker, dialog: 'DialogPetCopy', func: FuncOpen.abilityUnlock },
  10005: onlooker,
  10006: onlooker,
  10007: { ...onlooker, dialog: 'DialogSoloArenaMain', func: FuncOpen.soloArena },
  10008: onlooker,
  10009: storyteller,
  10010: storyteller,
  10011: storyteller,
  10014: onlooker,
  10015: { ...onlooker, dialog: 'Dialogbabieta', func: FuncOpen.babieta },
  10016: { ...storyteller, dialog: 'DialogDailyCopy', func: FuncOpen.dailyCopy },
  10018: onlooker,
  10019: onlooker,
  10020: { ...storyteller, dialog: 'DialogNvShenFuBen', func: FuncOpen.nvshenfuben },
  10021: { ...onlooker, dialog: 'Dialogwabao', func: FuncOpen.ord },
  10022: { ...storyteller, dialog: 'DialogGuaiGuaiForest', func: FuncOpen.guaiguaiForest },
  10023: { ...storyteller, dialog: 'DialogSkyAdventureEnter', func: FuncOpen.skyAdventure },
  10024: storyteller,
  10025: storyteller,
  10026: onlooker,
  10027: onlooker,
  10028: onlooker,
  10029: onlooker,
  10030: onlooker,
  10031: onlooker,
  10032: { story: true, ring: { gather: true } },
  10033: storyteller,
  10034: storyteller,
};

/** The player has reached an NPC. Quests come first, then the screen that the NPC opens. */
export class NpcEvent {
  static onNpcClick(npcID: number) {
    const npc = GameDBCfg.Instance.getNpcCfg(npcID);
    const duty = duties[npcID];
    if (!duty) {
      Log.error(`npc事件    ${npcID}`);
      return;
    }
    const { story, ring, dialog, func } = duty;
    if (story && tellStory(npcID)) return;
    if (ring && goOnWithRing(npcID, ring)) return;
    if (dialog && (!func || model(DataFunctionOpen).isFuncOpen(func))) void show(dialog);
    else if (npc && (dialog || story)) TipsManager.Instance.addTips(npc.Dialog);
  }
}

/** Opens the main quest's talk if it is with this NPC, and returns whether it is. */
function tellStory(npcid: number) {
  const [step] = model(DataZhuXianRenWu).getData()?.sj ?? [];
  const quest = step && GameDBCfg.Instance.getQuestCfg(step.id);
  if (!quest?.dialogID || Number(quest.proceed) !== npcid) return false;
  void show('DialogNpcDuihua', { plotid: quest.dialogID, npcid });
  return true;
}

/** The same for the ring quest. */
function goOnWithRing(NPCID: number, { report, talk, gather }: NonNullable<Duty['ring']>) {
  // The id is 0 while no ring quest is taken.
  const { id = 0 } = model(DataRenWu).datahuanRenwu ?? {};
  const quest = id ? GameDBCfg.Instance.getHuanRenwuCfg(id) : undefined;
  if (!quest || Number(quest.proceed) !== NPCID) return false;
  if (report) send(new Msg.questmianban({ type: QuestRequest.handInRing, id }));
  if (talk) void show('DialogNPCduihua', { ID: quest.ID, NPCID });
  if (gather) void show('Dialogcaijiloding');
  return true;
}
