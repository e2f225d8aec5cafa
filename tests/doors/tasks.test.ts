/*
 * Taps the go button of the daily and weekly tasks in the book and lets Doors check where it ends.
 * Most places come from the common table; the harvest has one of its own here.
 */
import { expect, test } from 'vitest';
import { Period, taskRows, tasks } from '../../content/tables/tasks';
import { begin, player } from '../journey';
import { Doors, type Place, sceneByScene, tapRow } from './doors';
import { placeOf, town } from './places';

/** The list knows only the way home, where the fields have a door. */
const home: Place = { scene: town, screen: 'DialogHome' };
/**
 * Used for the order as well as for the check, so both agree on the scene.
 */
const placeFor = ({ does }: (typeof tasks)[number]) => (does === 'harvest' ? home : placeOf(does));

/**
 * For each period the button that opens its list, and the panel in which the rows are then looked
 * for.
 */
const lists = {
  [Period.day]: { name: 'day', button: 'n14', tab: 'PanelRiChang' },
  [Period.week]: { name: 'week', button: 'n15', tab: 'PanelZhouChang' },
};

test('the tasks of a day and of a week lead to where they are done', async () => {
  await begin({ lv: 66 });
  const doors = new Doors();
  // Whoever reads it has logged in already.
  const all = tasks.filter(({ does }) => does !== 'enter');
  for (const task of sceneByScene(all, (task) => placeFor(task).scene)) {
    const { name, button, tab } = lists[task.period];
    const { target } = taskRows[task.id];
    const go = async () => {
      await player.tap('DialogMain', 'n5.n16');
      await player.tap('DialogRenwuMian', button);
      // Both panels name their parts alike, so the tab decides which list is read.
      await tapRow(target, { dialog: 'DialogRenwuMian', tab, list: 'n0', label: 'n2', button: 'n8' });
    };
    await doors.lead(`task "${target}" of the ${name}`, go, placeFor(task));
  }
  expect(doors.faults).toEqual([]);
});
