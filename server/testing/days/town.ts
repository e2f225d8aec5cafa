/** What the hero does in the inner city and at home. */
import { animals, crops } from '../../../content/tables/home';
import { mastery } from '../../../content/tables/seminary';
import { cardSets } from '../../../content/tables/tavern';
import { buildingType, Hasten, LaboratoryRequest } from '../../../src/constants/buildings';
import { CatRequest, FarmRequest, FireRequest, RanchRequest } from '../../../src/constants/home';
import { Currency, ItemBaseType, ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { levelOf } from '../../data/buildings';
import { inBag, rowOf } from '../../data/items';
import { buy, compose } from './gifts';
import type { Regular } from './regular';

const { gold } = Currency;

/** The barracks come first, as their level limits the troops. */
const ahead = { [buildingType.soilderCamp as number]: 8 };

export async function build(hero: Regular) {
  const { ask, player } = hero;
  // The barracks count as eight levels lower than they are: at level 10 they rank as 2 and come
  // before an office at 3.
  const turnOf = (kind: buildingType) => levelOf(player, kind) - (ahead[kind] ?? 0);
  const kinds = [
    buildingType.office,
    buildingType.godCollege,
    buildingType.soilderCamp,
    buildingType.bar,
    buildingType.labFactory,
    buildingType.Home,
    buildingType.maze,
  ];
  for (let round = 0; round < 12; round++) {
    const before = kinds.map((kind) => levelOf(player, kind)).join();
    for (const kind of [...kinds].sort((a, b) => turnOf(a) - turnOf(b))) {
      // Goes out before the next order, so that work still running from an earlier one is
      // shortened first.
      await ask(
        new Msg.clickHastenBtn({
          hastenMode: Hasten.useCards,
          hastenType: kind,
          hastenCardID: ItemId.shortSpeedCard,
          hastenCardNum: 1,
        }),
      );
      await ask(new Msg.askBuildingMsg({ type: kind }));
      const seconds = hero.latest(Msg.buildingTabRet)!.buildingTab.find(({ type }) => type === kind)?.surplusTime ?? 0;
      // Only a rest of 1 to 300 seconds is finished at once. Longer work goes on by itself, and a
      // building that isn't in the answer counts as 0.
      if (seconds > 0 && seconds <= 300)
        await ask(new Msg.clickHastenBtn({ hastenMode: Hasten.finish, hastenType: kind }));
    }
    // A round that raised no level ends the habit, as another would meet the same obstacles.
    if (kinds.map((kind) => levelOf(player, kind)).join() === before) return;
  }
}

export async function visitTavern(hero: Regular) {
  const { ask, player } = hero;
  if (!levelOf(player, buildingType.bar)) return;
  for (const id of [1, 2, 3, 4, 5]) await ask(new Msg.jiuguannpcmeiriduihua({ id }));
  for (const { id, num } of inBag(player).filter(({ id }) => rowOf(id)?.Type === ItemBaseType.favorableItem)) {
    // Gives at most five of a stack, to the two guests in turn: three gifts go to 1, 2 and 1.
    for (let i = 0; i < Math.min(num, 5); i++)
      await ask(new Msg.jiuguanzengsongwupin({ itemid: id, npcid: 1 + (i % 2) }));
  }
  const cards = cardSets.flatMap((set) => set.cards.map(({ id }) => id));
  // `repeat` stops at the first upgrade that changes nothing the hero owns, so a card that can't
  // be raised costs one request.
  for (const kapaiid of cards) await hero.repeat(() => new Msg.jiuguankapaishengji({ kapaiid }), 5);
}

export async function workInLaboratory(hero: Regular) {
  if (!levelOf(hero.player, buildingType.labFactory)) return;
  for (const shiyanshiid of [1, 2, 3])
    await hero.ask(new Msg.bojingshiyanshimianban({ typr: LaboratoryRequest.harvest, shiyanshiid }));
  await hero.ask(new Msg.bojingshiyanshimianban({ typr: LaboratoryRequest.targets }));
  await hero.fight(new Msg.bojignshiyanshijinruld({ biaoqian: 1 }));
}

/**
 * Researches wood first, which the town never has enough of, until the second page opens; then whatever costs least.
 */
export async function study(hero: Regular) {
  const wood = 1;
  const refused: number[] = [];
  await hero.ask(new Msg.shenxueyuanhuoqu());
  while (hero.timeLeft > 0) {
    const { guangjing, shuju } = hero.latest(Msg.shenxueyuanhuoquRet)!;
    // Wood counts as free until it reaches `mastery`, which puts it first in the sort. The real
    // price still decides what is affordable: with 50 crystals, wood at 40 goes before something
    // at 10, but at 60 it has to wait.
    const costOf = ({ id, lv, xiaohao }: Msg.shenxueyuanDB) => (id === wood && lv < mastery ? 0 : xiaohao);
    const affordable = shuju.filter(({ id, xiaohao }) => xiaohao <= guangjing && !refused.includes(id));
    const choice = affordable.sort((a, b) => costOf(a) - costOf(b))[0];
    if (!choice) return;
    await hero.ask(new Msg.shenxueyuankejishengji({ id: choice.id }));
    // Unchanged crystals mean that the research was refused. It is left out from then on, or the
    // loop would choose it again until the time is up.
    if (hero.has(ItemId.lightCrystal) === guangjing) refused.push(choice.id);
  }
}

export async function tendHome(hero: Regular) {
  const { ask } = hero;
  await ask(new Msg.nongchangmianban({ leixing: FarmRequest.harvestAll }));
  await ask(new Msg.nongchangmianban({ leixing: FarmRequest.claimTree }));
  await ask(new Msg.nongchangmianban({ leixing: FarmRequest.chargeTree }));
  // Read after the harvest, so that the fields it has cleared count as free.
  const { nongchanglv: lv, td } = hero.latest(Msg.nongchangmianbanRet)!;
  // Another crop each day, so that all that is made of them can be made.
  const choice = crops.filter(({ from }) => from <= lv);
  // Turns with the day of the month: with three crops, the 10th gives index 1, the 11th 2 and the
  // 12th 0.
  const crop = choice[new Date(hero.clock.now()).getDate() % choice.length];
  const free = td.filter(({ zuowu }) => !zuowu).length;
  // Seeds already in the bag are used first: six free fields and two seeds mean that four are
  // bought.
  const missing = free - hero.has(crop.id);
  if (missing > 0) await buy(hero, crop.id, missing);
  await ask(new Msg.nongchangmianban({ leixing: FarmRequest.plantAll, zhiwuid: hero.itemOf(crop.id) }));
  if (lv >= 2) {
    await ask(new Msg.muchang({ leixing: RanchRequest.collectAll }));
    // The last row that the home's level allows, so the order of the table decides which animal is
    // bought.
    const animal = animals.filter(({ from }) => from <= lv).at(-1)!;
    const pens = hero.latest(Msg.muchangmianbandakai)!.td;
    // Buys one animal at most, and only if there is a free pen and more than four times its price
    // in gold, so that some is left for other things.
    if (pens.some(({ zuowu }) => !zuowu) && hero.purse(gold) > 4 * animal.price) {
      await buy(hero, animal.id, 1);
      await ask(new Msg.muchang({ leixing: RanchRequest.add, dongwuid: hero.itemOf(animal.id) }));
    }
    for (const { weizhi } of pens) await ask(new Msg.muchang({ leixing: RanchRequest.feed, tidi: weizhi }));
  }
  if (lv >= 4) {
    for (const weizhiid of [1, 2, 3, 4, 5]) {
      await ask(new Msg.maozhiwumianban({ leixing: CatRequest.collect, weizhiid }));
      // The id joins the place and the choice: place 2 tries 20005 first and 20001 last, so the
      // highest choice gets the first chance.
      for (const choice of [5, 4, 3, 2, 1])
        await ask(
          new Msg.maozhiwumianban({ leixing: CatRequest.place, weizhiid, fangzhiid: weizhiid * 10_000 + choice }),
        );
    }
  }
  // Comes last, so that today's harvest can go into these.
  for (const id of [ItemId.magicBox, ItemId.moonBox, ItemId.berryTea, ItemId.milkTea]) await compose(hero, id, 5);
}

export async function sitByFire(hero: Regular) {
  await hero.ask(new Msg.jiayuanleixing({ leixing: FireRequest.light }));
}
