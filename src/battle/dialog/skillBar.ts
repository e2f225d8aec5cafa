import { drawOne } from '../../data/draw';
import type { SkillRow } from '../../data/rows';
import type { SlotItem } from './skillItem';

/** The ordinary attacks of the three callings. They aren't on any bar. */
const ordinary = [10000, 20000, 30000];

/** The skills of one role. From a request until the skill has been played the whole bar is locked. */
export class SkillBar {
  private current?: SlotItem;
  private isCooling = false;
  private isDown = false;

  constructor(private readonly items: () => readonly SlotItem[]) {}

  get isHold() {
    return this.isDown || !!this.current;
  }

  readonly release = (item: SlotItem) => {
    if (this.isHold || !item.isReady) return;
    this.current = item;
    this.isCooling = false;
    for (const each of this.items()) each.lock(true);
    item.request();
  };

  free() {
    this.current = undefined;
    for (const item of this.items()) item.lock(this.isDown);
  }

  /** A role without health takes no orders until it is healed. */
  refreshHp(hp: number) {
    if (this.isDown === hp <= 0) return;
    this.isDown = !this.isDown;
    this.free();
  }

  /** A skill begins, and its cooldown with it: once for each request, although other fighters' skills are told here, too. */
  begin({ id }: SkillRow) {
    if (this.isCooling || this.current?.id !== id) return;
    this.isCooling = true;
    this.current.doCDAnimation();
  }

  /** Returns whether this has freed the bar. */
  end(skill: number): boolean {
    if (!this.current || ordinary.includes(skill)) return false;
    this.free();
    return true;
  }

  static pick(items: readonly SlotItem[]): SlotItem | undefined {
    return drawOne(items.filter(({ isReady }) => isReady));
  }
}
