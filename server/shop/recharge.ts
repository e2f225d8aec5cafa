/*
 * Credits colour diamonds when a pack is sold and tells the client about packs and first
 * purchases. The list of bought products decides whether a sale counts twice, and the marks are
 * sent from that same list.
 */
import { packs } from '../../content/tables/recharge';
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { award } from '../data/rewards';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';

const known = share('packs', () => ({ bought: [] as number[] }));

/** Colour diamonds for money. The first of each pack counts twice. */
export default (game: Game) => {
  game.on('huoqushouchongshuju', tellMarks);
  game.on('chongzhi', tellPacks);

  game.onSale((player, product) => {
    const pack = packs.find((one) => one.product === product);
    // Other products are sold through the same event and are left alone here.
    if (!pack) return;
    const kept = known(player);
    // Must be read before the product is added to the list. A pack of 100 brings 200 the first
    // time and 100 afterwards.
    const isFirst = !kept.bought.includes(product);
    if (isFirst) kept.bought = [...kept.bought, product];
    award(player, [{ id: Currency.colourDiamond, num: pack.colourDiamonds * (isFirst ? 2 : 1) }]);
    tellMarks(player);
  });
};

function tellMarks(player: Player) {
  const { bought } = known(player);
  // The mark is 1 once the pack has been bought, 0 before.
  const sj = packs.map(({ product, yuan }) => ({ chongzhinum: yuan, shifoudiyici: Number(bought.includes(product)) }));
  player.send(new Msg.huoqushouchongsys({ sj }));
}

function tellPacks(player: Player) {
  // `extra` is what a first purchase adds, and is sent whether or not the pack was bought.
  const czAry = packs.map(({ yuan, colourDiamonds }) => ({
    price: yuan,
    czNum: colourDiamonds,
    extra: colourDiamonds,
  }));
  player.send(new Msg.chongzhiRet({ czAry }));
}
