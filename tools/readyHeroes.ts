import type { Plugin } from 'vite';

/** Answers "/ready-hero?as=anna&lv=30", which a page in development asks before it logs in by itself. */
export function readyHeroes(makeHero: (account: string, lv?: number) => Promise<unknown>): Plugin {
  return {
    name: 'ready-heroes',
    configureServer({ middlewares }) {
      middlewares.use('/ready-hero', async (request, answer, next) => {
        const words = new URL(request.url!, 'http://page').searchParams;
        try {
          await makeHero(words.get('as')!, Number(words.get('lv')));
          answer.end();
        } catch (error) {
          next(error);
        }
      });
    },
  };
}
