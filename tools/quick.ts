/** `npm run quick`: checks everything that doesn't need the running game. The last lines list what has failed. */
import { quickCheck, tellResults } from './steps';

await quickCheck();
tellResults();
