/**
 * A page that nobody sees gets no frames, and after a while its own timers run once a minute. A worker's timer keeps its
 * pace, so the game beats on by it and the server does not take the player for gone.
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
