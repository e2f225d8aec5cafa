import { GameCommonFunc } from '../../common/game';
import { followRedPoints } from '../../common/redPoints';
import { GameEventType } from '../../constants/events';
import { RedPoint } from '../../constants/functions';
import { levelsPerLook, MountRequest } from '../../constants/mounts';
import { GameDBCfg } from '../../data/tables';
import { tween } from '../../engine/tween';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Control } from '../../ui/control';
import { MountFigure, standAlone } from './figure';

const fading = 500;
const banners = ['n27', 'n28'] as const;

/** The player's mount: how strong and how fast it is, and whether he rides it. */
export class DialogMount extends BaseDialog<'zuoqi.Dialogzuoqi'> {
  private figure!: MountFigure;
  private mount?: Msg.zuoqimianbanret;
  /** What this opening has shown last; nothing until the first news. */
  private lastLevel?: number;

  onInit() {
    super.onInit();
    this.figure = new MountFigure(this.getControl('n7'), standAlone);
    this.getControl('n1').onClick(this.close, this);
    this.getControl('n4').onClick(this.showLooks, this);
    this.wish('n17', MountRequest.raise);
    this.wish('n5', MountRequest.ride, 1);
    this.wish('n29', MountRequest.ride, 0);
  }

  private wish(name: 'n5' | 'n17' | 'n29', type: MountRequest, id?: number) {
    const button = this.getControl(name);
    button.onClick(() => ask(new Msg.zuoqimianban({ type, id }), 'zuoqimianbanret', button), this);
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.useMountCard, this.showLooks);
    this.on(GameEventType.mountDataRet, this.refreshUI);
    followRedPoints(this, [[this.getControlByPath('n17.n100'), RedPoint.mount]]);
    send(new Msg.zuoqimianban({ type: MountRequest.look }));
  }

  private showLooks() {
    if (!this.mount) return;
    const { waiguangdb: waiguanData, waiguan: currentHuanhua, lv: level } = this.mount;
    show('DialogMountHuanHua', { waiguanData, currentHuanhua, level });
  }

  private refreshUI(mount: Msg.zuoqimianbanret) {
    const { lv, waiguan } = mount;
    if (lv > (this.lastLevel ?? lv)) this.announce(lv % levelsPerLook === 0 ? 'n28' : 'n27');
    this.lastLevel = lv;
    this.mount = mount;
    this.showRiding(mount.qicheng !== 0);
    this.getControl('n6').text = GameDBCfg.Instance.getFeatureCfg(waiguan)?.name ?? '';
    this.getControl('n8').text = lv;
    this.getControl('n23').text = mount.zhali;
    this.showAttributes(mount);
    this.getControlByPath('n22.n0').text = '增加移速:';
    this.getControlByPath('n22.n1').text = `  ${mount.dengjisudu}% + `;
    this.getControlByPath('n22.n2').text = `${mount.huanhuasudu}%`;
    this.getControl('n16').text = mount.hunshinum;
    this.getControl('n15').text = mount.upxh || '满级';
    this.getControl('n17').enabled = mount.upxh > 0;
    void this.figure.show(waiguan);
  }

  private showRiding(isRidden: boolean) {
    const [on, off] = [this.getControl('n5'), this.getControl('n29')];
    on.visible = on.touchable = !isRidden;
    off.visible = off.touchable = isRidden;
  }

  private showAttributes({ jcsx, zongshuxing }: Msg.zuoqimianbanret) {
    this.getControl('n21').fill(jcsx, (row, attribute, i) => {
      row.getChild('n0').text = `${GameCommonFunc.getAttributeDisplayName(attribute.id)}:`;
      row.getChild('n1').text = `  ${attribute.n} +`;
      row.getChild('n2').text = zongshuxing[i] ? ` ${zongshuxing[i].n}` : '';
    });
  }

  /** Comes, stays for a moment and goes. A new one takes the place of another that is still there. */
  private announce(name: (typeof banners)[number]) {
    for (const other of banners) this.getControl(other).visible = false;
    const banner: Control = this.getControl(name);
    const hide = () => {
      banner.visible = false;
    };
    banner.visible = true;
    banner.node.alpha = 0;
    const leave = () => tween(banner.node, { alpha: 0 }, fading, { delay: fading, onEnd: hide });
    tween(banner.node, { alpha: 1 }, fading, { replace: true, onEnd: leave });
  }
}
