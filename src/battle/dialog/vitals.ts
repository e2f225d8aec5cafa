import type { DialogFight } from './fight';

/** Points of a bar that it moves in a second. */
const pace = 40;
export const fullAwakening = 3000;
const awakeningPace = 1200;

/** The own hero's health, rage and awakening, at the bottom of the screen. */
export class Vitals {
  private maxHp = 0;
  private maxRage = 0;
  private isRageKnown = false;
  /** As the server told it last, wherever the bar stands. */
  awakening = 0;

  constructor(private readonly dialog: DialogFight) {
    dialog.getControl('n82').setRange(0, fullAwakening, 0);
    this.showAwakening(false);
  }

  begin(maxHp: number, hp: number) {
    this.maxHp = maxHp;
    this.refreshHp(hp);
  }

  refreshHp(hp: number) {
    this.dialog.getControl('n25').text = hp;
    this.move('n24', this.maxHp > 0 ? (hp / this.maxHp) * 100 : 0);
  }

  learnRage(rage: number, maxRage: number) {
    this.maxRage = maxRage;
    if (!this.isRageKnown) this.dialog.getControl('n27').value = this.shareOf(rage);
    this.isRageKnown = true;
    this.refreshRage(rage);
  }

  refreshRage(rage: number) {
    this.dialog.getControl('n28').text = rage;
    this.move('n27', this.shareOf(rage));
  }

  private shareOf(rage: number) {
    return this.maxRage > 0 ? (rage / this.maxRage) * 100 : 0;
  }

  private move(name: 'n24' | 'n27', percent: number) {
    const bar = this.dialog.getControl(name);
    bar.tweenTo(percent, (Math.abs(percent - bar.value) / pace) * 1000);
  }

  refreshAwakening(value: number) {
    this.awakening = value;
    const bar = this.dialog.getControl('n82');
    bar.tweenTo(value, (Math.abs(value - bar.value) / awakeningPace) * 1000);
  }

  /** Only who has a companion can become like it. */
  showAwakening(hasCompanion: boolean) {
    this.dialog.getControl('n82').visible = hasCompanion;
    this.dialog.getControl('n83').enabled = hasCompanion;
  }
}
