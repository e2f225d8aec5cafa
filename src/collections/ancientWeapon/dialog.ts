import { PaperDoll } from '../../actors/paperDoll';
import { ArmsPanel, ArmsRequest } from '../../constants/ancientWeapons';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';

const nearer = 1.08;

/** The screen's controls. */
const part = {
  name: 'n10',
  level: 'n9',
  exp: 'n14',
  essences: 'n13',
  raise: 'n11',
  previous: 'n6',
  next: 'n5',
  transform: 'n15',
  armour: 'n7',
  stars: 'n8',
} as const;
const redPoint = 'n100';

/** The ancient weapon: its level, and the looks that it lends to the player's own weapon. */
export class DialogGuDaiBingZhuang extends BaseDialog<'Gudaibingzhuang.DialogGudaibingzhuang'> {
  private readonly player = model(DataPlayer);
  private doll!: PaperDoll;
  /** Ids in the weapons' table. */
  private looks: readonly number[] = [];
  private index = 0;
  /** The look that the player's weapon has now. */
  private changed = 0;

  private get row() {
    const id = this.looks[this.index];
    return id ? GameDBCfg.Instance.getWeaponCfg(id) : undefined;
  }

  onInit() {
    super.onInit();
    this.doll = new PaperDoll(this.getControl('n16'), nearer);
    this.getControl('n2').onClick(this.close, this);
    this.getControl(part.previous).onClick(() => this.browse(-1), this);
    this.getControl(part.next).onClick(() => this.browse(1), this);
    this.getControl(part.transform).onClick(this.transform, this);
    this.getControl(part.raise).onClick(this.raise, this);
    this.getControl(part.armour).onClick(() => show('DialogPartPos'), this);
    this.getControl(part.stars).onClick(() => show('DialogStarProtect'), this);
  }

  onResume() {
    super.onResume();
    this.hear('arms_ret', this.onArms);
    this.showDoll();
    // Nobody pays a price that isn't shown yet.
    const wish = new Msg.arms_func({ type: ArmsRequest.look, panel: ArmsPanel.weapon });
    ask(wish, 'arms_ret', this.getControl(part.raise));
  }

  private onArms(arms: Msg.arms_ret) {
    this.getControl(part.armour).getChild(redPoint).visible = arms.red1 === 1;
    this.getControl(part.stars).getChild(redPoint).visible = arms.red2 === 1;
    this.getControl(part.level).text = `lv.${arms.maxlv}`;
    const bar = this.getControl(part.exp);
    bar.max = arms.maxexp;
    bar.value = arms.curexp;
    this.getControl(part.essences).text = `${arms.num}/${arms.csm}`;
    this.getControl(part.raise).getChild(redPoint).visible = arms.num >= arms.csm && arms.state === 0;
    this.looks = arms.ids.map(({ wid }) => wid);
    this.index = Math.max(this.looks.length - 1, 0);
    this.changed = arms.changeid;
    if (this.row) this.getControl(part.name).text = this.row.name;
    this.showLook();
  }

  private browse(by: number) {
    this.index += by;
    this.showLook();
  }

  private showLook() {
    if (this.row) this.getControl(part.transform).getChild('n1').text = this.isWorn ? '取消幻化' : '幻化';
    this.getControl(part.previous).enabled = this.index > 0;
    this.getControl(part.next).enabled = this.index < this.looks.length - 1;
    this.showDoll();
  }

  private get isWorn() {
    return this.row?.featureid === this.changed;
  }

  private showDoll() {
    void this.doll.show({ ...this.player.looks, weapon: this.row?.featureid ?? 0 });
  }

  private transform() {
    if (!this.row) return;
    const wish = new Msg.arms_func({ type: ArmsRequest.transform, id: this.isWorn ? 0 : this.row.featureid });
    ask(wish, 'arms_ret', this.getControl(part.transform));
  }

  private raise() {
    const wish = new Msg.arms_func({ type: ArmsRequest.raise, panel: ArmsPanel.weapon });
    ask(wish, 'arms_ret', this.getControl(part.raise));
  }
}
