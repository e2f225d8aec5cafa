/*
 * Keeps each player's soldiers and souls, and sends them when the client asks for its troops.
 */
import { tables } from '../content/tables/tables';
import { Msg } from '../src/net/messages';
import { type Game, type Player, share } from './game';

/**
 * A function, so that each call makes a new `soldiers` object instead of sharing one between
 * players.
 */
const troops = share('troops', () => ({
  soldiers: {} as Record<number, number>,
  souls: 100,
  formation: 1,
  leading: 0,
}));
const pricePerSoldier = 100;

export function gainSouls(player: Player, amount: number): void {
  troops(player).souls += amount;
}

export default (game: Game) => {
  game.onEnter((player) => player.send(new Msg.budui_show({ num: 0 })));

  game.on('buduihuoqushuju', (player) => {
    const { soldiers, souls, formation, leading } = troops(player);
    // Goes by the table, not by `soldiers`, so troops never hired are listed too, with 0.
    const budui = Object.values(tables.troopsJson).map(({ ID }) => {
      return { id: ID, lv: 1, zhaomu: soldiers[ID] ?? 0, zhaomujiage: pricePerSoldier, shengjinum: 10 };
    });
    player.send(
      new Msg.buduihuoqushujuRet({ barracksLv: 1, budui, zhanhunnum: souls, zhanweiid: formation, chuzhanid: leading }),
    );
  });
};
