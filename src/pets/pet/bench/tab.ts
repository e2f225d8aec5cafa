import { BasePanel } from '../../../framework/panel';
import { createComponent } from '../../../ui/packages';
import { PetEquipEnterGrade } from './advance';
import type { AnyBench } from './bench';
import { PetEquipRefining } from './refining';
import { PetEquipGodHeadSoul } from './sockets';
import { PetEquipStrength } from './strengthen';

/** Where the benches are put. */
const place = 'n37';
const tabs = [
  { button: 'n26', make: () => new PetEquipStrength(createComponent('yingling', 'Comzhuangbeiqianghua')) },
  { button: 'n27', make: () => new PetEquipRefining(createComponent('yingling', 'Comlianhua')) },
  { button: 'n28', make: () => new PetEquipGodHeadSoul(createComponent('yingling', 'Comzhuangbeishengezhihun')) },
  { button: 'n52', make: () => new PetEquipEnterGrade(createComponent('yingling', 'Comzhuangbeijinjie')) },
] as const;

/** The benches for pets' gear, each with its button. Two of them aren't open yet. */
export class PanelEquipOp extends BasePanel<'yingling.Panlzhuangbei'> {
  private readonly benches = new Map<number, AnyBench>();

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

  private getChildPanel(index: number): AnyBench {
    const known = this.benches.get(index);
    if (known) return known;
    const bench: AnyBench = tabs[index].make();
    bench.root.name = bench.root.address.split('/')[1];
    const { x, y } = this.getControl(place);
    bench.root.setPosition(x, y);
    this.root.addChild(bench.root);
    this.benches.set(index, bench);
    return bench;
  }

  onPause() {
    for (const bench of this.benches.values()) bench.showPanel(false);
  }
}
