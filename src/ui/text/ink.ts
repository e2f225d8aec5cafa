import type { TextLook } from '../format';

/** How light a colour may be that is still read with ease on parchment, and how light it has to be on dark grounds. */
const lightestInk = 0.12;
const deepestGlow = 0.3;
const shares = [0.2126, 0.7152, 0.0722];
const gamma = 2.2;

/** The same hue as it is read with ease on that ground. */
export function legible(color: string, ground: TextLook['ground']): string | undefined {
  return ground === 'paper' ? inkOf(color) : ground === 'dark' ? glowOf(color) : color;
}

/** The same hue as deep as ink; white, which is no hue, gives nothing. */
export function inkOf(color: string): string | undefined {
  if (/^#f{6}$/i.test(color)) return undefined;
  return shade(color, (channel, light) => channel * Math.min(1, lightestInk / light));
}

/** The same hue with as much white as it needs. */
const glowOf = (color: string) =>
  shade(color, (channel, light) => channel + (1 - channel) * Math.max(0, (deepestGlow - light) / (1 - light)));

function shade(color: string, change: (channel: number, light: number) => number): string {
  if (!/^#[\da-f]{6}$/i.test(color)) return color;
  const channels = shares.map((_, i) => (Number.parseInt(color.slice(2 * i + 1, 2 * i + 3), 16) / 255) ** gamma);
  const light = channels.reduce((sum, channel, i) => sum + channel * shares[i], 0);
  const hex = (channel: number) => Math.round(255 * change(channel, light) ** (1 / gamma)).toString(16);
  return `#${channels.map((channel) => hex(channel).padStart(2, '0')).join('')}`;
}
