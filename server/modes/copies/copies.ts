/*
 * Offers two families of short fights, daily copies that change with the weekday and pet copies
 * sorted into groups, under one set of rules. A request finds the chosen copy and hands it to
 * fulfil, which refuses, fights, sweeps or sells an attempt and says whether to send the panel
 * again. Attempts and purchases are counted per day, while the list of copies won is kept for
 * good. Fights and sweeps both end in reward, the one place where an attempt is used up.
 */
import { openField } from '../../../content/tables/battlefield';
import { type Copy, dailyCopies, petCopies } from '../../../content/tables/copies';
import { Result, SceneType } from '../../../src/constants/battles';
import { FuncOpen } from '../../../src/constants/functions';
import { Currency } from '../../../src/constants/items';
import { MapId } from '../../../src/constants/maps';
import { CopyRequest } from '../../../src/constants/modes';
import { Msg } from '../../../src/net/messages';
import type { Message } from '../../../src/net/schema';
import { startFight } from '../../battle/battles';
import { guardsFor } from '../../battle/guards';
import { waitInCity } from '../../data/redPoints';
import { give } from '../../data/rewards';
import { isOpenTo } from '../../data/unlocking';
import { privilegeOf } from '../../data/vip';
import { pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';
import { share, shareOfDay } from '../../framework/shares';

const herald = 10016;
const perDay = 3;
const purchasesADay = 3;
const price = 50;
/** Whether the player fought for a result or swept it. */
const fought = 1;
const swept = 2;

/**
 * What sets one family apart from the other. The name also picks its stored state and is reported
 * as the deed after each reward.
 */
interface Family {
  name: 'dailyCopy' | 'petCopy';
  kind: SceneType;
  opensWith: FuncOpen;
  /**
   * Turns the common result into the message that this family's client expects.
   */
  resultOf(result: Msg.dpveret_result): Message;
}

/**
 * The name is part of the key under which the state is stored, so renaming a family would part
 * players from what they have won.
 */
const keepAs = (name: Family['name']) => ({
  today: shareOfDay(`${name}Today`, () => ({ used: 0, bought: 0 })),
  career: share(name, () => ({ won: [] as number[] })),
});
const kept = { dailyCopy: keepAs('dailyCopy'), petCopy: keepAs('petCopy') };

/** Short fights, a few a day. Those that were won can be swept. */
class Copies {
  private readonly today;
  private readonly career;

  constructor(
    private readonly game: Game,
    private readonly family: Family,
  ) {
    // The parentheses are required; without them the line would begin with a block instead of an
    // assignment.
    ({ today: this.today, career: this.career } = kept[family.name]);
  }

  stateOf(player: Player) {
    const { used, bought } = this.today(player, this.game);
    // After three victories and one purchase, num is 3 + 1 - 3 = 1. Without a privilege, purchases
    // is then 3 + 0 - 1 = 2.
    return { num: perDay + bought - used, purchases: purchasesADay + privilegeOf(player, 'copyPurchases') - bought };
  }

  entriesFor(player: Player, copies: readonly Copy[]) {
    const { won } = this.career(player);
    return copies.map(({ id, reward, OpenLv }) => {
      const isOpen = player.role.lv >= OpenLv;
      // For state2, -1 is too low a level, 0 open but never won, and 1 won and ready to be swept.
      return { fbid: id, jl: reward, state1: isOpen ? 1 : 0, state2: isOpen ? Number(won.includes(id)) : -1 };
    });
  }

  /** Returns whether the client needs the new state, which it doesn't when a fight begins. */
  fulfil(player: Player, wish: CopyRequest, copy?: Copy): boolean {
    // Looking comes before the objections, because it needs neither a chosen copy nor a free
    // attempt.
    if (wish === CopyRequest.look) return true;
    const refusal = this.objectionTo(player, wish, copy);
    if (refusal) player.tip(refusal);
    else if (wish === CopyRequest.challenge) this.challenge(player, copy!);
    else if (wish === CopyRequest.sweep) this.reward(player, copy!, swept);
    else if (wish === CopyRequest.buy && pay(player, Currency.diamond, price)) this.today(player, this.game).bought++;
    // A refused challenge does send the panel, as does a purchase that couldn't be paid.
    return !!refusal || wish !== CopyRequest.challenge;
  }

  private objectionTo(player: Player, wish: CopyRequest, copy?: Copy): string | undefined {
    const { num, purchases } = this.stateOf(player);
    if (!isOpenTo(player, this.family.opensWith)) return '副本尚未开启';
    // Has to stay ahead of the checks that read the copy. The calls in fulfil that take it as
    // present rely on this too.
    if (!copy) return '这个副本今天没有开放';
    if (player.role.lv < copy.OpenLv) return `${copy.OpenLv}级开放`;
    // A second, hasty tap isn't paid for again.
    if (wish === CopyRequest.buy && num > 0) return '还有挑战次数，不必购买';
    if (wish === CopyRequest.buy && purchases <= 0) return '今日购买次数已用完，明天再来吧';
    // Buying is the exception, since it is allowed only when no attempts are left.
    if (wish !== CopyRequest.buy && num <= 0) return '今日挑战次数已用完';
    if (wish === CopyRequest.sweep && !this.career(player).won.includes(copy.id)) return '通关一次后才能扫荡';
    return undefined;
  }

  private challenge(player: Player, copy: Copy) {
    startFight(player, this.game, {
      kind: this.family.kind,
      stage: openField(copy.land),
      map: MapId.meadow,
      enemies: guardsFor(copy.OpenLv, copy.guards, 0.85),
      // The copy is the one chosen at the start, so a daily fight that ends after midnight still
      // pays its own reward. The attempt, however, is taken from the day on which it ends.
      onEnd: ({ guanka }) => {
        if (guanka === Result.won) this.reward(player, copy, fought);
        else player.send(this.family.resultOf(new Msg.dpveret_result({ type: fought })));
      },
    });
  }

  /** Only victories use up an attempt. */
  private reward(player: Player, { id, reward }: Copy, type: number) {
    // Checked again because an attempt isn't reserved when a fight begins. If sweeps have used up
    // the rest meanwhile, the victory brings nothing and isn't recorded.
    if (this.stateOf(player).num <= 0) return;
    this.today(player, this.game).used++;
    const career = this.career(player);
    // Listed once, however often it is won. The first victory is what makes sweeping possible.
    if (!career.won.includes(id)) career.won = [...career.won, id];
    give(player, reward);
    player.send(this.family.resultOf(new Msg.dpveret_result({ type, reward })));
    player.did(this.family.name);
  }
}

export default (game: Game) => {
  const daily = new Copies(game, {
    name: 'dailyCopy',
    kind: SceneType.dailyCopy,
    opensWith: FuncOpen.dailyCopy,
    // The common result already is the daily family's message, so it goes out unchanged.
    resultOf: (result) => result,
  });
  const pets = new Copies(game, {
    name: 'petCopy',
    kind: SceneType.petCopy,
    opensWith: FuncOpen.abilityUnlock,
    resultOf: ({ type, reward }) => new Msg.ylfbret_result({ type, reward }),
  });

  waitInCity(game, herald, (player) => isOpenTo(player, FuncOpen.dailyCopy) && daily.stateOf(player).num > 0);

  /** 1 is Monday, 7 Sunday. */
  const weekday = () => new Date(game.clock.now()).getDay() || 7;

  game.on('dpve', (player, { type, fbid }) => {
    const week = weekday();
    const copies = dailyCopies.filter(({ group }) => group === week);
    // Searched among today's copies only, so one from another weekday is undefined and gets
    // refused as not open.
    const chosen = copies.find(({ id }) => id === fbid);
    if (!daily.fulfil(player, type, chosen)) return;
    const { num, purchases } = daily.stateOf(player);
    const data_tab = daily.entriesFor(player, copies);
    player.send(new Msg.dpveret_panel({ week, num, shengyugoumai: purchases, data_tab }));
  });

  game.on('ylfbday', (player, { type, order: wanted, fbid }) => {
    // Searched among all groups, since pet copies don't depend on the day.
    const chosen = petCopies.find(({ id }) => id === fbid);
    if (!pets.fulfil(player, type, chosen)) return;
    // A chosen copy decides which group is shown, whatever the client asked for. Without one it is
    // the wanted group, and a missing or zero order becomes 1.
    const order = chosen?.group ?? (wanted || 1);
    const { num, purchases } = pets.stateOf(player);
    const data_tab = pets.entriesFor(
      player,
      petCopies.filter(({ group }) => group === order),
    );
    player.send(new Msg.ylfbret_panel({ order, num, shengyucishu: purchases, data_tab }));
  });
};
