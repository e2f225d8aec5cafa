/** What is printed, sewn or buttoned on the robe of a fashion. */
import { curve, darker, fill, outlineColor, oval, type Point, polygon, range, stroke } from '../draw';
import type { Robe } from '../human/look';

/**
 * Gets the robe, which turns an angle and a height into a place in the picture, and returns
 * markup. An empty string means nothing to draw.
 */
export type Print = (robe: Robe) => string;

/**
 * The markup is joined in the given order, so a later print covers an earlier one.
 */
export const printed =
  (...prints: Print[]): Print =>
  (robe) =>
    prints.map((print) => print(robe)).join('');

const edged = (path: string, color: string, line = 1.1) => fill(path, color) + stroke(path, outlineColor, line);

/** All round, between two heights. */
export const ring =
  (from: number, to: number, color: string): Print =>
  (robe) =>
    fill(polygon([...robe.arc(from), ...robe.arc(to).reverse()]), color);

/** A skirt or trousers of another colour, with its pleats. */
export const skirt =
  (hem: number, color: string, pleats = 12): Print =>
  (robe) => {
    // Pleats are spread evenly from 15 degrees on: twelve of them stand at 15, 45, 75 and so on to
    // 345. Those on the far side are dropped.
    const angles = range(pleats, (i) => (i * 360) / pleats + 15).filter((angle) => robe.shows(angle));
    const folds = angles.map((angle) =>
      stroke(polygon([robe.at(angle, 6), robe.at(angle, hem)], false), darker(color, 0.45), 1.2, 0.8),
    );
    return ring(12, hem, color)(robe) + folds.join('');
  };

/** The same small picture all over the cloth, each row shifted against the last. */
export const scattered =
  (heights: readonly number[], draw: (x: number, y: number, i: number) => string, every = 40): Print =>
  (robe) =>
    heights
      .flatMap((height, row) =>
        range(Math.round(360 / every), (i) => i * every + (row % 2) * (every / 2))
          .filter((angle) => robe.shows(angle))
          .map((angle, i) => draw(...robe.at(angle, height), row + i)),
      )
      .join('');

/** Two rows down the chest. */
export const buttons =
  (heights: readonly number[], color = '#ffd75a', aside = 17): Print =>
  (robe) =>
    heights
      .flatMap((height) =>
        [-aside, aside]
          .filter((angle) => robe.shows(angle))
          .map((angle) => edged(oval(...robe.at(angle, height), 1.9), color, 0.9)),
      )
      .join('');

/** Wide at the shoulders, square on the back, with a white line along its edge. */
export const sailorCollar =
  (color: string): Print =>
  (robe) => {
    // The same outline is used twice, the white line lying over the dark one that `edged` draws.
    const flap = (outline: Point[]) =>
      edged(curve(outline, true, 0.04), color) + stroke(curve(outline, true, 0.04), '#ffffff', 1.2, 0.9);
    // Each front half is judged by its own angle, so in a view from the side one half can show
    // without the other.
    const sides = [-1, 1].filter((side) => robe.shows(side * 40));
    const front = sides.map((side) =>
      flap([
        robe.at(side * 95, 39),
        robe.at(side * 90, 29),
        robe.at(side * 42, 25),
        robe.at(0, 17),
        robe.at(side * 24, 38),
      ]),
    );
    // The angles run on past 180 to 235 instead of changing to -125, which keeps the flap
    // symmetric about the middle of the back.
    const back = robe.shows(180)
      ? flap([robe.at(125, 39), robe.at(128, 21), robe.at(180, 20), robe.at(232, 21), robe.at(235, 39)])
      : '';
    return front.join('') + back;
  };

/** A shirt that shows between the two sides of an open coat. */
export const shirtFront =
  (color: string, edge: string, to = 12): Print =>
  (robe) => {
    if (!robe.shows(0)) return '';
    // The opening narrows downwards: 46 degrees to each side at height 39, 30 at height 28, and 12
    // at `to`.
    const side = (way: number) => [39, 28, to].map((height, i) => robe.at(way * [46, 30, 12][i], height));
    // Down one side and up the other, so that the outline does not cross itself.
    const path = polygon([...side(-1), ...side(1).reverse()]);
    return (
      fill(path, color) +
      [-1, 1]
        .map((way) => stroke(curve(side(way), false), outlineColor, 4.4) + stroke(curve(side(way), false), edge, 2.6))
        .join('')
    );
  };

/** Bib and braces. */
export const dungarees =
  (hem: number, color: string): Print =>
  (robe) => {
    const front = robe.shows(0)
      ? edged(
          polygon([
            robe.at(-38, 27),
            robe.at(0, 26),
            robe.at(38, 27),
            robe.at(44, 10),
            robe.at(0, 9),
            robe.at(-44, 10),
          ]),
          color,
        )
      : '';
    // Two braces in front, 34 degrees from the middle, and two on the back, equally far from 180.
    // Each gets a wide dark stroke below a narrower coloured one.
    const braces = [-34, 34, 146, 214]
      .filter((angle) => robe.shows(angle))
      .map(
        (angle) =>
          stroke(polygon([robe.at(angle, 39), robe.at(angle, 24), robe.at(angle, 12)], false), outlineColor, 5) +
          stroke(polygon([robe.at(angle, 39), robe.at(angle, 24), robe.at(angle, 12)], false), color, 3.2),
      );
    // The trousers come first and the bib last, so the bib covers the lower ends of the front
    // braces.
    return skirt(hem, color, 4)(robe) + braces.join('') + front;
  };

/** The face that is cut into a pumpkin. */
export const grin: Print = (robe) => {
  if (!robe.shows(0)) return '';
  const eye = (side: number) => polygon([robe.at(side * 34, 2), robe.at(side * 14, 1), robe.at(side * 24, 9)]);
  // The first seven places go from one corner of the mouth to the other along the upper edge; the
  // last three come back along the lower one.
  const teeth = [
    [-44, -2],
    [-26, -6],
    [-16, -3],
    [-4, -8],
    [8, -4],
    [22, -7],
    [44, -2],
    [28, -12],
    [0, -14],
    [-28, -12],
  ].map(([angle, height]) => robe.at(angle, height));
  return [eye(-1), eye(1), polygon(teeth)].map((path) => fill(path, '#5a2340') + stroke(path, '#ffe27a', 1.2)).join('');
};
