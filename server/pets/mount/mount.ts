import { cardGains, highestMount, mountLooks } from '../../../content/tables/mounts';
import { FuncOpen, RedPoint } from '../../../src/constants/functions';
import { ItemId } from '../../../src/constants/items';
import { MountRequest } from '../../../src/constants/mounts';
import { Msg } from '../../../src/net/messages';
import { attributeIds, powerOf, strengthenBy, tellStrength } from '../../data/hero';
import { callWhen, countOf, takeKinds, tellBag } from '../../data/items';
import { dressBy, tellLooks } from '../../data/looks';
import { isOpenTo } from '../../data/unlocking';
import { type Game, type Player, share } from '../../framework/game';
import { whenUsed } from '../../role/bag';

const mount = share('mount', () => ({
  lv: 1,
  isRidden: false,
  look: mountLooks[0].id,
  /** Those that came with a card. */
  won: [] as number[],
}));

const isOpen = (player: Player) => isOpenTo(player, FuncOpen.mount);
const priceOf = (lv: number) => (lv < highestMount ? 2 + Math.floor(lv / 4) : 0);
const canRaise = (player: Player) => {
  const price = priceOf(mount(player).lv);
  return price > 0 && countOf(player, ItemId.mountSoul) >= price;
};

type Look = (typeof mountLooks)[number];
const lookOf = (id: number) => mountLooks.find((look) => look.id === id);
const owns = (player: Player, { id, card, level = 0 }: Look) =>
  card ? mount(player).won.includes(id) : mount(player).lv >= level;

/** In percent of an ordinary walk, on top of it. */
const speedOfLevel = (lv: number) => 20 + Math.floor(lv / 2);
const speedOfLook = (player: Player) => lookOf(mount(player).look)?.speed ?? 0;

dressBy((player) => {
  const { isRidden, look, lv } = mount(player);
  return isRidden ? { ma: look, sudu: 100 + speedOfLevel(lv) + speedOfLook(player) } : {};
});

/** What each level brings, by the numbers of the attributes from 1 on. */
const growth = [2, 2, 2, 3, 1];
const attributes = attributeIds.slice(0, growth.length);
const gainsOfLevel = (player: Player) =>
  attributes.map(([, id], i) => ({ shuxingid: id, shuxingnum: growth[i] * mount(player).lv }));
const gainsOfCards = (player: Player) => {
  const won = mountLooks.filter((look) => look.card && owns(player, look)).map(cardGains);
  return attributes.map(([column, id]) => {
    return { shuxingid: id, shuxingnum: won.reduce((sum, gains) => sum + (gains[column] ?? 0), 0) };
  });
};
const gainsOf = (player: Player) => [...gainsOfLevel(player), ...gainsOfCards(player)];

strengthenBy((player) => (isOpen(player) ? gainsOf(player) : []));
callWhen(RedPoint.mount, (player) => isOpen(player) && canRaise(player));

for (const look of mountLooks) {
  if (!look.card) continue;
  whenUsed(look.card.id, (player, num) => {
    if (!isOpen(player)) return '坐骑尚未开启';
    if (owns(player, look)) return `【${look.name}】已经在你的马厩里了`;
    if (num > 1) return '一次唤来一位就好';
    mount(player).won.push(look.id);
    player.tip(`【${look.name}】来到了你身边`);
    tellStrength(player);
    return undefined;
  });
}

export default (game: Game) => {
  game.on('zuoqimianban', (player, { type, id }) => {
    const refusal = type === MountRequest.look ? undefined : change(player, type, id);
    if (refusal) player.tip(refusal);
    tell(player);
  });

  game.on('clickItem', (player, { itemId }) => {
    const look = mountLooks.find(({ card }) => card?.id === itemId);
    const isWanted = !!look && isOpen(player) && !owns(player, look);
    player.send(new Msg.clickItemRet({ btnState: isWanted ? 1 : 0 }));
  });
};

/** Answers why not. */
function change(player: Player, type: MountRequest, id: number): string | undefined {
  if (!isOpen(player)) return '坐骑尚未开启';
  if (type === MountRequest.raise) return raise(player);
  if (type === MountRequest.transform) {
    const look = lookOf(id);
    if (!look || !owns(player, look)) return '这位伙伴还没有来到你身边';
    mount(player).look = id;
  }
  if (type === MountRequest.ride) mount(player).isRidden = id === 1;
  tellLooks(player);
  return undefined;
}

function raise(player: Player): string | undefined {
  const kept = mount(player);
  if (kept.lv >= highestMount) return '坐骑已经满级，跑得比风还快了';
  if (!takeKinds(player, [{ id: ItemId.mountSoul, num: priceOf(kept.lv) }])) return '兽魂石不足';
  kept.lv++;
  tellBag(player);
  tellStrength(player);
  tellLooks(player);
  player.did('raiseMount');
  return undefined;
}

function tell(player: Player): void {
  const { lv, isRidden, look } = mount(player);
  const list = (gains: ReturnType<typeof gainsOf>) =>
    gains.map(({ shuxingid, shuxingnum }) => ({ id: shuxingid, n: shuxingnum }));
  const sums = Object.fromEntries(
    attributes.map(([column], i) => [column, gainsOfLevel(player)[i].shuxingnum + gainsOfCards(player)[i].shuxingnum]),
  );
  player.send(
    new Msg.zuoqimianbanret({
      ...{ lv, qicheng: isRidden ? 1 : 0, waiguan: look, zhali: powerOf(sums) },
      ...{ jcsx: list(gainsOfLevel(player)), zongshuxing: list(gainsOfCards(player)) },
      ...{ dengjisudu: speedOfLevel(lv), huanhuasudu: speedOfLook(player) },
      ...{ hunshinum: countOf(player, ItemId.mountSoul), upxh: priceOf(lv) },
      waiguangdb: mountLooks.map((each) => ({ id: each.id, sudu: each.speed, jihuo: owns(player, each) ? 1 : 0 })),
    }),
  );
}
