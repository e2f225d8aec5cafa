/*
 * Shows the tavern's cards, raises a card's level for magic dust, and turns the played cards into
 * attributes of the hero. A card's level rules both requests: it picks the price, and 0 means that
 * the player does not have the card yet. An upgrade takes the dust, raises the level and sends
 * back the new state.
 */
import { type Card, type CardGift, cardSets, highestCard } from '../../content/tables/tavern';
import { buildingType, Total } from '../../src/constants/buildings';
import { Job } from '../../src/constants/figures';
import { AttributeType, ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { levelOf } from '../data/buildings';
import { levelOfCard, playedFrom, upgradeCard } from '../data/cards';
import { attributesOf, countAs } from '../data/hero';
import { countOf, takeKinds, tellBag } from '../data/items';
import type { Game, Player } from '../framework/game';

/** The magic dust for each next level. */
const prices = [0, 10, 25, 60, 140];

const allCards = cardSets.flatMap((set) => set.cards);

/** What each card gives this hero when it is played. */
countAs(Total.cards, (player) => {
  const own = attributesOf(player);
  const isMagician = player.role.job === Job.FaShi;
  const shown: Record<CardGift, [AttributeType, number]> = {
    attack: isMagician ? [AttributeType.magicAttack, own.MagicAttack] : [AttributeType.physicalAttack, own.Attack],
    defence: [AttributeType.physicalDefense, own.Defence],
    health: [AttributeType.hp, own.Live],
    luck: [AttributeType.criticalStrike, own.ForceHit],
  };
  // The percentage is of the hero's own value: 3 percent of an attack of 250 is 7.5, sent as 8.
  return playedFrom(player, allCards).map(({ gift, percent }) => {
    const [shuxingid, whole] = shown[gift];
    return { shuxingid, shuxingnum: Math.round((whole * percent) / 100) };
  });
});

/** Five sets of cards lie on the tavern's table, one for each kind of battle. */
export default (game: Game) => {
  game.on('jiuguankapaiminaban', (player, { kapai }) => {
    // Sets are asked for from 1. A number outside the table, such as 0, shows the first set.
    const set = cardSets[kapai - 1] ?? cardSets[0];
    player.send(
      new Msg.jiuguankapaiminabanRet({
        kapai: set.cards.map((card) => {
          const lv = levelOfCard(player, card);
          // Level 2 costs 25 to raise. Past the end of the prices, 0 is sent.
          return { id: card.id, lv, xiaohao: prices[lv] ?? 0 };
        }),
        mochengnum: countOf(player, ItemId.magicDust),
        openNum: cardSets.filter(({ from }) => levelOf(player, buildingType.bar) >= from).length,
      }),
    );
  });

  game.on('jiuguankapaishengji', (player, { kapaiid }) => {
    const card = allCards.find(({ id }) => id === kapaiid);
    const lv = card ? levelOfCard(player, card) : 0;
    // These checks come before the dust is taken, so a refused upgrade costs nothing.
    if (!card || lv === 0) player.tip('这张卡牌还没有来到酒馆');
    else if (lv >= highestCard) player.tip('这张卡牌已经满级');
    else if (takeKinds(player, [{ id: ItemId.magicDust, num: prices[lv] }])) upgrade(player, card);
    else player.tip('魔尘不足');
  });
};

function upgrade(player: Player, card: Card) {
  upgradeCard(player, card);
  tellBag(player);
  // Read again after the upgrade: going from 2 to 3 answers with level 3 and the next price, 60.
  const lv = levelOfCard(player, card);
  const mocheng = countOf(player, ItemId.magicDust);
  player.send(new Msg.jiuguankapaishengjiRet({ kapaiid: card.id, lv, sjxh: prices[lv] ?? 0, mocheng }));
  player.did('upgradeCard');
}
