import { BaseData } from '../../framework/data';

interface Person {
  readonly name: string;
  readonly job: number;
  readonly sex: number;
}

/** Nobody reads of more people at once. */
const most = 300;

/** How those look whom the player has met: chat and guild tell only their names. */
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
