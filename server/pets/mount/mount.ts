/*
 * Keeps one mount per player, with a level, a worn look and the looks won with cards. On import it
 * registers what the mount adds to the hero's strength and appearance, and what each card does
 * when used. The exported function adds the message handlers and the red point. Panel requests run
 * through change, which returns a refusal or nothing, and the panel is sent either way. Speed and
 * attributes are computed from the saved state when asked for, so a change must be followed by the
 * matching tell calls.
 */
import { cardGains, highestMount, mountLooks } from '../../../content/tables/mounts';
import { FuncOpen, RedPoint } from '../../../src/constants/functions';
import { ItemId } from '../../../src/constants/items';
import { MountRequest } from '../../../src/constants/mounts';
import { Msg } from '../../../src/net/messages';
import { attributeIds, strengthenBy, tellStrength } from '../../data/hero';
import { countOf, takeKinds, tellBag } from '../../data/items';
import { dressBy, onFoot, tellLooks } from '../../data/looks';
import { callWhile } from '../../data/redPoints';
import { isOpenTo } from '../../data/unlocking';
import type { Game, Player } from '../../framework/game';
import { share } from '../../framework/shares';
import { whenUsed } from '../../role/bag';

const mount = share('mount', () => ({
  lv: 1,
  isRidden: false,
  look: mountLooks[0].id,
  /** The looks that were won with cards. */
  won: [] as number[],
}));

const isOpen = (player: Player) => isOpenTo(player, FuncOpen.mount);
/** 0 at the highest level. */
const priceOf = (lv: number) => (lv < highestMount ? 2 + Math.floor(lv / 4 + Math.max(lv - 10, 0) ** 2 / 20) : 0);

type Look = (typeof mountLooks)[number];
const lookOf = (id: number) => mountLooks.find((look) => look.id === id);
/**
 * Looks with a card depend on the list of won ones, the others on the mount's level. Without a
 * level they are owned from the start.
 */
const owns = (player: Player, { id, card, level = 0 }: Look) =>
  card ? mount(player).won.includes(id) : mount(player).lv >= level;

/** How much faster than an ordinary walk the mount is, in percent. */
const speedOfLevel = (player: Player) => 50 + Math.floor(mount(player).lv / 2);
/**
 * A saved look that is no longer in the table adds no speed.
 */
const speedOfLook = (player: Player) => lookOf(mount(player).look)?.speed ?? 0;

dressBy((player) => {
  const { isRidden, look } = mount(player);
  // Level 7 gives 50 + 3 percent, to which the look's own speed is added. On foot nothing is
  // contributed.
  return isRidden ? { ma: look, sudu: onFoot + speedOfLevel(player) + speedOfLook(player) } : {};
});

/** What each level adds to power, armour, intellect, physique and leadership. */
const growth = [2, 2, 2, 3, 1];
/**
 * Matched to growth by position: the first five attribute ids must stay in the order of its
 * numbers.
 */
const raised = attributeIds.slice(0, growth.length);

/** For each attribute, what the mount's level and the cards give. */
function gainsOf(player: Player) {
  // Owned cards count whether or not their look is worn. At level 10 the first attribute gets 2 *
  // 10 from the level, plus the sum of that column over the cards.
  const cards = mountLooks.filter((look) => look.card && owns(player, look)).map(cardGains);
  return raised.map(([column, id], i) => {
    return { id, ofLevel: growth[i] * mount(player).lv, ofCards: cards.reduce((sum, card) => sum + card[column]!, 0) };
  });
}

strengthenBy((player) =>
  isOpen(player)
    ? gainsOf(player).map(({ id, ofLevel, ofCards }) => ({ shuxingid: id, shuxingnum: ofLevel + ofCards }))
    : [],
);

for (const look of mountLooks) if (look.card) whenUsed(look.card.id, (player, num) => call(player, look, num));

/** Returns why the card can't be used, if it can't. It is then kept. */
function call(player: Player, look: Look, num: number): string | undefined {
  if (!isOpen(player)) return '坐骑尚未开启';
  if (owns(player, look)) return `【${look.name}】已经在你的马厩里了`;
  // Refuses the whole use, as a second card would bring nothing.
  if (num > 1) return '一张卡就能请来它';
  mount(player).won.push(look.id);
  player.tip(`【${look.name}】来到了你身边`);
  // The card adds attributes at once. The worn look stays as it is, so the looks needn't be sent.
  tellStrength(player);
  return undefined;
}

/** A hero has one mount, which can take on the looks that were won. Some looks are faster. */
export default (game: Game) => {
  callWhile(game, RedPoint.mount, (player) => {
    // The price is 0 at the highest level, and any number of stones would cover that. The test for
    // a price above 0 keeps the red point off there. At level 20 it is 2 + 5 + 5 = 12.
    const price = priceOf(mount(player).lv);
    return isOpen(player) && price > 0 && countOf(player, ItemId.mountSoul) >= price;
  });

  game.on('zuoqimianban', (player, { type, id }) => {
    const refusal = type === MountRequest.look ? undefined : change(player, type, id);
    if (refusal) player.tip(refusal);
    tell(player);
  });

  game.on('clickItem', (player, { itemId }) => {
    const look = mountLooks.find(({ card }) => card?.id === itemId);
    // Items that aren't mount cards, and cards whose mount is already there, get button state 0.
    const isWanted = !!look && isOpen(player) && !owns(player, look);
    player.send(new Msg.clickItemRet({ btnState: Number(isWanted) }));
  });
};

/** Returns why it is refused, if it is. */
function change(player: Player, type: number, id: number): string | undefined {
  if (!isOpen(player)) return '坐骑尚未开启';
  // Returns early because raise sends the looks itself.
  if (type === MountRequest.raise) return raise(player);
  // Any id other than 1 means getting off. The chosen look is kept for the next ride.
  if (type === MountRequest.ride) mount(player).isRidden = id === 1;
  if (type === MountRequest.transform) {
    const look = lookOf(id);
    if (!look || !owns(player, look)) return '这位伙伴还没有来到你身边';
    mount(player).look = id;
  }
  tellLooks(player);
  return undefined;
}

function raise(player: Player): string | undefined {
  const kept = mount(player);
  // Has to come before the payment, since priceOf gives 0 at the highest level and so sets no
  // limit of its own.
  if (kept.lv >= highestMount) return '坐骑已经满级，跑得比风还快了';
  if (!takeKinds(player, [{ id: ItemId.mountSoul, num: priceOf(kept.lv) }])) return '兽魂石不足';
  // Raised after the payment, because the price depends on the old level.
  kept.lv++;
  tellBag(player);
  tellStrength(player);
  // The level is part of the speed, which grows by 1 percent on every second level.
  tellLooks(player);
  player.did('raiseMount');
  return undefined;
}

function tell(player: Player): void {
  const { lv, isRidden, look } = mount(player);
  // Level and card gains are sent as separate lists, while zhali is the plain sum of both. A level
  // 1 mount without cards gives 2 + 2 + 2 + 3 + 1 = 10.
  const gains = gainsOf(player);
  player.send(
    new Msg.zuoqimianbanret({
      ...{ lv, qicheng: Number(isRidden), waiguan: look, upxh: priceOf(lv) },
      zhali: gains.reduce((sum, { ofLevel, ofCards }) => sum + ofLevel + ofCards, 0),
      jcsx: gains.map(({ id, ofLevel }) => ({ id, n: ofLevel })),
      zongshuxing: gains.map(({ id, ofCards }) => ({ id, n: ofCards })),
      ...{ dengjisudu: speedOfLevel(player), huanhuasudu: speedOfLook(player) },
      hunshinum: countOf(player, ItemId.mountSoul),
      waiguangdb: mountLooks.map((each) => ({ id: each.id, sudu: each.speed, jihuo: Number(owns(player, each)) })),
    }),
  );
}
