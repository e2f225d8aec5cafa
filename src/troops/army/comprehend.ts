import { showProgress } from '../../common/progress';
import { GameEventType } from '../../constants/events';
import { GameDBCfg } from '../../data/tables';
import { DataBuDui } from '../../data/troops/troops';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { TipsManager } from '../../framework/tips';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { changeUnderFinger } from '../../ui/touch';
import { showTrait, showTraitRules } from './traits';

/** Teaches a troop another trait, which replaces the present one if the player wants it. */
export class Dialogtexing extends BaseDialog<'budui.Dialogtexing'> {
  private troop!: Msg.buduiDB;

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('help').onClick(showTraitRules, this);
    this.getControlByPath('choices.comprehend').onClick(this.onClickLingWu, this);
    this.getControlByPath('choices.replace').onClick(this.onClickReplaceCharacter, this);
    const tell = (trait: number) => void show('TroopCharacterTips', trait);
    this.getControlByPath('own.picture').onClick(() => tell(this.troop.texingid), this);
    this.getControlByPath('learned.picture').onClick(() => tell(this.troop.suijitxid), this);
  }

  onResume(troop: Msg.buduiDB) {
    super.onResume(troop);
    this.on(GameEventType.refreshBuduiCharacter, this.onTrait);
    this.on(GameEventType.transformCharacter, this.onTrait);
    this.refreshUI(troop);
    model(DataBuDui).holdOrders(this.getControl('choices'));
  }

  private onTrait() {
    // The second tap of a hasty two would pay to replace a trait that the player hasn't seen yet.
    changeUnderFinger();
    // The news may be about another troop.
    this.refreshUI(model(DataBuDui).buduiDB.get(this.troop.id));
  }

  private refreshUI(troop?: Msg.buduiDB | null) {
    if (!troop) return;
    this.troop = troop;
    showProgress(this.getControl('blessing'), troop.zhufuzhi, troop.maxzhufuzhi);
    showTrait(this.getControl('own'), troop.texingid);
    const isNew = !!showTrait(this.getControl('learned'), troop.suijitxid);
    this.getControl('learned').visible = isNew;
    this.getControlByPath('choices.replace').visible = isNew;
  }

  private onClickLingWu() {
    const { id, texingid, suijitxid } = this.troop;
    const tables = GameDBCfg.Instance;
    const own = tables.getTroopsCharacterCfg(texingid);
    if (!own) return;
    const learned = suijitxid ? tables.getTroopsCharacterCfg(suijitxid) : undefined;
    if (learned && learned.lv > own.lv) {
      TipsManager.Instance.addTips('当前有更好的特性存在');
      return;
    }
    ask(new Msg.buduitexingzhuanhuan({ buduiid: id }), 'buduitexingzhuanhuanret', this.getControl('choices'));
  }

  private onClickReplaceCharacter() {
    const wish = new Msg.buduitexingtihuanid({ buduiid: this.troop.id });
    ask(wish, 'buduitexingzhuanhuanret', this.getControl('choices'));
  }
}
