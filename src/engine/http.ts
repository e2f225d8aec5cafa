import { Notice } from './notice';

/** For each try, the milliseconds without a byte after which it is given up. Later ones get more, for slow lines. */
const timeouts = [8000, 12_000];
const retryDelay = 500;
/** The same once a notice tells the player that files are missing. */
const noticedTimeout = 30_000;
const noticedRetryDelay = 5000;
/** The same for a service, which is asked only once. Until then the player can't order the same thing again. */
const serviceTimeout = 30_000;

type Bytes = Uint8Array<ArrayBuffer>;

/** The server has answered that it has no such file. Other errors may pass. */
class Refusal extends Error {}

/** Tries until the file is there. Rejects when the server has no such file, or the player goes on without it. */
export async function getFile(url: string): Promise<Bytes> {
  return (await getBytes(url).catch(unlessRefused)) ?? insist(url);
}

/** Any other error may pass, so it counts as no file yet. */
function unlessRefused(error: unknown): undefined {
  if (error instanceof Refusal) throw error;
}

/** All missing files share one notice. */
let missing = 0;
let notice: Notice | undefined;
window.addEventListener('online', () => notice?.answer(true));

async function insist(url: string): Promise<Bytes> {
  missing++;
  notice ??= new Notice('网络不太顺畅，正在重新连接……', '重试', true);
  try {
    let goesOn = notice.ask(noticedRetryDelay);
    while (await goesOn) {
      const click = notice.ask();
      const file = await request(url, noticedTimeout, click).catch(unlessRefused);
      if (file) return file;
      goesOn = Promise.race([click, notice.ask(noticedRetryDelay)]);
    }
    throw new Error('No answer');
  } finally {
    if (--missing === 0) {
      notice?.close();
      notice = undefined;
    }
  }
}

/**
 * Asks once, as a second request could make a second order. Rejects when there is no good answer. The error never contains the
 * address, which may carry a login's token.
 */
export async function getText(url: string): Promise<string> {
  // Past the browser's cache, where a request that hangs would hold up the player's next try.
  return new TextDecoder().decode(await request(url, serviceTimeout, undefined, 'no-store'));
}

async function getBytes(url: string) {
  for (let attempt = 0; ; attempt++) {
    try {
      // An import of the browser's own that hangs would hold up whoever asks its cache for the same file.
      return await request(url, timeouts[attempt], undefined, attempt > 0 ? 'reload' : 'default');
    } catch (error) {
      if (error instanceof Refusal || attempt === timeouts.length - 1) throw error;
    }
    await new Promise((done) => setTimeout(done, retryDelay * 2 ** attempt));
  }
}

/** The player's click on the notice ends the request: "✕" always, "重试" only if nothing has arrived yet. */
async function request(url: string, timeout: number, click?: Promise<boolean>, cache?: RequestCache): Promise<Bytes> {
  const abort = new AbortController();
  const end = () => abort.abort();
  let isSilent = true;
  void click?.then((triesAgain) => {
    if (isSilent || !triesAgain) end();
  });
  let timer = setTimeout(end, timeout);
  const onProgress = () => {
    isSilent = false;
    clearTimeout(timer);
    timer = setTimeout(end, timeout);
  };
  try {
    let response = await fetch(url, { signal: abort.signal, cache });
    const isService = cache === 'no-store';
    // The server is still making the file. It answers at once all the same, as browsers open only a few connections.
    while (response.status === 202 && !isService) {
      await new Promise((done) => setTimeout(done, retryDelay));
      onProgress();
      response = await fetch(url, { signal: abort.signal });
    }
    if (!response.ok) throw failure(response.status);
    return await readBody(response, onProgress);
  } catch (error) {
    throw error instanceof TypeError || abort.signal.aborted ? new Error('No answer') : error;
  } finally {
    clearTimeout(timer);
  }
}

/** Failing and overloaded servers may answer the next time. */
function failure(status: number): Error {
  const mayPass = status >= 500 || status === 408 || status === 429;
  return new (mayPass ? Error : Refusal)(`The server answered with status ${status}`);
}

async function readBody({ body }: Response, onProgress: () => void): Promise<Bytes> {
  const pieces: Bytes[] = [];
  const reader = body?.getReader();
  for (let piece = await reader?.read(); piece?.value; piece = await reader!.read()) {
    pieces.push(piece.value);
    onProgress();
  }
  if (pieces.length === 1) return pieces[0];
  const whole = new Uint8Array(pieces.reduce((sum, { length }) => sum + length, 0));
  let at = 0;
  for (const piece of pieces) {
    whole.set(piece, at);
    at += piece.length;
  }
  return whole;
}
