/*
 * Turns single-colour glyphs from an icon set into shaded SVG pictures. The set is read once while
 * the module loads; painting looks a glyph up by name, recolours its markup twice and stacks the
 * two copies. A skill's icon puts such a glyph on a ringed disc.
 */
import { createRequire } from 'node:module';
import { darker, fill, gradient, light, lighter, newId, outlineColor, transform } from '../draw';

interface IconSet {
  icons: Record<string, { body: string }>;
}

const glyphs = (createRequire(import.meta.url)('@iconify-json/game-icons/icons.json') as IconSet).icons;

/** A glyph of the icon set as a painted picture: outlined, lit from above. */
export function paintGlyph(name: string, color: string, x: number, y: number, size: number) {
  const body = glyphs[name]?.body;
  // A misspelt name stops the drawing here instead of leaving a hole in the picture.
  if (!body) throw new Error(`The icon set has no picture "${name}"`);
  const id = newId();
  // The glyphs are drawn on a grid of 512, so size 60 scales by about 0.117.
  const place = `translate(${x} ${y}) scale(${size / 512})`;
  // A colour inside the body would win over the group's fill, so it is replaced there too. Half of
  // the 44 lies outside the shape, about 2.6 points at size 60; the painted copy covers the inner
  // half.
  const outline = `<g fill="${outlineColor}" stroke="${outlineColor}" stroke-width="44" stroke-linejoin="round">${body.replaceAll('currentColor', outlineColor)}</g>`;
  const painted = body.replaceAll('currentColor', `url(#${id})`);
  return gradient(id, [lighter(color, 0.8), color, darker(color, 0.12)]) + transform(outline + painted, place);
}

/** A skill's round picture, 96 by 96. */
export function skillIcon(glyph: string, color: string, ground: string) {
  // Left open on purpose: each use adds the radius and closes the tag.
  const disc = '<circle cx="48" cy="48"';
  // The radii 46, 43 and 38 leave a dark rim of 3 and a golden ring of 5. The glyph fills 18 to
  // 78, centred on 48, and the faint gleam lies over it.
  return [
    `${disc} r="46" fill="${outlineColor}"/>`,
    `${disc} r="43" fill="#f0c45a"/>`,
    `${disc} r="38" fill="${darker(ground, 0.3)}"/>`,
    light(48, 42, 46, lighter(ground, 0.45), 0.95),
    paintGlyph(glyph, color, 18, 18, 60),
    fill('M12 40a36 36 0 0 1 72 0q-36 14-72 0z', '#ffffff', 0.12),
  ].join('');
}
