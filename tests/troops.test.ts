/*
 * Starts each hero at level 4 with stage 10 done, so stage 11 is on offer. The test loses it,
 * raises and trains a troop, and tries again; the stage offered afterwards tells defeat from
 * victory.
 */
import { beforeEach, test } from 'vitest';
import { begin, player } from './journey';

beforeEach(() => begin({ lv: 4, shares: { progress: { stage: 10 } } }));

test('a stage that a hero has lost alone is won with a troop, raised and trained, which has gone out at once', async () => {
  await player.isOffered(11);
  await player.challengeStage();
  // Still 11: the first attempt was lost.
  await player.isOffered(11);

  await player.tap('DialogMain', 'n9.n27.n4');
  await player.tap('DIalogzhandouMian', 'troops');
  await player.tap('DIalogzhandouMian', 'recruit', 'DialogBudui');
  await player.tap('Diaglogbinglibuchong', 'list.302.recruit');
  await player.write('Dialogzhaomu', 'count', '300');
  await player.tap('Dialogzhaomu', 'confirm');
  await player.tap('Diaglogbinglibuchong', 'close');
  await player.tap('DIalogzhandouMian', 'row1.up', 'DialogBudui');
  // A new troop has level 1, so three taps lead to 4. Each waits for its level before the next
  // tap.
  for (let level = 2; level <= 4; level++) {
    await player.tap('Dialogshengji', 'up');
    await player.reads('Dialogshengji', 'level', String(level));
  }
  await player.tap('Dialogshengji', 'close');
  await player.tap('DIalogzhandouMian', 'close');

  // Nothing was done to send the troop out; it has to take part by itself.
  await player.challengeStage();
  await player.isOffered(12);
});
