/** The magic workshop: a kettle that is never cold, among jars whose labels nobody can read any more. */
import {
  darker,
  fill,
  gradient,
  light,
  lighter,
  newId,
  outlineColor,
  oval,
  range,
  seeded,
  stroke,
  transform,
} from '../draw';
import { Ink } from '../ink';

export const workshopSize = { width: 600, height: 416 };
const brew = '#8ff0a8';

function wall() {
  const id = newId();
  const stones = range(13, (row) =>
    range(9, (i) => {
      const [x, y] = [i * 76 - (row % 2) * 38, row * 34];
      return fill(`M${x + 3} ${y + 3}h70v28h-70z`, (i * 5 + row * 3) % 4 ? '#6a5488' : '#76609a', 0.55);
    }).join(''),
  );
  return [gradient(id, ['#4a3a6c', '#5e4a80']), fill('M0 0h600v416H0z', `url(#${id})`), ...stones].join('');
}

/** The moon looks in. */
function window() {
  const clip = newId();
  const pane = 'M-36 60V-6q0-40 36-40t36 40v66z';
  return transform(
    `<clipPath id="${clip}"><path d="${pane}"/></clipPath><g clip-path="url(#${clip})">` +
      fill('M-40-50h80v120h-80z', '#27336e') +
      light(10, -8, 46, '#fff0b8', 0.7) +
      fill(oval(10, -8, 14), '#fff2c4') +
      fill(oval(-20, -20, 1.6) + oval(-12, 22, 1.6) + oval(24, 30, 1.6) + oval(-24, 6, 1.2), '#ffffff') +
      '</g>' +
      stroke(`${pane}M0-46V60M-36 12h72`, outlineColor, 9) +
      stroke(`${pane}M0-46V60M-36 12h72`, '#c98a52', 5),
    'translate(78 150)',
  );
}

const bottles = [
  (color: string) => ['M-5-34h10v12q12 4 12 16 0 6-17 6t-17-6q0-12 12-16z', color],
  (color: string) => ['M-6-40h12v10l5 6v24h-22v-24l5-6z', color],
  (color: string) => ['M-12-26h24v26h-24z', color],
];

function shelf(x: number, y: number, width: number, colors: string[]) {
  const things = colors.map((color, i) => {
    const [path] = bottles[i % 3](color);
    return transform(
      light(0, -12, 24, color, 0.35) +
        fill(path, lighter(color, 0.5)) +
        fill(path, color, 0.75) +
        stroke('M-6-12v8', '#ffffff', 2.6, 0.8) +
        stroke(path, outlineColor, 2.6),
      `translate(${x + 24 + i * ((width - 44) / Math.max(colors.length - 1, 1))} ${y})`,
    );
  });
  const board = `M${x} ${y}h${width}v9h-${width}z`;
  return things.join('') + fill(board, '#c98a52') + stroke(board, outlineColor, 2.6);
}

function fire() {
  const flame = (x: number, size: number) =>
    transform(
      fill('M-14 0Q-20-20-4-38Q-2-24 6-22Q8-30 6-36Q24-16 14 0z', '#ff7a2e') +
        fill('M-7 0Q-10-12 0-22Q4-14 8-10Q10-4 6 0z', '#ffd85a'),
      `translate(${x} 330) scale(${size})`,
    );
  return (
    light(300, 322, 150, '#ff9a3a', 0.75) +
    [-62, -30, 4, 36, 66].map((x, i) => flame(300 + x, 0.9 + (i % 2) * 0.35)).join('') +
    [-1, 1]
      .map((side) => {
        const log = `M${300 - side * 86} 338L${300 + side * 70} 326`;
        return stroke(log, outlineColor, 17) + stroke(log, '#9a6238', 11);
      })
      .join('')
  );
}

function kettle() {
  const iron = '#5c5a7c';
  const ink = new Ink()
    .at(0)
    .shape('M206 214q-18 22-8 52q16 46 102 46t102-46q10-30-8-52z', iron, {
      line: 3.4,
      shade: [-9, -7],
      inside: stroke('M226 232q-8 30 10 48', '#a8a6d0', 7, 0.7),
    })
    .at(1)
    .shape(oval(300, 208, 112, 25), lighter(iron, 0.2), { line: 3.4, shade: 0 });
  const bubbles = [
    [250, 206, 8],
    [276, 214, 5],
    [318, 203, 10],
    [352, 211, 6],
    [298, 200, 4],
  ];
  ink.detail(
    fill(oval(300, 210, 98, 18), darker(brew, 0.35)) +
      fill(oval(300, 212, 94, 15), brew) +
      fill(oval(282, 210, 46, 6), '#d8ffd8', 0.8) +
      bubbles
        .map(([x, y, size]) => fill(oval(x, y, size), '#c4ffcc') + stroke(oval(x, y, size), '#4aa86a', 1.8))
        .join('') +
      // Rings to carry it by.
      [-1, 1].map((side) => stroke(oval(300 + side * 112, 246, 9, 13), outlineColor, 8)).join('') +
      [-1, 1].map((side) => stroke(oval(300 + side * 112, 246, 9, 13), '#d8b060', 4)).join(''),
  );
  return transform(ink.svg(6), 'translate(0 -14)');
}

export function workshop() {
  const random = seeded(21);
  const sparks = range(22, () => {
    const place = oval(210 + random() * 180, 120 + random() * 130, 1 + random() * 2.4);
    return fill(place, random() < 0.5 ? '#d8ffd0' : '#fff0a8', 0.85);
  });
  return [
    wall(),
    window(),
    shelf(14, 300, 128, ['#ff8a9a', '#ffd070', '#8ac8ff']),
    shelf(458, 172, 128, ['#8af0c0', '#c8a0ff', '#ffb070']),
    shelf(458, 300, 128, ['#ffd070', '#8ab8ff', '#ff8aa8']),
    fill('M0 362h600v54H0z', '#3a2c54'),
    stroke('M0 362h600', '#2a1f40', 4),
    light(300, 240, 210, brew, 0.5),
    transform(fire() + kettle(), 'translate(0 54)'),
    ...sparks,
  ].join('');
}
