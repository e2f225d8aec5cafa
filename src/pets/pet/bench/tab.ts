import { BasePanel } from '../../../framework/panel';
import { createComponent } from '../../../ui/packages';
import { PetEquipEnterGrade } from './advance';
import type { PetBench } from './bench';
import { PetEquipRefining } from './refining';
import { PetEquipGodHeadSoul } from './sockets';
import { PetEquipStrength } from './strengthen';

const tabs = [
  { button: 'n26', component: 'Comzhuangbeiqianghua', Bench: PetEquipStrength },
  { button: 'n27', component: 'Comlianhua', Bench: PetEquipRefining },
  { button: 'n28', component: 'Comzhuangbeishengezhihun', Bench: PetEquipGodHeadSoul },
  { button: 'n52', component: 'Comzhuangbeijinjie', Bench: PetEquipEnterGrade },
] as const;

/** Work on what pets wear. Two of the benches are still closed. */
export class PanelEquipOp extends BasePanel<'yingling.Panlzhuangbei'> {
  private readonly benches = new Map<number, PetBench>();

  onInit() {
    for (const [i, { button }] of tabs.entries())
      this.getControl(button).onClick(() => this.onClickChildPanel(i), this);
    for (const closed of ['n27', 'n52'] as const) this.getControl(closed).enabled = false;
  }

  onResume() {
    this.getControl('n26').selected = true;
    this.onClickChildPanel(0);
  }

  private onClickChildPanel(index: number) {
    for (const [i, bench] of this.benches) if (i !== index) bench.showPanel(false);
    this.getChildPanel(index).showPanel(true);
  }

  private getChildPanel(index: number): PetBench {
    const known = this.benches.get(index);
    if (known) return known;
    const { component, Bench } = tabs[index];
    const root = createComponent('yingling', component);
    root.name = component;
    const bench = new Bench(root as never) as unknown as PetBench;
    const { x, y } = this.getControl('n37');
    bench.root.setPosition(x, y);
    this.root.addChild(bench.root);
    this.benches.set(index, bench);
    return bench;
  }

  onPause() {
    for (const bench of this.benches.values()) bench.showPanel(false);
  }
}
