import { defineConfig } from 'vite';
import { liveContent } from './tools/liveContent.ts';

export default defineConfig({
  appType: 'mpa',
  base: './',
  publicDir: 'out/public',
  plugins: [liveContent()],
  server: {
    host: '127.0.0.1',
    watch: { ignored: ['**/out/{browser,cache,saves,shots,site}/**'] },
  },
  build: {
    outDir: 'out/site',
    emptyOutDir: true,
    target: 'es2022',
    chunkSizeWarningLimit: 1500,
  },
});
