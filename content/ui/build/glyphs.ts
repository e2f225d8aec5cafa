import { createRequire } from 'node:module';
import { mix } from '../../art/draw';
import { type Drawing, drawing } from './drawings';
import { colors } from './tokens';

interface IconSet {
  icons: Record<string, { body: string }>;
}

const glyphs = (createRequire(import.meta.url)('@iconify-json/game-icons/icons.json') as IconSet).icons;

/** All names, to suggest the right one for a mistyped one. */
export const glyphNames = () => Object.keys(glyphs);

/** A glyph of the icon set painted in a colour, or in a family of four steps; nothing when there is no such glyph. */
export function paintedGlyph(glyph: string, color: string, size = 64): Drawing | undefined {
  const body = glyphs[glyph]?.body;
  if (!body) return undefined;
  const path = [...body.matchAll(/ d="([^"]+)"/g)].map(([, d]) => d).join(' ');
  const [edge, face, shade, outline] = tones(color);
  return drawing(`<svg width="${size}" height="${size}" viewBox="-26 -26 564 564">
    <defs>
      <linearGradient id="i" x1=".2" y1="0" x2=".7" y2="1"><stop offset="0" stop-color="${edge}"/>
        <stop offset=".45" stop-color="${face}"/><stop offset="1" stop-color="${shade}"/></linearGradient>
      <filter id="bevel" x="-10%" y="-10%" width="120%" height="120%">
        <feGaussianBlur in="SourceAlpha" stdDeviation="9" result="height"/>
        <feSpecularLighting in="height" surfaceScale="9" specularConstant=".9" specularExponent="16"
          lighting-color="#fff" result="light"><feDistantLight azimuth="235" elevation="42"/></feSpecularLighting>
        <feComposite in="light" in2="SourceAlpha" operator="in" result="inside"/>
        <feComposite in="SourceGraphic" in2="inside" operator="arithmetic" k2="1" k3=".75"/></filter>
    </defs>
    <path d="${path}" fill="${outline}" stroke="${outline}" stroke-width="46" stroke-linejoin="round" transform="translate(0 7)"/>
    <path d="${path}" fill="url(#i)" filter="url(#bevel)"/></svg>`);
}

/** The family's own red is a ground for texts. A glyph stands on brown as often, and would drown there. */
const brightRose = ['#ffdcc8', '#f8735a', '#c93a28', colors.rose4];

function tones(color: string) {
  if (color === 'rose') return brightRose;
  if (!color.startsWith('#')) return [1, 2, 3, 4].map((step) => colors[`${color}${step}`]);
  return [mix(color, '#fffbe8', 0.5), color, mix(color, '#6b2a10', 0.45), mix(color, '#22120a', 0.82)];
}
