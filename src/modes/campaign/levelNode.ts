/*
 * Draws one level button on the chapter's map and tells the screen when it is selected. `setData`
 * fills a node, and `showState` derives from the player's progress whether the level is locked,
 * next or cleared. The next level raises the selection event by itself, through the same method as
 * a tap. Nodes are reused, so `onCache` has to run before a node gets another level.
 */
import { GameCommonFunc } from '../../common/game';
import { GameEventType } from '../../constants/events';
import { DataCampaign } from '../../data/modes/campaign';
import type { CampaignRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { type Tween, tweenValue } from '../../engine/tween';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

/** The button's controls. */
const part = {
  icon: 'n1',
  chosen: 'n2',
  name: 'n13',
  gradeGround: 'n9',
  grade: 'n11',
  next: 'n12',
} as const;

declare module '../../framework/events' {
  interface Payloads {
    /**
     * Carries the node itself, so the receiver can read its data and also recognise it by identity
     * among the nodes on the map.
     */
    [GameEventType.selectCampguanqia]: CampaignLevelItem;
  }
}

const locked = '#787878';
const plain = '#FFFFFF';
/**
 * The index is the grade, 1 to 3. Grade 0 has no picture.
 */
const gradePictures = ['', 'image-s', 'image-ss', 'image-sss'];

/** A level on the chapter's map. The next one to play pulses, and is selected automatically. */
export class CampaignLevelItem {
  data?: Msg.zhanyizhengjieDB;
  cfg?: CampaignRow;
  private readonly button;
  private pulse?: Tween;

  constructor(private readonly root: Component<'zhanyi.guankaicon'>) {
    root.setPivot(1, 1, true);
    this.button = root.getChild('n0');
    this.button.onClick(this.dispatchSelectItem, this);
  }

  /** A level without data from the server is hidden. */
  setData(cfg: CampaignRow, data: Msg.zhanyizhengjieDB | null) {
    this.cfg = cfg;
    this.data = data ?? undefined;
    this.root.visible = !!data;
    if (!data) return;
    // Must precede `showState`, which may select this level at once; afterwards it would remove
    // that mark again.
    this.setSelect(false);
    // Expects three names in this order: the icon, its chosen form and the picture of the level's
    // name.
    const [icon, chosen, name] = cfg.IconStr.split(',');
    this.button.getChild(part.icon).url = GameCommonFunc.getCampaignIconURL('GKicon', icon);
    this.button.getChild(part.chosen).url = GameCommonFunc.getCampaignIconURL('GKicon', chosen);
    this.button.getChild(part.name).url = GameCommonFunc.getCampaignIconURL('GKmingziicon', name);
    this.root.setPosition(cfg.PosX, cfg.PosY);
    this.showState(data);
  }

  private showState({ guanka, pingjipt, pingjiyx }: Msg.zhanyizhengjieDB) {
    const campaign = model(DataCampaign);
    const newest = campaign.getNewestLevelId();
    // The better of the two difficulties counts.
    const grade = Math.max(campaign.getPassLevel(pingjipt), campaign.getPassLevel(pingjiyx));
    const isLocked = guanka > newest;
    // If the newest level is 10204, then 10205 is locked, 10204 without a grade is next, and 10203
    // counts as cleared whatever its grade. Ids compare correctly across chapters, as 10206 is
    // below 10301.
    const isNext = guanka === newest && grade === 0;
    const isCleared = !isLocked && !isNext;
    this.button.touchable = !isLocked;
    this.button.getChild(part.icon).color = isLocked ? locked : plain;
    this.button.getChild(part.grade).url = grade > 0 ? `ui://zhanyi/${gradePictures[grade]}` : '';
    this.button.getChild(part.grade).visible = isCleared;
    this.button.getChild(part.gradeGround).visible = isCleared;
    this.button.getChild(part.next).visible = isNext;
    if (!isNext) return;
    this.dispatchSelectItem();
    this.refreshAni();
  }

  private refreshAni() {
    const { node } = this.button.getChild(part.icon);
    // Shifts the icon's brightness from -0.1 to 0.1 and back without end, so the tween has to be
    // kept in order to be stopped later.
    this.pulse = tweenValue(-0.1, 0.1, 1000, (light) => CommonFunc.addColor(node, light, light, light), {
      loop: true,
      yoyo: true,
    });
  }

  dispatchSelectItem() {
    raise(GameEventType.selectCampguanqia, this);
  }

  setSelect(isSelect: boolean) {
    this.button.getChild(part.chosen).visible = isSelect;
  }

  onCache() {
    this.root.visible = false;
    // The pulse stops before the colour is reset, as a further step of it would tint the icon
    // again.
    this.pulse?.stop();
    this.pulse = undefined;
    this.button.getChild(part.icon).node.colorMatrix = null;
  }
}

/** The chapter's levels, in their order. */
export function levelRows(chapterId: number): CampaignRow[] {
  // An unknown chapter gives an empty list, and ids without a row are left out, so the result can
  // be shorter than the chapter's list.
  const levels = model(DataCampaign).getChapterCfg(chapterId) ?? [];
  return levels.map((id) => GameDBCfg.Instance.getCampaignCfg(id)).filter((row) => row !== undefined);
}
