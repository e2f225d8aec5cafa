import { tellItem } from '../../common/itemTips';
import { ArmsPanel } from '../../constants/ancientWeapons';
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import type { Msg } from '../../net/messages';
import { SideDialog } from './side';

const buttons = ['n17', 'n18', 'n19'] as const;

/** The pieces of armour that belong to an ancient weapon. */
export class DialogPartPos extends SideDialog<'Gudaibingzhuang.Dialogbujian'> {
  private parts: readonly Msg.parts_db[] = [];

  constructor() {
    super(ArmsPanel.parts, 'parts_ret');
  }

  onInit() {
    super.onInit();
    this.getControl('n2').onClick(this.close, this);
    this.getControl('n11').onClick(this.raiseChosen, this);
    this.getControl('n23').onClick(this.tellMaterial, this);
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
      button.getChild('n5').text = part.name;
      button.getChild('icon').url = `ui://Gudaibingzhuang/bujian_${sex}_${part.type}`;
      button.getChild('n4').text = isAwake ? `${part.lv}级` : '';
      button.enabled = isAwake;
      if (part.csm !== 0 && part.state === 1) button.getChild('n100').visible = part.num >= part.csm;
    }
    this.choose(this.chosen);
  }

  private choose(index: number) {
    this.chosen = index;
    const part = this.parts[index];
    if (!part) return;
    this.getControl(buttons[index]).selected = true;
    this.getControl('n21').text = `${part.name} ${part.lv}级`;
    const material = { id: part.csmid, held: part.num, needed: part.csm };
    this.showMaterial(this.getControl('n13'), this.getControl('n23'), material);
    this.showAttributes(this.getControl('n24'), part.atr);
  }

  /** The answer says whether it can go on, but nothing about a part that can't. */
  private raiseChosen() {
    this.getControl(buttons[this.chosen]).getChild('n100').visible = false;
    this.raise(this.getControl('n11'));
  }

  private tellMaterial() {
    const part = this.parts[this.chosen];
    if (part) tellItem(part.csmid);
  }
}
