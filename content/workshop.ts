import { type ChildProcess, fork } from 'node:child_process';
import { availableParallelism, freemem, setPriority } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { inOrder } from './order';
import { cache, type Planned } from './plan';
import { tellProblem } from './problem';
import { Progress } from './progress';
import type { Answer } from './worker';

const workerFile = fileURLToPath(new URL('./worker.ts', import.meta.url));
/** Drawing may take a worker most of this. */
const memoryOfWorker = 2 ** 30;
/** Two stay for the next build of this process, since starting one takes longer than most jobs. */
const idleWorkers: ChildProcess[] = [];

interface Task {
  job: Planned;
  ended: Promise<void>;
  end(): void;
}

/** Makes jobs, each worker the next one when it is done with the last. */
export class Workshop {
  /** Ids of jobs. */
  readonly failed: string[] = [];
  /** By room. */
  readonly results = new Map<string, { made: number; seconds: number }>();
  /** How many are made at the same time. */
  private places = Math.min(availableParallelism(), Math.max(Math.floor(freemem() / memoryOfWorker), 1));
  private readonly tasks: readonly Task[];
  private readonly progress: Progress;
  private waiting: Task[];
  private busy = 0;

  /** The priority is that of the system's processes: 0 is the usual one, and higher ones step back. */
  constructor(
    jobs: readonly Planned[],
    private readonly priority = 0,
  ) {
    this.tasks = inOrder(jobs).map(toTask);
    this.waiting = [...this.tasks];
    this.progress = new Progress(jobs.length);
    this.fill();
  }

  /** Makes these before all others that are still to be begun. */
  hurry(jobs: readonly Planned[]): Promise<void> {
    const isUrgent = ({ job }: Task) => jobs.includes(job);
    this.waiting = [...this.waiting.filter(isUrgent), ...this.waiting.filter((task) => !isUrgent(task))];
    return this.wait(jobs);
  }

  /** Returns when these are there or have failed. */
  async wait(jobs: readonly Planned[]): Promise<void> {
    await Promise.all(this.tasks.filter(({ job }) => jobs.includes(job)).map(({ ended }) => ended));
  }

  async finish(): Promise<void> {
    await Promise.all(this.tasks.map(({ ended }) => ended));
    for (const worker of idleWorkers.splice(2)) worker.disconnect();
  }

  /** Leaves half of the machine to others. */
  giveWay(): void {
    this.places = Math.min(this.places, Math.ceil(availableParallelism() / 2));
  }

  /** What is not begun yet never will be. */
  close(): void {
    for (const task of this.waiting.splice(0)) task.end();
  }

  private fill(): void {
    while (this.busy < this.places && this.waiting.length > 0) void this.make(this.waiting.shift()!);
  }

  private async make({ job, end }: Task): Promise<void> {
    this.busy++;
    const worker = idleWorkers.pop() ?? this.hire();
    const { problem, seconds } = await ask(worker, job);
    if (worker.connected) idleWorkers.push(worker);
    this.busy--;
    const room = this.results.get(job.room) ?? { made: 0, seconds: 0 };
    this.results.set(job.room, { made: room.made + (problem ? 0 : 1), seconds: room.seconds + seconds });
    this.progress.count();
    if (problem) {
      this.failed.push(job.id);
      tellProblem(job.id, problem);
    }
    end();
    this.fill();
  }

  private hire(): ChildProcess {
    const worker = fork(workerFile, { execArgv: ['--import', 'tsx'] });
    if (this.priority) setPriority(worker.pid!, this.priority);
    return worker;
  }
}

function toTask(job: Planned): Task {
  let end = () => {};
  const ended = new Promise<void>((done) => {
    end = done;
  });
  return { job, ended, end };
}

/** The rasteriser may crash its process: that fails only this job. */
function ask(worker: ChildProcess, { room, id, key }: Planned) {
  keepWaitingFor(worker, true);
  return new Promise<Answer>((done) => {
    const end = (answer: Answer) => {
      worker.removeAllListeners();
      keepWaitingFor(worker, false);
      done(answer);
    };
    worker.once('message', end);
    worker.once('exit', () => end({ problem: 'its process ended', seconds: 0 }));
    worker.send({ room, id, folder: join(cache, key) });
  });
}

/** An idle worker does not hold up the end of this process, and ends with it. */
function keepWaitingFor(worker: ChildProcess, wait: boolean) {
  for (const handle of [worker, worker.channel]) wait ? handle?.ref() : handle?.unref();
}
