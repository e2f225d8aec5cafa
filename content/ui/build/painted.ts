/*
 * Makes drawings out of SVG text. `painting` keeps a function that runs `paint` on each call,
 * while `words` builds its text at once.
 */
import { type Drawing, drawing } from './drawings';

/** A picture that is painted only when it is needed. */
export function painting(width: number, height: number, paint: () => string, density = 1): Drawing {
  const svg = () => `<svg width="${width}" height="${height}">${paint()}</svg>`;
  return { width, height, bleed: 0, density, svg };
}

/** Golden letters. */
export function words(text: string, width: number, height: number, size: number): Drawing {
  // Outline and fill share this place, so the golden letters lie exactly over their stroke.
  const place = `x="${width / 2}" y="${height * 0.74}" font-family="ZCOOL KuaiLe" font-size="${size}" text-anchor="middle"`;
  return drawing(`<svg width="${width}" height="${height}">
    <text ${place} stroke="$wood4" stroke-width="9" stroke-linejoin="round">${text}</text><text ${place} fill="url(#gold)">${text}</text></svg>`);
}
