/*
 * Picks three townspeople near the player's own power as targets, lets him fight them and pays him
 * for a win. `hunt` keeps the targets, those already robbed and the two waiting times, while the
 * number of attempts is kept by the day. A request is first checked by `objectionTo`; then the
 * attempt is booked, the fight starts, and `settle` runs when it ends. Experience goes back to the
 * laboratory through the interface given to the constructor.
 */
import { tables } from '../../content/tables/tables';
import { Result, SceneType } from '../../src/constants/battles';
import { buildingType } from '../../src/constants/buildings';
import { RedPoint } from '../../src/constants/functions';
import { Currency, ItemId } from '../../src/constants/items';
import { MapId } from '../../src/constants/maps';
import { Msg } from '../../src/net/messages';
import { startFight } from '../battle/battles';
import { levelOf } from '../data/buildings';
import { powerOfHero } from '../data/hero';
import { tellRedPoint } from '../data/redPoints';
import { award } from '../data/rewards';
import { rivalFrom, type Townsperson, townspeople } from '../data/townspeople';
import { pay } from '../data/wealth';
import { minute } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { draw } from '../framework/random';
import { share, shareOfDay } from '../framework/shares';

const robsADay = 5;
const pause = 10 * minute;
const untilRefreshed = 2 * 60 * minute;
const priceOfCalm = 50;
const priceOfSearch = 20_000;
/** The percentage of an hour's yield that is taken. */
const loot = 35;
/**
 * A lost fight teaches a little too, but brings no loot.
 */
const [expWhenWon, expWhenLost] = [12, 3];
const crystals = 20;
/** How strong the three targets are beside the player: one easier, one alike, one harder. */
const matches = [0.7, 0.92, 1.15];
const aboutAsGood = 4;

/** The ids of those who can be robbed until `until`, and of those who have been. */
const hunt = share('labHunt', () => ({ targets: [] as string[], robbed: [] as string[], until: 0, calmAt: 0 }));
const today = shareOfDay('labRobberies', () => ({ robs: 0 }));

/**
 * What a robbery needs from its owner. Passing it in keeps the import one-way, since the
 * laboratory already imports this module.
 */
interface Laboratory {
  learn(player: Player, exp: number): void;
  tell(player: Player): void;
}

/** Stronger townspeople have better laboratories. */
const levelOfLab = ({ lv }: Townsperson) => Math.min(1 + Math.floor(lv / 5), Object.keys(tables.LabJson).length);

/** Robberies of the townspeople's laboratories. Their owners are at home and fight. */
export class Robberies {
  constructor(
    private readonly game: Game,
    private readonly laboratory: Laboratory,
  ) {
    game.on('bojignshiyanshijinruld', (player, { biaoqian }) => {
      // `biaoqian` counts from 1 in the order in which the targets were sent. A number out of
      // range gives undefined, which `objectionTo` refuses.
      const target = this.targetsOf(player)[biaoqian - 1];
      const refusal = this.objectionTo(player, target);
      if (refusal) player.tip(refusal);
      else this.rob(player, target);
      // Only a refusal is answered with the state; otherwise the fight takes over.
      if (refusal) this.laboratory.tell(player);
    });
  }

  private left(until: number) {
    return this.game.clock.secondsUntil(until);
  }

  /**
   * Gathers the robbery part of the laboratory's message and, on the way, brings the red point up
   * to date.
   */
  stateOf(player: Player) {
    // Called for its effect: expired targets are replaced before `until` is read below.
    this.targetsOf(player);
    const { calmAt, until } = hunt(player);
    const lveduonum = today(player, this.game).robs;
    const ldcd = this.left(calmAt);
    const canRob = levelOf(player, buildingType.labFactory) > 0 && lveduonum < robsADay && ldcd === 0;
    tellRedPoint(player, RedPoint.labCaRob, canRob);
    return { ldcd, lddaojishi: this.left(until), maxlveduo: robsADay, lveduonum };
  }

  /** When the player may rob again, and when there are new targets. */
  timesOf(player: Player): number[] {
    const { calmAt, until } = hunt(player);
    return [calmAt, until];
  }

  /** They stay the same until their time is up. */
  private targetsOf(player: Player): Townsperson[] {
    const kept = hunt(player);
    if (this.left(kept.until) === 0) this.search(player);
    // Going through the kept ids preserves their order, on which the client's numbers depend.
    return kept.targets.flatMap((oid) => townspeople.filter((person) => person.oid === oid));
  }

  /**
   * For each factor, draws one of the four townspeople closest to the wanted power who aren't
   * chosen yet. A hero with a power of 1000 gets rivals near 700, 920 and 1150.
   */
  private search(player: Player) {
    const own = powerOfHero(player);
    const found: Townsperson[] = [];
    for (const match of matches) {
      const distance = ({ power }: Townsperson) => Math.abs(power - own * match);
      const free = townspeople.filter((person) => !found.includes(person));
      found.push(draw([...free].sort((a, b) => distance(a) - distance(b)).slice(0, aboutAsGood), this.game.random));
    }
    // The draw may upset the order, so the targets are sorted from weakest to strongest.
    const targets = found.sort((a, b) => a.power - b.power).map(({ oid }) => oid);
    // Writes into the kept object, so `targetsOf` sees the new list through its reference. The
    // robbed are forgotten, but `calmAt` and the attempts of the day stay.
    Object.assign(hunt(player), { targets, robbed: [], until: this.game.clock.now() + untilRefreshed });
  }

  /**
   * Returns the first reason against a robbery, or undefined if there is none. The target must be
   * checked before its `oid` is read.
   */
  private objectionTo(player: Player, target: Townsperson | undefined): string | undefined {
    if (levelOf(player, buildingType.labFactory) === 0) return '先把自己的实验室建起来吧';
    if (!target) return '那里没有实验室';
    if (hunt(player).robbed.includes(target.oid)) return '这里已经被你搬空了';
    if (today(player, this.game).robs >= robsADay) return '今天的掠夺次数已用完';
    return this.left(hunt(player).calmAt) > 0 ? '风声太紧，先歇一歇' : undefined;
  }

  /** An attempt is used up as soon as the fight begins. */
  private rob(player: Player, target: Townsperson) {
    today(player, this.game).robs++;
    hunt(player).calmAt = this.game.clock.now() + pause;
    startFight(player, this.game, {
      kind: SceneType.lab,
      stage: 1,
      map: MapId.meadow,
      enemies: [rivalFrom(target)],
      // The target is held by this callback, so the reward fits the one who was fought even if the
      // list has changed since.
      onEnd: ({ guanka }) => this.settle(player, target, guanka === Result.won),
    });
  }

  private settle(player: Player, target: Townsperson, hasWon: boolean) {
    this.laboratory.learn(player, hasWon ? expWhenWon : expWhenLost);
    if (!hasWon) return;
    hunt(player).robbed.push(target.oid);
    // An hourly yield of 30 gives 30 * 35 / 100 = 10.5, rounded to 11. The victim's lab level
    // counts, not the player's.
    const dye = Math.round((tables.LabJson[levelOfLab(target)].currentPT * loot) / 100);
    award(player, [
      { id: ItemId.ink, num: dye },
      { id: ItemId.lightCrystal, num: crystals },
    ]);
    player.did('robLab');
  }

  calmDown(player: Player) {
    const kept = hunt(player);
    // Payment is tried only while the pause lasts, so nothing is charged without need.
    if (this.left(kept.calmAt) > 0 && pay(player, Currency.diamond, priceOfCalm)) kept.calmAt = 0;
  }

  lookFurther(player: Player) {
    // A paid search also starts the two hours anew.
    if (pay(player, Currency.gold, priceOfSearch)) this.search(player);
  }

  tellTargets(player: Player) {
    const { robbed } = hunt(player);
    const ldsj = this.targetsOf(player).map((target) => ({
      name: target.name,
      lddengji: levelOfLab(target),
      type: robbed.includes(target.oid) ? 1 : 0,
    }));
    player.send(new Msg.bojingshiyanshilveduoRet({ ldsj }));
  }
}
