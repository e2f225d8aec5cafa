import { GuideEventType } from '../constants/events';
import { isSeen } from '../data/guide/conditions';
import { GuideMgr, type Sign } from '../data/guide/guide';
import type { GuideRow } from '../data/rows';
import { gameClock } from '../engine/clock';
import { DialogMgr } from '../framework/dialogs';
import { EventSystem } from '../framework/events';
import { isCelebrating } from '../framework/moments';
import { SceneMgr } from '../framework/scenes';
import type { AnyComponent } from '../ui/component';
import type { Control } from '../ui/control';
import { createComponent } from '../ui/packages';
import { uiRoot } from '../ui/root';
import { findTarget, type Target } from './targets';

const { GuideEvent } = EventSystem.Instance;
const aboveAllScreens = 999;
const aboveItsScreen = 500;
const edge = 6;
/** How far the hand reaches beyond its target's lower right corner. */
const reach = { x: 34, y: 42 };

/** Screens about a single item, which open over others. */
const things = ['DialogItemTip', 'DialogEquipTips', 'DialogQuickUse'];

/**
 * Whether a pointer has to wait. One on the main screen or in the town waits while a window is open or equipment is
 * being offered. One in a window waits while the player looks at an item over it.
 */
function isCovered({ conditions }: GuideRow): boolean {
  const { Instance: dialogs } = DialogMgr;
  const screen = conditions?.Dlg ?? '';
  const isScene = ['DialogMain', 'DialogInnerCity'].includes(screen);
  if (isScene) return dialogs.coversScene || dialogs.dialogVisiable('DialogBetterEquip');
  return !things.includes(screen) && things.some((name) => dialogs.dialogVisiable(name));
}

/** What is about to be redrawn takes no taps. */
const isWaiting = (control?: Control): boolean => !!control && (control.waits || isWaiting(control.parent));

/** Lies on its target, follows it, and passes taps on to it. */
export class Pointer implements Sign {
  /** The player has left the step's scene. Elsewhere the same button does something else. */
  private isAstray = false;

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

  /** A repeating pointer that was tapped counts as shown until its target disappears. */
  get isThere() {
    return !this.isAstray && isSeen(this.view.disposed ? this.target.control : this.view);
  }

  remove() {
    this.view.dispose();
  }

  private follow(row: GuideRow) {
    const { control } = this.target;
    const scene = row.conditions?.scene;
    this.isAstray = !!scene && scene !== SceneMgr.Instance.curSceneName;
    if (control.disposed || this.isAstray) {
      this.remove();
      GuideMgr.Instance.triggerGudide();
      return;
    }
    this.view.visible = isSeen(control);
    const from = this.stageToParent(0, 0);
    const to = this.stageToParent(control.width, control.height);
    this.view.setPosition(from.x + row.PosX, from.y + row.PosY).setSize(to.x - from.x, to.y - from.y);
    // Only words and hand are hidden: a tap on the target still counts.
    this.words.visible = !isCelebrating() && !isCovered(row);
    this.keepWordsInSight();
    this.turnHand();
  }

  private get words() {
    return this.view.getChild('n11');
  }

  private keepWordsInSight() {
    const { words } = this;
    const { x, y } = words.localToStage();
    words.x += Math.max(edge - x, 0) + Math.min(uiRoot.width - edge - words.width - x, 0);
    words.y += Math.max(edge - y, 0) + Math.min(uiRoot.height - edge - words.height - y, 0);
  }

  /** At the right or the lower edge of the screen the hand points from the other side. */
  private turnHand() {
    const hand = this.view.getChild('n10');
    if (!hand) return;
    const { control } = this.target;
    const { x, y } = control.localToStage(control.width, control.height);
    const side = (end: number, last: number) => (end > last ? -1 : 1);
    hand.visible = this.words.visible;
    hand.setPivot(0.5, 0.5).setScale(side(x + reach.x, uiRoot.width), side(y + reach.y, uiRoot.height));
  }

  private stageToParent(x: number, y: number) {
    const place = this.target.control.localToStage(x, y);
    return this.parent.stageToLocal(place.x, place.y);
  }

  private tap() {
    if (isWaiting(this.target.control)) return;
    this.onTap();
    this.remove();
    if (!this.target.control.disposed) this.target.tap();
  }
}

/** Shows the step's pointer. If its target is missing, the step counts as done. */
export function pointAt(row: GuideRow): Sign | undefined {
  const root = DialogMgr.Instance.getDlg(row.conditions?.Dlg ?? '')?.root;
  const done = () => GuideEvent.dispatch(GuideEventType.OneGuideComplete, { guideid: row.ID });
  const target = findTarget(row);
  if (!root || !target) {
    done();
    return undefined;
  }
  const parent = row.Top === 1 ? uiRoot : ((root.getChild('guide') as AnyComponent | undefined) ?? root);
  return new Pointer(row, parent, target, row.Again ? undefined : done);
}
