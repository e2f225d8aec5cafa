/*
 * Goes through the parts of a home one after the other: farm, ranch, factory, cat house and fire.
 * Taps drive the screens, while the shares and the bag on the server show whether a step has
 * worked. What is sown and fed early is harvested and used later, after the server's clock has
 * been moved on.
 */
import { expect, test } from 'vitest';
import { countOf } from '../server/data/items';
import { ItemId } from '../src/constants/items';
import { begin, player, server, share } from './journey';

const hour = 60 * 60 * 1000;
const [wheatSeed, chick] = [4010, 4511];

test('a home is sown, fed and furnished, and hands out the next day what it has grown', async () => {
  await begin({
    lv: 60,
    things: [
      { id: wheatSeed, num: 3 },
      { id: ItemId.milk, num: 2 },
      { id: ItemId.melon, num: 1 },
    ],
  });
  const [hero] = server.players.values();
  await player.tap('DialogMain', 'n14.n0');
  await player.isIn('InnerScene');
  await player.tap('DialogInnerCity', 'n46.n0');

  await player.tap('DialogHome', 'n6');
  await player.tap('DialogFarm', 'n42');
  await player.tap('DialogFarm', 'n4[0]', 'PanelFarmBag');
  await player.tap('DialogFarm', 'n9');
  await player.takePicture('out/shots/home/sowing.png');
  await player.tap('DialogFarm', 'n62.n6');
  // Read anew at each call; a plot can be there and yet be undefined, which is why the counts
  // below filter the values first.
  const farm = () => share<{ plots: Record<number, { isHelped: boolean } | undefined> }>('farm');
  // One tap sows all three seeds, each in a plot of its own.
  await expect.poll(() => Object.values(farm().plots).filter(Boolean).length).toBe(3);
  await player.takePicture('out/shots/home/sown.png');

  await player.tap('DialogFarm', 'n56');
  await player.tap('DialogRanch', 'n42');
  await player.tap('DialogRanch', 'n7', 'PanelRanchBag');
  await player.tap('DialogHomeStore', 'n7[2].n5');
  // The shop is closed once the chick is in the bag, since the next step puts it into a pen.
  await expect.poll(() => countOf(hero, chick)).toBe(1);
  await player.tap('DialogHomeStore', 'n10');
  await player.tap('DialogRanch', 'n42');
  await player.tap('DialogRanch', 'n4[0]', 'PanelRanchBag');
  await player.tap('DialogRanch', 'n99');
  await expect.poll(() => Object.values(share<{ pens: object }>('ranch').pens).length).toBe(1);
  await player.takePicture('out/shots/home/ranch.png');

  // Object.assign changes the server's own plot and returns that same object, so the poll below
  // sees in it what the watering does. A time of 1 is long past, so the plot wants water at once.
  const thirsty = Object.assign(farm().plots[1]!, { wantsAt: 1, isHelped: false });
  // This hour lets the crops ripen, and the harvest below must then leave no plot filled.
  server.control.do('advance', hour);
  // The control n56 leads from the ranch to the farm here, and from the farm to the ranch before
  // and after.
  await player.tap('DialogRanch', 'n56');
  await player.tap('DialogFarm', 'n8.n5');
  await expect.poll(() => thirsty.isHelped).toBe(true);
  await player.takePicture('out/shots/home/ripe.png');
  await player.tap('DialogFarm', 'n85');
  await expect.poll(() => Object.values(farm().plots).filter(Boolean).length).toBe(0);

  await player.tap('DialogFarm', 'n56');
  await player.tap('DialogRanch', 'n399[0].n6.n10.n3');
  await expect.poll(() => share<{ pens: Record<number, { work?: object }> }>('ranch').pens[1].work).toBeDefined();
  await player.tap('DialogRanch', 'n41');
  await player.tap('DialogMagicFactroy', 'n21');
  await expect.poll(() => countOf(hero, ItemId.milkTea)).toBe(1);
  await player.tap('DialogMagicFactroy', 'n2');
  await player.tap('DialogRanch', 'n61');

  await player.tap('DialogInnerCity', 'n46.n0');
  await player.tap('DialogHome', 'n4');
  await player.tap('DialogCatHome', 'n20');
  await player.takePicture('out/shots/home/furniture.png');
  await player.tap('DialogCatHome', 'n20', 'PanelCatProps');
  // The cat house starts with no corners filled, so any entry shows that the furniture was placed.
  await expect.poll(() => share<{ corners: object }>('catHouse').corners).not.toEqual({});
  await player.tap('DialogCatHome', 'n9');

  await player.tap('DialogHome', 'n7');
  await player.tap('DialogEnterHomeFire', 'n7');
  await player.tap('DialogHomeFire', 'n4');
  // The fire counts as lit as soon as the server has noted a time for it.
  await expect.poll(() => share('fire').litAt).toBeGreaterThan(0);
});
