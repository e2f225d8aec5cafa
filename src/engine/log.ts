let lastReason = '';

/** Whatever goes wrong in the engine is told here, and the game goes on. */
export function logError(what: string, reason: unknown = ''): void {
  // A handler that fails in every frame would bury all else.
  if (String(reason) === lastReason && reason !== '') return;
  lastReason = String(reason);
  console.error(what, reason);
}
