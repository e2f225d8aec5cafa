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
const lights: Record<number, string> = { 3: 'Movieyanse3', 4: 'Movieyanse2', 5: 'Movieyanse1' };
const placeOfLight = 5;

/** Digs, once for each time it is opened, and reveals what was there. */
export class DialogKaoguhuode extends BaseDialog<'Kaogu.DialogKaoguhuode'> {
  private hasDug = false;

  onInit() {
    super.onInit();
    this.getControl('n10').onClick(this.backToSites, this);
  }

  onResume({ bool: isAll, num: site }: { bool: boolean; num: number }) {
    super.onResume(isAll);
    this.on(GameEventType.choujiangShengqiData, this.reveal);
    if (this.hasDug) return;
    this.hasDug = true;
    const scrolls = model(DataBag).getItemNumByBaseId(site - siteOffset);
    const num = isAll ? Math.max(Math.floor(scrolls / scrollsADig), 1) : 1;
    askRelics(ArtifactRequest.dig, { id: site, num }, 'shenqidancichoujiang');
  }

  private async reveal({ bg }: Msg.shenqidancichoujiang) {
    gameClock.clearAll(this);
    this.getControl('n6').removeChildrenToPool();
    await gameClock.wait(beforeFirst, this);
    this.showClose(false);
    bg.forEach((found, i) => gameClock.once(between * i, this, () => this.add(found)));
    gameClock.once(between * bg.length, this, () => this.showClose(true));
  }

  private showClose(on: boolean) {
    this.getControl('n10').visible = this.getControl('n10').enabled = on;
  }

  private add(found: Msg.jichudb) {
    const list = this.getControl('n6');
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

/** First a light in the colour of what it is, then the thing itself. */
function showFind(cell: Component<'Kaogu.FoundCell'>, { id, n }: Msg.jichudb) {
  const parts = (['icon', 'iconpinzhi', 'n6', 'n8'] as const).map((name) => cell.getChild(name));
  const setVisible = (on: boolean) => {
    for (const part of parts) part.visible = on;
  };
  showFace(cell, id);
  cell.getChild('n8').text = n;
  cell.getChild('n9').visible = false;
  setVisible(false);
  gameClock.once(untilShown, cell, () => setVisible(true));
  cell.onlyClick(() => tellItem(id), cell);

  const clip = lights[GameDBCfg.Instance.getItemCfg(id)?.Quality ?? 0];
  const light = clip && (createFromUrl(`ui://Kaogu/${clip}`) as MovieClip | undefined);
  if (!light) return;
  const { x, y } = cell.getChild('n11');
  light.touchable = false;
  light.setPosition(x, y);
  cell.addChildAt(light, placeOfLight);
  light.playOnce(() => light.dispose());
}
