import { AStarFinder, DiagonalMovement, Heuristic, Grid as PlainGrid } from 'pathfinding';
import { bench } from '../../../tools/bench/page';
import { AStar } from './astar';
import { Grid } from './grid';

// The line in the log takes far longer than the search, but only while a console like the bench's own listens.
console.log = () => {};

const size = 160;
/** From one side of a long wall to the other: open at its foot, or closed. */
const from = [10, 10] as const;
const to = [150, 10] as const;

bench('a long detour on a map of 160 by 160 cells', { limit: 0.6, ...searches(size - 10) });
bench('a target that cannot be reached on a map of 160 by 160 cells', { limit: 0.01, ...searches(size) });

function searches(wall: number) {
  const grid = new Grid(size, size);
  const plainGrid = new PlainGrid(size, size);
  for (let y = 0; y < wall; y++) {
    grid.setWalkable(size / 2, y, false);
    plainGrid.setWalkableAt(size / 2, y, false);
  }
  grid.setStartNode(...from);
  grid.setEndNode(...to);
  const search = new AStar();
  const finder = new AStarFinder({
    diagonalMovement: DiagonalMovement.OnlyWhenNoObstacles,
    heuristic: Heuristic.octile,
  });
  return {
    ours: () => search.findPath(grid),
    // It leaves its marks on the grid, so each search needs a fresh one.
    bare: () => finder.findPath(...from, ...to, plainGrid.clone()),
  };
}
