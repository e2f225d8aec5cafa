/*
 * Compares an artifact with its next level and sends the request that raises it. Resuming starts a
 * chain: the fragments are asked for first, their answer triggers the request for the detail, and
 * the detail fills both halves of the screen and the cost. This order matters, because the cost is
 * counted against the stored `fragments`. The last detail is kept, both to notice a gained level
 * and to decide how the next raise is sent.
 */
import { GameCommonFunc } from '../../common/game';
import { showCost } from '../../common/spending';
import { ArtifactRequest } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { GameDBCfg } from '../../data/tables';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import type { List } from '../../ui/list';
import type { MovieClip } from '../../ui/movieClip';
import { createFromUrl } from '../../ui/packages';
import { countOnFace, material, showFace, showName } from './relicCell';
import { askRelics, countIn } from './requests';

/** The screen's controls. */
const part = { raise: 'n67', material: 'n68' } as const;
/** The artifact as it is now, and one level on. */
const now = { face: 'n20', name: 'n22', stars: 'n32', extraEffect: 'n63', attributes: 'n69' } as const;
/**
 * Has the same keys as `now`, so that `onDetail` can fill both halves in one loop.
 */
const next = { face: 'n21', name: 'n25', stars: 'n33', extraEffect: 'n64', attributes: 'n70' } as const;

/** Raises an artifact, and shows what the next level changes. */
export class DialogshengqiSJ extends BaseDialog<'Kaogu.DialogshengqiSJ'> {
  private id = 0;
  private fragments: readonly Msg.jichudb[] = [];
  /**
   * The last answer for the artifact; until one has come, `raise` does nothing.
   */
  private detail?: Msg.shengqishujudange;
  private words?: MovieClip;

  onInit() {
    super.onInit();
    for (const name of [now.face, next.face]) {
      this.getControl(name).visible = false;
      this.getControl(name).getChild(countOnFace).visible = false;
    }
    this.getControl(part.raise).onClick(this.raise, this);
    // Stays off until `showCost` has compared the fragments with the price.
    this.getControl(part.raise).enabled = false;
    this.getControl('n2').onClick(this.backToHall, this);
  }

  onResume(id: number) {
    super.onResume(id);
    this.id = id;
    this.on(GameEventType.getShengqiBagData, this.onFragments);
    this.on(GameEventType.getShengqiSingleData, this.onDetail);
    askRelics(ArtifactRequest.fragments);
  }

  private onFragments({ bg }: Msg.shenqisuipianbaoguoret) {
    this.fragments = bg;
    // Asked for only now, since `showCost` needs the fragments when the detail arrives.
    askRelics(ArtifactRequest.detail, { id: this.id }, this.getControl(part.raise));
  }

  private onDetail(detail: Msg.shengqishujudange) {
    // An answer about another artifact, such as one asked for before the screen got a new `id`,
    // must not be shown.
    if (detail.id !== this.id) return;
    // Must run before `detail` is overwritten. Going from `lv` 2 to 3 celebrates, while a repeated
    // 3 doesn't. The very first answer has nothing to compare with, so opening the screen stays
    // quiet.
    if (this.detail && detail.lv > this.detail.lv) this.celebrate();
    this.detail = detail;
    const { id, lv, dqsx, xjsx } = detail;
    this.getControl(now.stars).numItems = lv;
    this.getControl(next.stars).numItems = lv + 1;
    for (const { face, name } of [now, next]) {
      this.getControl(face).visible = true;
      showFace(this.getControl(face), id);
      showName(this.getControl(name), id);
    }
    this.getControl(now.extraEffect).text = GameCommonFunc.getGodQiAttribute(id, lv) || '还没有';
    this.getControl(next.extraEffect).text = GameCommonFunc.getGodQiAttribute(id, lv + 1);
    showAttributes(this.getControl(now.attributes), dqsx);
    showAttributes(this.getControl(next.attributes), xjsx);
    this.showCost(detail);
  }

  private showCost({ id, lv, maxlv }: Msg.shengqishujudange) {
    const row = GameDBCfg.Instance.getShenqishengjiCfg(id);
    // The columns are numbered by the level to be reached: at `lv` 2 the amount comes from
    // `shuliang3`.
    const needed = row?.[`shuliang${lv + 1}`] ?? 0;
    const own = countIn(this.fragments, row?.xiaohaoID1 ?? 0);
    // Without a row `needed` is 0, which even an empty stock would meet, hence the test for more
    // than 0. The last step isn't taken here: with a `maxlv` of 5 the button is off at `lv` 4.
    this.getControl(part.raise).enabled = own > 0 && own >= needed && lv !== maxlv - 1;
    const list = this.getControl(part.material);
    list.itemRenderer = (_, cell) => showMaterial(cell, row?.[`xiaohaoID${lv + 1}`] ?? 0, this.fragments, needed);
    // One cell for the single material, or none if the table has no row for the artifact.
    list.numItems = row ? 1 : 0;
  }

  private raise() {
    if (!this.detail) return;
    const { lv, maxlv } = this.detail;
    const { id } = this;
    // With a `maxlv` of 5, levels 0, 1 and 2 stay on this screen, as 2 + 1 is still below 4. At
    // level 3 the sum reaches 4, so the request is sent and the screen closes. Level 0 stays
    // however small `maxlv` is.
    if (lv === 0 || lv + 1 < maxlv - 1) {
      askRelics(ArtifactRequest.upgrade, { id }, this.getControl(part.raise));
      return;
    }
    // The next step is the awakening, which has a screen of its own.
    askRelics(ArtifactRequest.upgrade, { id });
    this.close();
  }

  private celebrate() {
    // Made at the first success and used again afterwards. If it can't be made, the field stays
    // empty, the celebration is skipped and the next success tries again.
    this.words ??= createFromUrl('ui://Kaogu/MovieSJchgenggong') as MovieClip | undefined;
    const { words } = this;
    if (!words) return;
    const root = this.root!;
    // The words lie over the middle of the screen and must not catch taps meant for the controls
    // below.
    words.touchable = false;
    // Centers the words: a root 640 wide and words 200 wide give an x of 220.
    words.setPosition((root.width - words.width) / 2, (root.height - words.height) / 2);
    root.addChild(words);
    words.flash();
  }

  private backToHall() {
    askRelics(ArtifactRequest.all);
    this.close();
  }
}

function showAttributes(list: List<'Kaogu.AttributeRow'>, attributes: readonly Msg.shxuingDB[]) {
  list.fill(attributes, (row, { shuxingid, shuxingnum }) => {
    row.getChild('n0').text = `${GameCommonFunc.getAttributeDisplayName(shuxingid)}：`;
    row.getChild('n1').text = shuxingnum;
  });
}

function showMaterial(
  cell: Component<'Kaogu.MaterialCell'>,
  id: number,
  fragments: readonly Msg.jichudb[],
  needed: number,
) {
  showFace(cell, id);
  // The cost text already contains the held amount, as in "3/5", so the plain count would repeat
  // it.
  cell.getChild(material.count).visible = false;
  const held = countIn(fragments, id);
  showCost(cell.getChild(material.cost), `${held}/${needed}`, held >= needed);
}
