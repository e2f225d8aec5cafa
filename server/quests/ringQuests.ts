/*
 * Leads a player through rings of eight errands and lets him spin a wheel for a finished ring.
 * Taking a ring draws the first step, deeds raise its progress, and reporting it pays the step and
 * draws the next. After the eighth step the ring is cleared and a draw is added, which a request
 * of its own spends. The state lies in the share `ring`, and `stepOf` finds the table row for the
 * id kept there. A fight errand is begun by a talk and is done only when the fight is won.
 */
import { openField } from '../../content/tables/battlefield';
import { functionFor } from '../../content/tables/doings';
import { ringEnds, ringPrizes, ringQuests, ringSteps } from '../../content/tables/ringQuests';
import { Result, SceneType } from '../../src/constants/battles';
import { Currency } from '../../src/constants/items';
import { MapId } from '../../src/constants/maps';
import { LotteryRequest, QuestRequest } from '../../src/constants/quests';
import { Msg } from '../../src/net/messages';
import { startFight } from '../battle/battles';
import { guardsFor } from '../battle/guards';
import { mapOf } from '../data/maps';
import { give, type Reward, toRewards } from '../data/rewards';
import { isOpenTo } from '../data/unlocking';
import { privilegeOf } from '../data/vip';
import type { Game, Player } from '../framework/game';
import { draw } from '../framework/random';
import { share, shareOfDay } from '../framework/shares';
import { isSentTo } from './quests';

const stepsOfRing = 8;
const ringsADay = 3;
const meadowField = 1;
/** How long the player can read the challenge before the fight begins. */
const readingTime = 2500;

/**
 * An `id` of 0 means that no ring is under way. `at` counts the steps from 1 to 8 and `num` is the
 * progress in the present one. `draws` outlasts the ring.
 */
const ring = share('ring', () => ({ id: 0, num: 0, at: 0, draws: 0 }));
const ringsOfDay = shareOfDay('ringsOfDay', () => ({ taken: 0 }), 6);

const stepOf = (player: Player) => [...ringSteps, ...ringEnds].find(({ id }) => id === ring(player).id);
/**
 * Without a step the goal is Infinity, so a player who has no ring is never done.
 */
const isDone = (player: Player) => ring(player).num >= (stepOf(player)?.times ?? Infinity);

/**
 * At level 30 a usual step gives 510 experience and 1500 gold, and the eighth gives 2100
 * experience, 20 diamonds and 70 soul.
 */
const rewardsOf = ({ role: { lv } }: Player, at: number): Reward[] =>
  at === stepsOfRing
    ? [
        { id: Currency.experience, num: 300 + 60 * lv },
        { id: Currency.diamond, num: 20 },
        { id: Currency.soul, num: 40 + lv },
      ]
    : [
        { id: Currency.experience, num: 60 + 15 * lv },
        { id: Currency.gold, num: 300 + 40 * lv },
      ];

/** Errands through the whole town. Eight make a ring, and each ring earns a draw. */
export default (game: Game) => {
  game.onEnter(tell);

  game.onDoing((player, what, times, which) => {
    const step = stepOf(player);
    if (!step || isDone(player)) return;
    // A talk counts by its NPC and not by the kind of the step, because a fight errand begins with
    // a talk, too.
    if (what === 'talk' ? String(which) !== ringQuests[step.id].proceed : what !== step.does) return;
    // This holds until the main quest is claimed, not just until its talk is heard. Afterwards the
    // player has to talk to the NPC again.
    if (step.does === 'fight' && isSentTo(player, game, which)) return;
    // The id is handed over so that `fight` can tell whether the step is still the same after the
    // wait.
    if (step.does === 'fight') game.clock.once(readingTime, () => fight(player, step.id));
    else advance(player, times);
  });

  const answerRing = (player: Player, { type, id }: Msg.questmianban) => {
    if (type === QuestRequest.takeRing) take(player);
    else if (id !== ring(player).id) return;
    else if (isDone(player) || (type === QuestRequest.handInRing && stepOf(player)?.does === 'talk')) complete(player);
  };
  // The tasks of the day and week listen to the same message, and the list of types keeps the two
  // apart.
  game.on('questmianban', answerRing, [QuestRequest.takeRing, QuestRequest.reportRing, QuestRequest.handInRing]);

  function take(player: Player) {
    const today = ringsOfDay(player, game);
    if (stepOf(player)) return;
    // With a privilege of 2 the fifth ring of a day can still be taken and the sixth is refused.
    if (today.taken >= ringsADay + privilegeOf(player, 'rings')) return player.tip('今天的单子都跑完了，明天再来吧');
    // Counted when the ring is taken, so one that is finished on the next day doesn't use up a
    // ring of that day.
    today.taken++;
    goOn(player, 1);
  }

  /** Never the same errand twice in a row, so that no step ends where it began. */
  function goOn(player: Player, at: number) {
    const kept = ring(player);
    // Star errands are left out while their function is closed to the player, as he couldn't do
    // them.
    const isFit = ({ id, does }: (typeof ringSteps)[number]) =>
      id !== kept.id && (does !== 'drawStar' || isOpenTo(player, functionFor(does)));
    const choice = at === stepsOfRing ? ringEnds : ringSteps.filter(isFit);
    // Writes into the shared object instead of replacing it, which also leaves `draws` as it was.
    Object.assign(kept, { at, num: 0, id: draw(choice, game.random).id });
    tell(player);
  }

  function advance(player: Player, times: number) {
    const kept = ring(player);
    // Capped at the goal: with 2 of 3 done, 4 more give 3.
    kept.num = Math.min(kept.num + times, stepOf(player)!.times);
    tell(player);
  }

  function fight(player: Player, id: number) {
    // The player may have left, or have begun the fight already.
    if (ring(player).id !== id || !mapOf(player)) return;
    startFight(player, game, {
      kind: SceneType.huanrenwu,
      stage: openField(meadowField),
      map: MapId.meadow,
      enemies: guardsFor(player.role.lv, ['mushroom', 'slime', 'mushroom'], 0.8),
      onEnd({ guanka }) {
        // A lost fight leaves the progress at 0, so another talk with the NPC begins a new one.
        if (guanka === Result.won) ring(player).num = 1;
      },
    });
  }

  function complete(player: Player) {
    const kept = ring(player);
    // This and the rewards have to be worked out before `goOn` or the reset below overwrites the
    // step.
    const isTold = ringQuests[kept.id].proceed !== '0' && stepOf(player)?.does !== 'gather';
    const jl = rewardsOf(player, kept.at);
    give(player, jl);
    player.did('ringQuest');
    if (isTold) player.send(new Msg.npcjl_ret({ jl }));
    if (kept.at < stepsOfRing) return goOn(player, kept.at + 1);
    kept.draws++;
    player.tip('跑完一圈，阿丝娜请你抽一次奖');
    Object.assign(kept, { id: 0, num: 0, at: 0 });
    tell(player);
  }

  game.on('hrwchoujiangdb', (player, { type }) => {
    const kept = ring(player);
    if (type === LotteryRequest.draw && kept.draws === 0) return player.tip('跑完一圈环任务，就能抽一次奖');
    // Taken off before the wheel is sent, so that `cjnum` is already what is left after this spin.
    if (type === LotteryRequest.draw) kept.draws--;
    // The client needs the wheel first, as it would start anew after the result.
    player.send(new Msg.hrwchoujiangret({ cjnum: kept.draws, hq: toRewards(ringPrizes) }));
    if (type === LotteryRequest.draw) spin(player);
  });

  function spin(player: Player) {
    // The roll lies from 0 up to 100, and the chances are taken off it until it falls below zero.
    // With chances of 50, 30 and 20 a roll of 60 goes to 10 and then to -20, which picks index 1.
    // The chances have to add up to 100, or a high roll finds no prize.
    let left = game.random() * 100;
    const bq = ringPrizes.findIndex(([, , chance]) => (left -= chance) < 0);
    give(player, toRewards([ringPrizes[bq]]));
    player.send(new Msg.hrwchoujiang({ bq }));
  }
};

function tell(player: Player) {
  const { id, num, at } = ring(player);
  const maxnum = stepOf(player)?.times ?? 0;
  const jl = id ? rewardsOf(player, at) : [];
  player.send(new Msg.questhuanrenwu({ id, num, maxnum, huanshu: at, zonghuanshu: stepsOfRing, jl }));
}
