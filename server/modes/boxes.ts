import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { award } from '../data/rewards';
import { hour } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { share, shareOfDay } from '../framework/shares';
import { findings } from './idle';

const small = 1;
const big = 2;
const untilNextBox = 60_000;
const goldOf: Record<number, number> = { [small]: 200, [big]: 600 };
const experienceOfBox = { id: Currency.experience, num: 20 };

interface Box {
  oid: string;
  type: number;
  appears: number;
}

/**
 * After a box is opened, the next one appears there later. This is saved, so that leaving and coming back brings no
 * more boxes.
 */
const treasure = share('treasure', () => ({
  boxes: [big, small, small].map((type, i): Box => ({ oid: String(i + 1), type, appears: 0 })),
  lastBox: 3,
}));

const luckyBuff = 1;
const luckLasts = hour;
const luck = share('luck', () => ({ until: 0 }));
const luckOfDay = shareOfDay('luckOfDay', () => ({ isGiven: false }));

/** Treasure boxes on the map that the hero roams. For one hour each day they hold twice the gold. */
export default (game: Game) => {
  /** The players who are on such a map, and how to call off the boxes that are still to appear. */
  const visits = new Map<Player, (() => void)[]>();

  game.onEnter((player) => {
    const today = luckOfDay(player, game);
    if (!today.isGiven) luck(player).until = game.clock.now() + luckLasts;
    today.isGiven = true;
    tellLuck(player);
    if (luckLeft(player) > 0) game.clock.once(luckLeft(player), () => tellLuck(player));
  });

  const luckLeft = (player: Player) => Math.max(luck(player).until - game.clock.now(), 0);

  function tellLuck(player: Player) {
    const cd = Math.ceil(luckLeft(player) / 1000);
    player.send(new Msg.feizhandoubuff({ buff: cd > 0 ? [{ id: luckyBuff, cd }] : [] }));
  }

  game.on('guajibaoxiangditujinru', (player, { type }) => {
    leave(player);
    if (type !== 1) return;
    visits.set(player, []);
    for (const box of treasure(player).boxes) putDown(player, box);
  });

  function leave(player: Player) {
    for (const callOff of visits.get(player) ?? []) callOff();
    visits.delete(player);
  }

  function putDown(player: Player, { oid, type, appears }: Box) {
    const show = () => player.send(new Msg.guajibaoxiangnum({ type, oid: [oid] }));
    const left = appears - game.clock.now();
    if (left > 0) visits.get(player)?.push(game.clock.once(left, show));
    else show();
  }

  game.on('guajibaoxianglingqu', (player, { oid }) => {
    const kept = treasure(player);
    const now = game.clock.now();
    const box = kept.boxes.find((each) => each.oid === oid && each.appears <= now);
    if (!box || !visits.has(player)) return;
    const gold = { id: Currency.gold, num: goldOf[box.type] * (luckLeft(player) > 0 ? 2 : 1) };
    const next = { type: game.random() < 0.25 ? big : small, appears: now + untilNextBox };
    Object.assign(box, next, { oid: String(++kept.lastBox) });
    award(player, [gold, experienceOfBox, ...findings(player, game, 1)]);
    player.did('openIdleBox');
    putDown(player, box);
  });

  game.onLeave(leave);
};
