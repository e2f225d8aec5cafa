import { drawOne } from '../../data/draw';
import type { SkillRow } from '../../data/rows';
import type { SlotItem } from './skillItem';

/** The blows that a hero strikes by himself. They never have anything to do with a bar. */
const ordinary = [10000, 20000, 30000];

/** What one role can be told to do. From a request until the skill has been played the whole bar waits. */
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

  /** Whoever lies on the ground takes no orders until he is up again. */
  refreshHp(hp: number) {
    if (this.isDown === hp <= 0) return;
    this.isDown = !this.isDown;
    this.free();
  }

  /** The role begins to strike: once for each request, and not when somebody else uses the same skill. */
  begin({ id }: SkillRow) {
    if (this.isCooling || this.current?.id !== id) return;
    this.isCooling = true;
    this.current.doCDAnimation();
  }

  /** Answers whether the bar was freed by it. */
  end(skill: number): boolean {
    if (!this.current || ordinary.includes(skill)) return false;
    this.free();
    return true;
  }

  static pick(items: readonly SlotItem[]): SlotItem | undefined {
    return drawOne(items.filter(({ isReady }) => isReady));
  }
}
