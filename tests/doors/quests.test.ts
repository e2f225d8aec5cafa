import { expect, test } from 'vitest';
import { mainQuests } from '../../content/tables/quests';
import { begin, player } from '../journey';
import { Doors, type Place, setOn } from './doors';
import { oneOfEach, placeOf, town } from './places';

const [toTown, toSomebody] = [11, 13];

test('the main quests lead to where they are done, from the main screen and from the book', async () => {
  await begin({ lv: 66 });
  const doors = new Doors();
  const follow = async (quest: (typeof mainQuests)[number], place: Place) => {
    setOn(quest);
    await doors.lead(`quest "${quest.name}"`, () => player.tap('DialogMain', 'n5.tracker.go'), place);
    const fromBook = async () => {
      await player.tap('DialogMain', 'n5.n16');
      await player.tap('DialogRenwuMian', 'n16');
      await player.tap('DialogRenwuMian', 'n0[0].n8', 'PanelZhuXian');
    };
    await doors.lead(`quest "${quest.name}" in the book`, fromBook, place);
  };
  // The first who is to be seen will do: what they all have to say is looked at elsewhere.
  await follow(mainQuests[0], placeOf('talk'));
  // In the town the hero looks about himself.
  await follow(mainQuests.find(({ goTo }) => goTo === toTown)!, { scene: town });
  const others = mainQuests.filter(({ goTo }) => goTo !== toTown && goTo !== toSomebody);
  for (const quest of oneOfEach(others, ({ goTo }) => goTo)) await follow(quest, placeOf(quest.does));
  expect(doors.faults).toEqual([]);
});
