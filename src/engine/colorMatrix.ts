/**
 * Returns the tint (0xrrggbb) that does the same as the matrix, since a tint costs nothing to draw. Returns nothing if the
 * matrix does more than darken each channel.
 */
export function tintOf(matrix: readonly number[]): number | undefined {
  const [red, green, blue, alpha] = [matrix[0], matrix[6], matrix[12], matrix[18]];
  const onlyDiagonal = matrix.every((value, i) => i % 6 === 0 || value === 0);
  const dims = [red, green, blue].every((value) => value >= 0 && value <= 1);
  if (!onlyDiagonal || !dims || alpha !== 1) return undefined;
  return (Math.round(red * 255) << 16) | (Math.round(green * 255) << 8) | Math.round(blue * 255);
}

const brightness = [0.3086, 0.6094, 0.082, 0, 0];
export const grayMatrix: readonly number[] = [...brightness, ...brightness, ...brightness, 0, 0, 0, 1, 0];
