/*
 * Shows damage and healing as numbers that rise and fade. show() chooses a look, takes an idle
 * number of that look or makes one, resets it and starts its motion. When the last tween of the
 * motion ends, the number goes back to the idle list. Running tweens are kept in a set so that
 * clear() can stop them.
 */
import { type DamageData, DamageType } from '../../actors/records';
import { type Tween, tween } from '../../engine/tween';
import type { AnyComponent } from '../../ui/component';
import type { Label } from '../../ui/label';
import { createComponent } from '../../ui/packages';

const looks = {
  damage: 'shuzi_zhandoushanghai',
  heal: 'shuzi_zhiliaoshuzi',
  critical: 'shuzi_baojishanghai',
} as const;
type Look = keyof typeof looks;

interface FloatingNumber {
  root: AnyComponent;
  label: Label;
  restY: number;
}

/** The numbers that rise from a fighter who is hit or healed. Faded ones are used again. */
export class FloatingNumbers {
  /**
   * One list for each look, because the looks are different components and can't stand in for each
   * other.
   */
  private readonly idle: Record<Look, FloatingNumber[]> = { damage: [], heal: [], critical: [] };
  private readonly moving = new Set<Tween>();

  constructor(private readonly layer: AnyComponent) {}

  show({ num, crit, type, x, y }: Pick<DamageData, 'num' | 'crit' | 'type' | 'x' | 'y'>) {
    if (num < 0) return;
    // A critical hit decides the look even for healing, but the motion below follows the type, so
    // a critical heal floats.
    const look = crit ? 'critical' : type === DamageType.heal ? 'heal' : 'damage';
    const number = this.idle[look].pop() ?? this.make(look);
    const { root, label } = number;
    // Scatters numbers so that they overlap less: up to 30 to either side, and between 40 above
    // the point and the point itself.
    root.setPosition(x + (Math.random() - 0.5) * 60, y + (Math.random() - 0.5) * 40 - 20);
    root.visible = true;
    this.layer.addChild(root);
    // Adds less than 5% at random to the display: 1000 appears as 1000 to 1049.
    label.text = Math.floor(num * (1 + Math.random() * 0.05));
    // A number used before was left higher up and transparent.
    label.y = number.restY;
    label.alpha = 1;
    const end = () => {
      root.visible = false;
      this.idle[look].push(number);
    };
    if (type === DamageType.heal) this.float(number, end);
    else this.pop(number, crit ? 1.2 : 1, end);
  }

  /** For damage that no step of the fight tells. */
  onDealSpicalDamage(type: number, num: number, x: number, y: number) {
    if (num > 0) this.show({ type, num, x, y, crit: false });
  }

  private make(look: Look): FloatingNumber {
    const root = createComponent('Zhandou', looks[look]);
    const label = root.getChild('title');
    label.setPivot(0.5, 0.5);
    root.touchable = false;
    return { root, label, restY: label.y };
  }

  private pop({ label, restY }: FloatingNumber, size: number, end: () => void) {
    label.setScale(0.3);
    // Grows and rises for 200 ms, then waits 500 and fades for 200.
    this.move(label, { scaleX: size, scaleY: size, y: restY - 60 }, 200, () => {
      this.move(label, { alpha: 0, y: restY - 80 }, 200, end, 500);
    });
  }

  private float({ label, restY }: FloatingNumber, end: () => void) {
    label.setScale(1);
    this.move(label, { y: restY - 100 }, 1000);
    // The fade starts halfway up and ends last, at 1500 ms, so it is the one that returns the
    // number.
    this.move(label, { alpha: 0 }, 1000, end, 500);
  }

  private move(label: Label, to: Parameters<typeof tween<Label>>[1], ms: number, onEnd?: () => void, delay = 0) {
    const started: Tween = tween(label, to, ms, {
      ease: 'quadOut',
      delay,
      onEnd: () => {
        this.moving.delete(started);
        onEnd?.();
      },
    });
    this.moving.add(started);
  }

  clear() {
    for (const each of this.moving) each.stop();
    this.moving.clear();
  }
}
