import { BaseData } from '../../framework/data';

interface Person {
  readonly name: string;
  readonly job: number;
  readonly sex: number;
}

/** The player doesn't see more names at once. */
const most = 300;

/** Job and sex of everybody whom the player has met, as the messages of chat and guild have only names. */
export class DataFaces extends BaseData {
  private readonly met = new Map<string, Person>();

  meet(person: Person | null) {
    if (!person?.name) return;
    this.met.delete(person.name);
    this.met.set(person.name, person);
    if (this.met.size > most) this.met.delete(this.met.keys().next().value!);
  }

  of(name: string): Person | undefined {
    return this.met.get(name);
  }

  clear() {
    this.met.clear();
  }
}
