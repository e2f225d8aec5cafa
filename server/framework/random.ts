/** Random numbers from 0 to below 1, the same for the same seed. */
export function seededRandom(seed: number): () => number {
  const modulus = 2 ** 31 - 1;
  let state = (Math.abs(seed) % (modulus - 1)) + 1;
  return () => {
    state = (state * 48271) % modulus;
    return (state - 1) / modulus;
  };
}

/** A random element. */
export const draw = <T>(list: readonly T[], random: () => number): T => list[Math.floor(random() * list.length)];
