import { reportCrash, start } from './app/start';
import { startAgain } from './engine/code';
import { logError } from './engine/log';

start().catch((error) => {
  logError('The game could not start', error);
  reportCrash(error);
  void startAgain();
});
