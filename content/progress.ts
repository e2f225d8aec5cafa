/** Milliseconds from one line to the next where lines stay. */
const pause = 15_000;

/** Counts on while the world is drawn: a terminal shows it in one line, which goes at the end. */
export class Progress {
  private done = 0;
  private told = Date.now();
  private hasTold = false;

  constructor(private readonly total: number) {}

  count(): void {
    const line = `Drawing the world: ${++this.done} of ${this.total}`;
    // The next line that anybody writes takes its place.
    if (process.stdout.isTTY) process.stdout.write(`\x1b[K${this.done < this.total ? `${line}\r` : ''}`);
    else if (Date.now() - this.told > pause || (this.hasTold && this.done === this.total)) {
      this.told = Date.now();
      this.hasTold = true;
      console.log(line);
    }
  }
}
