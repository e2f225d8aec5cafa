import { darker, fill, gradient, light, lighter, newId, outlineColor, stroke } from '../draw';
import { paintGlyph } from './glyphs';

const color = '#5a3f7a';
const shield = 'M8 12Q34 16 50 5Q66 16 92 12Q97 62 50 108Q3 62 8 12z';
const field = 'M16 20Q36 22 50 14Q64 22 84 20Q87 60 50 97Q13 60 16 20z';

/** The shield that hangs in the halls of guilds, 100 × 114 points large. */
export function paintCrest() {
  const [rim, cloth, clip] = [newId(), newId(), newId()];
  return [
    gradient(rim, ['#fff0b8', '#e8ac44', '#8f5a24']) +
      gradient(cloth, [lighter(color, 0.25), color, darker(color, 0.4)]),
    stroke(shield, outlineColor, 6) + fill(shield, `url(#${rim})`),
    fill(field, `url(#${cloth})`) + stroke(field, outlineColor, 2.5, 0.7),
    `<clipPath id="${clip}"><path d="${field}"/></clipPath>`,
    `<g clip-path="url(#${clip})">${light(50, 36, 44, lighter(color, 0.6), 0.6)}${fill('M50 10h44v100H50z', '#1c0f20', 0.12)}</g>`,
    paintGlyph('lantern-flame', '#ffe9b4', 24, 25, 52),
  ].join('');
}
