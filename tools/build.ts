/** `npm run build`: makes the static site in `out/site`. Its settings are listed in `src/constants/settings.ts`. */
import { build } from 'vite';
import { buildContent } from '../content/build';

const failed = await buildContent();
if (failed.length > 0) process.exit(1);
await build({ logLevel: process.env.CI ? 'warn' : 'info' });
