import { expect, test } from 'vitest';
import { Period, taskRows, tasks } from '../../content/tables/tasks';
import { begin, player } from '../journey';
import { Doors, type Place, tapRow } from './doors';
import { placeOf, town } from './places';

/** The list knows only the way home, where the fields have a door. */
const home: Place = { scene: town, screen: 'DialogHome' };

test.each([
  ['day', Period.day, 'n14', 'PanelRiChang'],
  ['week', Period.week, 'n15', 'PanelZhouChang'],
])('the tasks of a %s lead to where they are done', async (_, wanted, button, tab) => {
  await begin({ lv: 66 });
  const doors = new Doors();
  // Whoever reads it has logged in already.
  for (const { id, does } of tasks.filter(({ period, does }) => period === wanted && does !== 'enter')) {
    const { target } = taskRows[id];
    const go = async () => {
      await player.tap('DialogMain', 'n5.n16');
      await player.tap('DialogRenwuMian', button);
      await tapRow(target, { dialog: 'DialogRenwuMian', tab, list: 'n0', label: 'n2', button: 'n8' });
    };
    await doors.lead(`task "${target}"`, go, does === 'harvest' ? home : placeOf(does));
  }
  expect(doors.faults).toEqual([]);
});
