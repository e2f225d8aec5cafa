import type { TextLook } from '../format';

/** The luminance up to which a colour is easy to read on paper, and the one from which it is on dark backgrounds. */
const lightestInk = 0.12;
const deepestGlow = 0.3;
const shares = [0.2126, 0.7152, 0.0722];
const gamma = 2.2;

/** Darkens or brightens a colour until it is easy to read on that background. */
export function legible(color: string, ground: TextLook['ground']): string | undefined {
  return ground === 'paper' ? inkOf(color) : ground === 'dark' ? glowOf(color) : color;
}

/** Darkens a colour for paper. Returns nothing for white, which stands for the style's own colour. */
export function inkOf(color: string): string | undefined {
  if (/^#f{6}$/i.test(color)) return undefined;
  return shade(color, (channel, light) => channel * Math.min(1, lightestInk / light));
}

/** Brightens a colour for dark backgrounds. */
const glowOf = (color: string) =>
  shade(color, (channel, light) => channel + (1 - channel) * Math.max(0, (deepestGlow - light) / (1 - light)));

function shade(color: string, change: (channel: number, light: number) => number): string {
  if (!/^#[\da-f]{6}$/i.test(color)) return color;
  const channels = shares.map((_, i) => (Number.parseInt(color.slice(2 * i + 1, 2 * i + 3), 16) / 255) ** gamma);
  const light = channels.reduce((sum, channel, i) => sum + channel * shares[i], 0);
  const hex = (channel: number) => Math.round(255 * change(channel, light) ** (1 / gamma)).toString(16);
  return `#${channels.map((channel) => hex(channel).padStart(2, '0')).join('')}`;
}
