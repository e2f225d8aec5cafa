/*
 * Gives the hero ring quests, chests, bounties and trials, by a message or by changing what the
 * server shares, then taps the button that leads there and lets Doors check where he ends. One of
 * each kind is tried with the same hero, and the faults are gathered until the end.
 */
import { expect, test } from 'vitest';
import { ringEnds, ringQuests, ringSteps } from '../../content/tables/ringQuests';
import { bounties, challengeRows, challenges, trials } from '../../content/tables/tasks';
import { BountyState } from '../../src/constants/quests';
import { Msg } from '../../src/net/messages';
import { begin, player, server, share } from '../journey';
import { Doors, kindsOf, type Place, tellAnew } from './doors';
import { oneOfEach, placeOf } from './places';

/**
 * The key type asks for every deed in ringSteps, so a new one fails the type check until it has a
 * place here.
 */
const ringPlaces: Record<(typeof ringSteps)[number]['does'], Place> = {
  talk: { screen: 'DialogNPCduihua' },
  fight: { screen: 'DialogNPCduihua' },
  gather: { screen: 'Dialogcaijiloding' },
  recruit: placeOf('recruit'),
  drawStar: placeOf('drawStar'),
};

test('the ring quest, chests, bounties and the trials of two lead to where they are done', async () => {
  await begin({ lv: 66, shares: { secondRole: { job: 1, sex: 1 } } });
  const doors = new Doors();
  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
  const [hero] = server.players.values();
  // The key joins the deed and the quest's type. The last row with a key wins, so an end replaces
  // a step of the same kind.
  for (const { id, does } of kindsOf([...ringSteps, ...ringEnds], ({ id, does }) => [does, ringQuests[id].type])) {
    const { target } = ringQuests[id];
    hero.send(new Msg.questhuanrenwu({ id, num: 0, maxnum: 1 }));
    // The button is the same for all errands: without this wait the tap could still follow the one
    // before.
    await player.reads('DialogMain', 'n5.ring.go', target);
    await doors.lead(`errand "${target}"`, () => player.tap('DialogMain', 'n5.ring.go'), ringPlaces[does]);
  }
  for (const { id, does } of oneOfEach(challenges, ({ id }) => challengeRows[id].proceedtype)) {
    // One below the chest that is to be opened: for chest 4 this is 3.
    share('challenges').opened = id - 1;
    const go = async () => {
      await player.tap('DialogMain', 'n10.n23.n8');
      await player.tap('DialogTiaozhanLibao', 'n39');
    };
    await doors.lead(`chest ${id}`, go, placeOf(does));
  }
  for (const { id, does, text } of oneOfEach(bounties, ({ goTo }) => goTo)) {
    const dealt = [{ id, quality: 1, state: BountyState.taken, done: 0 }];
    Object.assign(share('bounties'), { dealt });
    // Has to follow the change above, so that what is told again is about this bounty.
    tellAnew(does);
    await doors.lead(`bounty "${text}"`, () => player.tap('DialogMain', 'n5.bounty.go'), placeOf(does));
  }
  for (const { id, text, floors } of kindsOf(trials, ({ floors }) => !floors)) {
    const go = async () => {
      await player.tap('DialogMain', 'n10.n23.n3');
      // Ids begin at 1, rows at 0: trial 3 is n36[2].
      await player.tap('Dialogdierjueserenwu', `n36[${id - 1}].n7`);
    };
    await doors.lead(`trial "${text}"`, go, placeOf(floors ? 'mazeFloor' : 'campaignLevel'));
  }
  expect(doors.faults).toEqual([]);
});
