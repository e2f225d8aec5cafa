/**
 * Calls `beat` while the page is hidden, or the server would drop the player: a hidden page gets no frames, and its timers
 * slow down to one call a minute. Those of a worker don't.
 */
export function beatWhileHidden(ms: number, beat: () => void): void {
  const script = URL.createObjectURL(new Blob([`setInterval(() => postMessage(0), ${ms})`]));
  let worker: Worker | undefined;
  const follow = () => {
    worker?.terminate();
    worker = document.hidden ? new Worker(script) : undefined;
    if (worker) worker.onmessage = beat;
  };
  document.addEventListener('visibilitychange', follow);
  follow();
}
