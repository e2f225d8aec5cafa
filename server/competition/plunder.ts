/*
 * Lets heroes and townspeople compete on one shared map for sites that yield wood or stone and for
 * packs lying about. Who holds a site lives in `field`, while a hero's own teams live in the
 * `plunder` share, from which `open` puts them back on their sites at the first visit. A request
 * passes `objectionTo`, then goes to `pick` or `contend`, and a won site ends in `occupy`. While
 * there are visitors, `tick` renews packs, ends expired holdings and sends the new state. Income
 * doesn't depend on that loop: `settle` works it out from the times stored with each team.
 */
import { openField } from '../../content/tables/battlefield';
import { plainCamp, plainField } from '../../content/tables/plunder';
import { Result, SceneType } from '../../src/constants/battles';
import { FuncOpen } from '../../src/constants/functions';
import { Currency } from '../../src/constants/items';
import { MapId } from '../../src/constants/maps';
import { gradeOf, isTimber, resourceNames } from '../../src/constants/plunder';
import type { Point } from '../../src/engine/point';
import { Msg } from '../../src/net/messages';
import { startFight } from '../battle/battles';
import { teamOf } from '../battle/rivals';
import { hostMap, mapOf, type WalkedMap } from '../data/maps';
import { personWithId } from '../data/people';
import { award, give, type Reward, sumUp } from '../data/rewards';
import { townspeople } from '../data/townspeople';
import { isOpenTo } from '../data/unlocking';
import { minute, second } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';
import { gatheringTime, type Holder, type Pack, PlunderField, type Site } from './plunderField';
import { PlunderRivals } from './plunderRivals';

/** The client lets a player keep three: with a fourth it asks which one to give up. */
const mostTeams = 4;
/**
 * After a lost fight the hero can take neither sites nor packs for this long.
 */
const rest = 30 * second;

/** What each minute brings, by the grade of the place. The hero's own first load is worth three minutes. */
const yields = [20, 40, 80];
const firstLoad = 3;
/**
 * A pack equals the first load of the same grade: 3 × 20 = 60, 3 × 40 = 120, 3 × 80 = 240. The
 * numbers aren't linked, so a change to `yields` or `firstLoad` leaves packs as they are.
 */
const packed = [60, 120, 240];

/** A team that gathers at a place, wherever the hero is. */
interface Team {
  site: string;
  type: number;
  since: number;
  /**
   * Set to the end of the site's term at first; `callHome` moves it forward when the site is lost
   * or given up, and pay is counted up to here.
   */
  until: number;
  /**
   * While this is false for one team, `objectionTo` refuses the player everything else.
   */
  hasLoaded: boolean;
}

const plunder = share('plunder', () => ({ teams: [] as Team[], restsUntil: 0 }));

const wareOf = (type: number, num: number): Reward => ({ id: isTimber(type) ? Currency.wood : Currency.stone, num });

export default (game: Game) => {
  const { clock, random } = game;
  const field = new PlunderField();
  // Where each player last walked, so that they come back to that spot instead of the camp.
  const stood = new WeakMap<Player, Point>();
  let map: WalkedMap | undefined;
  let rivals: PlunderRivals | undefined;
  // Does nothing until the first `tick` replaces it with the cancellation of the next one.
  let callOff = () => {};

  hostMap(game, MapId.mine, {
    admit(player) {
      if (isOpenTo(player, FuncOpen.resMap)) return stood.get(player) ?? plainCamp;
      player.tip('荒原还没有对你开放');
      return undefined;
    },
    welcome(player, plain) {
      // A player who left in mid-fight would otherwise block the site until the contest times out.
      // `endContest` leaves other people's contests alone.
      for (const site of field.sites.values()) site.endContest(player.role.oid);
      if (!map) open(plain);
      rivals?.gather(game.crowd, stood.get(player) ?? plainCamp);
      // Only the first visitor starts the loop. A second chain of ticks couldn't be stopped, as
      // `callOff` remembers just the latest timer.
      if (plain.visitors.size === 1) tick();
      else tell([player]);
    },
    follow(player, cell) {
      if (map?.grid.isWalkable(cell.x, cell.y)) stood.set(player, cell);
    },
    part() {
      // The loop and the rivals stop with the last visitor; `welcome` starts both again.
      if (map?.visitors.size !== 0) return;
      callOff();
      rivals?.disperse();
    },
  });

  /** Heroes still hold the places that they held before the server was restarted. */
  function open(plain: WalkedMap) {
    // Teams return with their old `since`, so the protection after a win isn't granted anew.
    const now = clock.now();
    map = plain;
    for (const role of game.roles()) {
      for (const { site, since, until } of plunder({ role }).teams) {
        if (until > now) field.sites.get(site)?.take(role, since, until);
      }
    }
    // Has to follow the loop above: it gives every site that is still without a holder to a
    // townsperson.
    PlunderRivals.settle(field, now, random);
    rivals = new PlunderRivals(game, plain, field, {
      powerOf: (oid) => personWithId(game, oid)?.power ?? 0,
      isHere,
      picked: ({ oid }) => remove([oid]),
      robbed,
    });
  }

  const isHero = (oid: string) => !townspeople.some((one) => one.oid === oid);
  // Townspeople count as present at all times, heroes only while they are on this map. An absent
  // hero's site can't be attacked.
  const isHere = (oid: string) => !isHero(oid) || !!map?.visitors.has(oid);
  const visitors = () => [...(map?.visitors.values() ?? [])];

  function tick() {
    const now = clock.now();
    callOff = clock.once(second, tick);
    remove(field.blow(now, random, anyPlace));
    for (const site of field.sites.values()) {
      if (!site.holder || site.until > now) continue;
      // A hero's term simply ends, and the team is paid by `settle`. A townsperson stays: with a
      // term that ended a minute ago, `stay` adds 15 minutes, which leaves 14.
      if (isHero(site.holder.oid)) site.free();
      else site.stay(now);
    }
    tell(visitors());
  }

  // Tries random cells, x from 5 to 103 and y from 8 to 101, until one can be reached from the
  // camp and is clear of sites and packs. `blow` stores each pack before it asks for the next
  // place, so new packs keep apart too. Needs `map`, which `open` sets before the first tick.
  function anyPlace(): Point {
    const { grid } = map!;
    grid.setStartNode(plainCamp.x, plainCamp.y);
    for (;;) {
      const place = { x: Math.floor(5 + random() * 99), y: Math.floor(8 + random() * 94) };
      grid.setEndNode(place.x, place.y);
      if (grid.isConnected() && field.isFree(place)) return place;
    }
  }

  function remove(oid: string[]) {
    if (oid.length > 0) for (const visitor of visitors()) visitor.send(new Msg.ziyuanqiangduoshanchucailiao({ oid }));
  }

  function tell(players: readonly Player[]) {
    const now = clock.now();
    const sj = field.records(now);
    const surge = { qiangduoshengyucd: field.untilSurge(now), clnum: field.packs.size };
    for (const player of players) {
      // Settling comes first, so that teams which have just come home are no longer listed.
      settle(player);
      const { teams, restsUntil } = plunder(player);
      const zl = teams.map(({ site, until }) => ({ oid: site, cd: clock.secondsUntil(until) }));
      player.send(new Msg.ziyuanqiangduorun({ qdcd: clock.secondsUntil(restsUntil), sj, zl, ...surge }));
    }
  }

  /** Pays the first load after a moment, and what the team has gathered since when it comes home. */
  function settle(player: Player) {
    const now = clock.now();
    const kept = plunder(player);
    const brought: Reward[] = [];
    for (const team of kept.teams) {
      const { type, since, until } = team;
      const inAMinute = yields[gradeOf(type)];
      // `until` caps the time: a team that needs 10 seconds to load and is called home after 6
      // never gets its first load, however late this runs.
      if (!team.hasLoaded && Math.min(now, until) >= since + gatheringTime(type)) {
        team.hasLoaded = true;
        load(player, type, firstLoad * inAMinute);
      }
      // Only whole minutes pay. A full term of 15 minutes at 40 a minute brings 600; a team called
      // home after two and a half minutes brings 80.
      const minutes = Math.floor((until - since) / minute);
      if (until <= now && minutes > 0) brought.push(wareOf(type, minutes * inAMinute));
    }
    // Teams leave the list in the same pass that pays them, so none is paid twice.
    kept.teams = kept.teams.filter(({ until }) => until > now);
    if (brought.length > 0) award(player, sumUp(brought));
  }
  game.onAnyChange(settle);

  function load(player: Player, type: number, num: number) {
    give(player, [wareOf(type, num)]);
    player.tip(`${resourceNames[type]}：${isTimber(type) ? '木材' : '石材'} +${num}`);
    player.did('gather');
  }

  /** For a hero who is away, `settle` follows at their return. */
  function callHome(player: Player, { oid }: Site) {
    // The minimum keeps a term that has already run out from being stretched to now.
    for (const team of plunder(player).teams) if (team.site === oid) team.until = Math.min(team.until, clock.now());
    if (game.players.has(player.role.oid)) settle(player);
    else game.keep(player.role);
  }

  // Must run before `site.take`, because it finds the loser through the site's present holder.
  // Without a holder, or with one who isn't a player, nothing happens.
  function robbed(site: Site, { name }: Holder) {
    const loser = site.holder && personWithId(game, site.holder.oid)?.player;
    if (!loser) return;
    callHome(loser, site);
    loser.tip(`${name}夺走了你的${resourceNames[site.type]}`);
  }

  game.on('ziyuanzhanlingduizhanjinru', (player, { oid }) => {
    // The ids of packs contain a dash and those of sites don't, so one `oid` can't mean both. An
    // unknown one changes nothing.
    if (!map || mapOf(player) !== map) return;
    const pack = field.packs.get(oid);
    const site = field.sites.get(oid);
    const refusal = objectionTo(player, site);
    if (refusal) player.tip(refusal);
    else if (pack) pick(player, pack);
    else if (site) contend(player, site);
    if (mapOf(player) === map) tell(visitors());
  });

  /** Returns why the player can't have it now. Without `site` it is about a pack, which nobody holds. */
  function objectionTo(player: Player, site?: Site): string | undefined {
    const now = clock.now();
    const { teams, restsUntil } = plunder(player);
    if (restsUntil > now) return '你刚刚倒下，先歇一会儿吧';
    // Holds for packs as well; the checks after the next line concern sites only.
    if (teams.some(({ hasLoaded }) => !hasLoaded)) return '正在采集，请稍候';
    if (!site) return undefined;
    const challenger = site.challenger(now);
    const isOwn = site.holder?.oid === player.role.oid;
    if (isOwn && !challenger) return '这里已经是你的了';
    // The holder can drive off a townsperson. A hero who attacks already fights against the holder's team.
    if (challenger) return isOwn && !isHero(challenger) ? undefined : '有人正在这里交手';
    if (site.safeUntil > now) return '这里还在保护中';
    if (teams.length >= mostTeams) return '采集队都派出去了，先放弃一处吧';
    if (site.holder && !isHere(site.holder.oid)) return `${site.holder.name}不在，他的旗帜守着这里`;
    return undefined;
  }

  function pick(player: Player, { oid, type }: Pack) {
    // Rivals pick from the same map of packs, so whoever deletes the entry first has it.
    field.packs.delete(oid);
    remove([oid]);
    load(player, type, packed[gradeOf(type)]);
  }

  /** A place that nobody holds is taken without a fight. On a place of their own the player fights the attacker. */
  function contend(player: Player, site: Site) {
    const isOwn = site.holder?.oid === player.role.oid;
    const foe = isOwn ? site.challenger(clock.now()) : site.holder?.oid;
    const person = foe && personWithId(game, foe);
    if (!person) {
      occupy(player, site);
      return;
    }
    // Marks the site as fought for, which keeps rivals and other heroes off. When the holder
    // defends, this replaces the townsperson's contest, and the rival's own pending `decide` then
    // finds another challenger and gives up.
    site.contest(player.role.oid, clock.now());
    startFight(player, game, {
      ...{ kind: SceneType.resBattle, stage: openField(plainField), map: MapId.mine },
      enemies: teamOf(person),
      sparesSoldiers: true,
      onEnd({ guanka }) {
        // Comes first for every outcome, or the site would stay closed until the contest timed
        // out.
        site.endContest(player.role.oid);
        // A successful defence keeps the team and its term and only renews the protection.
        if (guanka === Result.won && isOwn) site.defend(clock.now());
        else if (guanka === Result.won) occupy(player, site);
        else {
          // A failed attack costs just this rest. A failed defence also calls the team home, with
          // its whole minutes paid, and hands the site to the attacker.
          plunder(player).restsUntil = clock.now() + rest;
          if (!isOwn) return;
          callHome(player, site);
          site.take(person, clock.now());
        }
      },
    });
  }

  function occupy(player: Player, site: Site) {
    // The former holder has to be told and paid off before `take` overwrites them.
    robbed(site, player.role);
    site.take(player.role, clock.now());
    // Read after `take`, so `until` is the end of the new term, and site and team expire together.
    const { oid, type, until } = site;
    plunder(player).teams.push({ site: oid, type, since: clock.now(), until, hasLoaded: false });
  }

  game.on('ziyuanqiangduofangqi', (player, { oid }) => {
    const site = field.sites.get(oid);
    // Only the present holder, standing on this map, can give a site up; an unknown id fails the
    // same comparison.
    if (!map || mapOf(player) !== map || site?.holder?.oid !== player.role.oid) return;
    site.free();
    callHome(player, site);
    tell(visitors());
  });
};
