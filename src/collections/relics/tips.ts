/*
 * Fills two tips about artifacts through one base class. A held artifact arrives with its level
 * and attributes, so its tip is complete at once. The preview knows just an id: it reads the last
 * level from the table, shows the texts, and asks the server for the attributes, which an event
 * brings later.
 */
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

/** The controls that both tips have. */
const part = {
  icon: 'n7',
  name: 'n8',
  attributes: 'n54',
  extraEffect: 'n61',
  awakening: 'n62',
  resonance: 'n28',
} as const;

/** What both tips about artifacts have in common. */
abstract class RelicTip<K extends Tip> extends BaseDialog<K> {
  /**
   * Views the dialog as a `BaseDialog` of the union `Tip` instead of the open `K`, so that the
   * shared code can address the controls that both tips have.
   */
  protected get tip() {
    return this as unknown as BaseDialog<Tip>;
  }

  onInit() {
    super.onInit();
    for (const name of [part.name, part.attributes, part.extraEffect, part.awakening]) {
      this.tip.getControl(name).text = '';
    }
    this.tip.getControl(part.resonance).visible = false;
  }

  /**
   * `level` selects the extra effect, `lastLevel` the awakening text. A `lastLevel` of 6 reads the
   * column `juexing6`; the cast to 'juexing5' only satisfies the type checker. A missing row
   * leaves the story and the awakening empty.
   */
  protected showArtifact(id: number, level: number, lastLevel: number) {
    showFace(this.tip.getControl(part.icon), this.tip.getControl('iconpinzhi'), id);
    showName(this.tip.getControl(part.name), id);
    this.tip.getControl('story').text = GameDBCfg.Instance.getItemCfg(id)?.Discribe ?? '';
    this.tip.getControl(part.extraEffect).text = GameCommonFunc.getGodQiAttribute(id, level);
    const awakenings = GameDBCfg.Instance.getShenqiIndexCfg(id);
    this.tip.getControl(part.awakening).text = awakenings?.[`juexing${lastLevel}` as 'juexing5'] ?? '';
  }

  /** Lists the last attribute first. When one comes twice, its later value counts. */
  protected showAttributes(attributes: readonly Msg.shxuingDB[]) {
    this.tip.getControl(part.attributes).text = attributeLines(attributes, (name, value) => `${name}：+${value}`, '');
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

/** Any artifact as it is at its highest level. */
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
    // Comes after `showArtifact`, so that it wins over a color that `showName` may have set.
    this.getControl(part.name).color = legendColor;
    // Removes the lines of the artifact shown before, which would otherwise stand beside the new
    // name until the answer comes.
    this.getControl(part.attributes).text = '';
    askRelics(ArtifactRequest.preview, { id, lv });
  }

  /** Answers name no artifact, so only the one to the latest request is shown. */
  private onAttributes({ dqsx }: Msg.shengqizuizhongshuxing) {
    // If A and then B are opened quickly, A's answer arrives while B's is still awaited and is
    // dropped; B's finds nothing awaited and is shown.
    if (!isAwaited('shengqizuizhongshuxing')) this.showAttributes(dqsx);
  }
}

/**
 * Looks for the highest filled `ewai` column, from 7 downwards. A row with `ewai5` and `ewai6` but
 * no `ewai7` gives 6. A missing row, or one with none of the three, gives 7.
 */
function lastLevelOf(id: number) {
  const row = GameDBCfg.Instance.getShenqiIndexCfg(id);
  if (row?.ewai7) return 7;
  if (row?.ewai6) return 6;
  return row?.ewai5 ? 5 : 7;
}
