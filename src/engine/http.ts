import { Notice } from './notice';

/** Milliseconds without a byte until a try is lost. Each try gets more: a slow line may need it. */
const patience = [8000, 12_000];
/** Once the player has been told. */
const longPatience = [30_000];
/** Whoever asks for a text offers the player to ask again. */
const textPatience = [5000, 10_000];
const pause = 500;
const longPause = 5000;

type Bytes = Uint8Array<ArrayBuffer>;

/** The server answers, but with no such thing. */
class Refusal extends Error {}

/** However long the network takes. Rejects when the server has no such file, or the player goes on without it. */
export async function getFile(url: string, signal?: AbortSignal): Promise<Bytes> {
  return (await tryFile(url, patience, signal)) ?? insist(url, signal);
}

/** Nothing when the network has kept it back, again and again. */
async function tryFile(url: string, limits: readonly number[], signal?: AbortSignal): Promise<Bytes | undefined> {
  try {
    return await getBytes(url, limits, signal);
  } catch (error) {
    if (error instanceof Refusal || signal?.aborted) throw error;
    return undefined;
  }
}

/** One notice speaks for all files that are missing. */
let missing = 0;
let notice: Notice | undefined;

async function insist(url: string, signal?: AbortSignal): Promise<Bytes> {
  missing++;
  notice ??= new Notice('网络不太顺畅，正在重新连接……', '重试', true);
  try {
    while (await notice.ask(longPause)) {
      const file = await tryFile(url, longPatience, signal);
      if (file) return file;
    }
    throw new Error('No answer');
  } finally {
    if (--missing === 0) {
      notice?.close();
      notice = undefined;
    }
  }
}

/** Rejects when there is no good answer. The reason names no address: some carry a login's token. */
export async function getText(url: string): Promise<string> {
  return new TextDecoder().decode(await getBytes(url, textPatience));
}

async function getBytes(url: string, limits: readonly number[], signal?: AbortSignal) {
  for (let attempt = 0; ; attempt++) {
    try {
      return await request(url, limits[attempt], signal);
    } catch (error) {
      if (error instanceof Refusal || signal?.aborted || attempt === limits.length - 1) throw error;
    }
    await new Promise((done) => setTimeout(done, pause * 2 ** attempt));
  }
}

async function request(url: string, limit: number, signal?: AbortSignal): Promise<Bytes> {
  const abort = new AbortController();
  const end = () => abort.abort();
  signal?.addEventListener('abort', end);
  let timer = setTimeout(end, limit);
  const onProgress = () => {
    clearTimeout(timer);
    timer = setTimeout(end, limit);
  };
  try {
    let response = await fetch(url, { signal: abort.signal });
    // The server is still making it. To wait for the answer would keep others from asking: browsers have few lines.
    while (response.status === 202) {
      await new Promise((done) => setTimeout(done, pause));
      onProgress();
      response = await fetch(url, { signal: abort.signal });
    }
    if (!response.ok) throw failure(response.status);
    return await readBody(response, onProgress);
  } catch (error) {
    throw error instanceof TypeError || abort.signal.aborted ? new Error('No answer') : error;
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', end);
  }
}

/** A server that fails or has too much to do may answer the next time. */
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
