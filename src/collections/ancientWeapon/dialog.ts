import { PaperDoll } from '../../actors/paperDoll';
import { ArmsPanel, ArmsRequest } from '../../constants/ancientWeapons';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';

const nearer = 1.08;

/** A weapon of the old days, as the player brings it back: its level, and the looks that his own one can take on. */
export class DialogGuDaiBingZhuang extends BaseDialog<'Gudaibingzhuang.DialogGudaibingzhuang'> {
  private readonly player = model(DataPlayer);
  private doll!: PaperDoll;
  /** Rows of the weapons' table. */
  private looks: readonly number[] = [];
  private index = 0;
  /** The look that his weapon has now. */
  private changed = 0;

  private get row() {
    const id = this.looks[this.index];
    return id ? GameDBCfg.Instance.getWeaponCfg(id) : undefined;
  }

  onInit() {
    super.onInit();
    this.doll = new PaperDoll(this.getControl('n16'), nearer);
    this.getControl('n2').onClick(this.close, this);
    this.getControl('n6').onClick(() => this.browse(-1), this);
    this.getControl('n5').onClick(() => this.browse(1), this);
    this.getControl('n15').onClick(this.transform, this);
    this.getControl('n11').onClick(this.raise, this);
    this.getControl('n7').onClick(() => show('DialogPartPos'), this);
    this.getControl('n8').onClick(() => show('DialogStarProtect'), this);
  }

  onResume() {
    super.onResume();
    this.hear('arms_ret', this.onArms);
    this.showDoll();
    send(new Msg.arms_func({ type: ArmsRequest.look, panel: ArmsPanel.weapon }));
  }

  private onArms(arms: Msg.arms_ret) {
    this.getControl('n7').getChild('n100').visible = arms.red1 === 1;
    this.getControl('n8').getChild('n100').visible = arms.red2 === 1;
    this.getControl('n9').text = `lv.${arms.maxlv}`;
    const bar = this.getControl('n14');
    bar.max = arms.maxexp;
    bar.value = arms.curexp;
    this.getControl('n13').text = `${arms.num}/${arms.csm || '满级'}`;
    this.getControl('n11').enabled = arms.csm > 0;
    this.getControl('n11').getChild('n100').visible = arms.num >= arms.csm && arms.state === 0;
    this.looks = arms.ids.map(({ wid }) => wid);
    this.index = Math.max(this.looks.length - 1, 0);
    this.changed = arms.changeid;
    if (this.row) this.getControl('n10').text = this.row.name;
    this.showLook();
  }

  private browse(by: number) {
    this.index += by;
    this.showLook();
  }

  private showLook() {
    if (this.row) this.getControl('n15').getChild('n1').text = this.isWorn ? '取消幻化' : '幻化';
    this.getControl('n6').enabled = this.index > 0;
    this.getControl('n5').enabled = this.index < this.looks.length - 1;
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
    ask(wish, 'arms_ret', this.getControl('n15'));
  }

  private raise() {
    const wish = new Msg.arms_func({ type: ArmsRequest.raise, panel: ArmsPanel.weapon });
    ask(wish, 'arms_ret', this.getControl('n11'));
  }
}
