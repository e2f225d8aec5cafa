/*
 * Answers the requests to use, wear, throw away and sort what a player carries. A piece is looked
 * up by its oid among the player's own things, a helper checks and changes it, and then the client
 * is told the new lists or gets a tip with the reason for the refusal. A used thing goes first to
 * the function registered for it through `whenUsed`, and only without one to the table of
 * contents. That registry belongs to the module and is shared by all games, whereas the handlers
 * are added to each game.
 */
import { boxContents } from '../../content/tables/home';
import { jewelId } from '../../content/tables/items';
import { Currency, ItemId } from '../../src/constants/items';
import { slotsOf } from '../../src/data/bag/slots';
import type { ItemRow } from '../../src/data/rows';
import { firstSlotOfSecond, secondRole, tellStrength } from '../data/hero';
import {
  dropWorn,
  findItem,
  findPiece,
  type Item,
  openCells,
  putOn,
  rowOf,
  sortBag,
  takeItem,
  takeOff,
  tellBag,
  tellWorn,
  worn,
} from '../data/items';
import { tellLooks } from '../data/looks';
import { award, type Reward, sumUp, toRewards } from '../data/rewards';
import { pay } from '../data/wealth';
import type { Game, Player } from '../framework/game';
import { draw } from '../framework/random';

const cellsAtOnce = 7;
const priceOfCells = 5;

/**
 * A mystery chest gives one of these seven.
 */
const surprises = [
  ...[ItemId.ore, ItemId.silver, ItemId.crystal, ItemId.washStone],
  ...[jewelId(0, 1), jewelId(1, 1), jewelId(2, 1)],
];

/** What a thing contains when it is used. */
const contents: Record<number, (row: ItemRow, game: Game) => Reward[]> = {
  // The amount stands in the item's own row; a row without `Pram1` counts as 0.
  [ItemId.staminaPotion]: ({ Pram1 = 0 }) => [{ id: Currency.stamina, num: Pram1 }],
  [ItemId.largeStaminaPotion]: ({ Pram1 = 0 }) => [{ id: Currency.stamina, num: Pram1 }],
  [ItemId.goldBag]: ({ Pram1 = 0 }) => [{ id: Currency.gold, num: Pram1 }],
  [ItemId.expScroll]: ({ Pram1 = 0 }) => [{ id: Currency.experience, num: Pram1 }],
  [ItemId.giftBox]: () => [
    { id: Currency.gold, num: 2000 },
    { id: Currency.diamond, num: 50 },
    { id: ItemId.staminaPotion, num: 2 },
  ],
  [ItemId.followersBox]: () => [
    { id: Currency.diamond, num: 60 },
    { id: ItemId.luckyStone, num: 3 },
    { id: ItemId.ore, num: 5 },
  ],
  [ItemId.milkTea]: ({ Pram1 = 0 }) => [{ id: Currency.stamina, num: Pram1 }],
  [ItemId.berryTea]: ({ Pram1 = 0 }) => [{ id: Currency.stamina, num: Pram1 }],
  [ItemId.magicBox]: () => toRewards(boxContents[ItemId.magicBox]),
  [ItemId.moonBox]: () => toRewards(boxContents[ItemId.moonBox]),
  // Runs once for each opened chest, so several chests opened together each draw for themselves.
  [ItemId.mysteryChest]: (_, { random }) => [{ id: draw(surprises, random), num: 1 }],
};

/** Returns why the thing can't be used, if it can't. It is then kept. */
type Use = (player: Player, num: number) => string | undefined;
/**
 * Holds one function for each item id; registering a second one for the same id replaces the
 * first.
 */
const uses = new Map<number, Use>();
/** For things that give something else than items and money. */
export const whenUsed = (item: number, use: Use) => void uses.set(item, use);

export default (game: Game) => {
  game.on('shiyongwuping', (player, { oid, num }) => {
    const item = findItem(player, oid);
    const row = item && rowOf(item.id);
    const use = item && uses.get(item.id);
    // The amount is checked before `use` runs, because its effect is already there when the thing
    // is taken.
    if (use && num >= 1 && num <= item.num) {
      const refusal = use(player, num);
      if (refusal) player.tip(refusal);
      else {
        takeItem(player, item, num);
        tellBag(player);
        player.did('useItem', num, item.id);
      }
      return;
    }
    const open = item && contents[item.id];
    // `takeItem` stands last in the condition, so a thing without contents is never taken. It also
    // turns down amounts that the player doesn't have, which bounds the loop below.
    if (!row || !open || !takeItem(player, item, num)) {
      player.tip('该物品无法使用');
      return;
    }
    tellBag(player);
    // The thing has left the bag by now, so its cell may already be free for the reward. Contents
    // are worked out for each one and then summed: 3 potions of 20 become one reward of 60.
    award(player, sumUp(Array.from({ length: num }, () => open(row, game)).flat()));
    player.did('useItem', num, item.id);
  });

  /** Slot 0 takes the piece off. */
  game.on('zhuangbeiwupin', (player, { weiyiid, pos }) => {
    const refusal = pos === 0 ? undress(player, weiyiid) : dress(player, weiyiid, pos);
    if (refusal) {
      player.tip(refusal);
      return;
    }
    tellBag(player);
    tellDress(player);
    if (pos > 0) player.did('wear');
  });

  game.on('baoguoshanchuwupin', (player, { oid, num }) => {
    const item = findItem(player, oid);
    // The bag is tried before what is worn. Only losing a worn piece changes looks and strength,
    // so only that branch tells them.
    if (item && takeItem(player, item, num)) tellBag(player);
    else if (dropWorn(player, oid)) tellDress(player);
    else player.tip(findPiece(player, oid) ? '先让英灵摘下来吧' : '这件物品已经不在了');
  });

  game.on('zhenglibaoguomsg', (player, { type }) => {
    if (type === 1) sortBag(player);
    // Cells are opened only if the payment went through. The bag is told either way.
    if (type === 2 && pay(player, Currency.diamond, priceOfCells)) openCells(player, cellsAtOnce);
    tellBag(player);
  });
};

function tellDress(player: Player) {
  tellWorn(player);
  tellLooks(player);
  tellStrength(player);
}

/** Returns why it is refused, if it is. */
function dress(player: Player, oid: string, slot: number): string | undefined {
  const item = findItem(player, oid);
  const row = item && rowOf(item.id);
  const isSecond = slot >= firstSlotOfSecond;
  const job = isSecond ? secondRole(player).job : player.role.job;
  // The second role's slots follow the hero's and are shifted back to start at 1: if his first
  // were 9, slot 10 would be place 2. Only the check uses the place; `putOn` gets the slot as it
  // was sent.
  const place = isSecond ? slot - firstSlotOfSecond + 1 : slot;
  if (!job) return '请先创建随从';
  if (!item || !row || !slotsOf(row.position ?? 0).includes(place)) return '这件物品不能穿在那里';
  if ((row.NeedLevel ?? 0) > player.role.lv) return `需要达到${row.NeedLevel}级`;
  // `Number` is needed for the strict comparison with the role's job. A row without a job gives
  // NaN, which equals nothing, so nobody can wear it.
  if (Number(row.Job) !== job) return `${isSecond ? '随从' : '你'}的职业不能使用这件装备`;
  putOn(player, item, slot);
  return undefined;
}

function undress(player: Player, oid: string): string | undefined {
  const item = worn(player).find((piece: Item) => piece.oid === oid);
  if (!item) return '你没有穿着这件装备';
  return takeOff(player, item) ? undefined : '背包已满';
}
