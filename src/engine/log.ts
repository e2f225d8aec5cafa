/** For missing or broken files, without which the game goes on. */
export function logError(what: string, reason: unknown = ''): void {
  console.error(what, reason);
}

const reported = new Set<string>();

/** Reports each failure once, as a handler that runs in every frame may fail in every frame. */
export function reportFailure(error: unknown): void {
  if (!reported.has(String(error))) reportError(error);
  reported.add(String(error));
}
