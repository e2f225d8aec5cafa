/*
 * Composes the title as one string of SVG elements, all placed by fixed coordinates within the
 * exported size.
 */
import { fill, gradient, light, outlineColor, stroke, transform } from '../art/draw';
import { lettersAt } from '../art/lettering';

const name = '破晓之湾';

export const titleSize = { width: 560, height: 190 };

/** The game's name in gold, over the rising sun. */
export async function paintTitle(): Promise<string> {
  const letters = await lettersAt(name, 124, 34, 140);
  // Later elements cover earlier ones: glow, wide dark outline, narrower red one, then the gold
  // face, whose fill needs the gradient defined first.
  return [
    `<defs>${gradient('gold', ['#fffbe6', '#ffe08a', '#f2a93c', '#c4641c'])}</defs>`,
    transform(light(0, 0, 270, '#fff0b8', 0.5), 'translate(280 96) scale(1 0.34)'),
    stroke(letters, '#4a1f3a', 17, 0.9),
    stroke(letters, '#8f2f3a', 9),
    fill(letters, 'url(#gold)'),
    stroke('M60 172H232M328 172H500', '#ffe7ae', 2, 0.9),
    fill('M280 160l12 12-12 12-12-12z', '#ffe7ae') + stroke('M280 160l12 12-12 12-12-12z', outlineColor, 1),
  ].join('');
}
