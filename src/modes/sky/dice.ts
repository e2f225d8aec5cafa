import { GameCommonFunc } from '../../common/game';
import { SkyRequest } from '../../constants/modes';
import { DataSkyAdventure } from '../../data/modes/sky';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import { PanelMagicRandom } from './magic';
import { PanelAdventureRandom } from './roll';

/** The screen's controls. */
const part = {
  common: 'n2',
  magic: 'n1',
  leave: 'n6',
} as const;

const checkPeriod = 500;

/** The player's dice on the board in the sky. While one rolls or the piece walks, nothing can be tapped. */
export class DialogSkyAdventure extends BaseDialog<'Tianjietanxian.DialogTianjie'> {
  private readonly sky = model(DataSkyAdventure);

  onInit() {
    super.onInit();
    this.registerPanel('PanelAdventureRandom', 'ui://Tianjietanxian/Comshaizi', PanelAdventureRandom);
    this.registerPanel('PanelMagicRandom', 'ui://Tianjietanxian/Dialogmolishaizi', PanelMagicRandom);
    this.getControl(part.common).onClick(this.rollCommon, this).visible = false;
    this.getControl(part.magic).onClick(this.onMagicDie, this).visible = false;
    this.getControl(part.leave).onClick(() => GameCommonFunc.goToMainCityRandom(), this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    const { event } = this.sky;
    this.on(DataSkyAdventure.refreshData, this.refresh, event);
    this.on(DataSkyAdventure.useMagicRandom, this.rollMagic, event);
    this.on(DataSkyAdventure.beginMove, this.lock, event);
    this.on(DataSkyAdventure.moveToTargetEnd, this.unlock, event);
    this.refresh();
  }

  private refresh() {
    const { data } = this.sky;
    if (!data) return;
    const [common, magic] = [this.getControl(part.common), this.getControl(part.magic)];
    common.visible = true;
    magic.visible = true;
    common.getChild('n2').text = String(data.ptshaizi);
    magic.getChild('n2').text = String(data.mlshanzi);
    common.grayed = data.ptshaizi <= 0;
  }

  private rollCommon() {
    if (this.sky.data!.ptshaizi > 0) this.roll(new Msg.tianjietanxian({ type: SkyRequest.roll }));
  }

  private rollMagic(dianshu: number) {
    this.roll(new Msg.tianjietanxian({ type: SkyRequest.rollMagic, dianshu }));
  }

  private roll(request: Msg.tianjietanxian) {
    this.lock();
    this.showPanel('PanelAdventureRandom');
    ask(request, 'tianjietanxianzhitouziret');
    gameClock.loop(checkPeriod, this, this.giveUp);
  }

  /** The server has refused if it owes no answer any more and the piece doesn't move. */
  private giveUp() {
    if (isAwaited('tianjietanxianzhitouziret')) return;
    gameClock.clearAll(this);
    this.unlock();
    this.hidePanel('PanelAdventureRandom');
  }

  private onMagicDie() {
    if (this.sky.data!.mlshanzi > 0) this.showPanel('PanelMagicRandom');
    else {
      GameCommonFunc.showDialogAlert({
        alertContent: '是否消耗50钻石购买一个魔力骰子',
        callBack: () => this.buyMagicDie(),
      });
    }
  }

  private buyMagicDie() {
    const purchase = new Msg.tianjietanxian({ type: SkyRequest.buyMagic });
    ask(purchase, 'tianjietanxianmianban', this.getControl(part.magic));
  }

  private lock() {
    gameClock.clearAll(this);
    this.root!.touchable = false;
  }

  private unlock() {
    this.root!.touchable = true;
  }

  onPause() {
    super.onPause();
    gameClock.clearAll(this);
  }
}
