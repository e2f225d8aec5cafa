import type { Plugin, ViteDevServer } from 'vite';
import { createServerModuleRunner, normalizePath } from 'vite';
import type { ModuleRunner } from 'vite/module-runner';
import type { startServer } from '../server/main';

const hour = 60 * 60 * 1000;

type Running = Awaited<ReturnType<typeof startServer>>;

/** The stand-in server while somebody develops: Vite loads its modules, and so knows what it is made of. */
export class StandIn {
  private running?: Running;
  private starting = Promise.resolve();
  private modules!: ModuleRunner;
  private vite!: ViteDevServer;

  constructor(private readonly port: number) {}

  /**
   * Answers "/ready-hero?as=anna&lv=30&veteran=1&things=2x50000,3501x20", which a page asks before it logs in by itself,
   * "/later?days=3&hours=2", after which it is so much later for everybody, and "/order?battlefield=5", which gives the
   * server an order of `Control`.
   */
  readonly plugin: Plugin = {
    name: 'stand-in',
    /** Vite would give a changed file a second name for some of those who import it, and it would run twice. */
    hotUpdate() {
      return this.environment.name === 'ssr' ? [] : undefined;
    },
    configureServer: (vite) => {
      this.vite = vite;
      this.modules = createServerModuleRunner(vite.environments.ssr, { hmr: false });
      vite.middlewares.use('/ready-hero', async ({ url }, answer, next) => {
        const words = new URL(url!, 'http://page').searchParams;
        try {
          const number = (name: string) => Number(words.get(name)) || undefined;
          const things = (words.get('things')?.split(',') ?? []).map((thing) => {
            const [id, num = 1] = thing.split('x').map(Number);
            return { id, num };
          });
          const isVeteran = words.has('veteran');
          const wanted = { lv: number('lv'), job: number('job'), isEquipped: true, isVeteran, things };
          const hero = await this.running!.makeHero(words.get('as')!, wanted);
          // As if he had never been away: the report of what that brought would cover the wanted screen.
          Object.assign(hero.shares.idle ?? {}, { paidUntil: this.running!.clock.now() });
          answer.end();
        } catch (error) {
          next(error);
        }
      });
      vite.middlewares.use('/later', ({ url }, answer) => {
        const words = new URL(url!, 'http://page').searchParams;
        const [days, hours] = ['days', 'hours'].map((unit) => Number(words.get(unit)) || 0);
        this.running!.clock.advance((24 * days + hours) * hour);
        answer.end();
      });
      vite.middlewares.use('/order', ({ url }, answer) => {
        const words = new URL(url!, 'http://page').searchParams;
        for (const [order, value] of words) this.running!.control.do(order, Number(value));
        answer.end();
      });
    },
  };

  /** Starts it, or starts it anew with the code and tables of now. Where those are broken, the former one stays. */
  start(): Promise<void> {
    // One after the other: two at once would share their modules.
    this.starting = this.starting.catch(() => {}).then(() => this.startNext());
    return this.starting;
  }

  private async startNext(): Promise<void> {
    this.modules.clearCache();
    const server: { startServer: typeof startServer } = await this.modules.import('/server/main.ts');
    await this.running?.close();
    this.running = await server.startServer({ port: this.port, dataDir: 'out/accounts' });
  }

  isMadeOf(path: string): boolean {
    return this.vite.environments.ssr.moduleGraph.getModulesByFile(normalizePath(path)) !== undefined;
  }

  /** The accounts are saved first. */
  async close(): Promise<void> {
    await this.running?.close();
  }
}
