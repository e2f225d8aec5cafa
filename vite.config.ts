/*
 * Sets up Vite for the pages: the development server passes `/game` and `/publisher` on to a local
 * game server, and the build goes to `out/site`.
 */
import { defineConfig } from 'vite';
import { contentIndex } from './tools/contentIndex.ts';
import { sturdyStart } from './tools/sturdyStart.ts';

/** The stand-in server. Seen from the page, everything comes from one place. */
const game = `127.0.0.1:${process.env.GAME_PORT ?? 8020}`;

/**
 * `GAME_PORT` is read once, when this module loads, so `vitest.config.ts` must set it before that.
 * The relative `base` lets the site lie in any folder.
 */
export default defineConfig({
  appType: 'mpa',
  base: './',
  publicDir: 'out/public',
  plugins: [contentIndex(), sturdyStart()],
  optimizeDeps: { entries: ['*.html', 'src/**/*.test.ts'] },
  server: {
    host: '127.0.0.1',
    fs: { deny: ['.env', '.env.*', '*.{crt,pem,key,p12,pfx,cer,der}', '.npmrc', '**/.git/**', '**/out/accounts/**'] },
    proxy: {
      '/game': { target: `ws://${game}`, ws: true },
      '/publisher': { target: `http://${game}` },
    },
    watch: { ignored: ['**/out/**'] },
  },
  build: {
    outDir: 'out/site',
    emptyOutDir: true,
    target: 'es2022',
    modulePreload: false,
    chunkSizeWarningLimit: 1500,
  },
});
