/*
 * Pays heroes for the time that passes, whether they are in the game or away, and adds quick
 * battles and treasure boxes on top. The stage sets the rates per minute, and all payments are
 * multiples of them plus random findings. On entering, the absence is settled first and then a
 * chain of one-minute timers starts, which ends once that player is gone. The moment up to which
 * he was paid links both, so it is moved forward at each payday and on leaving.
 */
import { equipmentId, tierLevel } from '../content/tables/items';
import { idleMaps, stagesPerMap } from '../content/tables/world';
import { Msg } from '../src/net/messages';
import { type Game, type Player, share } from './game';
import { award, give, type Reward } from './rewards';
import { Currency, pay } from './wealth';

const minute = 60_000;
const payday = minute;
const longestAbsence = 12 * 60 * minute;
/** Shorter ones are not worth a word. */
const shortestAbsence = 5 * minute;
const minutesOfQuickBattle = 120;
const quickBattlesADay = 5;
const boxesAtOnce = 3;
const findingsEvery = 5;

const idle = share('idle', () => ({
  stage: 1,
  /** Until when he was paid. */
  paidUntil: 0,
  minutes: 0,
  quickBattles: 0,
  quickBattleDay: 0,
}));

const maps = Object.keys(idleMaps).map(Number);
/**
 * Stages count from 1, so the first stagesPerMap of them share the first map. Stages beyond the
 * last map stay on it.
 */
const mapOf = (stage: number) => maps[Math.min(Math.floor((stage - 1) / stagesPerMap), maps.length - 1)];
/**
 * Rewards for one minute: stage 1 gives 24 and 72, stage 10 gives 60 and 180.
 */
const ratesOf = (stage: number): Reward[] => [
  { id: 1, num: 20 + stage * 4 },
  { id: Currency.gold, num: 60 + stage * 12 },
];
const times = (rewards: Reward[], factor: number) =>
  rewards.map(({ id, num }) => ({ id, num: Math.round(num * factor) }));

export default (game: Game) => {
  game.onEnter((player) => {
    const kept = idle(player);
    const now = game.clock.now();
    // Zero marks a hero who was never paid; without this check he would get the full twelve hours
    // at once.
    const absence = kept.paidUntil === 0 ? 0 : Math.min(now - kept.paidUntil, longestAbsence);
    kept.paidUntil = now;
    if (absence >= shortestAbsence) payAbsence(player, absence);
    waitForPayday(player);
  });

  function payAbsence(player: Player, absence: number) {
    const jiangli = times(ratesOf(idle(player).stage), absence / minute);
    // One finding for each hour begun: 61 minutes bring 2, and the longest absence brings 12.
    const jianglib = findings(player, Math.ceil(absence / (60 * minute)));
    give(player, [...jiangli, ...jianglib]);
    player.send(new Msg.guajijiangliRet({ leixing: 1, lixiantime: Math.floor(absence / 1000), jiangli, jianglib }));
  }

  function waitForPayday(player: Player) {
    game.clock.once(payday, () => {
      // Compares the player object and not just the id. After a reconnection the new player has
      // his own chain, and the old one must end here, or the hero would be paid twice a minute.
      if (game.players.get(player.role.oid) !== player) return;
      const kept = idle(player);
      kept.paidUntil = game.clock.now();
      give(player, times(ratesOf(kept.stage), payday / minute));
      // The count is saved with the hero, so minutes from separate visits add up to the next
      // finding.
      if (++kept.minutes % findingsEvery === 0) {
        const jianglib = findings(player, 1);
        give(player, jianglib);
        player.send(new Msg.guajijiangliRet({ leixing: 2, jianglib }));
      }
      waitForPayday(player);
    });
  }

  /** Mostly something useful, now and then a piece of equipment of about the hero's level. */
  function findings({ role }: Player, count: number): Reward[] {
    const useful = [2001, 2003, 3501, 4003, 5001];
    // Tries the highest tier first. The assertion relies on the lowest tier being open to every
    // hero's level.
    const tier = [6, 5, 4, 3, 2, 1].find((candidate) => tierLevel(candidate) <= role.lv)!;
    return Array.from({ length: count }, () => {
      const isEquipment = game.random() < 0.3;
      const slot = 1 + Math.floor(game.random() * 6);
      const id = isEquipment ? equipmentId(role.job, slot, tier) : useful[Math.floor(game.random() * useful.length)];
      return { id, num: 1 };
    });
  }

  game.on('guanqiajiangli', (player) => {
    const { stage } = idle(player);
    player.send(new Msg.guanqiajiangliRet({ guanka: stage, mapid: mapOf(stage), jiangli: ratesOf(stage) }));
  });

  game.on('kuaisuzhaodou', (player, { type }) => {
    const kept = idle(player);
    const today = new Date(game.clock.now()).setHours(0, 0, 0, 0);
    // The day is the server's local midnight. The reset has to come before the price is worked
    // out, since that depends on the count.
    if (kept.quickBattleDay !== today) Object.assign(kept, { quickBattleDay: today, quickBattles: 0 });
    if (type === 2) fightQuickly(player);
    player.send(
      new Msg.kuaisuzhaodouRet({ num: kept.quickBattles, maxnum: quickBattlesADay, xiaohao: priceOf(player) }),
    );
  });

  /** The first of a day is free. */
  const priceOf = (player: Player) => idle(player).quickBattles * 20;

  function fightQuickly(player: Player) {
    const kept = idle(player);
    if (kept.quickBattles >= quickBattlesADay) {
      player.tip('今天的快速战斗次数已用完');
      return;
    }
    if (!pay(player, Currency.diamond, priceOf(player))) return;
    kept.quickBattles++;
    const jiangli = times(ratesOf(kept.stage), minutesOfQuickBattle);
    const jianglib = findings(player, 4);
    give(player, [...jiangli, ...jianglib]);
    player.send(new Msg.kuaisizhandouitemRet({ jiangli, jianglib }));
  }

  /** Treasure boxes stand on the map while the hero roams it; each can be claimed once. */
  const boxes = new Map<Player, Set<string>>();
  // One counter serves all players, so no two boxes share an id while the server runs.
  let nextBox = 1;

  game.on('guajibaoxiangditujinru', (player, { type }) => {
    boxes.delete(player);
    if (type !== 1) return;
    const oid = Array.from({ length: boxesAtOnce }, () => String(nextBox++));
    boxes.set(player, new Set(oid));
    player.send(new Msg.guajibaoxiangnum({ type: 1, oid: oid.slice(1) }));
    player.send(new Msg.guajibaoxiangnum({ type: 2, oid: oid.slice(0, 1) }));
  });

  game.on('guajibaoxianglingqu', (player, { oid }) => {
    // Deleting the id is also the check: a second claim, or an id he was not given, finds nothing
    // and pays nothing.
    if (boxes.get(player)?.delete(oid)) award(player, [{ id: Currency.gold, num: 300 }, ...findings(player, 1)]);
  });

  game.onLeave((player) => {
    boxes.delete(player);
    idle(player).paidUntil = game.clock.now();
  });
};
