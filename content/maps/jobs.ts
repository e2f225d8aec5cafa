// They add to the scenery before anybody paints.
import './bay';
import './dunes';
import './embers';
import './ruins';

import { range } from '../art/draw';
import type { Job } from '../jobs';
import { block, mapFiles, tileRow, tilesOf } from './painting';
import { type Plan, plans } from './plans';

const sourcesOf = ({ scenery }: Plan) => [
  'content/maps/painting.ts',
  ...(scenery ? [`content/maps/${scenery}.ts`] : []),
];

export default function jobs(): Job[] {
  return plans.flatMap((plan) => [
    {
      id: `maps/${plan.id}`,
      addresses: ['overview.', `${plan.id}.`, `${plan.id}_path.`].map((file) => `map/${plan.id}/${file}`),
      sources: sourcesOf(plan),
      given: plan,
      make: () => mapFiles(plan),
    },
    ...range(Math.ceil(plan.rows / block), (row) => ({
      id: `maps/${plan.id}-tiles-${row}`,
      addresses: tilesOf(plan, row * block),
      sources: sourcesOf(plan),
      given: plan,
      make: () => tileRow(plan, row * block),
    })),
  ]);
}
