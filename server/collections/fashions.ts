/*
 * Lets a hero make clothes, keep them and wear one of them. What a player owns and wears lies in
 * one share, and the state of a fashion is worked out from it on demand instead of being stored.
 * The functions registered for strength and looks read the same share, so a change is written
 * there first and announced afterwards. Requests end with the whole list being sent again.
 */
import { fashionLookId } from '../../content/art/fashion/catalogue';
import { fashionItem, fashions } from '../../content/tables/fashions';
import { FashionRequest, FashionState } from '../../src/constants/collections';
import { RedPoint } from '../../src/constants/functions';
import { ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { strengthenBy, tellStrength } from '../data/hero';
import { countOf, takeKinds, tellBag } from '../data/items';
import { dressBy, tellLooks } from '../data/looks';
import { callWhile } from '../data/redPoints';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';
import { reachedIn } from '../quests/quests';

const wardrobe = share('wardrobe', () => ({ worn: 0, owned: [] as number[] }));

/**
 * Fashions count from 1, so that 0 is free to mean that nothing is worn. Fashion 5 is therefore
 * row 4, and a number outside the table gives no row.
 */
const numbers = fashions.map((_, i) => i + 1);
const rowOf = (fashion: number) => fashions[fashion - 1];
const owns = (player: Player, fashion: number) => wardrobe(player).owned.includes(fashion);

/** What all clothes that the hero owns give, added up by attribute. */
function gainsOf(player: Player) {
  const sums = new Map<number, number>();
  for (const fashion of wardrobe(player).owned) {
    for (const [attribute, more] of rowOf(fashion).gives) sums.set(attribute, (sums.get(attribute) ?? 0) + more);
  }
  return [...sums];
}

strengthenBy((player) => gainsOf(player).map(([shuxingid, shuxingnum]) => ({ shuxingid, shuxingnum })));

const lookOf = ({ role }: Player, fashion: number) => (fashion ? fashionLookId(fashion, role.job) : 0);
// With nothing worn the answer has no yifu at all, rather than a yifu of 0.
dressBy((player) => {
  const { worn } = wardrobe(player);
  return worn ? { yifu: lookOf(player, worn) } : {};
});

/**
 * A fashion without a deed or without a price in brocade passes that half of the test, since both
 * default to 0.
 */
function isDue(player: Player, fashion: number): boolean {
  const { does, times = 0, brocade = 0 } = rowOf(fashion);
  return (!does || reachedIn(player, does) >= times) && countOf(player, ItemId.brocade) >= brocade;
}

/**
 * The worn fashion is also an owned one, so it has to be recognised first, or it would be reported
 * as merely active.
 */
function stateOf(player: Player, fashion: number): FashionState {
  if (wardrobe(player).worn === fashion) return FashionState.worn;
  if (owns(player, fashion)) return FashionState.active;
  return isDue(player, fashion) ? FashionState.ready : FashionState.locked;
}

/** Clothes that the hero makes once, and then wears as the player likes. */
export default (game: Game) => {
  callWhile(game, RedPoint.fashionColthes, (player) =>
    numbers.some((fashion) => stateOf(player, fashion) === FashionState.ready),
  );

  game.on('shizhuang', (player, { type, fashionId }) => {
    if (type === FashionRequest.activate) activate(player, fashionId);
    else if (type === FashionRequest.wear) {
      if (owns(player, fashionId)) putOn(player, fashionId);
      else player.tip('这套时装还不是你的');
    } else if (type === FashionRequest.restore) putOn(player, 0);
    tell(player);
  });
};

function activate(player: Player, fashion: number): void {
  // The row is checked first because stateOf reads its fields and would throw for an unknown
  // number. A fashion that is already owned is not ready, so asking twice neither takes brocade
  // again nor adds a second entry, which would double its gains.
  if (!rowOf(fashion) || stateOf(player, fashion) !== FashionState.ready) {
    player.tip('现在还不能激活');
    return;
  }
  const { brocade } = rowOf(fashion);
  if (brocade && takeKinds(player, [{ id: ItemId.brocade, num: brocade }])) tellBag(player);
  wardrobe(player).owned.push(fashion);
  tellStrength(player);
  player.did('gainFashion');
}

function putOn(player: Player, fashion: number): void {
  const kept = wardrobe(player);
  if (kept.worn === fashion) return;
  kept.worn = fashion;
  tellLooks(player);
}

function tell(player: Player): void {
  const { lv, name, sex } = player.role;
  player.send(
    new Msg.shizhuangRet({
      lv,
      name,
      fashionTab: numbers.map((fashion) => ({
        fashionId: fashion,
        iconId: fashionItem(fashion, sex),
        state: stateOf(player, fashion),
      })),
      originFashion: lookOf(player, wardrobe(player).worn),
      attributeArr: gainsOf(player).map(([id, num]) => ({ id, num })),
    }),
  );
}
