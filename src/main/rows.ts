import type { Control } from '../ui/control';

/** 1 goes to the left, 2 to the right, 3 up and 4 down. */
type Way = 1 | 2 | 3 | 4;

/** A row of buttons that closes up wherever one is hidden. */
export class SortUIItem {
  private readonly components: Control[] = [];

  constructor(
    private readonly startPos: number,
    private readonly size: number,
    private readonly space: number,
    private readonly type: Way = 1,
  ) {}

  addComponent(control: Control) {
    control.visible = false;
    this.components.push(control);
  }

  addComponents(controls: readonly Control[]) {
    for (const control of controls) this.addComponent(control);
  }

  sort() {
    const axis = this.type <= 2 ? 'x' : 'y';
    const step = (this.size + this.space) * (this.type === 2 || this.type === 4 ? 1 : -1);
    let position = this.startPos;
    for (const control of this.components) {
      if (!control.visible) continue;
      control[axis] = position;
      position += step;
    }
  }
}
