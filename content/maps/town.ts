/*
 * Fills a layout with a town in a fixed order, working from the paths and clearings the layout
 * already holds. Wall, gate, fountain, plinths and archways are put down without asking for room,
 * so they come first; houses, trees, field beds and boats come later and ask isFree before they
 * take a spot. Places are judged by small tests over a point, which also look up behind it because
 * tall things cover what stands there. Random choices come from layout.random, so moving one draw
 * shifts those after it.
 */
import { type Point, range } from '../art/draw';
import type { Layout, Test } from './layout';
import { isRoad } from './paving';
import { roomFor } from './scenery';
import { statues } from './townPlaces';

/**
 * The bench stands twice among the eleven, so it is drawn twice as often as each of the others.
 */
const besideHomes = [
  'crates',
  'bench',
  'laundry',
  'hens',
  'well',
  'barrels',
  'roseBed',
  'bench',
  'cat',
  'flowerBed',
  'hedge',
];
const homes = ['home', 'cottage', 'shop', 'home', 'inn', 'cottage'];

/** Market, wall, streets lined with houses, fields behind them and boats on the river. */
export function buildTown(layout: Layout) {
  buildWall(layout);
  furnishSquare(layout);
  lineRoads(layout);
  lineStreets(layout);
  plantFields(layout);
  floatBoats(layout);
}

/** Along the north, from the edge of the map to the river, with a gate where the street leaves. */
function buildWall(layout: Layout) {
  const foot = 440;
  // The gate belongs to the first stone path that begins above the map, at a negative y. There
  // must be one, and it must come down past y 400, or taking its point apart throws.
  const [street] = layout.paths.filter(({ kind, steps }) => kind === 'stone' && steps[0][1] < 0);
  const [gateX] = street.steps.find(([, y]) => y > foot - 40)!;
  layout.put('gate', gateX, foot + 12, 300);
  const isWater = (x: number) => layout.distance(x, foot, 'water') < 150;
  for (const side of [-1, 1]) {
    // Pieces stand 256 apart, starting 400 from the gate. Westwards the map's edge or water ends
    // the loop; eastwards only water does, so a river has to cross this line. With the gate at
    // 1000, the sixth eastern piece is at 2680 and its tower on the seam at 2808.
    for (let x = gateX + side * 400, piece = 1; x > -128 && !isWater(x); x += side * 256, piece++) {
      layout.put('wall', x, foot, 128);
      if (piece % 6 === 0 || isWater(x + side * 256)) layout.put('tower', x + side * 128, foot + 10, 100);
    }
  }
}

function furnishSquare(layout: Layout) {
  const [[x, y, radius], ...gardens] = layout.plan.clearings;
  const isOpen = (at: Point, room: number) => layout.fromOpenCells(...at) > room;
  layout.put('fountain', x, y + 40, 130);
  for (const [statueX, statueY] of statues) {
    layout.put('plinth', statueX, statueY + 104, 110);
    layout.put('flowerBed', statueX, statueY + 215, 130);
  }
  layout.put('archway', x + 18, y - radius / 1.4 - 40, 190);
  layout.put('archway', x - 20, y + radius / 1.4 + 170, 190);
  for (const [cx, cy, reach] of [[x, y, radius], ...gardens]) {
    range(12, (i) => {
      // The half step starts the ring at 15 degrees, so no bed lies straight above or below the
      // middle, where the square has its archways. A reach of 280 gives a ring reaching 430
      // sideways and 320 up and down.
      const angle = ((i + 0.5) / 12) * Math.PI * 2;
      const bed: Point = [cx + (reach + 150) * Math.cos(angle), cy + (reach / 1.4 + 120) * Math.sin(angle)];
      const beside = layout.distance(...bed, 'stone dirt water') > 130;
      if (beside && isOpen(bed, 170) && layout.isFree(...bed, 130))
        layout.put(i % 2 ? 'flowerBed' : 'roseBed', ...bed, 130);
    });
  }
}

/** Lamps and blossoming trees by turns, along the side where they hide nobody. */
function lineStreets(layout: Layout) {
  for (const { kind, steps, width } of layout.paths) {
    if (kind !== 'stone') continue;
    let last = steps[0];
    let lamp = true;
    steps.forEach(([x, y], i) => {
      // The last step has no next one and falls back on itself, so its length is 0 and it is
      // passed over, like a doubled point.
      const [nextX, nextY] = steps[i + 1] ?? [x, y];
      const length = Math.hypot(nextX - x, nextY - y);
      if (!length || y < 560 || Math.hypot(x - last[0], y - last[1]) < 190) return;
      const upright = Math.abs(nextY - y) > Math.abs(nextX - x);
      const aside = width / 2 + (lamp ? 24 : 80);
      const at: Point = upright ? [x + aside, y] : [x, y - aside];
      const stands =
        layout.isFree(...at, lamp ? 20 : 66) && layout.distance(...at, 'stone dirt water quay') > (lamp ? 8 : 50);
      if (!stands || layout.fromClearings(...at) < 30 || layout.fromOpenCells(...at) < 225) return;
      if (!lamp && !layout.isFree(at[0], at[1] - 120, 50)) return;
      if (!lamp) layout.put('petals', at[0], at[1] - 1, 10);
      layout.put(lamp ? 'lamp' : 'peach', ...at, lamp ? 20 : 66);
      // These change only once something stands, so a refused spot is followed by a try with the
      // same kind at the next step, and the turns stay even.
      last = [x, y];
      lamp = !lamp;
    });
  }
}

/** Houses stand close to the road, with their doors towards it where they can; a few more stand behind them. */
function lineRoads(layout: Layout) {
  const { width, random } = layout;
  // The map is one flat picture, so roofs stay clear of the roads behind them.
  const roofClear: Test = (x, y) =>
    [-230, -115, 0, 115, 230].every((dx) =>
      [10, -130, -300].every((dy) => layout.distance(x + dx, y + dy, 'stone dirt water quay') > 10),
    );
  // Cells are 56 wide and 40 high, and one refuses the point only when it is near both ways. For x
  // 5600 and a width of 470, column 108 is 448 away and too near, while column 109 at 504 passes.
  // An empty list refuses nothing.
  const isOff = (cells: Point[], x: number, y: number, width: number, height: number) =>
    cells.every(([column, row]) => Math.abs(column * 56 - x) > width || Math.abs(row * 40 - y + 20) > height);
  const offCells: Test = (x, y) =>
    isOff(layout.plan.open, x, y, 470, 240) && isOff(layout.plan.free ?? [], x, y, 340, 160);
  const fits: Test = (x, y) =>
    x > 300 &&
    x < width - 300 &&
    y > 900 &&
    offCells(x, y) &&
    layout.openness(x, y) > 60 &&
    layout.openness(x, y - 300) > 0 &&
    roofClear(x, y);
  const hidesNothing: Test = (x, y) => layout.isFree(x, y - 230, 190);
  for (const road of layout.paths.filter(isRoad)) {
    for (const [x, y] of road.steps) {
      // Drawn for each step, even one that is then refused, so the tests below don't change how
      // many numbers are used here.
      const kind = homes[Math.floor(random() * homes.length)];
      const door = y - road.width / 2 - 46;
      if (fits(x, door) && hidesNothing(x, door) && layout.isFree(x, door, roomFor(kind)))
        layout.put(kind, x, door, roomFor(kind));
    }
  }
  const nearRoad: Test = (x, y) => fits(x, y) && hidesNothing(x, y) && layout.distance(x, y - 130, 'stone dirt') < 420;
  layout.scatter(5000, homes, 265, nearRoad);
  const atWall: Test = (x, y) => layout.distance(x, y, 'stone dirt water quay') > 60 && layout.openness(x, y) > 0;
  // Goes through a copy, because the loop itself puts new things into the layout.
  for (const { kind, x, y } of [...layout.things]) {
    if (!homes.includes(kind)) continue;
    for (const side of [-1, 1]) {
      const thing = besideHomes[Math.floor(random() * besideHomes.length)];
      const beside: Point = [x + side * (roomFor(kind) + roomFor(thing) - 30), y + 10];
      if (atWall(...beside) && layout.isFree(...beside, 40)) layout.put(thing, ...beside, roomFor(thing) - 30);
    }
  }
}

/** Six beds together, fenced at the back, and now and then a stack of hay. */
function plantFields(layout: Layout) {
  const fits: Test = (x, y) =>
    x > 300 &&
    x < layout.width - 500 &&
    y > 900 &&
    [0, 352].every((dx) => [40, -140, -330].every((dy) => layout.isFree(x + dx, y + dy, 190))) &&
    [0, 180, 360].every((dx) =>
      [0, -150, -300].every(
        (dy) => layout.distance(x + dx, y + dy, 'stone dirt water quay') > 190 && layout.openness(x + dx, y + dy) > 60,
      ),
    );
  for (let tries = 0; tries < 900; tries++) {
    const [x, y] = [layout.random() * layout.width, layout.random() * layout.height];
    if (!fits(x, y)) continue;
    const crop = layout.random() < 0.55 ? 'wheat' : 'cabbage';
    // Four fences at -88, 88, 264 and 440 make one even line, 160 behind the last of the three
    // rows.
    for (const column of [0, 1]) {
      layout.put('fence', x + column * 352 - 88, y - 436, 80);
      layout.put('fence', x + column * 352 + 88, y - 436, 80);
      for (const row of [0, 1, 2]) layout.put(crop, x + column * 352, y - row * 138, 170);
    }
    if (layout.distance(x + 600, y, 'stone dirt water') > 90) layout.put('hay', x + 600, y - 20, 70);
  }
}

function floatBoats(layout: Layout) {
  for (const { kind, steps, quay } of layout.paths) {
    if (kind !== 'water' || quay) continue;
    steps.forEach(([x, y], i) => {
      // Considers steps 12, 35, 58 and so on, which spaces the boats, and keeps them well away
      // from where a road meets the water.
      if (i % 23 === 12 && y > 0 && layout.distance(x, y, 'stone dirt') > 260 && layout.isFree(x, y, 200))
        layout.put('boat', x + 20, y, 160);
    });
  }
}
