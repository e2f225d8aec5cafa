/*
 * Shows one star's details and turns a tap on an action into a request or into the start of
 * feeding. The opener decides through `StarTips` which actions are offered and whether a price
 * shows. `wishes` maps an action to its request; an action without an entry there goes to `feed`,
 * which passes the star on through `DataAstrolog`. After either, the screen closes without waiting
 * for an answer.
 */
import { GameCommonFunc } from '../../common/game';
import { AstrologSendMsgType as Ask, StarLock } from '../../constants/collections';
import { AstrologTipsType as Action, DataAstrolog } from '../../data/collections/astrolog';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr, show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';
import { askSky, type SkyFields, type StarTips } from './requests';
import { StarView } from './starView';

/** What each action asks of the server. Feeding a star begins on a screen of its own. */
const wishes: Partial<Record<Action, (oid: number) => [Ask, SkyFields]>> = {
  [Action.sell]: (ida) => [Ask.aKeySale, { ida }],
  [Action.getStar]: (ida) => [Ask.onceRecive, { ida }],
  // For locking, `ida` carries the wanted state, so the star's `oid` moves to `idb`.
  [Action.lock]: (idb) => [Ask.starLockState, { ida: StarLock.lock, idb }],
  [Action.unLock]: (idb) => [Ask.starLockState, { ida: StarLock.unlock, idb }],
  [Action.equip]: (ida) => [Ask.equipStar, { ida }],
  [Action.equipOut]: (ida) => [Ask.equipOutStar, { ida }],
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

  onResume(tips: StarTips) {
    const { starData, arrayType, isCanSell } = tips;
    super.onResume(starData);
    const row = this.view.show(starData.id);
    const name = this.getControl(part.name);
    name.text = row ? `${row.TemplateName}  LV.${row.Level}` : '';
    name.color = GameCommonFunc.getQualityColorStr(row?.Profile ?? 0);
    this.getControl(part.exp).text = row ? `经验 ${starData.exp}/${row.UpExp}` : '';
    this.getControl(part.effect).text = row?.describe ?? '';
    this.getControl(part.price).text = row?.Sell ? `价格：${row.SellGold}` : '不可出售';
    this.getControl(part.price).visible = !!row && isCanSell;
    // Without a table row no action is offered, whatever the opener asked for.
    this.showActions(row ? arrayType : [], tips, row?.UpExp ?? 0);
    // This asks about the kind of star, so it sends `id`, whereas the actions send the `oid` of
    // the single star.
    askSky(Ask.starAttribute, { ida: starData.id });
  }

  private showActions(types: readonly Action[], { starData, among }: StarTips, upExp: number) {
    this.getControl(part.actions).fill(types, (button, type) => {
      button.title = model(DataAstrolog).getTipsBtnName(type);
      // A star whose row has `UpExp` 0, or none, can't be fed, so its button is disabled.
      button.enabled = type !== Action.eat || upExp > 0;
      button.onlyClick(() => {
        // A new action needs an entry in `wishes`, or its button will start feeding.
        const wish = wishes[type]?.(starData.oid);
        if (wish) askSky(...wish, among);
        else feed(starData);
        this.close();
      }, this);
    });
  }
}

function feed(star: Msg.zhanxingxinghunDB) {
  // Set before the feeding screen opens, since that screen is told of the star only through the
  // model.
  model(DataAstrolog).currentEatingStar = star;
  DialogMgr.Instance.destroyDialog('DialogStarBag');
  show('DialogStarEat');
}
