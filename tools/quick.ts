/** `npm run quick`: what can be known without running the game. The last lines name what does not hold. */
import { quickCheck, tellResults } from './steps';

await quickCheck();
tellResults();
