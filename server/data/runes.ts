import { runes as kinds } from '../../content/tables/creatureSkills';
import type { Doing } from '../../content/tables/doings';
import { tables } from '../../content/tables/tables';
import { ItemBaseType } from '../../src/constants/items';
import { RuneRequest } from '../../src/constants/troops';
import { Msg } from '../../src/net/messages';
import type { Player } from '../framework/game';
import { share } from '../framework/shares';
import { findItem, rowOf, takeItem, takeKinds, tellBag } from './items';

interface Rune {
  /** The row of its present level in the skills' table. */
  id: number;
  exp: number;
  /** The slot that holds it, 0 for none. */
  zb: number;
}

const runes = share('runes', () => ({ learned: [] as Rune[] }));
const slots = [1, 2];
const expOfStone = 1000;
/** What the next level takes, in whole stones. */
const expAfter = (id: number) => expOfStone * Math.ceil(tables.skillJson[id].Grades / 2);

const kindOf = (id: number) => tables.skillJson[id]?.ICON;
/** Also by the row of a former level: the rune may have been fed since the player saw it. */
const runeOf = (player: Player, id: number) => runes(player).learned.find((rune) => kindOf(rune.id) === kindOf(id));
const isHighest = ({ id }: Rune) => tables.skillJson[id].NextID === 0;

/** The runes that go into a fight, in the order of their slots. */
export const runesOf = (player: Player): number[] =>
  slots.flatMap((slot) => runes(player).learned.find(({ zb }) => zb === slot)?.id ?? []);

export function tellRunes(player: Player): void {
  const fuwen = runes(player).learned.map((rune) => ({ ...rune, maxexp: expAfter(rune.id) }));
  player.send(new Msg.fuwenmianbanRet({ fuwen }));
}

type Wish = Pick<Msg.fuwenmianban, 'id' | 'zhaungbeiid' | 'tsid'>;

/** By the type of the request. Each returns why it is refused, if it is. */
const changes: Record<number, (player: Player, wish: Wish) => string | undefined> = {
  [RuneRequest.learn]: (player, { id }) => {
    const kind = kinds[id];
    const kept = runes(player);
    if (!kind || kept.learned.some((rune) => kindOf(rune.id) === kind.stone)) return '无法学习该符文';
    if (!takeKinds(player, [{ id: kind.stone, num: 1 }])) return '缺少对应的符文石';
    kept.learned = [...kept.learned, { id, exp: 0, zb: 0 }];
    return undefined;
  },

  [RuneRequest.devour]: (player, { id, tsid }) => {
    const rune = runeOf(player, id);
    const stack = findItem(player, tsid);
    if (!rune || !stack || rowOf(stack.id)?.Type !== ItemBaseType.runeStone) return '请先放入符文石';
    if (isHighest(rune)) return '符文已经满级';
    // No stone is used up that the rune has no use for.
    while (stack.num > 0 && !isHighest(rune)) {
      takeItem(player, stack, 1);
      rune.exp += expOfStone;
      if (rune.exp < expAfter(rune.id)) continue;
      rune.exp -= expAfter(rune.id);
      rune.id++;
    }
    return undefined;
  },

  [RuneRequest.equip]: (player, { id, zhaungbeiid }) => {
    const rune = runeOf(player, id);
    if (!rune || !slots.includes(zhaungbeiid)) return '无法装备该符文';
    for (const other of runes(player).learned) if (other.zb === zhaungbeiid) other.zb = 0;
    rune.zb = zhaungbeiid;
    return undefined;
  },

  [RuneRequest.takeOut]: (player, { id }) => {
    const rune = runeOf(player, id);
    if (rune) rune.zb = 0;
    return undefined;
  },
};

const done: Record<number, Doing> = {
  [RuneRequest.learn]: 'learnRune',
  [RuneRequest.devour]: 'feedRune',
  [RuneRequest.equip]: 'wearRune',
};

export function changeRunes(player: Player, type: number, wish: Wish): void {
  const refusal = changes[type]?.(player, wish);
  if (refusal) player.tip(refusal);
  else if (type === RuneRequest.learn || type === RuneRequest.devour) tellBag(player);
  tellRunes(player);
  if (!refusal && done[type]) player.did(done[type]);
}
