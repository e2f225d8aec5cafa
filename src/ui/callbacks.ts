/** A list of handlers, each with its owner. The same pair is kept once. */
export class Callbacks<Event = void> {
  private list: readonly { fn: (event: Event) => void; owner: object }[] = [];

  get any(): boolean {
    return this.list.length > 0;
  }

  add(fn: (event: Event) => void, owner: object): void {
    this.remove(fn, owner);
    this.list = [...this.list, { fn, owner }];
  }

  /** Without `fn` removes all handlers of the owner; without both, all handlers. */
  remove(fn?: (event: Event) => void, owner?: object): void {
    if (!this.any) return;
    this.list = this.list.filter((handler) => (fn && handler.fn !== fn) || (owner && handler.owner !== owner));
  }

  run(event: Event): void {
    for (const { fn, owner } of this.list) fn.call(owner, event);
  }
}
