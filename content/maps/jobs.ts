// They add to the scenery before anybody paints.
import './bay';
import './dunes';
import './embers';
import './ruins';

import { range } from '../art/draw';
import type { Job } from '../jobs';
import { block, mapFiles, tileRow } from './painting';
import { type Plan, plans } from './plans';

const sourcesOf = ({ scenery }: Plan) => [
  'content/maps/painting.ts',
  ...(scenery ? [`content/maps/${scenery}.ts`] : []),
];

export default function jobs(): Job[] {
  return plans.flatMap((plan) => [
    { id: `maps/${plan.id}`, sources: sourcesOf(plan), given: plan, make: () => mapFiles(plan) },
    ...range(Math.ceil(plan.rows / block), (row) => ({
      id: `maps/${plan.id}-tiles-${row}`,
      sources: sourcesOf(plan),
      given: plan,
      make: () => tileRow(plan, row * block),
    })),
  ]);
}
