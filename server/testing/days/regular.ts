import { tables } from '../../../content/tables/tables';
import { SceneType } from '../../../src/constants/battles';
import type { FuncOpen } from '../../../src/constants/functions';
import { Currency } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import type { Message } from '../../../src/net/schema';
import { companyOf } from '../../battle/company';
import { change, deploy, soulsOf } from '../../data/army';
import { attributesOf, expOfLevel, powerOfHero, staminaOf } from '../../data/hero';
import { countOf, inBag } from '../../data/items';
import { isOpenTo } from '../../data/unlocking';
import { amountOf, type Money } from '../../data/wealth';
import { type Clock, minute } from '../../framework/clock';
import type { Game } from '../../framework/game';
import { createPlayer } from '../testGame';
import { Wayfarer } from '../wayfarer';
import { bestArmOf } from './followers';

/** The time that a player needs to find a button and read the answer. */
const tap = 1200;
const wayToFight = 5000;
/** These cost no time, as the automatic battle sends them. */
const orders = [Msg.ReleaseSkills, Msg.toplayReleaseSkills, Msg.yinglingzhandoubiansheng];

/** Somebody who plays for half an hour every evening, and can only use what was earned. */
export class Regular extends Wayfarer {
  private endsAt = 0;

  constructor(game: Game, clock: Clock, job: number) {
    super(game, clock, job);
    // The opening story is over.
    for (const id of Object.keys(tables.guideJson))
      void game.answer(this.player, new Msg.yindaowancheng({ id: Number(id) }));
    game.leave(this.player);
  }

  /** Each request takes time. */
  override ask = (request: Message) => {
    if (!orders.some((Order) => request instanceof Order)) this.clock.advance(tap);
    return this.game.answer(this.player, request);
  };

  /** The way to the fight and its result take time, too. */
  override async watchFight() {
    if (this.latest(Msg.tiaozhanguankaRet)) this.clock.advance(wayToFight);
    await super.watchFight();
  }

  begin(minutes: number): void {
    this.endsAt = this.clock.now() + minutes * minute;
    this.game.enter(this.player);
    void this.game.answer(this.player, new Msg.zhandoukuaisushezhi({ beushu: 3 }));
  }

  end(): void {
    this.clock.advance(Math.max(this.timeLeft, 0));
    this.game.leave(this.player);
  }

  get timeLeft() {
    return this.endsAt - this.clock.now();
  }

  forget(): void {
    this.heard = this.heard.filter((message) => message instanceof Msg.zhuxianrenwuRet).slice(-1);
  }

  isOpen = (id: FuncOpen) => isOpenTo(this.player, id);
  has = (id: number) => countOf(this.player, id);
  purse = (money: Money) => amountOf(this.player, money);
  get stamina() {
    return staminaOf(this.player);
  }

  /** All experience that the hero has ever had. */
  get experience() {
    const { exp } = this.player.role.shares.hero as { exp: number };
    const levels = Array.from({ length: this.player.role.lv - 1 }, (_, i) => expOfLevel(i + 1));
    return exp + levels.reduce((sum, one) => sum + one, 0);
  }

  /** As the screens show it. */
  get power() {
    return powerOfHero(this.player);
  }

  /** The strength of the hero and all who fight beside them, with a full troop. */
  get company() {
    const { role } = this.player;
    const shares = { ...role.shares, army: structuredClone(role.shares.army) };
    const rested = createPlayer({ ...role, shares });
    const arm = bestArmOf(rested);
    change(rested, arm, { soldiers: attributesOf(rested).Conat });
    deploy(rested, arm);
    const sides = companyOf(rested, SceneType.autoFight).filter(({ recruit }) => !recruit.isGoddess);
    return Math.round(
      sides.reduce((sum, { recruit: { strength } }) => sum + strength.attack * 2.6 + strength.health / 4, 0),
    );
  }

  get belongings() {
    const { wealth } = this.player.role.shares;
    const things = inBag(this.player).reduce((sum, { id, num }) => sum + (id % 997) * num, 0);
    return `${Object.values(wealth).join()} ${things} ${soulsOf(this.player)} ${this.stamina}`;
  }

  /** Sends the same kind of request until it changes nothing any more. Returns how often it did. */
  async repeat(make: () => Message | undefined, most = 60): Promise<number> {
    for (let times = 0; times < most; times++) {
      const request = make();
      const before = this.belongings;
      if (!request || this.timeLeft <= 0) return times;
      await this.ask(request);
      if (this.belongings === before) return times;
    }
    return most;
  }

  /** Whether enough gold is left for other things today. */
  affords = (share: number, since: number) => this.purse(Currency.gold) > since * (1 - share);
}
