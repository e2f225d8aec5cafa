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

/** The screen's controls. */
const part = {
  figure: 'n7',
  name: 'n6',
  level: 'n8',
  power: 'n23',
  attributes: 'n21',
  speed: 'n22.n0',
  speedOfLevel: 'n22.n1',
  speedOfLooks: 'n22.n2',
  stones: 'n16',
  stonesNeeded: 'n15',
  raise: 'n17',
  looks: 'n4',
  mount: 'n5',
  dismount: 'n29',
  newLevel: 'n27',
  newLook: 'n28',
} as const;

const fading = 500;
const banners = [part.newLevel, part.newLook] as const;

/** The player's mount: how strong and how fast it is, and whether the player rides it. */
export class DialogMount extends BaseDialog<'zuoqi.Dialogzuoqi'> {
  private figure!: MountFigure;
  private mount?: Msg.zuoqimianbanret;
  /** The level shown last since the screen was opened. */
  private lastLevel?: number;

  onInit() {
    super.onInit();
    this.figure = new MountFigure(this.getControl(part.figure), standAlone);
    this.getControl('n1').onClick(this.close, this);
    this.getControl(part.looks).onClick(this.showLooks, this);
    this.wish(part.raise, MountRequest.raise);
    this.wish(part.mount, MountRequest.ride, 1);
    this.wish(part.dismount, MountRequest.ride, 0);
  }

  private wish(name: (typeof part)['raise' | 'mount' | 'dismount'], type: MountRequest, id?: number) {
    const button = this.getControl(name);
    button.onClick(() => ask(new Msg.zuoqimianban({ type, id }), 'zuoqimianbanret', button), this);
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.useMountCard, this.showLooks);
    this.on(GameEventType.mountDataRet, this.refreshUI);
    followRedPoints(this, [[this.getControlByPath('n17.n100'), RedPoint.mount]]);
    send(new Msg.zuoqimianban({ type: MountRequest.look }), 'zuoqimianbanret');
  }

  private showLooks() {
    if (!this.mount) return;
    const { waiguangdb: waiguanData, waiguan: currentHuanhua, lv: level } = this.mount;
    show('DialogMountHuanHua', { waiguanData, currentHuanhua, level });
  }

  private refreshUI(mount: Msg.zuoqimianbanret) {
    const { lv, waiguan } = mount;
    if (lv > (this.lastLevel ?? lv)) this.announce(lv % levelsPerLook === 0 ? part.newLook : part.newLevel);
    this.lastLevel = lv;
    this.mount = mount;
    this.showRiding(mount.qicheng !== 0);
    this.getControl(part.name).text = GameDBCfg.Instance.getFeatureCfg(waiguan)?.name ?? '';
    this.getControl(part.level).text = lv;
    this.getControl(part.power).text = mount.zhali;
    this.showAttributes(mount);
    this.getControlByPath(part.speed).text = '增加移速:';
    this.getControlByPath(part.speedOfLevel).text = `  ${mount.dengjisudu}% + `;
    this.getControlByPath(part.speedOfLooks).text = `${mount.huanhuasudu}%`;
    this.getControl(part.stones).text = mount.hunshinum;
    this.getControl(part.stonesNeeded).text = mount.upxh;
    void this.figure.show(waiguan);
  }

  private showRiding(isRidden: boolean) {
    const [on, off] = [this.getControl(part.mount), this.getControl(part.dismount)];
    on.visible = on.touchable = !isRidden;
    off.visible = off.touchable = isRidden;
  }

  private showAttributes({ jcsx, zongshuxing }: Msg.zuoqimianbanret) {
    this.getControl(part.attributes).fill(jcsx, (row, attribute, i) => {
      row.getChild('n0').text = `${GameCommonFunc.getAttributeDisplayName(attribute.id)}:`;
      row.getChild('n1').text = `  ${attribute.n} +`;
      row.getChild('n2').text = zongshuxing[i] ? ` ${zongshuxing[i].n}` : '';
    });
  }

  /** Shows a banner for a moment, in place of one that is still there. */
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
