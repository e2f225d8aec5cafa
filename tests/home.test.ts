import { expect, test } from 'vitest';
import { begin, player, server, share } from './journey';

const hour = 60 * 60 * 1000;
const [wheatSeed, chick] = [4010, 4511];

test('a home is sown, fed and furnished, and hands out the next day what it has grown', async () => {
  await begin({
    lv: 60,
    things: [
      { id: wheatSeed, num: 3 },
      { id: chick, num: 1 },
    ],
  });
  await player.tap('DialogMain', 'n14.n0');
  await player.isIn('InnerScene');
  await player.tap('DialogInnerCity', 'n46.n0');

  await player.tap('DialogHome', 'n6');
  await player.tap('DialogFarm', 'n42');
  await player.tap('DialogFarm', 'n4[0]', 'PanelFarmBag');
  await player.tap('DialogFarm', 'n9');
  await player.takePicture('out/shots/home/sowing.png');
  await player.tap('DialogFarm', 'n62.n6');
  const farm = () => share<{ plots: Record<number, object | undefined> }>('farm');
  await expect.poll(() => Object.values(farm().plots).filter(Boolean).length).toBe(3);
  await player.takePicture('out/shots/home/sown.png');

  await player.tap('DialogFarm', 'n56');
  await player.tap('DialogRanch', 'n42');
  await player.tap('DialogRanch', 'n4[0]', 'PanelRanchBag');
  await player.tap('DialogRanch', 'n99');
  await expect.poll(() => Object.values(share<{ pens: object }>('ranch').pens).length).toBe(1);
  await player.takePicture('out/shots/home/ranch.png');

  server.control.do('advance', hour);
  await player.tap('DialogRanch', 'n56');
  await player.takePicture('out/shots/home/ripe.png');
  await player.tap('DialogFarm', 'n85');
  await expect.poll(() => Object.values(farm().plots).filter(Boolean).length).toBe(0);

  await player.tap('DialogFarm', 'n56');
  await player.tap('DialogRanch', 'n399[0].n6.n10.n3');
  await expect.poll(() => share<{ pens: Record<number, { work?: object }> }>('ranch').pens[1].work).toBeDefined();
  await player.tap('DialogRanch', 'n61');

  await player.tap('DialogInnerCity', 'n46.n0');
  await player.tap('DialogHome', 'n4');
  await player.tap('DialogCatHome', 'n20');
  await player.takePicture('out/shots/home/furniture.png');
  await player.tap('DialogCatHome', 'n20', 'PanelCatProps');
  await expect.poll(() => share<{ corners: object }>('catHouse').corners).not.toEqual({});
  await player.tap('DialogCatHome', 'n9');

  await player.tap('DialogHome', 'n7');
  await player.tap('DialogEnterHomeFire', 'n7');
  await player.tap('DialogHomeFire', 'n4');
  await expect.poll(() => share('fire').litAt).toBeGreaterThan(0);
});
