import { tellItem } from '../../common/itemTips';
import { ArmsPanel } from '../../constants/ancientWeapons';
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import type { Msg } from '../../net/messages';
import { SideDialog, side } from './side';

const buttons = ['n17', 'n18', 'n19'] as const;

/** The controls of a piece's button. */
const piece = { name: 'n5', level: 'n4', redPoint: 'n100' } as const;

/** The pieces of armour that belong to an ancient weapon. */
export class DialogPartPos extends SideDialog<'Gudaibingzhuang.Dialogbujian'> {
  private parts: readonly Msg.parts_db[] = [];

  constructor() {
    super(ArmsPanel.parts, 'parts_ret');
  }

  onInit() {
    super.onInit();
    this.getControl('n2').onClick(this.close, this);
    this.getControl(side.raise).onClick(this.raiseChosen, this);
    this.getControl(side.material).onClick(this.tellMaterial, this);
    for (const [i, name] of buttons.entries()) this.getControl(name).onClick(() => this.choose(i), this);
  }

  onResume() {
    this.hear('parts_ret', this.onParts);
    super.onResume();
  }

  private onParts({ dataTab }: Msg.parts_ret) {
    this.parts = dataTab;
    const { sex } = model(DataPlayer);
    for (const [i, name] of buttons.entries()) {
      const part = dataTab[i];
      const button = this.getControl(name);
      button.visible = !!part;
      if (!part) continue;
      const isAwake = part.state !== 0;
      button.getChild(piece.name).text = part.name;
      button.getChild('icon').url = `ui://Gudaibingzhuang/bujian_${sex}_${part.type}`;
      button.getChild(piece.level).text = isAwake ? `${part.lv}级` : '';
      button.enabled = isAwake;
      if (part.csm !== 0 && part.state === 1) button.getChild(piece.redPoint).visible = part.num >= part.csm;
    }
    this.choose(this.chosen);
  }

  private choose(index: number) {
    this.chosen = index;
    const part = this.parts[index];
    if (!part) return;
    this.getControl(buttons[index]).selected = true;
    this.getControl(side.title).text = `${part.name} ${part.lv}级`;
    const material = { id: part.csmid, held: part.num, needed: part.csm };
    this.showMaterial(this.getControl(side.materialCount), this.getControl(side.material), material);
    this.showAttributes(this.getControl('n24'), part.atr);
  }

  /** Hides the red point first: the answer speaks only of pieces that can still be raised. */
  private raiseChosen() {
    this.getControl(buttons[this.chosen]).getChild(piece.redPoint).visible = false;
    this.raise();
  }

  private tellMaterial() {
    const part = this.parts[this.chosen];
    if (part) tellItem(part.csmid);
  }
}
