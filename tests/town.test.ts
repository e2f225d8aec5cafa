/*
 * Plays the inner city from a fresh hero of level 60, whom `beforeEach` gives buildings, money and
 * items and leads into `InnerScene`. The first test builds, hurries and upgrades, then researches
 * and compares the hero's power before and after. The second goes through two fights over a
 * laboratory and follows the counter on its screen.
 */
import { beforeEach, expect, test } from 'vitest';
import { buildingType } from '../src/constants/buildings';
import { Currency, ItemId } from '../src/constants/items';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Label } from '../src/ui/label';
import { begin, fight, player, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

const { gold, diamond, wood, stone } = Currency;
const { office, godCollege, soilderCamp, labFactory } = buildingType;

beforeEach(async () => {
  // All four stand at 40, which is why the finished upgrade of the office below reads 41.
  const levels = { [office]: 40, [godCollege]: 40, [soilderCamp]: 40, [labFactory]: 40 };
  const money = [gold, diamond, wood, stone].map((id) => ({ id, num: 100_000 }));
  const things = [...money, { id: ItemId.lightCrystal, num: 50 }, { id: ItemId.speedCard, num: 3 }];
  await begin({ lv: 60, things, shares: { town: { levels } } });
  // Both tests tap `DialogInnerCity` straight away, so the scene has to be reached here.
  await player.tap('DialogMain', 'n14.n0');
  await player.isIn('InnerScene');
});

/** As the main screen tells it. */
const power = () =>
  player.page.evaluate(() => {
    // Runs in the page, where the label lives. Only the number goes back to the test, as the label
    // itself is an object of the page.
    const label = GF.DialogMgr.Instance.getElemenmt('DialogPlayerInfo', undefined, 'fight') as Label;
    return Number(label.text);
  });

test('houses are built, hurried and upgraded, taxes come in, and what is researched makes the hero stronger', async () => {
  await player.tap('DialogInnerCity', 'n48.n11.n5');
  await player.tap('DialogInnerCity', 'n48.n7.n3');
  await player.tap('DialogAlert', 'n8');
  await player.reads('DialogInnerCity', 'n48.n3.n2', '1');

  await player.tap('DialogInnerCity', 'n43.n0');
  await player.tap('DialogOffice', 'n37');
  await player.reads('DialogOffice', 'n33', '4/5');
  await player.tap('DialogOffice', 'n45[0].n5');
  await player.tap('DialogInnerCity', 'n43.n9.n3');
  await player.tap('DialogBuildSpeedUp', 'n3[0].n8');
  await player.tap('DialogBuildSpeedUp', 'n21');
  await player.reads('DialogBuildSpeedUp', 'n20', '01:00:00');
  await player.tap('DialogBuildSpeedUp', 'n1');
  await player.reads('DialogBuildSpeedUp', 'n17', '0');
  await player.tap('DialogBuildSpeedUp', 'n4');
  await player.tap('DialogAlert', 'n8');
  // 40 plus one. The screen is checked first, which also gives the upgrade time to arrive; the
  // stored level is then read once.
  await player.reads('DialogInnerCity', 'n43.n3.n2', '41');
  expect(share<{ levels: object }>('town').levels).toMatchObject({ [office]: 41 });

  // Taken after the office is finished, so that the upgrade can't be mistaken for the gain from
  // research.
  const before = await power();
  await player.tap('DialogInnerCity', 'n44.n0');
  await player.tap('DialogSeminary', 'n20[1].n19');
  await player.reads('DialogSeminary', 'n19', '45');
  await player.tap('DialogSeminary', 'n16');
  expect(await power()).toBeGreaterThan(before);
});

test('a laboratory is robbed of its dye, and its next owner drives the robber away', async () => {
  await player.tap('DialogInnerCity', 'n50.n0');
  await player.tap('DialogShiYanShi', 'n7');
  await player.tap('DialogShiYanShiRob', 'n37');
  await fight();
  await player.isIn('InnerScene');
  // The first fight leaves a window to tap away before the laboratory can be used again; after the
  // second there is none.
  await player.tapAway('Dialogtongyonghuode');
  await player.tap('DialogShiYanShi', 'n7');
  // One fight has brought the counter to 4 of 5; the second, below, brings it to 3.
  await player.reads('DialogShiYanShiRob', 'n66', '4/5');
  await player.tap('DialogShiYanShiRob', 'n71');
  await player.tap('DialogdanxuanAlert', 'n8');
  await player.tap('DialogShiYanShiRob', 'n39');
  await fight(false);
  await player.isIn('InnerScene');
  await player.tap('DialogShiYanShi', 'n7');
  await player.reads('DialogShiYanShiRob', 'n66', '3/5');
});
