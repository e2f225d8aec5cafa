/*
 * Leaves the idle map in many ways, comes back to it, and counts the treasure boxes that the scene
 * shows. Before each way the server's first box is put off by an hour, so that two have to be
 * there on the return. Doors checks that the way ends on the idle map with the main screen open,
 * and the count is read from the page after that. All ways share one hero, so what one of them
 * changes is still so for the next.
 */
import { expect, test } from 'vitest';
import { mainQuests } from '../../content/tables/quests';
import { Currency } from '../../src/constants/items';
import type { DialogMgr } from '../../src/framework/dialogs';
import type { BaseScene, SceneMgr } from '../../src/framework/scenes';
import { begin, enter, fight, player, server, share } from '../journey';
import { Doors, setOn, tapRow } from './doors';

declare const GF: { DialogMgr: typeof DialogMgr; SceneMgr: typeof SceneMgr };

interface Treasure {
  boxes: { appears: number }[];
}

const city = async () => {
  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
};
const town = async () => {
  await player.tap('DialogMain', 'n14.n0');
  await player.isIn('InnerScene');
};
/**
 * Works from the city as well as from the town.
 */
const back = () => player.tap('DialogMain', 'n12.n1');

/**
 * Gives back a function and taps nothing yet, so the table below can hold it until its turn comes.
 */
const task = (target: string) => async () => {
  await town();
  await player.tap('DialogMain', 'n5.n16');
  await tapRow(target, { dialog: 'DialogRenwuMian', tab: 'PanelRiChang', list: 'n0', label: 'n2', button: 'n8' });
};

/**
 * Leads into a fight, so whoever calls this has to call fight next.
 */
const challenge = async () => {
  await player.tap('DialogMain', 'n24.n7');
  await player.tap('DialogChallenge', 'n22');
};

/** From the idle map away, and back to it. */
const ways: Record<string, () => Promise<unknown>> = {
  'the city': async () => {
    await city();
    await back();
  },
  'the town': async () => {
    await town();
    await back();
  },
  home: async () => {
    await town();
    await player.tap('DialogInnerCity', 'n46.n0');
    await player.tap('DialogHome', 'n9');
    await back();
  },
  'a task about boxes': task('开启3个挂机宝箱'),
  'a task about quick battles': task('进行2次快速战斗'),
  'the main quest': async () => {
    await city();
    // Also sets the hero's stage back to 0, and the ways after this one go on from there.
    setOn(mainQuests.find(({ does }) => does === 'clearStage')!);
    await player.tap('DialogMain', 'n5.tracker.go');
  },
  'the list of what makes strong': async () => {
    await town();
    await player.tap('DialogMain', 'n29');
    await tapRow('快速战斗', { dialog: 'DialogStronger', list: 'list', label: 'name', button: 'go' });
  },
  'where gold is had': async () => {
    await city();
    // The page opens the window itself, with the item's id as data. The void keeps the window's
    // result from being waited for or sent back.
    await player.page.evaluate(
      (id) => void GF.DialogMgr.Instance.showDialog('DialogObtainMaterial', null, id),
      Currency.gold,
    );
    await tapRow('挂机', { dialog: 'DialogObtainMaterial', list: 'n36', label: 'n8', button: 'n3' });
  },
  'a stage that was won': async () => {
    await challenge();
    await fight();
    // A win leaves two windows to close before the idle map is free, a loss leaves none.
    await player.tapAway('Dialogtongyonghuode');
    await player.tap('DialogRewardUp', 'panel.close');
  },
  'a stage that was lost': async () => {
    await challenge();
    await fight(false);
  },
  'a lost connection': async () => {
    server.control.do('drop');
    await player.tap('DialogAlert', 'n8');
    await player.sees('DialogLogin');
    // The name has to be that of the hero who was playing, or another one's map would be counted.
    await enter('anna');
  },
};

test('the idle map has as many treasure boxes for whoever comes back as for one who stays', async () => {
  await begin({ lv: 66, shares: { progress: { stage: 20 } } });
  const doors = new Doors();
  // The boxes aren't there at once after the beginning, and reading them too early would give
  // undefined.
  await expect.poll(() => share('treasure')).toBeDefined();
  const { boxes } = share<Treasure>('treasure');
  for (const [from, comeBack] of Object.entries(ways)) {
    // One was found a moment ago.
    boxes[0].appears = server.clock.now() + 3_600_000;
    await doors.lead(`the way back from ${from}`, comeBack, { scene: 'AutoFightScene', screen: 'DialogMain' });
    const count = () => player.page.evaluate(countBoxes);
    // Polled, as the scene may be there before its boxes are.
    await expect.poll(count, { message: from }).toBe(2);
    boxes[0].appears = 0;
  }
  expect(doors.faults).toEqual([]);
});

/**
 * Runs in the page. A scene without a box layer gives undefined, which never equals 2, so the poll
 * goes on.
 */
function countBoxes() {
  const scene = GF.SceneMgr.Instance.curScene as BaseScene & { boxLayer?: BaseScene };
  return scene.boxLayer?.children.length;
}
