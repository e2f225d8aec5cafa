/**
 * Draws the world while it is played: tells for each address in which file it lies, as soon as that is there, and makes
 * first what is asked for. `tools/liveWorld.ts` runs it and talks to it.
 */
import { constants } from 'node:os';
import { assemble, isCode, locate, place, put } from './assembling';
import { isMade, type Plan, planJobs } from './plan';
import { Workshop } from './workshop';

export interface Question {
  /** That of a folder stands for all that lies in it, "" for the whole world. None: the sources have changed. */
  address?: string;
  /** Somebody plays meanwhile. */
  isPlayed?: boolean;
}

export interface Answer {
  address: string;
  /** None when there is no such file. */
  file?: string;
}

class World {
  private readonly plan: Promise<Plan>;
  private readonly workshop: Promise<Workshop>;
  private readonly whole: Promise<void>;
  private isOutdated = false;

  /** One after the other: what the former one has begun comes to its end first. */
  constructor(former?: World) {
    const closed = former?.close();
    this.plan = planJobs();
    // The game and its page come first.
    this.workshop = this.plan.then(
      ({ jobs }) =>
        new Workshop(
          jobs.filter((job) => !isMade(job)),
          constants.priority.PRIORITY_BELOW_NORMAL,
        ),
    );
    this.whole = this.finish(closed);
  }

  async find(address: string): Promise<string | undefined> {
    if (address === '') return void (await this.whole);
    const isOn = (beginning: string) => address.startsWith(beginning) || beginning.startsWith(address);
    const { jobs, broken } = await this.plan;
    const makers = jobs.filter(({ addresses }) => addresses.some(isOn));
    await (await this.workshop).hurry(makers);
    const file = await locate(address, makers, broken);
    // Whoever imports code does so from its own place.
    if (file && isCode(address)) await put(file, place(address));
    return file;
  }

  async giveWay(): Promise<void> {
    (await this.workshop).giveWay();
  }

  private async finish(former?: Promise<void>): Promise<void> {
    await (await this.workshop).finish();
    await former;
    if (!this.isOutdated) await assemble(await this.plan);
  }

  private async close(): Promise<void> {
    this.isOutdated = true;
    (await this.workshop).close();
    await this.whole;
  }
}

let world = new World();

process.once('disconnect', () => process.exit());
process.on('message', async ({ address, isPlayed }: Question) => {
  if (isPlayed) void world.giveWay();
  if (address === undefined) world = new World(world);
  else tell({ address, file: await findNow(address) });
});

/** Whoever asked may have ended, and then this does, too. */
function tell(answer: Answer): void {
  process.send!(answer, undefined, undefined, () => {});
}

/** Asked again if the sources have changed meanwhile. */
async function findNow(address: string): Promise<string | undefined> {
  const asked = world;
  const file = await asked.find(address);
  return asked === world ? file : findNow(address);
}
