/*
 * Moves players between maps and lets those on the same map see each other. A `mapmove` takes the
 * player off his old map and notes where he will arrive; he enters only when his client reports
 * that the scene is ready, and from then on `playmove` walks him about. Walked maps are made at
 * the first arrival and kept, with strollers on those that have no host.
 */
import { plans } from '../../content/maps/plans';
import { npcRows, redPointAt } from '../../content/tables/npcs';
import { MapId } from '../../src/constants/maps';
import type { Point } from '../../src/engine/point';
import { Msg } from '../../src/net/messages';
import { goToMap, hostOf, leaveMap, mapOf, WalkedMap } from '../data/maps';
import { whoWaitsFor } from '../data/redPoints';
import type { Game, Player } from '../framework/game';
import { Strollers } from './strollers';

/** Maps on which a player is alone, and the one that stands for none. */
const lonely = [MapId.skyAdventure, MapId.monsterForest, MapId.sceneless];

const townsfolk = Object.values(npcRows).map(({ PositionX: x, PositionY: y }) => ({ x, y }));

const planOf = (map: number) => plans.find(({ id, roamed }) => id === map && !roamed);

export default (game: Game) => {
  const maps = new Map<number, { map: WalkedMap; strollers?: Strollers }>();
  // Places of players whose clients are still building the scene. An entry is used once, and a
  // newer move replaces it.
  const arrivals = new WeakMap<Player, { mapid: number; cell: Point }>();
  // Shared by the strollers of all maps, which is what keeps one townsperson from appearing on two
  // of them.
  const out = new Set<string>();

  function mapAt(id: number, sights: readonly Point[]) {
    const known = maps.get(id);
    if (known) return known;
    const host = hostOf(game, id);
    const map = new WalkedMap(id, host);
    const hosts = id === MapId.mainCity ? townsfolk : [];
    const strollers = host ? undefined : new Strollers(game, map, sights, hosts, out);
    map.onDeserted = () => strollers?.disperse();
    const opened = { map, strollers };
    maps.set(id, opened);
    return opened;
  }

  game.onLeave(leaveMap);

  /** The client sends map 0 when the player leaves for a place without a map. */
  game.on('mapmove', (player, msg) => {
    const aim = aimOf(player, msg);
    // This comes before `leaveMap`, so a player whom the host turns away stays where he is.
    if (!aim) return;
    leaveMap(player);
    arrivals.delete(player);
    const { mapid, ...cell } = aim;
    // Without a plan, as for map 0, the player has left and gets no answer.
    if (!planOf(mapid)) return;
    goToMap(player, mapid);
    if (!lonely.includes(mapid)) arrivals.set(player, { mapid, cell });
    player.send(new Msg.mapmoveRet({ oid: player.role.oid, mapid }));
  });

  /** On a map with a host, the host decides where the player arrives, if at all. */
  function aimOf(player: Player, msg: Msg.mapmove) {
    const { mapid } = msg;
    const host = hostOf(game, mapid);
    if (host) {
      const place = host.admit(player);
      return place && { mapid, ...place };
    }
    // Only an `x` set on the message itself counts. Otherwise the player arrives at the first open
    // cell of the plan, or at 0, 0 if the map has none.
    const [x, y] = Object.hasOwn(msg, 'x') ? [msg.x, msg.y] : (planOf(mapid)?.open[0] ?? [0, 0]);
    return { mapid, x, y };
  }

  /** The player can only see others once the client has built the scene. */
  game.onSceneReady((player) => {
    const arrival = arrivals.get(player);
    const plan = arrival && planOf(arrival.mapid);
    // Scenes without a noted arrival, such as those of lonely maps, end here.
    if (!plan) return;
    arrivals.delete(player);
    const { map, strollers } = mapAt(
      plan.id,
      plan.open.map(([x, y]) => ({ x, y })),
    );
    const cell = map.grid.nearestWalkable(arrival.cell);
    // The player enters before the strollers gather, because they choose places that don't hide
    // the players already on the map. `gather` only fills up to the crowd, so a second arrival
    // doesn't double it.
    map.enter(player, cell.x, cell.y);
    strollers?.gather(game.crowd, cell);
  });

  game.on('playmove', (player, cell) => {
    const map = mapOf(player);
    if (!map) return;
    // The client may name any cell, so the walk goes to the nearest one that can be walked on.
    const { x, y } = map.grid.nearestWalkable(cell);
    map.walk(player, x, y);
  });

  game.on('clickMapBtn', (player) => {
    player.send(new Msg.clickMapBtnRet({ arr: whoWaitsFor(player, game).map(redPointAt) }));
  });
};
