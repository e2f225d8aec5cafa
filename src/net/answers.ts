import { plainClock } from '../engine/clock';

/** The server refuses some questions without an answer that could be told from others. */
const patience = 3000;

/** Questions whose answers do not say what they belong to. They come in the order in which they were asked. */
export class Answers<Question> {
  private asked: Question[] = [];

  get awaited(): boolean {
    return this.asked.length > 0;
  }

  ask(question: Question): void {
    this.asked.push(question);
    plainClock.once(patience, this, this.giveUp);
  }

  /** The question to which the answer belongs that has come now. */
  next(): Question | undefined {
    return this.asked.shift();
  }

  private giveUp(): void {
    this.asked = [];
  }
}
