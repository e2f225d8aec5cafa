import { bench } from '../../../tools/bench/page';
import { AStar } from './astar';
import { Grid } from './grid';

// The line in the log takes far longer than the search, but only while a console like the bench's own listens.
console.log = () => {};

const size = 160;
/** From one side of a long wall to the other: open at its foot, or closed. */
const from = [10, 10] as const;
const to = [150, 10] as const;

bench('a long detour on a map of 160 by 160 cells', { limit: 5, ...searches(size - 10) });
bench('a target that cannot be reached on a map of 160 by 160 cells', { limit: 0.01, ...searches(size) });

function searches(wall: number) {
  const grid = new Grid(size, size);
  for (let y = 0; y < wall; y++) grid.setWalkable(size / 2, y, false);
  grid.setStartNode(...from);
  grid.setEndNode(...to);
  const search = new AStar();
  return { ours: () => search.findPath(grid), bare: () => flood(grid) };
}

/** The least that any search does: steps from cell to cell until nothing is left to be reached. */
function flood({ walkable, startNode, numRows }: Grid) {
  const steps = new Uint16Array(walkable.length);
  const reached = [startNode];
  steps[startNode] = 1;
  for (const cell of reached) {
    for (const next of [cell - numRows, cell + numRows, cell - 1, cell + 1]) {
      if (!walkable[next] || steps[next]) continue;
      steps[next] = steps[cell] + 1;
      reached.push(next);
    }
  }
  return steps;
}
