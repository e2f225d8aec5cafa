import { range } from '../art/draw';
import type { Job } from '../jobs';
import { block, mapFiles, tileRow } from './painting';
import { plans } from './plans';

const sources = ['content/maps/painting.ts'];

export default function jobs(): Job[] {
  return plans.flatMap((plan) => [
    { id: `maps/${plan.id}`, sources, given: plan, make: () => mapFiles(plan) },
    ...range(Math.ceil(plan.rows / block), (row) => ({
      id: `maps/${plan.id}-tiles-${row}`,
      sources,
      given: plan,
      make: () => tileRow(plan, row * block),
    })),
  ]);
}
