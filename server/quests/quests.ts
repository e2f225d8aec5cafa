import type { Doing } from '../../content/tables/doings';
import { attackJewel, equipmentId } from '../../content/tables/items';
import { type Gift, mainQuests } from '../../content/tables/quests';
import { RedPoint } from '../../src/constants/functions';
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { expOfLevel } from '../data/hero';
import { clearedStage, finishedQuests, finishQuest } from '../data/progress';
import { tellRedPoint } from '../data/redPoints';
import { canTake, give, type Reward } from '../data/rewards';
import { hasOpened, isDayOf, tellFunctions } from '../data/unlocking';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';

type Quest = (typeof mainQuests)[number];

/** How often the hero has ever done each thing, and who was met for the present quest. */
const deeds = share('deeds', () => ({ counts: {} as Partial<Record<Doing, number>>, met: 0 }));

export const timesDone = (player: Player, what: Doing) => deeds(player).counts[what] ?? 0;

/** Like `timesDone`, but for levels and stages it is how far the hero has come. */
export function reachedIn(player: Player, what: Doing): number {
  if (what === 'levelUp') return player.role.lv;
  return what === 'clearStage' ? clearedStage(player) : timesDone(player, what);
}

/** The quest that was last sent to each player. */
const shown = new WeakMap<Player, Quest | undefined>();

/** Quests that need an ability of a later day are left out until that day. */
const questOf = (player: Player, game: Game): Quest | undefined =>
  mainQuests.find(
    ({ id, ability }) => !finishedQuests(player).includes(id) && (!ability || isDayOf(player, ability, game)),
  );

/** Whether the main quest sends the hero to this NPC. That talk goes before any errand. */
export function isSentTo(player: Player, game: Game, npc?: number): boolean {
  const quest = questOf(player, game);
  return quest?.does === 'talk' && quest.npc === npc;
}

function doneOf(player: Player, { does, npc, times, ability }: Quest): number {
  if (does === 'talk') return Number(deeds(player).met === npc);
  if (does === 'openAbility') return Number(hasOpened(player, ability!));
  return Math.min(does === 'clearStage' ? clearedStage(player) : timesDone(player, does), times);
}

/**
 * Below this level, the quests of one level together give the experience for the next quests' level. Later they give a
 * part of it.
 */
const grown = 30;
const partForGrown = 0.3;

function expOf({ lv }: Quest): number {
  const next = mainQuests.find((quest) => quest.lv > lv)?.lv ?? lv + 1;
  const levels = Array.from({ length: next - lv }, (_, i) => expOfLevel(lv + i));
  const share = mainQuests.filter((quest) => quest.lv === lv).length;
  const part = lv < grown ? 1 : partForGrown;
  return Math.ceil((part * levels.reduce((sum, exp) => sum + exp, 0)) / share);
}

const rewardsOf = ({ role: { job } }: Player, quest: Quest): Reward[] => [
  { id: Currency.experience, num: expOf(quest) },
  { id: Currency.gold, num: 300 + 100 * quest.lv },
  ...quest.gives.map((gift) => rewardFor(job, gift)),
];

function rewardFor(job: number, [id, num, kind]: Gift): Reward {
  if (kind === 'piece') return { id: equipmentId(job, id, num), num: 1 };
  return { id: kind === 'jewel' ? attackJewel(job, id) : id, num };
}

/** The main quests, one after the other. */
export default (game: Game) => {
  game.onEnter((player) => tell(player, game));

  game.onDoing((player, what, times, which) => {
    const kept = deeds(player);
    kept.counts[what] = timesDone(player, what) + times;
    const quest = questOf(player, game);
    if (quest?.does !== what) return;
    // The talk counts, even if the player speaks with others afterwards.
    if (what === 'talk' && which === quest.npc) kept.met = which;
    tellQuest(player, game);
  });

  // The day may have come for a quest that was left out.
  game.onAnyChange((player) => {
    if (shown.get(player) !== questOf(player, game)) tellQuest(player, game);
  });

  game.on('npcduihua', (player, { npcid }) => player.did('talk', 1, npcid));

  game.on('zhuxianrenwuwancheng', (player, { id }) => {
    const quest = shown.get(player);
    const rewards = quest ? rewardsOf(player, quest) : [];
    // The next quest may need what this one gives, so it mustn't be lost in a full bag.
    if (quest?.id === id && doneOf(player, quest) >= quest.times && canTake(player, rewards)) {
      if (quest.does === 'talk') deeds(player).met = 0;
      finishQuest(player, id);
      give(player, rewards);
      player.did('quest');
      if (quest.opens.length > 0) tellFunctions(player);
    }
    tell(player, game);
  });
};

function tell(player: Player, game: Game) {
  tellQuest(player, game);
  player.send(new Msg.zxquest_finishret({ ids: finishedQuests(player).map((id) => ({ id })) }));
}

function tellQuest(player: Player, game: Game) {
  const quest = questOf(player, game);
  shown.set(player, quest);
  const wc = quest ? doneOf(player, quest) : 0;
  const step = quest && { id: quest.id, wc, wcn: quest.times, item: rewardsOf(player, quest) };
  player.send(new Msg.zhuxianrenwuRet({ sj: step ? [step] : [] }));
  tellRedPoint(player, RedPoint.mainTask, !!quest && wc >= quest.times);
}
