import type { Plugin, ViteDevServer } from 'vite';
import { createServerModuleRunner, normalizePath } from 'vite';
import type { ModuleRunner } from 'vite/module-runner';
import type { startServer } from '../server/main';
import { isOwn } from '../server/net/isOwn';

const hour = 60 * 60 * 1000;

/** Where the stand-in server keeps its heroes. */
export const accounts = 'out/accounts';

type Running = Awaited<ReturnType<typeof startServer>>;

/** The stand-in server while somebody develops: Vite loads its modules, and so knows what it is made of. */
export class StandIn {
  private running?: Running;
  /** What has started `running`. */
  private present?: typeof startServer;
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
      this.answer('/ready-hero', async (words) => {
        const number = (name: string) => Number(words.get(name)) || undefined;
        const things = (words.get('things')?.split(',') ?? []).map((thing) => {
          const [id, num = 1] = thing.split('x').map(Number);
          return { id, num };
        });
        const isVeteran = words.has('veteran');
        const wanted = { lv: number('lv'), job: number('job'), isEquipped: true, isVeteran, things };
        const hero = await this.running!.makeHero(words.get('as')!, wanted);
        // As if the hero had never been away: the report of what that brought would cover the wanted screen.
        Object.assign(hero.shares.idle ?? {}, { paidUntil: this.running!.clock.now() });
      });
      this.answer('/later', (words) => {
        const [days, hours] = ['days', 'hours'].map((unit) => Number(words.get(unit)) || 0);
        this.running!.clock.advance((24 * days + hours) * hour);
      });
      this.answer('/order', (words) => {
        for (const [order, value] of words) this.running!.control.do(order, Number(value));
      });
    },
  };

  private answer(path: string, obey: (words: URLSearchParams) => unknown) {
    this.vite.middlewares.use(path, async (request, response, next) => {
      try {
        if (isOwn(request)) await obey(new URL(request.url!, 'http://page').searchParams);
        else response.statusCode = 403;
        response.end();
      } catch (error) {
        next(error);
      }
    });
  }

  /** Starts the server, or restarts it with the present code and tables. If they fail, the former ones go on. */
  start(): Promise<void> {
    // One after the other: two at once would share their modules.
    this.starting = this.starting.catch(() => {}).then(() => this.startNext());
    return this.starting;
  }

  private async startNext(): Promise<void> {
    this.modules.clearCache();
    const next: { startServer: typeof startServer } = await this.modules.import('/server/main.ts');
    await this.running?.close();
    const options = { port: this.port, dataDir: accounts };
    try {
      this.running = await next.startServer(options);
      this.present = next.startServer;
    } catch (error) {
      this.running = await this.present?.(options);
      throw error;
    }
  }

  isMadeOf(path: string): boolean {
    return this.vite.environments.ssr.moduleGraph.getModulesByFile(normalizePath(path)) !== undefined;
  }

  /** The accounts are saved first. */
  async close(): Promise<void> {
    await this.running?.close();
  }
}
