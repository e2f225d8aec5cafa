/** One place for the engine's complaints: whatever goes wrong is told once and the game goes on. */
export function logError(what: string, reason?: unknown): void {
  if (reason === undefined) console.error(what);
  else console.error(what, reason);
}
