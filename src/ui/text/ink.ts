/** How light a colour may be that is still read with ease on parchment. */
const lightest = 0.12;
const shares = [0.2126, 0.7152, 0.0722];
const gamma = 2.2;

/** The same hue as deep as ink; white, which is no hue, gives nothing. */
export function inkOf(color: string): string | undefined {
  if (/^#f{6}$/i.test(color)) return undefined;
  if (!/^#[\da-f]{6}$/i.test(color)) return color;
  const channels = shares.map((_, i) => (Number.parseInt(color.slice(2 * i + 1, 2 * i + 3), 16) / 255) ** gamma);
  const light = channels.reduce((sum, channel, i) => sum + channel * shares[i], 0);
  const deepest = Math.min(1, lightest / light);
  const hex = (channel: number) => Math.round(255 * (channel * deepest) ** (1 / gamma)).toString(16);
  return `#${channels.map((channel) => hex(channel).padStart(2, '0')).join('')}`;
}
