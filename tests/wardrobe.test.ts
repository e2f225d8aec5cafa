/*
 * Dresses the hero on the screen and checks the result through bert, a second client standing in
 * the main city. Bert has to be there before the hero arrives, because the test reads what the
 * server has told him since. The last step looks at the hero's own sheet again.
 */
import { expect, test } from 'vitest';
import { fashionLookId } from '../content/art/fashion/catalogue';
import { TestClient } from '../server/testing/testClient';
import { MapId } from '../src/constants/maps';
import type { DialogMgr } from '../src/framework/dialogs';
import { Msg } from '../src/net/messages';
import { begin, player, server } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

test('a fashion and a title are put on, and somebody else in the city sees both', async () => {
  await begin({ lv: 60 });
  const bert = await TestClient.enter(server, 'bert');
  await bert.ask(new Msg.mapmove({ mapid: MapId.mainCity, x: 61, y: 47 }), Msg.mapmoveRet);
  bert.tell(new Msg.sceneready());
  // The newest message about that name wins, as older ones still show the former look. Without one
  // it gives undefined, so the polls below simply go on.
  const seen = (name: string) =>
    bert.heard.findLast((one): one is Msg.playmoveRet => one instanceof Msg.playmoveRet && one.mubiao?.name === name)
      ?.mubiao;

  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
  // Shows that bert sees the hero at all, and that he has no title yet; otherwise the 80003 below
  // would prove little.
  await expect.poll(() => seen('anna')?.titile).toBe(0);

  await player.tap('DialogMain', 'n9.n27.n3');
  await player.tap('DialogBag', 'fashion', 'PanelPlayer');
  await player.tap('DialogShiZhuang', 'n7[0].n4');
  await player.tap('DialogShiZhuang', 'n7[0].n3');
  await expect.poll(() => seen('anna')?.yifu).toBe(fashionLookId(1, 2));
  await player.tap('DialogShiZhuang', 'n1');

  await player.tap('DialogBag', 'attributes', 'PanelPlayer');
  await player.tap('DialogBag', 'change', 'PanelAttribute');
  await player.tap('DIalogChenghao', 'n33[2]');
  await player.tap('DIalogChenghao', 'n29');
  await expect.poll(() => seen('anna')?.titile).toBe(80003);
  await player.tap('DIalogChenghao', 'n18');
  // The function runs in the page and so uses nothing from the test around it. A sheet not yet
  // built gives undefined, which keeps the wait going.
  await player.until(
    'the title on his sheet',
    () => {
      return GF.DialogMgr.Instance.getElemenmt('DialogBag', 'PanelAttribute', 'title')?.visible;
    },
    undefined,
  );
  bert.close();
});
