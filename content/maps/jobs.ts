// They add to the scenery before anybody paints.
import './bay';
import './dunes';
import './embers';
import './ruins';

import { range } from '../art/draw';
import type { Files, Job } from '../jobs';
import { block, overview, tileRow, tilesOf, walkFiles } from './painting';
import { type Plan, plans } from './plans';

/**
 * A plan without scenery of its own depends on the painting alone.
 */
const sourcesOf = ({ scenery }: Plan) => [
  'content/maps/painting.ts',
  ...(scenery ? [`content/maps/${scenery}.ts`] : []),
];

export default function jobs(): Job[] {
  const pictures = plans.flatMap((plan) => [
    {
      id: `maps/${plan.id}`,
      addresses: [`map/${plan.id}/overview.jpg`],
      sources: sourcesOf(plan),
      given: plan,
      // Wrapped in a function, so that building the list paints nothing yet.
      make: () => overview(plan),
    },
    ...range(Math.ceil(plan.rows / block), (row) => ({
      id: `maps/${plan.id}-tiles-${row}`,
      addresses: tilesOf(plan, row * block),
      sources: sourcesOf(plan),
      given: plan,
      // Has to start at the same row as the addresses above. Rounding the count up gives leftover
      // rows a job too: ten rows in blocks of four would start at 0, 4 and 8.
      make: () => tileRow(plan, row * block),
    })),
  ]);
  // Little work, and the server waits for it.
  const walks = {
    id: 'maps/walks',
    addresses: plans.flatMap(({ id }) => [`map/${id}/${id}.bin`, `map/${id}/${id}_path.json`]),
    sources: plans.flatMap(sourcesOf),
    given: plans,
    // Merges the files of all plans into one object, where equal addresses would overwrite each
    // other.
    make: () => Object.assign({}, ...plans.map(walkFiles)) as Files,
  };
  return [...pictures, walks];
}
