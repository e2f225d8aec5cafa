/**
 * Draws the world while it is played: tells for each address in which file it lies, as soon as that is there, and makes
 * first what is asked for. `tools/liveWorld.ts` runs it and talks to it.
 */
import { constants } from 'node:os';
import { assemble, locate } from './assembling';
import { beginning, everything, isAtFirstSight, isGround } from './order';
import { isMade, planJobs } from './plan';
import { Workshop } from './workshop';

export interface Question {
  /** Or `beginning` or `everything`. None: the sources have changed. */
  address?: string;
  /** A game is running meanwhile. */
  isPlayed?: boolean;
}

export interface Answer {
  address: string;
  /** None when there is no such file. */
  file?: string;
}

class World {
  private readonly plan = planJobs();
  /** The game and its page come first. */
  private readonly workshop = this.plan.then(({ jobs }) => {
    const missing = jobs.filter((job) => !isMade(job));
    return new Workshop(missing, constants.priority.PRIORITY_BELOW_NORMAL);
  });
  private readonly ground = this.layGround();
  private readonly whole = this.finish();
  private isOutdated = false;

  async find(address: string): Promise<string | undefined> {
    if (address === everything) return void (await this.whole);
    if (address === beginning) return void (await this.wait(isAtFirstSight));
    const { jobs, broken } = await this.plan;
    const makers = jobs.filter(({ addresses }) => addresses.some((start) => address.startsWith(start)));
    await (await this.workshop).hurry(makers);
    if (isGround(address)) await this.ground;
    return locate(address, makers, broken);
  }

  async giveWay(): Promise<void> {
    (await this.workshop).giveWay();
  }

  async close(): Promise<void> {
    this.isOutdated = true;
    (await this.workshop).close();
  }

  private async layGround(): Promise<void> {
    await this.wait(isGround);
    await this.assemble();
  }

  private async finish(): Promise<void> {
    await (await this.workshop).finish();
    await this.ground;
    await this.assemble();
  }

  private async wait(isWanted: (address: string) => boolean): Promise<void> {
    const { jobs } = await this.plan;
    await (await this.workshop).wait(jobs.filter(({ addresses }) => addresses.some(isWanted)));
  }

  private async assemble(): Promise<void> {
    if (!this.isOutdated) await assemble(await this.plan);
  }
}

let world = new World();

process.once('disconnect', () => process.exit());
// The process that started this one may already have ended.
if (!process.connected) process.exit();
process.on('message', async ({ address, isPlayed }: Question) => {
  if (isPlayed) void world.giveWay();
  if (address === undefined) {
    void world.close();
    world = new World();
  } else tell({ address, file: await findNow(address) });
});

/** If the process that asked has ended, so does this one. */
function tell(answer: Answer): void {
  process.send!(answer, undefined, undefined, () => {});
}

/** Asked again if the sources have changed meanwhile. */
async function findNow(address: string): Promise<string | undefined> {
  const asked = world;
  const file = await asked.find(address);
  return asked === world ? file : findNow(address);
}
