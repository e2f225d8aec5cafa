import { TipsManager } from '../framework/tips';
import type { Control } from '../ui/control';

/** What each button adds to the number. */
const steps = { least: -Infinity, tenLess: -10, less: -1, more: 1, tenMore: 10, most: Infinity };

type Buttons = { readonly [Name in keyof typeof steps]?: Control };

/** Lets the player choose a number by buttons. Those that can't change it any more are disabled. */
export class Amount {
  private readonly buttons: readonly { button: Control; by: number }[];
  private most = 0;
  private least = 0;

  constructor(
    private readonly field: { text: string | number },
    buttons: Buttons,
    private readonly onChange: () => void = () => {},
  ) {
    this.buttons = Object.entries(buttons).map(([name, button]) => ({ button, by: steps[name as keyof Buttons] }));
    for (const { button, by } of this.buttons) button.onClick(() => this.change(by), this);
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

  /** If the number is above the maximum, the buttons that add to it stay enabled: a tap tells the player why not. */
  refresh(): void {
    for (const { button, by } of this.buttons) {
      button.enabled = by < 0 ? this.value > this.least : this.value !== this.most;
    }
  }

  private change(by: number): void {
    if (by > 0 && this.value > this.most) TipsManager.Instance.addTips('已到达最大数量');
    this.show(Math.min(Math.max(this.value + by, this.least), this.most), this.most, this.least);
    this.onChange();
  }
}
