/** Starts the stand-in server and the client, and keeps them until Ctrl-C. */
import { createServer } from 'vite';
import { buildContent } from '../content/build';
import { liveContent } from './liveContent';
import { readyHeroes } from './readyHeroes';

/** Something that the player can put right. */
class Problem extends Error {}

const port = Number(process.env.PORT ?? 5173);
const gamePort = Number(process.env.GAME_PORT ?? 8020);

try {
  await buildContent();
  const { startServer } = await import('../server/main'); // Not before: it reads what the content build has written.
  const game = await startServer({ port: gamePort, dataDir: 'out/accounts' }).catch(whenTaken(gamePort, 'GAME_PORT'));
  const plugins = [liveContent(), readyHeroes(game.makeHero)];
  const client = await createServer({ server: { port, strictPort: true }, logLevel: 'warn', plugins });
  await client.listen().catch(whenTaken(port, 'PORT'));
  whenAskedToEnd(() => game.close());
  console.log(`\nPlay at ${client.resolvedUrls!.local[0]}   (Ctrl-C ends it)`);
} catch (error) {
  console.error(explain(error as NodeJS.ErrnoException));
  process.exit(1);
}

/** The accounts are saved first. Vite would end the process at once, also when nobody types to it. */
function whenAskedToEnd(save: () => Promise<void>) {
  process.stdin.removeAllListeners('end');
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
    process.removeAllListeners(signal);
    process.once(signal, () => save().finally(() => process.exit()));
  }
}

function whenTaken(taken: number, setting: string) {
  return (error: NodeJS.ErrnoException) => {
    const isTaken = error.code === 'EADDRINUSE' || /already in use/.test(error.message);
    throw isTaken ? new Problem(`Port ${taken} is taken. Set ${setting} to a free one and start again.`) : error;
  };
}

function explain(error: NodeJS.ErrnoException) {
  if (error instanceof Problem) return error.message;
  const forbidden = ['EACCES', 'EPERM', 'EROFS'].includes(error.code ?? '');
  return forbidden ? `No right to use ${error.path ?? `port ${port} or ${gamePort}`}.` : error;
}
