/*
 * Works out which functions a player may use and keeps the client informed. Whether a stage, quest
 * or level has opened a function is computed afresh on each question, so progress must be stored
 * before anything is announced. Functions that come by day are different: once due, they stay
 * closed until the player asks for them, and then they are kept in `byDay`. A level-up or a
 * cleared stage sends the whole list again if it opened something, while the list by day is sent
 * again when the hero's day count changes.
 */
import { announcer } from '../../content/tables/quests';
import { functionOfSource } from '../../content/tables/sources';
import { tables } from '../../content/tables/tables';
import { ChatChannel } from '../../src/constants/chat';
import { FuncOpen, type FuncOpenByDay, RedPoint } from '../../src/constants/functions';
import type { FuncOpenRow } from '../../src/data/rows';
import { Msg } from '../../src/net/messages';
import type { Role } from '../framework/accounts';
import { day } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';
import { clearedStage, finishedQuests } from './progress';
import { callWhile, tellRedPoint } from './redPoints';
import { award } from './rewards';

const isLocked = -1;
const canBeOpened = 0;
const isOpen = 1;

/** The functions whose gift was claimed. */
export const previews = share('previews', () => ({ claimed: [] as number[] }));

const unlocked = share('unlocking', ({ lv }) => ({
  byDay: [] as number[],
  /** The hero's level when this was first saved. Functions of lower levels stay open, though quests open them now. */
  since: lv,
}));

/**
 * The stage that opens a function. Other functions are opened by the main quest that announces them, or by the hero's
 * level.
 */
const stageFor = new Map(Object.values(tables.autoFightLvJson).map(({ ID, funcid }) => [funcid, ID]));

/**
 * A stage takes precedence over a quest, and a quest over the level. A function without a row
 * counts as level 1.
 */
export function isOpenTo(player: Player, id: FuncOpen): boolean {
  const stage = stageFor.get(id);
  if (stage) return clearedStage(player) >= stage;
  const quest = announcer(id);
  const level = tables.funcOpenJson[id]?.Level ?? 1;
  // With `since` at 20, a quest function of level 15 is open even if its quest is unfinished, but
  // one of level 20 still needs the quest.
  if (quest) return finishedQuests(player).includes(quest.id) || level < unlocked(player).since;
  return level <= player.role.lv;
}

export function tellFunctions(player: Player): void {
  const open = Object.values(tables.funcOpenJson).filter(({ templateld }) => isOpenTo(player, templateld));
  player.send(new Msg.xitongkaiqiyikaiqiid({ id: open.map(({ templateld }) => templateld) }));
  // The red point stays lit until the gift of each open function is claimed.
  const hasGift = open.some(({ templateld }) => !previews(player).claimed.includes(templateld));
  tellRedPoint(player, RedPoint.funOpen, hasGift);
}

function openByLevel(player: Player, formerLevel: number): void {
  const { lv } = player.role;
  // The former level is excluded and the new one included: going from 9 to 12 announces levels 10,
  // 11 and 12. Functions with a stage or quest are left out, as a level alone doesn't open them.
  const isNew = ({ templateld, Level }: FuncOpenRow) =>
    !stageFor.has(templateld) && !announcer(templateld) && Level > formerLevel && Level <= lv;
  announce(player, `恭喜升到 ${lv} 级`, Object.values(tables.funcOpenJson).filter(isNew));
}

/**
 * The stage must already count as cleared, because the list sent along is computed from the
 * player's progress.
 */
export function openByStage(player: Player, stage: number): void {
  const opened = tables.funcOpenJson[tables.autoFightLvJson[stage].funcid];
  announce(player, `恭喜通过第 ${stage} 关`, opened ? [opened] : []);
}

/** New functions are announced on the main screen. */
function announce(player: Player, occasion: string, opened: FuncOpenRow[]) {
  if (opened.length === 0) return;
  tellFunctions(player);
  const names = opened.map(({ name }) => `【${name}】`).join('');
  player.send(new Msg.liaotianfasongRET({ type: ChatChannel.notable, text: `${occasion}，${names}已开启！` }));
}

/** Days since the hero was made, the first counting as one. */
const ageOf = ({ role }: Pick<Player, 'role'>, { clock }: Game) => Math.floor((clock.now() - role.created) / day) + 1;

/** Whether the function's day has come. */
export const isDayOf = (player: Player, id: FuncOpenByDay, game: Game) =>
  tables.funcOpenByDayJson[id].OpenDay <= ageOf(player, game);

/**
 * Tells whether the player has claimed the function, whereas `isDayOf` only tells whether it could
 * be claimed.
 */
export const hasOpened = (player: Player, id: FuncOpenByDay) => unlocked(player).byDay.includes(id);

/** Opens whatever a hero of that age could have opened. */
export function openAbilities(role: Role, game: Game): void {
  // Replaces what was kept and gives no rewards, unlike a claim by the player. The keys become
  // numbers because `byDay` is searched by number.
  const due = Object.entries(tables.funcOpenByDayJson).filter(([, { OpenDay }]) => OpenDay <= ageOf({ role }, game));
  unlocked({ role }).byDay = due.map(([id]) => Number(id));
}

function abilitiesOf(player: Player, game: Game) {
  const { byDay } = unlocked(player);
  return Object.entries(tables.funcOpenByDayJson).map(([key, { OpenDay }]) => {
    const isDue = OpenDay <= ageOf(player, game);
    return {
      id: Number(key),
      date: OpenDay,
      flag: byDay.includes(Number(key)) ? isOpen : isDue ? canBeOpened : isLocked,
    };
  });
}

const tellFunctionsByDay = (player: Player, game: Game) =>
  player.send(new Msg.gongNengYuGaoRet({ itemArr: abilitiesOf(player, game) }));

/** "2,5000|4,100" */
const rewardsIn = (text: string) =>
  text.split('|').map((piece) => {
    const [id, num] = piece.split(',').map(Number);
    return { id, num };
  });

export default (game: Game) => {
  game.onDoing((player, what, levels) => what === 'levelUp' && openByLevel(player, player.role.lv - levels));
  game.onEnter(tellFunctions);

  // The handler below runs on any change, so the last day told is remembered and the messages go
  // out once per day count. Weak keys let go of players who are gone.
  const toldDays = new WeakMap<Player, number>();
  game.onAnyChange((player) => {
    const num = ageOf(player, game);
    if (toldDays.get(player) === num) return;
    toldDays.set(player, num);
    player.send(new Msg.curDaySubRigDayRet({ num }));
    tellFunctionsByDay(player, game);
  });

  callWhile(
    game,
    RedPoint.abilityUnlock,
    (player) =>
      isOpenTo(player, FuncOpen.abilityUnlock) && abilitiesOf(player, game).some(({ flag }) => flag === canBeOpened),
  );

  game.on('gongNengYuGao', (player, { type, id }) => {
    const kept = unlocked(player);
    const row = tables.funcOpenByDayJson[id];
    // The row is checked first, as `isDayOf` reads it unguarded. The check of `byDay` keeps a
    // reward from being paid twice. Whatever the outcome, the current list is the answer.
    if (type === 1 && row && isDayOf(player, id, game) && !kept.byDay.includes(id)) {
      kept.byDay = [...kept.byDay, id];
      award(player, rewardsIn(row.award));
      player.did('openAbility');
    }
    tellFunctionsByDay(player, game);
  });

  game.on('gotoGetMetarial', (player, { id }) => {
    const source = tables.obtainItemJson[id];
    const isAllowed = source && isOpenTo(player, functionOfSource(id));
    // An unknown source gets flag 0, without its function being looked up.
    player.send(new Msg.gotoGetMetarialRet({ id, flag: isAllowed ? 1 : 0 }));
  });
};
