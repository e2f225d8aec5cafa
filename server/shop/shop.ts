import { tables } from '../../content/tables/tables';
import { award } from '../data/rewards';
import { Currency, pay } from '../data/wealth';
import type { Game } from '../framework/game';

const buying = 2;

export default (game: Game) => {
  /** Whatever a player may lack on the way can be had for diamonds, from wherever he is. */
  game.on('shangchengmianban', (player, { type, biaoqian, num }) => {
    const goods = Object.values(tables.shopTabJson).find(({ Sub }) => Sub === biaoqian);
    if (type !== buying || !goods || num < 1) return;
    if (!pay(player, Currency.diamond, goods.Consume * num)) return;
    award(player, [{ id: goods.TemplateId, num }]);
    player.did('buy', num);
  });
};
