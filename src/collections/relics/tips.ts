import { attributeLines } from '../../common/attributeLines';
import { GameCommonFunc } from '../../common/game';
import { showFace } from '../../common/itemCell';
import { ArtifactRequest } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { GameDBCfg } from '../../data/tables';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import { showName } from './relicCell';
import { askRelics } from './requests';

type Tip = 'Kaogu.DialogshengqiTIPS' | 'Kaogu.DialogshengqiTIPS1';
const legendColor = '#f49111';

/** What both tips tell about an artifact. */
abstract class RelicTip<K extends Tip> extends BaseDialog<K> {
  protected get tip() {
    return this as unknown as BaseDialog<Tip>;
  }

  onInit() {
    super.onInit();
    for (const name of ['n8', 'n54', 'n61', 'n62'] as const) this.tip.getControl(name).text = '';
    this.tip.getControl('n28').visible = false;
  }

  protected showArtifact(id: number, level: number, lastLevel: number) {
    showFace(this.tip.getControl('n7'), this.tip.getControl('iconpinzhi'), id);
    showName(this.tip.getControl('n8'), id);
    this.tip.getControl('story').text = GameDBCfg.Instance.getItemCfg(id)?.Discribe ?? '';
    this.tip.getControl('n61').text = GameCommonFunc.getGodQiAttribute(id, level);
    const awakenings = GameDBCfg.Instance.getShenqiIndexCfg(id);
    this.tip.getControl('n62').text = awakenings?.[`juexing${lastLevel}` as 'juexing5'] ?? '';
  }

  /** The last one stands first; of one attribute the later value counts. */
  protected showAttributes(attributes: readonly Msg.shxuingDB[]) {
    this.tip.getControl('n54').text = attributeLines(attributes, (name, value) => `${name}：+${value}`, '');
  }
}

/** An artifact that the player holds. */
export class DialogshengqiTIPS extends RelicTip<'Kaogu.DialogshengqiTIPS'> {
  onInit() {
    super.onInit();
    this.getControl('n30').onClick(this.close, this);
  }

  onResume({ id, lv, maxlv, dqsx }: Msg.shengqidb) {
    super.onResume(id);
    this.showArtifact(id, lv, maxlv);
    this.showAttributes(dqsx);
  }
}

/** Any artifact, as it will be in the end. */
export class DialogshengqiTIPS1 extends RelicTip<'Kaogu.DialogshengqiTIPS1'> {
  onInit() {
    super.onInit();
    this.getControl('n30').onClick(this.hide, this);
    this.on(GameEventType.maxShengqiData, this.onAttributes);
  }

  onResume(id: number) {
    super.onResume(id);
    const lv = lastLevelOf(id);
    this.showArtifact(id, lv, lv);
    this.getControl('n8').color = legendColor;
    this.getControl('n54').text = '';
    askRelics(ArtifactRequest.preview, { id, lv }, 'shengqizuizhongshuxing');
  }

  /** Answers name no artifact: only the one to the latest question counts. */
  private onAttributes({ dqsx }: Msg.shengqizuizhongshuxing) {
    if (!isAwaited('shengqizuizhongshuxing')) this.showAttributes(dqsx);
  }
}

function lastLevelOf(id: number) {
  const row = GameDBCfg.Instance.getShenqiIndexCfg(id);
  if (row?.ewai7) return 7;
  if (row?.ewai6) return 6;
  return row?.ewai5 ? 5 : 7;
}
