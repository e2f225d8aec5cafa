/*
 * Lets the player climb a tower floor by floor, with today's height in `climb` and the highest
 * ever in `record`. A challenge is for the floor above today's height, and a win raises both
 * values. A sweep lifts today's height to the record without fights or cost. Both hand out what
 * `rewardOf` names for a floor, by way of `reward`, which gives it, tells the client and counts
 * the floors.
 */
import { openField } from '../../../content/tables/battlefield';
import { towerGuards } from '../../../content/tables/copies';
import { shardOf } from '../../../content/tables/petGoods';
import { tables } from '../../../content/tables/tables';
import { Result, SceneType } from '../../../src/constants/battles';
import { FuncOpen } from '../../../src/constants/functions';
import { Currency, ItemId } from '../../../src/constants/items';
import { MapId } from '../../../src/constants/maps';
import { TowerRequest } from '../../../src/constants/modes';
import { Msg } from '../../../src/net/messages';
import { startFight } from '../../battle/battles';
import { guardsFor } from '../../battle/guards';
import { give, type Reward, sumUp } from '../../data/rewards';
import { isOpenTo } from '../../data/unlocking';
import type { Game, Player } from '../../framework/game';
import { share, shareOfDay } from '../../framework/shares';

/**
 * The hour at which `climb` starts afresh; the tip for the top of the tower in `challenge` names
 * it in words.
 */
const dayBegins = 5;
const aboveClouds = 8;
const fought = 1;
const swept = 2;
const floorsToLord = 5;

/**
 * Looked up as `floors[floor - 1]`, so the rows have to be in order from level 1 without gaps.
 */
const floors = Object.values(tables.BaBieTaJson);
/** The highest floor cleared today. `record` has the highest ever. */
const climb = shareOfDay('towerClimb', () => ({ cleared: 0 }), dayBegins);
const record = share('tower', () => ({ cleared: 0 }));

function rewardOf(floor: number): Reward {
  // Floor 5 gives 15 diamonds. The other floors take turns in the list below by their number:
  // floor 7 is back at the first entry with 5500 gold. Multiples of five use up their turn.
  if (floor % floorsToLord === 0) return { id: Currency.diamond, num: 10 + floor };
  const others: Reward[] = [
    { id: Currency.gold, num: 2000 + 500 * floor },
    { id: ItemId.ore, num: 1 + Math.ceil(floor / 4) },
    { id: Currency.soul, num: 20 + 5 * floor },
    { id: ItemId.silver, num: Math.ceil(floor / 6) },
    { id: shardOf(5), num: Math.ceil(floor / 10) },
    { id: ItemId.mountSoul, num: 1 + Math.ceil(floor / 4) },
  ];
  return others[(floor - 1) % others.length];
}

/** A tower that is climbed again from the ground each day. */
export default (game: Game) => {
  game.on('openbabieta', (player, { type }) => {
    if (type !== TowerRequest.look && !isOpenTo(player, FuncOpen.babieta)) player.tip('通天塔尚未开启');
    else if (type === TowerRequest.challenge) challenge(player);
    else if (type === TowerRequest.sweep) sweep(player);
    else tell(player);
  });

  function tell(player: Player) {
    // Today's height decides which floors show as done, so they are open again after the daily
    // change even if the record is far higher.
    const { cleared } = climb(player, game);
    const current = cleared + 1;
    const tab = floors.map(({ Level, OpenLv }) => {
      const { id, num } = rewardOf(Level);
      return {
        monsterID: Level,
        lock: Level > current || OpenLv > player.role.lv ? 1 : 0,
        wupinID: id,
        wupinNum: Level < current ? 0 : num,
      };
    });
    // `saodang` is 1 when today's height has caught up with the record, the same case in which
    // `sweep` refuses.
    player.send(new Msg.openbabietaRet({ lvNum: current, saodang: cleared < record(player).cleared ? 0 : 1, tab }));
  }

  function challenge(player: Player) {
    const floor = climb(player, game).cleared + 1;
    const row = floors[floor - 1];
    // Above the top there is no row, so this has to come before `OpenLv` is read.
    if (!row) player.tip('你已登上塔顶，明日五点再来挑战');
    else if (player.role.lv < row.OpenLv) player.tip(`${row.OpenLv}级才能挑战这一层`);
    else fight(player, floor, row.OpenLv);
  }

  function fight(player: Player, floor: number, lv: number) {
    const guard = towerGuards[floor - 1];
    const arts = floor % floorsToLord === 0 ? [guard] : [guard, guard, guard];
    startFight(player, game, {
      kind: SceneType.babieTa,
      stage: openField(aboveClouds),
      map: MapId.meadow,
      enemies: guardsFor(lv, arts),
      onEnd({ guanka }) {
        // Read again at the end instead of being kept from the start, as a new day has its own
        // count. If floor 13 is won after the change, today stays at 0, but the reward is paid and
        // the record becomes 13.
        const today = climb(player, game);
        // A floor that was swept or won in the meantime is not paid again.
        if (guanka !== Result.won || today.cleared >= floor) return;
        reward(player, [rewardOf(floor)], fought);
        // The day may have changed during the fight.
        if (today.cleared === floor - 1) today.cleared = floor;
        record(player).cleared = Math.max(record(player).cleared, floor);
      },
    });
  }

  /** Clears all floors that were cleared on an earlier day. */
  function sweep(player: Player) {
    const today = climb(player, game);
    const { cleared: best } = record(player);
    if (today.cleared >= best) {
      player.tip('没有可以扫荡的层数，请先挑战');
      return;
    }
    // With 3 floors cleared today and a record of 10, this takes floors 4 to 10, seven rewards.
    const rewards = floors.slice(today.cleared, best).map(({ Level }) => rewardOf(Level));
    today.cleared = best;
    // The number of floors is passed separately, because `sumUp` may merge rewards and leave fewer
    // entries than floors.
    reward(player, sumUp(rewards), swept, rewards.length);
  }

  function reward(player: Player, rewards: Reward[], type: number, count = 1) {
    give(player, rewards);
    player.send(new Msg.babietaRewardTab({ type, rewardTab: rewards }));
    player.did('towerFloor', count);
  }
};
