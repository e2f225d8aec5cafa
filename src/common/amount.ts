import type { Control } from '../ui/control';

/** How many of something: from one, or from none, to as many as there can be. */
export class Amount {
  private most = 0;
  private least = 0;

  /** Each button changes the number by its step, `Infinity` for all; where that leads nowhere it is off. */
  constructor(
    private readonly field: { text: string | number },
    private readonly steps: readonly (readonly [button: Control, by: number])[],
    private readonly onChange: () => void = () => {},
  ) {
    for (const [button, by] of steps) button.onClick(() => this.change(by), this);
  }

  /** Also what the player has typed. */
  get value(): number {
    return Number(this.field.text) || 0;
  }

  show(value: number, most: number, least = Math.min(1, most)): void {
    this.most = most;
    this.least = least;
    this.field.text = value;
    this.refresh();
  }

  refresh(): void {
    for (const [button, by] of this.steps) {
      button.enabled = by < 0 ? this.value > this.least : this.value < this.most;
    }
  }

  private change(by: number): void {
    this.show(Math.min(Math.max(this.value + by, this.least), this.most), this.most, this.least);
    this.onChange();
  }
}
