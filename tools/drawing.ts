import { type ChildProcess, fork } from 'node:child_process';
import type { Answer, Question } from '../content/live';

interface Search {
  file: Promise<string | undefined>;
  end(file?: string): void;
}

/** Runs the process that draws content while the game is being played. */
export class Drawing {
  private artist?: ChildProcess;
  /** If true, the process works more slowly, so that the game keeps running smoothly. */
  isPlayed = false;
  private readonly searches = new Map<string, Search>();

  /** Resolves with the file that contains an address when it has been drawn. */
  find(address: string): Promise<string | undefined> {
    const known = this.searches.get(address);
    if (known) return known.file;
    let end: Search['end'] = () => {};
    const file = new Promise<string | undefined>((done) => {
      end = done;
    });
    this.searches.set(address, { file, end });
    if (this.artist) this.ask(address);
    else this.begin();
    return file;
  }

  /** Call it when sources have changed. If they are modules, a new process has to load them. */
  renew(areModules: boolean): void {
    if (areModules || !this.artist) this.begin();
    else this.ask();
  }

  end(): void {
    this.artist?.removeAllListeners().kill();
    this.artist = undefined;
  }

  private begin(): void {
    this.end();
    this.artist = fork('content/live.ts', { execArgv: ['--import', 'tsx'] });
    this.artist.on('message', ({ address, file }: Answer) => this.answer(address, file));
    this.artist.once('exit', () => {
      this.artist = undefined;
      for (const address of this.searches.keys()) this.answer(address);
    });
    for (const address of this.searches.keys()) this.ask(address);
  }

  private ask(address?: string): void {
    const question: Question = { address, isPlayed: this.isPlayed };
    // Ignores errors: if the process is ending, `begin` asks the next one again.
    this.artist?.send(question, () => {});
  }

  private answer(address: string, file?: string): void {
    this.searches.get(address)?.end(file);
    this.searches.delete(address);
  }
}
