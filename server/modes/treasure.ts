/*
 * Puts three treasure boxes on a player's idle map and replaces each opened one after a minute.
 * The boxes live in memory for one stay on the map, while the hour of luck is kept with the player
 * and doubles the gold of boxes opened during it.
 */
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { award } from '../data/rewards';
import { type Game, type Player, share, shareOfDay } from '../framework/game';
import { findings } from './idle';

const boxesAtOnce = 3;
const small = 1;
const big = 2;
const untilNextBox = 60_000;
const goldOf: Record<number, number> = { [small]: 200, [big]: 600 };
const experienceOfBox = { id: Currency.experience, num: 20 };

const luckyBuff = 1;
const luckLasts = 60 * 60_000;
const luck = share('luck', () => ({ until: 0 }));
const luckOfDay = shareOfDay('luckOfDay', () => ({ isGiven: false }));

/** Treasure boxes stand on the map while the hero roams it. For an hour of each day they hold twice the gold. */
export default (game: Game) => {
  /** The kind of each box that is there, by its id. */
  const boxes = new Map<Player, Map<string, number>>();
  // Counts on for all players together, so no two boxes share an id.
  let nextBox = 1;

  game.onEnter((player) => {
    const today = luckOfDay(player, game);
    // Set at the first entry of a day. The hour goes on while the player is away, and coming back
    // does not renew it.
    if (!today.isGiven) luck(player).until = game.clock.now() + luckLasts;
    today.isGiven = true;
    tellLuck(player);
    if (luckLeft(player) > 0) game.clock.once(luckLeft(player), () => tellLuck(player));
  });

  const luckLeft = (player: Player) => Math.max(luck(player).until - game.clock.now(), 0);

  function tellLuck(player: Player) {
    // Rounded up, so the last part of a second still shows as luck.
    const cd = Math.ceil(luckLeft(player) / 1000);
    player.send(new Msg.feizhandoubuff({ buff: cd > 0 ? [{ id: luckyBuff, cd }] : [] }));
  }

  game.on('guajibaoxiangditujinru', (player, { type }) => {
    boxes.delete(player);
    if (type !== 1) return;
    boxes.set(player, new Map());
    for (let i = 0; i < boxesAtOnce; i++) addBox(player, i === 0 ? big : small);
  });

  function addBox(player: Player, type: number) {
    const oid = String(nextBox++);
    boxes.get(player)!.set(oid, type);
    player.send(new Msg.guajibaoxiangnum({ type, oid: [oid] }));
  }

  game.on('guajibaoxianglingqu', (player, { oid }) => {
    const here = boxes.get(player);
    const type = here?.get(oid);
    if (!here || !type) return;
    // Removed before the award, so asking again for the same box gives nothing.
    here.delete(oid);
    const gold = { id: Currency.gold, num: goldOf[type] * (luckLeft(player) > 0 ? 2 : 1) };
    award(player, [gold, experienceOfBox, ...findings(player, game, 1)]);
    player.did('openIdleBox');
    game.clock.once(untilNextBox, () => {
      // Each stay has its own Map. Comparing it keeps a timer from an earlier stay from adding a
      // fourth box.
      if (boxes.get(player) === here) addBox(player, game.random() < 0.25 ? big : small);
    });
  });

  game.onLeave((player) => boxes.delete(player));
};
