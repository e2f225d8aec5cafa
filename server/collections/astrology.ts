/*
 * Runs the stars that a hero draws with gold, feeds to each other, wears for strength and trades
 * for points. One share per player holds three lists, and a star sits in one of them at a time: a
 * drawn star is picked up into the bag and from there worn. Requests name a star by its oid, or by
 * its slot once worn. Nearly all of them go through one table that pairs a deed with a panel; the
 * deed runs first, so the panel shows its result, or the unchanged state after a refusal.
 */
import { drawFrom, planets } from '../../content/tables/luck';
import { foodOf, type Star as Kind, kindOf, starRows, stars, worthOf } from '../../content/tables/stars';
import { AstrologSendMsgType as Ask, StarLock, StarPlace } from '../../src/constants/collections';
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { attributeIds, strengthenBy, tellStrength } from '../data/hero';
import { canPay, earn, pay } from '../data/wealth';
import { day } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { draw } from '../framework/random';
import { share, shareOfDay } from '../framework/shares';

/**
 * The id stands for kind and growth together and is replaced as the star grows, so the oid is what
 * tells a player's stars apart. The exp counts only towards the next row.
 */
interface Star {
  id: number;
  /** While the star is worn, the number of its slot. */
  oid: number;
  exp: number;
  locked?: boolean;
}

const freeDraws = 3;
const roomForDrawn = 18;
const mostCells = 42;
const priceOfCells = 100;
/** The hero's level from which each slot can be used. The screen says the same. */
const slotLevels = [1, 1, 24, 28, 32, 38, 45, 55];
/** What a star costs in points, by its quality. */
const pricesInPoints = [0, 3, 24, 80, 240, 700, 2000];
const mostAtOnce = 5;
/** Limits how long one request can keep the server busy. */
const mostDraws = 3000;

const sky = share('stars', () => ({
  lit: [1],
  drawn: [] as Star[],
  bag: [] as Star[],
  worn: [] as Star[],
  points: 0,
  openCells: 14,
  // Above the numbers of the slots, which worn stars take as theirs.
  nextId: 101,
}));
const today = shareOfDay('starDraws', () => ({ free: freeDraws }));

const kindFor = ({ id }: Star): Kind => stars[kindOf(id) - 1];
const rowOf = ({ id }: Star) => starRows[id];
/**
 * The levels ascend, so the count is also the number of the last open slot: a hero of level 30 has
 * slots 1 to 4.
 */
const openSlots = ({ role }: Player) => slotLevels.filter((level) => level <= role.lv).length;

strengthenBy((player) =>
  sky(player).worn.map(({ id }) => {
    // The lookup needs a star that gives an attribute, which holds because wear refuses the
    // others.
    const [, shuxingid] = attributeIds.find(([column]) => column === stars[kindOf(id) - 1].gives)!;
    return { shuxingid, shuxingnum: worthOf(id) };
  }),
);

/** The sum of what the worn stars are worth. */
export const luckOf = (player: Player) => sky(player).worn.reduce((sum, star) => sum + rowOf(star).xingyunzhi, 0);

/** The better one first: by quality, then by what has been fed to it. */
const byWorth = (a: Star, b: Star) =>
  kindFor(b).quality - kindFor(a).quality || foodOf(b.id) + b.exp - foodOf(a.id) - a.exp;

/** Returns whether the star could still grow, and so has eaten the other. */
function devour(star: Star, eaten: Star): boolean {
  // Returning false tells the caller to keep the other star, which would otherwise be lost for
  // nothing.
  if (!rowOf(star).UpExp) return false;
  star.exp += foodOf(eaten.id) + eaten.exp;
  // One meal can lift a star by several rows, so the row is read again after each step. If the
  // next two rows needed 20 and 25, then 50 exp would climb both and leave 5.
  for (let row = rowOf(star); row.UpExp && star.exp >= row.UpExp; row = rowOf(star)) {
    star.exp -= row.UpExp;
    star.id = row.UPid;
  }
  // Nothing is left to grow into, so the remainder is dropped.
  if (!rowOf(star).UpExp) star.exp = 0;
  return true;
}

/** Feeds all food to the best star that can still grow. Returns the stars that are left. */
function merge(all: readonly Star[], isFood: (star: Star) => boolean): Star[] {
  // Sorting works on the copy that filter made, so the order of the kept list stays as it was.
  const [best] = all.filter((star) => rowOf(star).UpExp > 0).sort(byWorth);
  // The filter feeds as it goes: devour changes the best star and returns true for food that was
  // eaten, which drops it. Once the best is fully grown, the food that remains is kept. The best
  // star is spared even if it counts as food itself.
  return best ? all.filter((star) => star === best || !isFood(star) || !devour(best, star)) : [...all];
}

export default (game: Game) => {
  const born = (player: Player, id: number): Star => ({ id, oid: sky(player).nextId++, exp: 0 });

  /** Draws at that planet. The caller makes the player pay. */
  function drawAt(player: Player, planet: number): Star {
    const kept = sky(player);
    const { points, next, qualities } = planets[planet - 1];
    const quality = drawFrom(
      qualities.map((part, i) => [i + 1, part] as const),
      game.random,
    );
    const alike = stars.filter((star) => star.quality === quality);
    kept.points += points;
    // A planet goes out when it is drawn at, except for the first. That one stays lit, so the list
    // is never empty and brightest always finds a number.
    if (planet > 1) kept.lit = kept.lit.filter((lit) => lit !== planet);
    // The chance is in percent: with a next of 50, a roll of 0.3 lights the planet above, since 30
    // is below 50.
    if (game.random() * 100 < next && !kept.lit.includes(planet + 1)) kept.lit.push(planet + 1);
    return born(player, draw(alike, game.random).kind);
  }

  /** A day's first draws at the first planet are free. */
  const priceAt = (player: Player, planet: number) =>
    planet === 1 && today(player, game).free > 0 ? 0 : planets[planet - 1].price;

  function drawOnce(player: Player, planet: number): boolean {
    const kept = sky(player);
    // Has to come before the price, which is looked up by planet number: 0 or 99 is not lit and
    // ends here.
    if (!kept.lit.includes(planet)) return refuse(player, '这颗星球还没有亮起');
    if (kept.drawn.length >= roomForDrawn) return refuse(player, '占得的星运已经摆满了，先收取或卖出一些');
    const price = priceAt(player, planet);
    if (!pay(player, Currency.gold, price)) return false;
    // The price read above decides whether a free draw was used, and the counter drops only now,
    // after the payment went through.
    if (price === 0) today(player, game).free--;
    kept.drawn.push(drawAt(player, planet));
    player.did('drawStar');
    return true;
  }

  const brightest = (player: Player) => Math.max(...sky(player).lit);

  function drawAll(player: Player): void {
    const isRoom = () => sky(player).drawn.length < roomForDrawn;
    // The first draw is tried without asking, so that the player is told why if it fails. Later
    // rounds check room and money beforehand and end quietly.
    let goesOn = drawOnce(player, brightest(player));
    while (goesOn && isRoom()) {
      const planet = brightest(player);
      goesOn = canPay(player, Currency.gold, priceAt(player, planet)) && drawOnce(player, planet);
    }
  }

  /**
   * Draws at the brightest planet until the money or the room is used up. The plainest stars are sold at once, and
   * plain ones are fed to the best.
   */
  function drawByItself(player: Player, compose: number, budget: number, sale: number): void {
    const kept = sky(player);
    let [spent, earned, draws] = [0, 0, 0];
    // Sold and merged stars take up no room, so the list may never fill; the cap then ends the
    // loop if the money does not.
    while (draws < mostDraws && kept.drawn.length < roomForDrawn) {
      const planet = brightest(player);
      const price = priceAt(player, planet);
      // Nothing has been paid yet, so the test covers the sum so far plus this draw. With a budget
      // of 0 the free draws still run, as 0 + 0 is not above 0, until a planet with a price comes
      // up.
      if (spent + price > budget || !canPay(player, Currency.gold, spent + price)) break;
      // Counted inside the loop, because the price of the next round depends on it.
      if (price === 0) today(player, game).free--;
      spent += price;
      draws++;
      const star = drawAt(player, planet);
      if (kindFor(star).quality <= sale) earned += rowOf(star).SellGold;
      else kept.drawn = merge([...kept.drawn, star], (other) => kindFor(other).quality < compose);
    }
    if (draws === 0) {
      refuse(player, kept.drawn.length < roomForDrawn ? '金币不足' : '占得的星运已经摆满了，先收取或卖出一些');
      return;
    }
    // The last round already checked that this very sum can be paid. Income follows afterwards, so
    // stars sold in a run do not pay for its draws.
    pay(player, Currency.gold, spent);
    if (earned > 0) earn(player, Currency.gold, earned);
    player.did('drawStar', draws);
    player.tellNews(`占星${draws}次，花费${spent}金币，卖出星运得到${earned}金币`);
  }

  // The caller's condition picks either one star by its oid or those up to a quality; the row's
  // own Sell flag can still exclude a star.
  function sell(player: Player, isSold: (star: Star) => boolean): void {
    const kept = sky(player);
    const sold = kept.drawn.filter((star) => isSold(star) && rowOf(star).Sell);
    if (sold.length === 0) {
      player.tip('没有可以卖出的星运');
      return;
    }
    kept.drawn = kept.drawn.filter((star) => !sold.includes(star));
    earn(
      player,
      Currency.gold,
      sold.reduce((sum, star) => sum + rowOf(star).SellGold, 0),
    );
  }

  function pickUp(player: Player, picked: readonly Star[]): void {
    const kept = sky(player);
    // With 14 cells and 12 stars in the bag, the first 2 of 5 are taken. The lower bound of 0
    // matters because a negative end would make slice count from the back and take stars despite a
    // full bag.
    const taken = picked.slice(0, Math.max(kept.openCells - kept.bag.length, 0));
    if (taken.length < picked.length) player.tip('星运背包已满');
    kept.drawn = kept.drawn.filter((star) => !taken.includes(star));
    kept.bag = [...kept.bag, ...taken];
  }

  function eatAll(player: Player, place: number): void {
    const kept = sky(player);
    const from = place === StarPlace.drawn ? 'drawn' : 'bag';
    // The lock only protects a star from being eaten; a locked one may still be the best and do
    // the eating.
    const left = merge(kept[from], ({ locked }) => !locked);
    if (left.length === kept[from].length) player.tip('没有可以吞噬的星运');
    kept[from] = left;
  }

  function feed(player: Player, oid: number, chosen: readonly number[]): void {
    const kept = sky(player);
    const fed = kept.bag.find((star) => star.oid === oid);
    if (!fed) return;
    // The set drops repeated oids, so that no star is eaten twice. Unknown oids, locked stars and
    // the fed star itself turn into empty lists and vanish.
    const food = [...new Set(chosen)].flatMap(
      (wanted) => kept.bag.find((star) => star.oid === wanted && star !== fed && !star.locked) ?? [],
    );
    if (food.length === 0) player.tip('请先选择要吞噬的星运');
    else if (!rowOf(fed).UpExp) player.tip('这颗星运不能再成长了');
    // Feeding happens inside the filter, in the order chosen. Stars that come after the fed one is
    // fully grown are not eaten and stay in the bag.
    const eaten = food.filter((star) => devour(fed, star));
    kept.bag = kept.bag.filter((star) => !eaten.includes(star));
    player.send(new Msg.zhanxingtunshihouweizhi({ weizhi: oid }));
  }

  function wear(player: Player, oid: number): void {
    const kept = sky(player);
    const star = kept.bag.find((one) => one.oid === oid);
    if (!star) return;
    // Finds the lowest open slot that no worn star holds. A failed search gives -1 + 1 = 0, which
    // counts as no slot below. With slots 1 and 2 taken, a hero of level 24 gets slot 3.
    const slot =
      slotLevels.findIndex((_, i) => i < openSlots(player) && !kept.worn.some((one) => one.oid === i + 1)) + 1;
    const objection =
      (!kindFor(star).gives && '这颗星运只能用来吞噬') ||
      (kept.worn.some((one) => kindOf(one.id) === kindOf(star.id)) && '同名的星运只能佩戴一颗') ||
      (!slot && '没有空着的星位');
    if (objection) {
      player.tip(objection);
      return;
    }
    kept.bag = kept.bag.filter((one) => one !== star);
    // The slot number replaces the star's own oid, which is how takeOff and the search for free
    // slots find it.
    kept.worn = [...kept.worn, { ...star, oid: slot, locked: false }];
    tellStrength(player);
    player.did('wearStar');
  }

  function takeOff(player: Player, slot: number): void {
    const kept = sky(player);
    const star = kept.worn.find(({ oid }) => oid === slot);
    if (!star) return;
    // Checked before anything moves, so a full bag leaves the star worn.
    if (kept.bag.length >= kept.openCells) {
      player.tip('星运背包已满');
      return;
    }
    kept.worn = kept.worn.filter((one) => one !== star);
    // Its old oid was given up for the slot number, so it gets a fresh one; keeping the slot
    // number could clash with the next star worn there.
    kept.bag = [...kept.bag, { ...star, oid: kept.nextId++ }];
    tellStrength(player);
  }

  /** Stars without an attribute are always on offer, a third of the others each day. */
  function offers() {
    // Counts days, and hides the share of the same name within this function. On day 20000 the
    // remainder is 2, so kinds 2, 5, 8 and so on are offered.
    const today = Math.round(game.clock.today() / day);
    return stars.filter(({ kind, gives }) => !gives || kind % 3 === today % 3);
  }

  function exchange(player: Player, kind: number, count: number): void {
    const kept = sky(player);
    // Searching today's offers again refuses a choice made on a panel that was opened before the
    // day changed.
    const wanted = offers().find((star) => star.kind === kind);
    if (!wanted) {
      player.tip('这颗星运今天已经换下了');
      return;
    }
    // One star with an attribute or up to five without. Put as a negation, it also turns away NaN,
    // and a count below 1 cannot turn the price into a gain.
    if (!(count >= 1 && count <= (wanted.gives ? 1 : mostAtOnce))) return;
    // Two stars of quality 3 cost 80 * 2 = 160 points.
    const price = pricesInPoints[wanted.quality] * count;
    if (price > kept.points) player.tip('积分不足');
    else if (kept.bag.length + count > kept.openCells) player.tip('星运背包已满');
    else {
      kept.points -= price;
      for (let i = 0; i < count; i++) kept.bag = [...kept.bag, born(player, kind)];
    }
  }

  function openCells(player: Player): void {
    const kept = sky(player);
    // One payment opens the cells up to the maximum. The cell count is tested first, so a bag that
    // is fully open is not charged again.
    if (kept.openCells < mostCells && pay(player, Currency.diamond, priceOfCells)) kept.openCells = mostCells;
  }

  const record = ({ id, oid, exp, locked }: Star) => ({ id, oid, exp, sd: locked ? 1 : 0, tsjy: foodOf(id) });

  function tellSky(player: Player): void {
    const { lit, drawn, points } = sky(player);
    const xq = planets.map((_, i) => ({ id: i + 1, jihuo: lit.includes(i + 1) ? 1 : 0 }));
    const { free } = today(player, game);
    player.send(new Msg.zhanxingmianbanRet({ jifeng: points, mianfeicishu: free, lsbg: drawn.map(record), xq }));
  }

  function tellBag(player: Player): void {
    const { bag, worn, openCells } = sky(player);
    player.send(
      new Msg.zhanxingxingyunmianban({
        bg: bag.map(record),
        zbbg: worn.map(record),
        baoguonum: openCells,
        baoguomaxnum: mostCells,
        zbbaoguonum: openSlots(player),
      }),
    );
  }

  function tellOffers(player: Player): void {
    const sj = offers().map(({ kind, quality }) => ({ id: kind, oid: kind, jifen: pricesInPoints[quality] }));
    player.send(new Msg.zhanxingjifenduihuanRet({ jifen: sky(player).points, sj }));
  }

  // A list of one star or none, so an unknown oid makes pickUp do nothing.
  const drawnOne = (player: Player, oid: number) => sky(player).drawn.filter((star) => star.oid === oid);

  /** What each request does, and which of the three panels is its answer. */
  type Deed = (player: Player, msg: Msg.zhanxingmianban) => unknown;
  // The pair names the panel first, though it is sent last; an entry without a deed only shows its
  // panel.
  const deeds: Partial<Record<Ask, [answer: (player: Player) => void, deed?: Deed]>> = {
    [Ask.openAstologPanel]: [tellSky],
    [Ask.onceAstolog]: [tellSky, (player, { xingqiouid }) => drawOnce(player, xingqiouid)],
    [Ask.aKeyAstolog]: [tellSky, drawAll],
    [Ask.autoAstolog]: [tellSky, (player, { ida, idb, idc }) => drawByItself(player, ida, idb, idc)],
    [Ask.onceRecive]: [tellSky, (player, { ida }) => pickUp(player, drawnOne(player, ida))],
    [Ask.aKeyRecive]: [tellSky, (player) => pickUp(player, sky(player).drawn)],
    [Ask.aKeySale]: [
      tellSky,
      (player, { ida, idb }) => sell(player, (star) => (ida ? star.oid === ida : kindFor(star).quality <= idb)),
    ],
    [Ask.openStarBagPanel]: [tellBag],
    [Ask.equipStar]: [tellBag, (player, { ida }) => wear(player, ida)],
    [Ask.equipOutStar]: [tellBag, (player, { ida }) => takeOff(player, ida)],
    [Ask.starLockState]: [
      tellBag,
      (player, { ida, idb }) => {
        const star = sky(player).bag.find(({ oid }) => oid === idb);
        if (star) star.locked = ida === StarLock.lock;
      },
    ],
    [Ask.openBag]: [tellBag, openCells],
    [Ask.onceEatBatch]: [tellBag, (player, { ida, lianxutunshi }) => feed(player, ida, lianxutunshi)],
    [Ask.openExChangePanel]: [tellOffers],
    [Ask.exChangeStar]: [tellOffers, (player, { ida, idb }) => exchange(player, ida, idb)],
  };

  game.on('zhanxingmianban', (player, msg) => {
    // Handled apart from the table because the answer depends on which list was eaten from.
    if (msg.type === Ask.aKeyEat) {
      eatAll(player, msg.ida);
      if (msg.ida === StarPlace.drawn) tellSky(player);
      else tellBag(player);
      return;
    }
    const known = deeds[msg.type as Ask];
    // A type without an entry changes nothing and gets no answer.
    known?.[1]?.(player, msg);
    known?.[0](player);
  });
};

/**
 * The literal false lets a caller tip and give up in a single return.
 */
function refuse(player: Player, why: string): false {
  player.tip(why);
  return false;
}
