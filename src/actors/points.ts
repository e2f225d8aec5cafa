/*
 * Components for things on special maps that players can tap: resource points, wild companions and
 * mines. Each keeps or shows what it was last given, and a tap leads to a message to the server or
 * a dialog. A resource point has two inputs that may come in either order, its prefab and the
 * server's record; refreshData stores the record, and build draws it once the parts exist.
 */
import { GameCommonFunc } from '../common/game';
import { GuaiGuaiSendMsgType } from '../constants/companions';
import { lastYard, resourceColors, resourceNames } from '../constants/plunder';
import { DataPlayer } from '../data/player/player';
import type { CompanionRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import type { FrameAnimation } from '../engine/animation';
import type { Bar } from '../engine/bar';
import type { Label } from '../engine/label';
import { loader } from '../engine/loader';
import { Picture } from '../engine/picture';
import { createPrefab, type Prefab } from '../engine/prefab';
import { CommonFunc } from '../framework/common';
import { model } from '../framework/data';
import { Com } from '../framework/entity';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { placeOfCell } from './ground/cells';

const pictures = 'sceneactor/ziyuanqiangduo';
const holder = { own: '#05a1db', other: '#de1616' };

/**
 * The keys must match the node names in the prefab, because the cast in build checks nothing. All
 * are direct children of the view except ani1, which lies inside zhaozi.
 */
interface Parts {
  wujian: Picture;
  zhuangtai: Picture;
  zhaozi: Picture;
  wujianmingzi: Label;
  zhanlingshijian: Label;
  mingzicaiji: Label;
  jindutiao: Bar;
  ani1: FrameAnimation;
}

/** A place on the contested map where players gather wood or stone. */
export class ResourcePointCom extends Com {
  /** Names and colours by the kind of resource. */
  static readonly resName = resourceNames;
  static readonly resColor = resourceColors;

  private data?: Msg.ziyuanqiangduodb;
  private parts?: Parts;

  onAwake() {
    this.entity.gameObject.width = 180;
    this.entity.gameObject.height = 180;
    void this.build();
  }

  private async build() {
    const prefab = await loader.load<Prefab>('prefab/ResPrefab.json', { type: 'json' });
    // The entity may have been destroyed during the load. Without a prefab the parts stay unset,
    // and refreshData goes on placing the entity without drawing.
    if (!prefab || this.destroyed) return;
    const view = createPrefab(prefab);
    view.pivot.set(view.width / 2, view.height / 2);
    this.entity.gameObject.addChild(view);
    this.parts = Object.fromEntries(view.children.map((part) => [part.name, part])) as unknown as Parts;
    this.parts.ani1 = this.parts.zhaozi.children.find(({ name }) => name === 'ani1') as FrameAnimation;
    // Draws the record that came while the prefab was loading.
    if (this.data) this.refreshData(this.data);
  }

  refreshData(data: Msg.ziyuanqiangduodb) {
    this.data = data;
    const { x, y } = placeOfCell(data);
    this.entity.setPosition(x, y);
    // The place needs no prefab, so it is set before this check.
    if (!this.parts) return;
    this.showKind(this.parts, data);
    this.showHolder(this.parts, data);
    this.showState(this.parts, data);
    this.showTimes(this.parts, data);
  }

  private showKind({ wujian, wujianmingzi }: Parts, { type }: Msg.ziyuanqiangduodb) {
    wujianmingzi.text = ResourcePointCom.resName[type] ?? '';
    wujianmingzi.color = ResourcePointCom.resColor[type] ?? '#ffffff';
    wujian.src = `${pictures}/${type}.png`;
  }

  private showHolder({ zhanlingshijian }: Parts, { pname, poid }: Msg.ziyuanqiangduodb) {
    // An empty name leaves the text empty, without brackets.
    zhanlingshijian.text = pname && `[${pname}]占领`;
    zhanlingshijian.color = poid === model(DataPlayer).onlyID ? holder.own : holder.other;
  }

  private showState(
    { zhuangtai: sign }: Parts,
    { baohucd, zhanlingcd, caijicd, zhuangtai, type }: Msg.ziyuanqiangduodb,
  ) {
    // Idle means that no countdown runs, the state is 0 and the kind is not above lastYard. The
    // sign shows one picture for idle and another for state 1; in other cases it is hidden.
    const isIdle = !baohucd && !zhanlingcd && !caijicd && !zhuangtai && type <= lastYard;
    sign.visible = isIdle || zhuangtai === 1;
    if (sign.visible) sign.src = `${pictures}/${isIdle ? 'msz-xzz' : 'image-zdz'}.png`;
  }

  /** The times don't run by themselves: they change with the server's next message. */
  private showTimes(parts: Parts, { baohucd, zhanlingcd, caijicd, maxtime }: Msg.ziyuanqiangduodb) {
    // Several countdowns can be above 0 at once. For the caption, baohucd goes before zhanlingcd,
    // and caijicd, written last, replaces both.
    const { zhaozi, ani1, mingzicaiji, jindutiao } = parts;
    zhaozi.visible = baohucd > 0;
    if (baohucd > 0) ani1.play('', 0, true);
    else ani1.stop();
    jindutiao.visible = caijicd > 0;
    mingzicaiji.visible = baohucd > 0 || zhanlingcd > 0 || caijicd > 0;
    if (baohucd > 0) mingzicaiji.text = `保护中 ${CommonFunc.getTimeLeft2BySecond(baohucd)}`;
    else if (zhanlingcd > 0) mingzicaiji.text = `占领中 ${CommonFunc.getTimeLeft2BySecond(zhanlingcd)}`;
    if (caijicd <= 0) return;
    // The time left becomes the share done: with a maxtime of 60 and 45 left, the bar stands at
    // 0.25. A maxtime of 0 gives an empty bar instead of a division by zero.
    jindutiao.value = maxtime > 0 ? (maxtime - caijicd) / maxtime : 0;
    mingzicaiji.text = '采集中';
  }

  /** The player has reached the point and wants to take it. */
  onResClick() {
    if (this.data) send(new Msg.ziyuanzhanlingduizhanjinru({ oid: this.data.oid }));
  }
}

/** A wild companion that can be caught, as long as the server has a record of it. */
export class MonsterForestPointCom extends Com {
  data?: Msg.guaiguaisenlindb;
  cfg?: CompanionRow;

  /**
   * Without a record the old cfg stays, so onMonsterClick has to check the data too.
   */
  refreshData(data?: Msg.guaiguaisenlindb) {
    this.data = data;
    if (data) this.cfg = GameDBCfg.Instance.getGuaiGuaiCfg(data.id);
  }

  onMonsterClick() {
    const { data, cfg } = this;
    if (!data || !cfg) return;
    const color = GameCommonFunc.getQualityColorStr(cfg.Quality);
    GameCommonFunc.showDialogAlertRichText({
      alertContent: `是否确认捕捉怪怪[color=${color}] [${cfg.Name}] [/color]`,
      // Sends the oid of the record held when the dialog opened, even if refreshData has replaced
      // or removed it since.
      callBack: () =>
        send(new Msg.guaiguai({ type: GuaiGuaiSendMsgType.CaptureGuaiGuai, oid: data.oid }), 'guaiguaisenlinjinruret'),
    });
  }
}

/** A mine of the battlefield. Its picture isn't part of the entity: whoever creates the mine places it. */
export class ZhanchangKuangwuCom extends Com {
  readonly picture = new Picture();

  onAwake() {
    this.picture.anchor.set(0.5);
  }

  refresh() {
    this.picture.src = 'actor/Zhanchang/kuangshan.png';
  }

  onKuangwuClick() {
    GameCommonFunc.showDialogAlertRichText({ alertContent: '是否挖矿' });
  }

  /**
   * The picture is not a child of the entity's game object, so it has to be destroyed separately.
   */
  onDestroy() {
    super.onDestroy();
    this.picture.destroy();
  }
}
