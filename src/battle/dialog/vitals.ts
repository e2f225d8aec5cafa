import type { DialogFight } from './fight';

/** How many percent a bar moves in a second. */
const pace = 40;
export const fullAwakening = 3000;
const awakeningPace = 1200;

/** The controls. */
const part = {
  health: 'n24',
  healthText: 'n25',
  rage: 'n27',
  rageText: 'n28',
  awakening: 'n82',
  transform: 'n83',
} as const;

/** The own hero's health, rage and awakening, at the bottom of the screen. */
export class Vitals {
  private maxHp = 0;
  private maxRage = 0;
  private isRageKnown = false;
  /** The server's latest value. The bar may still be moving towards it. */
  awakening = 0;

  constructor(private readonly dialog: DialogFight) {
    dialog.getControl(part.awakening).setRange(0, fullAwakening, 0);
    this.showAwakening(false);
  }

  begin(maxHp: number, hp: number) {
    this.maxHp = maxHp;
    this.refreshHp(hp);
  }

  refreshHp(hp: number) {
    this.dialog.getControl(part.healthText).text = hp;
    this.move(part.health, this.maxHp > 0 ? (hp / this.maxHp) * 100 : 0);
  }

  learnRage(rage: number, maxRage: number) {
    this.maxRage = maxRage;
    if (!this.isRageKnown) this.dialog.getControl(part.rage).value = this.shareOf(rage);
    this.isRageKnown = true;
    this.refreshRage(rage);
  }

  refreshRage(rage: number) {
    this.dialog.getControl(part.rageText).text = rage;
    this.move(part.rage, this.shareOf(rage));
  }

  private shareOf(rage: number) {
    return this.maxRage > 0 ? (rage / this.maxRage) * 100 : 0;
  }

  private move(name: typeof part.health | typeof part.rage, percent: number) {
    const bar = this.dialog.getControl(name);
    bar.tweenTo(percent, (Math.abs(percent - bar.value) / pace) * 1000);
  }

  refreshAwakening(value: number) {
    this.awakening = value;
    const bar = this.dialog.getControl(part.awakening);
    bar.tweenTo(value, (Math.abs(value - bar.value) / awakeningPace) * 1000);
  }

  /** Only a hero with a companion can transform. */
  showAwakening(hasCompanion: boolean) {
    this.dialog.getControl(part.awakening).visible = hasCompanion;
    this.dialog.getControl(part.transform).enabled = hasCompanion;
  }
}
