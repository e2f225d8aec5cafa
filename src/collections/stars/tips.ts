import { GameCommonFunc } from '../../common/game';
import { AstrologSendMsgType as Ask, StarLock } from '../../constants/collections';
import { AstrologTipsType as Action, DataAstrolog } from '../../data/collections/astrolog';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr, show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';
import { askSky, type StarTips } from './requests';
import { StarView } from './starView';

const actions: Record<Action, (star: Msg.zhanxingxinghunDB) => void> = {
  [Action.sell]: ({ oid }) => askSky(Ask.aKeySale, { ida: oid }),
  [Action.getStar]: ({ oid }) => askSky(Ask.onceRecive, { ida: oid }),
  [Action.eat]: (star) => {
    model(DataAstrolog).currentEatingStar = star;
    DialogMgr.Instance.destroyDialog('DialogStarBag');
    show('DialogStarEat');
  },
  [Action.lock]: ({ oid }) => askSky(Ask.starLockState, { ida: StarLock.lock, idb: oid }),
  [Action.unLock]: ({ oid }) => askSky(Ask.starLockState, { ida: StarLock.unlock, idb: oid }),
  [Action.equip]: ({ oid }) => askSky(Ask.equipStar, { ida: oid }),
  [Action.equipOut]: ({ oid }) => askSky(Ask.equipOutStar, { ida: oid }),
};

/** The screen's controls. */
const part = { name: 'n33', effect: 'n36', exp: 'n47', price: 'n45', actions: 'n44' } as const;

/** Tells about a star, and offers what can be done with it at the place where it was tapped. */
export class DialogStarTips extends BaseDialog<'Zhanxing.Dialogxingyuntips'> {
  private view!: StarView;

  onInit() {
    super.onInit();
    this.view = new StarView(this.getControl('star'));
    this.getControl('n30').onClick(this.close, this);
  }

  onResume({ starData, arrayType, isCanSell }: StarTips) {
    super.onResume(starData);
    const row = this.view.show(starData.id);
    const name = this.getControl(part.name);
    name.text = row ? `${row.TemplateName}  LV.${row.Level}` : '';
    name.color = GameCommonFunc.getQualityColorStr(row?.Profile ?? 0);
    this.getControl(part.exp).text = row ? `经验 ${starData.exp}/${row.UpExp}` : '';
    this.getControl(part.effect).text = row?.describe ?? '';
    this.getControl(part.price).text = row?.Sell ? `价格：${row.SellGold}` : '不可出售';
    this.getControl(part.price).visible = !!row && isCanSell;
    this.showActions(row ? arrayType : [], starData, row?.UpExp ?? 0);
    askSky(Ask.starAttribute, { ida: starData.id });
  }

  private showActions(types: readonly Action[], star: Msg.zhanxingxinghunDB, upExp: number) {
    this.getControl(part.actions).fill(types, (button, type) => {
      button.title = model(DataAstrolog).getTipsBtnName(type);
      button.enabled = type !== Action.eat || upExp > 0;
      button.onlyClick(() => {
        actions[type](star);
        this.close();
      }, this);
    });
  }
}
