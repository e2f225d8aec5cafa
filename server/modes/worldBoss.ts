/*
 * Runs one boss for the whole server, who goes round through the states invincible, killable and
 * away. Timers drive the change, and a deadly blow brings it on early. Players fight him in
 * battles of their own, and the damage of each is taken from the common boss when the battle ends;
 * townspeople strike him directly at fixed intervals. Both ways meet in strike, which records the
 * damage, hands out spoils and prizes, and moves on to the next state when he has fallen.
 */
import { stageOfBoss } from '../../content/tables/battlefield';
import { tables } from '../../content/tables/tables';
import { Result, SceneType } from '../../src/constants/battles';
import { Currency } from '../../src/constants/items';
import { MapId } from '../../src/constants/maps';
import { priceOfRelive } from '../../src/constants/modes';
import { Msg } from '../../src/net/messages';
import { startFight } from '../battle/battles';
import { rivalsFor } from '../battle/guards';
import { sendLetter } from '../data/letters';
import { mapOf } from '../data/maps';
import { personWithId } from '../data/people';
import { award, type Reward, sumUp } from '../data/rewards';
import { pay } from '../data/wealth';
import { minute } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { seededRandom } from '../framework/random';
import { share } from '../framework/shares';
import { BossRound, BossState } from './bossRound';

const lasts = { [BossState.away]: minute, [BossState.killable]: 25 * minute, [BossState.invincible]: 5 * minute };
const rest = minute;
const ranked = 10;

/** Makes the boss strong enough to beat a hero in about half a minute. */
const fury = 2;

/**
 * The townspeople who fight the boss all the time, some stronger than others. There are nine of each job, so one of the
 * ten places in each ranking is free.
 */
const rivals = Object.values(tables.playerNameJson)
  .slice(0, 27)
  .map(({ firstname, secondnamemale }, i) => ({
    oid: `rival${i}`,
    name: firstname + secondnamemale,
    job: 1 + (i % 3),
  }));
const betweenRivals = 3000;
/**
 * The weakest begins at 3,600 for a luck of 0, and the strongest, with i at 26, comes close to
 * 88,480 for a luck near 1.
 */
const strikeOf = (i: number, luck: number) => Math.round((6000 + 2200 * i) * (0.6 + 0.8 * luck));

/**
 * A damage of 100,000 gives 5,500 gold and 60 soul.
 */
const spoilsOf = (damage: number): Reward[] => [
  { id: Currency.gold, num: 500 + Math.round(damage / 20) },
  { id: Currency.soul, num: 10 + Math.round(damage / 2000) },
];
const luckyPrize: Reward[] = [
  { id: Currency.diamond, num: 200 },
  { id: Currency.gold, num: 50_000 },
];
/**
 * Places count from 1. The first gets 100 diamonds and the tenth 10; an eleventh would get 0 and
 * later ones less than nothing, so the lists have to be cut at ten.
 */
const prizeOfPlace = (place: number): Reward[] => [
  { id: Currency.diamond, num: 110 - 10 * place },
  { id: Currency.soul, num: 1100 - 100 * place },
  { id: Currency.honour, num: 55 - 5 * place },
];

/**
 * The moment on the game's clock when the rest ends; 0 means no rest.
 */
const fallen = share('worldBoss', () => ({ until: 0 }));

export default (game: Game) => {
  const random = seededRandom(MapId.bossCamp);
  let rounds = 0;
  // The server starts with a boss who can be beaten at once, without the invincible time before.
  let boss = new BossRound(rounds, BossState.killable);
  let changesAt = 0;
  let callOff = () => {};

  schedule();
  game.clock.once(betweenRivals, letRivalStrike);

  game.onEnter((player) => player.send(new Msg.shijiebosskaiqzhuantai({ type: boss.state })));

  game.on('shijiebossdandufasong', tell);

  game.on('shijiebossjinruzhnadou', (player) => {
    if (mapOf(player)?.id !== MapId.bossCamp) player.tip('先走到首领面前吧');
    else if (boss.state === BossState.away) player.tip('首领尚未到来，请稍后再来');
    else if (restOf(player) > 0) tellRest(player);
    else challenge(player);
  });

  game.on('shijiebossfuhuo', (player) => {
    if (restOf(player) > 0) {
      // A request without any rest left never gets here, so sending it twice costs one payment. If
      // the payment fails, the client is told the rest that remains.
      if (pay(player, Currency.diamond, priceOfRelive)) fallen(player).until = 0;
      tellRest(player);
    }
    tell(player);
  });

  /** In seconds. */
  function restOf(player: Player) {
    return game.clock.secondsUntil(fallen(player).until);
  }

  /** The client then challenges the boss, or shows how long the hero still rests. */
  function tellRest(player: Player) {
    player.send(new Msg.shijiebosssiwangcd({ cd: restOf(player) }));
  }

  function schedule() {
    // When the boss falls early, the old timer is still running and would push him on a second
    // time.
    callOff();
    changesAt = game.clock.now() + lasts[boss.state];
    callOff = game.clock.once(lasts[boss.state], goOn);
  }

  /** The boss comes, then can be beaten, then is away. */
  function goOn() {
    if (boss.state === BossState.invincible) boss.becomeKillable();
    else if (boss.state === BossState.killable) boss.state = BossState.away;
    else {
      // Visitors see the same figure as long as they stay, so for them the same boss comes again.
      if (visitors().length === 0) rounds++;
      // The number of the round decides the figure, so an unchanged number brings the same one
      // back with a new fight.
      boss = new BossRound(rounds, BossState.invincible);
    }
    // Has to follow the change above, because the duration is looked up by the new state.
    schedule();
    for (const player of game.players.values()) player.send(new Msg.shijiebosskaiqzhuantai({ type: boss.state }));
    tellVisitors();
    // Wakes automatic challenges that were refused while he was away.
    if (boss.state === BossState.invincible) visitors().forEach(tellRest);
  }

  function visitors() {
    return [...game.players.values()].filter((player) => mapOf(player)?.id === MapId.bossCamp);
  }

  function tellVisitors() {
    visitors().forEach(tell);
  }

  function tell(player: Player) {
    // The rows take a job of their own: without one they rank everybody, with one just the heroes
    // of that job.
    const { oid, job } = player.role;
    const rows = (job?: number) =>
      boss
        .ranking(job)
        .slice(0, ranked)
        .map(({ name, damage }) => ({ name, shanghai: damage }));
    player.send(
      new Msg.shijiebossmapmianban({
        bossxuetiao: boss.health,
        maxbossxuetiao: boss.fullHealth,
        bossid: boss.look.id,
        wudi: boss.state === BossState.invincible ? 1 : 0,
        shanghai: boss.contenders.get(oid)?.damage ?? 0,
        sj: rows(),
        sjb: rows(job),
        guwulv: boss.inspiration,
        cd: game.clock.secondsUntil(changesAt),
        fhcd: restOf(player),
      }),
    );
  }

  function challenge(player: Player) {
    const { role } = player;
    const [enemy] = rivalsFor(player, [boss.look.art]);
    const { strength } = enemy;
    // The enemy starts with the health the boss has at this moment. Blows by others during the
    // battle do not change it, and the common boss is settled with in onEnd.
    startFight(player, game, {
      kind: SceneType.boss,
      stage: stageOfBoss,
      map: MapId.bossCamp,
      enemies: [{ ...enemy, strength: { ...strength, attack: strength.attack * fury, health: boss.health } }],
      lentAttack: boss.lentAttack,
      sparesSoldiers: true,
      onEnd({ guanka }, damage) {
        // Comes before the check of the damage, so a hero who gives up without a blow rests as
        // well.
        if (guanka === Result.lost) fallen(player).until = game.clock.now() + rest;
        // Without damage there is no entry in the ranking and there are no spoils.
        if (damage === 0) return;
        strike(role, damage, spoilsOf(damage));
        player.did('strikeBoss');
      },
    });
  }

  function letRivalStrike() {
    const i = Math.floor(random() * rivals.length);
    strike(rivals[i], strikeOf(i, random()));
    tellVisitors();
    // Sets the next blow itself, so the townspeople go on in every state of the boss.
    game.clock.once(betweenRivals, letRivalStrike);
  }

  /** Each player gets everything in one list: of several that come during a fight the client shows only the last. */
  function strike(who: { oid: string; name: string; job: number }, damage: number, spoils: Reward[] = []) {
    const hasFallen = boss.hurt(who, damage);
    // Collects by oid, because the one who fells the boss may have spoils, the lucky prize and a
    // place in the ranking at once. A townsman's ordinary blow has an empty list and is passed
    // over below.
    const gains = new Map([[who.oid, spoils]]);
    const add = (oid: string, prize: Reward[]) => gains.set(oid, [...(gains.get(oid) ?? []), ...prize]);
    if (hasFallen) {
      add(who.oid, luckyPrize);
      for (const job of [1, 2, 3]) {
        const best = boss.ranking(job).slice(0, ranked);
        // The index begins at 0 and places at 1. Townspeople take up places too, so a hero behind
        // them gets the smaller prize.
        best.forEach(({ oid }, i) => add(oid, prizeOfPlace(i + 1)));
      }
    }
    for (const [oid, rewards] of gains) if (rewards.length > 0) reward(oid, sumUp(rewards));
    if (hasFallen) goOn();
  }

  /** For those who are no longer here it comes by mail. */
  function reward(oid: string, rewards: Reward[]) {
    const hero = personWithId(game, oid)?.player;
    // An oid in the ranking with no person behind it ends here without a reward.
    if (!hero) return;
    if (game.players.has(oid)) award(hero, rewards);
    else
      sendLetter(game, hero.role, '首领战的奖赏', '首领倒下的时候，你已经走远了。你的那一份，大家给你留着。', rewards);
  }
};
