/*
 * Follows the list of what makes the hero stronger, then the calendar's activities of one day, and
 * lets Doors compare the end of each way with the screen in its table row.
 */
import { expect, test } from 'vitest';
import { activities, stronger } from '../../content/tables/activities';
import { begin, player } from '../journey';
import { Doors, sceneByScene, tapRow } from './doors';

/** On which a journey begins. */
const tuesday = 2;

test('the ways to grow and the calendar lead to what they name', async () => {
  await begin({ lv: 66, shares: { secondRole: { job: 1, sex: 1 } } });
  const doors = new Doors();
  for (const { name, dialogname, scene } of sceneByScene(Object.values(stronger), ({ scene }) => scene)) {
    const go = async () => {
      await player.tap('DialogMain', 'n29');
      await tapRow(name, { dialog: 'DialogStronger', list: 'list', label: 'name', button: 'go' });
    };
    // An empty scene name becomes undefined, and then any scene will do.
    await doors.lead(`"${name}"`, go, { screen: dialogname, scene: scene || undefined });
  }
  // Without days an activity counts for every day. The index in this order picks the row below, so
  // it has to match the order on the screen.
  const onTuesday = activities.filter(({ days }) => !days || days.includes(tuesday)).sort((a, b) => a.hour - b.hour);
  for (const [i, { name, screen }] of onTuesday.entries()) {
    const go = async () => {
      await player.tap('DialogMain', 'n10.n22.n7');
      // Days count from 1, the list from 0: Tuesday is allActivityList[1].
      await player.tap('Dialoghuodongrili', `allActivityList[${tuesday - 1}].list[${i}]`);
      await player.tap('Dialoghuodongxiangxi', 'go');
    };
    await doors.lead(`"${name}" of the calendar`, go, { screen });
  }
  expect(doors.faults).toEqual([]);
});
