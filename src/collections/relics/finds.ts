import { tellItem } from '../../common/itemTips';
import { ArtifactRequest } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { DataBag } from '../../data/bag/bag';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import type { MovieClip } from '../../ui/movieClip';
import { createFromUrl } from '../../ui/packages';
import { showFace } from './relicCell';
import { askRelics, scrollsADig, siteOffset } from './requests';

const beforeFirst = 400;
const between = 1000;
const untilShown = 750;
/** Clips by quality. */
const lights: Record<number, string> = { 3: 'Movieyanse3', 4: 'Movieyanse2', 5: 'Movieyanse1' };
const placeOfLight = 5;

/** The screen's controls. */
const part = { finds: 'n6', close: 'n10' } as const;
/** The controls of a find's cell. */
const inCell = { ground: 'n6', count: 'n8', corner: 'n9', light: 'n11' } as const;

/** Digs once when it opens, and shows one find after the other. */
export class DialogKaoguhuode extends BaseDialog<'Kaogu.DialogKaoguhuode'> {
  private hasDug = false;
  /** The finds that are still to appear. */
  private readonly hidden: Msg.jichudb[] = [];

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.backToSites, this);
  }

  onResume({ bool: isAll, num: site }: { bool: boolean; num: number }) {
    super.onResume(isAll);
    this.on(GameEventType.choujiangShengqiData, this.reveal);
    if (this.hasDug) return;
    this.hasDug = true;
    const scrolls = model(DataBag).getItemNumByBaseId(site - siteOffset);
    const num = isAll ? Math.max(Math.floor(scrolls / scrollsADig), 1) : 1;
    askRelics(ArtifactRequest.dig, { id: site, num });
  }

  private async reveal({ bg }: Msg.shenqidancichoujiang) {
    const { hidden } = this;
    // Those of a dig whose screen was closed too early come first.
    hidden.push(...bg);
    gameClock.clearAll(this);
    await gameClock.wait(beforeFirst, this);
    this.showClose(false);
    hidden.forEach((_, i) => gameClock.once(between * i, this, () => this.add(hidden.shift()!)));
    gameClock.once(between * hidden.length, this, () => this.showClose(true));
  }

  private showClose(on: boolean) {
    this.getControl(part.close).visible = this.getControl(part.close).enabled = on;
  }

  private add(found: Msg.jichudb) {
    const list = this.getControl(part.finds);
    const cell = list.addItemFromPool();
    if (!cell) return;
    showFind(cell, found);
    list.scrollToBottom();
  }

  private backToSites() {
    this.close();
    show('DialogKaogu');
  }

  onDestroy() {
    super.onDestroy();
    gameClock.clearAll(this);
  }
}

/** Shows a light in the colour of the find's quality, then the find itself. */
function showFind(cell: Component<'Kaogu.FoundCell'>, { id, n }: Msg.jichudb) {
  const parts = (['icon', 'iconpinzhi', inCell.ground, inCell.count] as const).map((name) => cell.getChild(name));
  const setVisible = (on: boolean) => {
    for (const part of parts) part.visible = on;
  };
  showFace(cell, id);
  cell.getChild(inCell.count).text = n;
  cell.getChild(inCell.corner).visible = false;
  setVisible(false);
  gameClock.once(untilShown, cell, () => setVisible(true));
  cell.onlyClick(() => tellItem(id), cell);

  const clip = lights[GameDBCfg.Instance.getItemCfg(id)?.Quality ?? 0];
  const light = clip && (createFromUrl(`ui://Kaogu/${clip}`) as MovieClip | undefined);
  if (!light) return;
  const { x, y } = cell.getChild(inCell.light);
  light.touchable = false;
  light.setPosition(x, y);
  cell.addChildAt(light, placeOfLight);
  light.playOnce(() => light.dispose());
}
