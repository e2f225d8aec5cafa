/*
 * Follows the tracker on the main screen. Each test puts a hero somewhere in the line of quests,
 * lets `go` lead him to the place of the task and does there what is asked. `claim` then takes the
 * pay and checks that the tracker names the next quest, which is where the next `go` starts from.
 */
import { test } from 'vitest';
import { mainQuests } from '../content/tables/quests';
import type { DialogMgr } from '../src/framework/dialogs';
import { begin, player, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

const go = () => player.tap('DialogMain', 'n5.tracker.go');
const isSetOn = (quest: string) => player.reads('DialogMain', 'n5.tracker.name', quest);
const shows = (name: string) => player.page.evaluate((name) => GF.DialogMgr.Instance.dialogVisiable(name), name);

/**
 * Waits for each screen before it destroys it, in the order given: one that opened only afterwards
 * would stay and cover what is tapped next.
 */
async function putAway(...names: string[]) {
  for (const name of names) {
    await player.sees(name);
    await player.page.evaluate((name) => GF.DialogMgr.Instance.destroyDialog(name), name);
  }
}

const questIds = mainQuests.map(({ id }) => id);
/**
 * In the order of the table and without the quest itself: of the ids 1, 2, 3, quest 3 gives [1,
 * 2]. The id has to be in the table, as slice takes the -1 of indexOf for "all but the last".
 */
const questsBefore = (id: number) => questIds.slice(0, questIds.indexOf(id));

/** He walks there, and is spoken to. */
async function hearsOut() {
  await player.sees('DialogNpcDuihua');
  // Works for a talk of any length: it taps on until the screen is gone, and the pause gives it
  // time to close before it is asked for again.
  while (await shows('DialogNpcDuihua')) {
    await player.tap('DialogNpcDuihua', 'n6');
    await player.wait(600);
  }
}

async function claim(next: string) {
  await player.tap('DialogMain', 'n5.tracker.finish');
  await putAway('Dialogtongyonghuode');
  await isSetOn(next);
}

test('the line on the main screen leads a new hero from quest to quest', async () => {
  await begin();
  await isSetOn('灯火之后');
  await go();
  await hearsOut();
  await claim('城墙外的客人');

  await go();
  await player.isIn('AutoFightScene');
  await go();
  await player.tap('DialogChallenge', 'n22');
  await player.sees('DialogFight');
  await player.isOffered(2);
  await putAway('Dialogtongyonghuode', 'DialogRewardUp');
  await claim('像个冒险者');

  await go();
  await player.sees('DialogBag');
});

test('later somebody tells him where to do what is asked', async () => {
  await begin({ lv: 31 });
  await isSetOn('瓶子里的信');
  await go();
  await hearsOut();
  await claim('谁认得这笔字');

  await go();
  await hearsOut();
  await player.tap('DialogMainChat', 'chat');
  await player.write('DialogChat', 'n11', '有人认得这笔字吗？');
  await player.tap('DialogChat', 'n3');
  await claim('雾又退了六步');
});

test('a bounty is taken from the board, done where its line leads, and paid out at the board', async () => {
  await begin({
    lv: 11,
    things: [{ id: 3501, num: 10 }],
    shares: { progress: { quests: questsBefore(44) } },
  });
  await isSetOn('榜上有名');
  await go();
  await player.sees('DialogReward');
  // Replaced while the board is open and before it is taken, so that the one forging below fulfils
  // it, whatever was dealt. This needs `share` to hand out the server's own object, not a copy.
  Object.assign(share<{ dealt: object[] }>('bounties').dealt[0], { id: 3, quality: 1 });
  await player.tap('DialogReward', 'n9[0].n14');
  await player.tap('DialogReward', 'n9[0].n15');

  await player.tap('DialogDuanzaoMian', 'equips[0].icon', 'DialogTiejiangpu');
  await player.tap('DialogDuanzaoMian', 'Panlqianghua.forge', 'DialogTiejiangpu');
  await player.reads('DialogMain', 'n5.bounty.name', '悬赏 1/1');
  await player.tap('DialogDuanzaoMian', 'close');
  await player.tap('DialogMain', 'n5.bounty.finish');
  await player.tap('DialogReward', 'n9[0].n12');
  await player.tap('DialogReward', 'n6');
  await claim('洗去旧尘');
});
