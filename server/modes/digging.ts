/*
 * Lets the player dig for hidden finds a limited number of times a day. Digging picks a find and
 * keeps it in `found`, and asking for the outcome removes it, uses up one dig and either pays at
 * once or starts a fight that pays when won. `objectionTo` is the common test for whether digging
 * is possible, used for the request and for the scholar in the city.
 */
import { openField } from '../../content/tables/battlefield';
import { Result, SceneType } from '../../src/constants/battles';
import { FuncOpen } from '../../src/constants/functions';
import { Currency, keepsakes } from '../../src/constants/items';
import { MapId } from '../../src/constants/maps';
import { DigRequest } from '../../src/constants/modes';
import { Msg } from '../../src/net/messages';
import { startFight } from '../battle/battles';
import { rivalsFor } from '../battle/guards';
import { waitInCity } from '../data/redPoints';
import { give, type Reward } from '../data/rewards';
import { isOpenTo } from '../data/unlocking';
import { privilegeOf } from '../data/vip';
import type { Game, Player } from '../framework/game';
import { draw } from '../framework/random';
import { share, shareOfDay } from '../framework/shares';

/** What a hole can hold. */
enum Find {
  /**
   * The numbers go to the client as `shijiantype`, so their order matters. Zero stands for an
   * empty hole.
   */
  nothing,
  riddle,
  monsters,
  lord,
  chest,
}

enum Earned {
  atOnce = 1,
  byFight = 2,
}

const scholar = 10021;
const digsADay = 5;
const meadowField = 1;

/** In percent. */
const chances: [Find, number][] = [
  [Find.riddle, 35],
  [Find.monsters, 25],
  [Find.lord, 10],
  [Find.chest, 30],
];
const guards = {
  [Find.monsters]: { arts: ['mushroom', 'snake', 'mushroom'], share: 0.7, worth: 2 },
  [Find.lord]: { arts: ['boneGeneral', 'skeleton', 'skeleton'], share: 0.65, worth: 4 },
};

const scrollsAFind = 12;

const today = shareOfDay('digs', () => ({ used: 0 }));
/** A find that the player leaves behind lies in the next hole. */
const found = share('found', () => ({ what: Find.nothing }));

const digsFor = (player: Player) => digsADay + privilegeOf(player, 'digs');

export default (game: Game) => {
  waitInCity(game, scholar, (player) => !objectionTo(player));

  game.on('wabaokaishi', (player, { type }) => {
    if (type === DigRequest.panel) tell(player);
    else if (type === DigRequest.dig) dig(player);
    else if (type === DigRequest.outcome) settle(player);
  });

  const tell = (player: Player) =>
    player.send(new Msg.wabaomianban({ maxnum: digsFor(player), num: today(player, game).used }));

  function dig(player: Player) {
    const hole = found(player);
    const refusal = objectionTo(player);
    // A dig is not counted here but in `settle`, so asking again before the outcome shows the same
    // find at no cost.
    if (refusal) player.tip(refusal);
    else if (hole.what === Find.nothing) hole.what = bury();
    // The client puts the spade away when it hears that there is nothing.
    player.send(new Msg.wabaofanhuishijian({ shijiantype: refusal ? Find.nothing : hole.what }));
  }

  function objectionTo(player: Player) {
    if (!isOpenTo(player, FuncOpen.ord)) return '寻宝尚未开启';
    return today(player, game).used < digsFor(player) ? undefined : '今日挖宝次数已满';
  }

  function bury(): Find {
    let left = game.random() * 100;
    // Takes the chances off one after another until the rest is negative. A draw of 65 goes to 30,
    // 5 and then -5, which is the lord. The chances have to add up to 100, or a high draw would
    // find no entry and the `[0]` would fail.
    return chances.find(([, chance]) => (left -= chance) < 0)![0];
  }

  /** Each find counts once, however often the client asks. */
  function settle(player: Player) {
    const hole = found(player);
    const { what } = hole;
    if (what === Find.nothing) return;
    // Emptied before anything is paid or fought, so a repeated request stops at the check above.
    // The dig is spent even if the fight is lost, and it counts for the day on which it is
    // settled.
    hole.what = Find.nothing;
    today(player, game).used++;
    player.did('dig');
    if (what === Find.monsters || what === Find.lord) challenge(player, what);
    else reward(player, Earned.atOnce, 1);
  }

  function challenge(player: Player, what: Find.monsters | Find.lord) {
    // This `share` is the number from `guards` and hides the imported function of the same name
    // inside this method.
    const { arts, share, worth } = guards[what];
    startFight(player, game, {
      kind: SceneType.wabao,
      stage: openField(meadowField),
      map: MapId.meadow,
      enemies: rivalsFor(player, arts, share),
      onEnd({ guanka }) {
        if (guanka === Result.won) reward(player, Earned.byFight, worth);
      },
    });
  }

  function reward(player: Player, type: Earned, worth: number) {
    const item = treasureFor(player, worth);
    give(player, item);
    player.send(new Msg.wabaokaishiRet({ type, item }));
  }

  function treasureFor({ role: { lv } }: Player, worth: number): Reward[] {
    const keepsake = draw(keepsakes, game.random);
    // At level 30 the lord (worth 4) gives 48 scrolls, 10400 gold and 20 diamonds. A find without
    // a fight (worth 1) gives 12 scrolls, 2600 gold and 50 soul instead of diamonds.
    return [
      { id: keepsake, num: scrollsAFind * worth },
      { id: Currency.gold, num: worth * (800 + 60 * lv) },
      worth > 1 ? { id: Currency.diamond, num: 5 * worth } : { id: Currency.soul, num: 20 + lv },
    ];
  }
};
