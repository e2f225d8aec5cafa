import { GuideEventType } from '../constants/events';
import { isSeen } from '../data/guide/conditions';
import { GuideMgr, type Sign } from '../data/guide/guide';
import type { GuideRow } from '../data/rows';
import { gameClock } from '../engine/clock';
import { DialogMgr } from '../framework/dialogs';
import { EventSystem } from '../framework/events';
import type { AnyComponent } from '../ui/component';
import { createComponent } from '../ui/packages';
import { uiRoot } from '../ui/root';
import { findTarget, type Target } from './targets';

const { GuideEvent } = EventSystem.Instance;
const aboveAllScreens = 999;
const aboveItsScreen = 500;
const edge = 6;

/** Lies on its target, wherever that goes, and takes the tap in its place. */
export class Pointer implements Sign {
  private readonly view;

  constructor(
    row: GuideRow,
    private readonly parent: AnyComponent,
    private readonly target: Target,
    private readonly onTap = () => {},
  ) {
    this.view = createComponent('Guide', row.UIRes as 'above');
    this.view.sortingOrder = parent === uiRoot ? aboveAllScreens : aboveItsScreen;
    this.view.getChildByPath('n11.n2').text = row.ShowText;
    parent.addChild(this.view);
    this.follow(row);
    gameClock.frameLoop(1, this.view, () => this.follow(row));
    this.view.getChild('n12').onClick(this.tap, this);
    this.view.getChild('n10')?.getTransition('t0').play();
  }

  get isThere() {
    return !this.view.disposed && isSeen(this.view);
  }

  remove() {
    this.view.dispose();
  }

  private follow({ PosX, PosY }: GuideRow) {
    const { control } = this.target;
    if (control.disposed) {
      this.remove();
      GuideMgr.Instance.triggerGudide();
      return;
    }
    this.view.visible = isSeen(control);
    const from = this.stageToParent(0, 0);
    const to = this.stageToParent(control.width, control.height);
    this.view.setPosition(from.x + PosX, from.y + PosY).setSize(to.x - from.x, to.y - from.y);
    this.keepWordsInSight();
  }

  private keepWordsInSight() {
    const words = this.view.getChild('n11');
    const { x, y } = words.localToStage();
    words.x += Math.max(edge - x, 0) + Math.min(uiRoot.width - edge - words.width - x, 0);
    words.y += Math.max(edge - y, 0) + Math.min(uiRoot.height - edge - words.height - y, 0);
  }

  private stageToParent(x: number, y: number) {
    const place = this.target.control.localToStage(x, y);
    return this.parent.stageToLocal(place.x, place.y);
  }

  private tap() {
    this.onTap();
    this.remove();
    if (!this.target.control.disposed) this.target.tap();
  }
}

/** A step whose target is gone is done: there is nothing left to learn from it. */
export function pointAt(row: GuideRow): Sign | undefined {
  const root = DialogMgr.Instance.getDlg(row.conditions?.Dlg ?? '')?.root;
  const done = () => GuideEvent.dispatch(GuideEventType.OneGuideComplete, { guideid: row.ID });
  const target = findTarget(row);
  if (!root || !target) {
    done();
    return undefined;
  }
  const parent = row.Top === 1 ? uiRoot : ((root.getChild('guide') as AnyComponent | undefined) ?? root);
  return new Pointer(row, parent, target, done);
}
