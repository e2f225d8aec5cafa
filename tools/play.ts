/** `npm start`: runs the stand-in server and the client until Ctrl-C. */
import { createLogger, createServer } from 'vite';
import { beginning } from '../content/order';
import { claim } from './claim';
import { Drawing } from './drawing';
import { liveWorld, messages } from './liveWorld';
import { accounts, StandIn } from './standIn';

/** A problem that whoever starts the game can solve. Only its message is printed. */
class Problem extends Error {}

const port = Number(process.env.PORT ?? 5173);
const gamePort = Number(process.env.GAME_PORT ?? 8020);

try {
  if (!(await claim(accounts)))
    throw new Problem("The game runs already. Two at once would overwrite each other's heroes.");
  const drawing = new Drawing();
  const isOpen = drawing.find(beginning);
  const standIn = new StandIn(gamePort);
  const plugins = [standIn.plugin, liveWorld(drawing, standIn)];
  const server = { port, strictPort: true };
  const client = await createServer({ server, customLogger: quietLogger(), plugins });
  await drawing.find(messages);
  await standIn.start().catch(whenTaken(gamePort, 'GAME_PORT'));
  await client.listen().catch(whenTaken(port, 'PORT'));
  whenAskedToEnd(() => standIn.close());
  await isOpen;
  console.log(`\nPlay at ${client.resolvedUrls!.local[0]}   (Ctrl-C ends it)`);
} catch (error) {
  console.error(explain(error as NodeJS.ErrnoException));
  process.exit(1);
}

/** Hides the errors of connections that end when a page reloads. */
function quietLogger() {
  const logger = createLogger('warn');
  const { error } = logger;
  logger.error = (text, options) => {
    if (!/ws proxy/.test(text)) error(text, options);
  };
  return logger;
}

/** Saves the accounts before the process ends. Replaces Vite's handlers, which would end it at once. */
function whenAskedToEnd(save: () => Promise<void>) {
  let ending: Promise<void> | undefined;
  process.stdin.removeAllListeners('end');
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
    process.removeAllListeners(signal);
    // Under npm, Ctrl-C comes twice.
    process.on(signal, () => (ending ??= save().finally(() => process.exit())));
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
