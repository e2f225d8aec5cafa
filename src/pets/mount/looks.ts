/*
 * Lists the looks of one kind of mount at a time and asks the server to change into the chosen
 * one. Data comes from the opener in `onResume` and later from `mountDataRet`; both ways lead
 * through `take` to `showKind`, which refills the list and drops the choice. A click on a cell
 * comes back as an event, upon which `refreshUI` marks the cell and enables the button for
 * `transform`.
 */
import { GameEventType } from '../../constants/events';
import { MountRequest } from '../../constants/mounts';
import { GameDBCfg } from '../../data/tables';
import { BaseDialog } from '../../framework/dialog';
import type { Payloads } from '../../framework/events';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import { driverOf } from '../../ui/driver';
import { inCell, MountItem } from './lookCell';

/** The tabs, for the kinds of mounts from 1 on: common, magic, marked, mythical and machines. */
const tabs = ['n5', 'n6', 'n7', 'n8', 'n9'] as const;

/** The screen's controls. */
const part = { looks: 'n10', transform: 'n12' } as const;

interface Shown {
  readonly waiguanData: readonly Msg.zuoqidb[];
  readonly currentHuanhua: number;
  readonly level: number;
}

/** All that the player's mount can look like. */
export class DialogMountHuanHua extends BaseDialog<'zuoqi.Dialoghuanhua'> {
  private looks: readonly Msg.zuoqidb[] = [];
  private current = 0;
  private level = 0;
  private tab = 1;
  /**
   * The cell is kept along with the look, so that its mark can be removed when another is chosen.
   */
  private chosen?: { look: number; cell: Button<'zuoqi.MountCell'> };

  onInit() {
    super.onInit();
    this.getControl('n1').onClick(this.close, this);
    this.getControl(part.transform).onClick(this.transform, this);
    this.getControl('n16').text = '1';
    // Kinds count from 1 and the array from 0: `n5` at index 0 opens kind 1, and `showKind`
    // subtracts the 1 again.
    for (const [i, name] of tabs.entries()) this.getControl(name).onClick(() => this.showKind(i + 1), this);
  }

  onResume(data: Shown) {
    super.onResume(data);
    this.on(GameEventType.xuanzhongMount, this.refreshUI);
    this.on(GameEventType.mountDataRet, this.onMountData);
    this.take(data);
    this.showKind(1);
  }

  private take({ waiguanData, currentHuanhua, level }: Shown) {
    // Sorts a copy, because `sort` works in place and would reorder the message's own array.
    this.looks = [...waiguanData].sort((a, b) => a.id - b.id);
    this.current = currentHuanhua;
    this.level = level;
  }

  private onMountData({ waiguangdb, waiguan, lv }: Msg.zuoqimianbanret) {
    this.take({ waiguanData: waiguangdb, currentHuanhua: waiguan, level: lv });
    this.showKind(this.tab);
  }

  private showKind(tab: number) {
    this.tab = tab;
    this.getControl(tabs[tab - 1]).selected = true;
    // Cleared before the refill, after which the remembered cell may show a different look.
    this.chosen = undefined;
    this.getControl(part.transform).enabled = false;
    const shown = this.looks.filter(({ id }) => GameDBCfg.Instance.getMountCfg(id)?.Type === tab);
    this.getControl(part.looks).fill(shown, (cell, _, i) => {
      driverOf(cell, () => new MountItem(cell)).onRefresh(shown, i, this.current, this.level, tab);
    });
  }

  private refreshUI({ currentID, rootItem }: Payloads[typeof GameEventType.xuanzhongMount]) {
    // Unmarks the former cell before `chosen` is replaced. At the first choice there is none, and
    // `mark` does nothing.
    this.mark(false);
    this.chosen = { look: currentID, cell: rootItem };
    this.mark(true);
    this.getControl(part.transform).enabled = true;
  }

  private mark(isChosen: boolean) {
    if (this.chosen) this.chosen.cell.getChild(inCell.chosen).visible = isChosen;
  }

  private transform() {
    if (!this.chosen) return;
    const wish = new Msg.zuoqimianban({ type: MountRequest.transform, id: this.chosen.look });
    ask(wish, 'zuoqimianbanret', this.getControl(part.looks));
  }
}
