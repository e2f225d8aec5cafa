/** Something is missing or broken outside the code; the game goes on without it. */
export function logError(what: string, reason: unknown = ''): void {
  console.error(what, reason);
}

let lastFailure = '';

/** A handler failed. Told as if nobody had caught it, so that crash reports hear of it, while the others run on. */
export function reportFailure(error: unknown): void {
  // One that fails in every frame would bury all else.
  if (String(error) === lastFailure) return;
  lastFailure = String(error);
  reportError(error);
}
