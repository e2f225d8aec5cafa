/*
 * Shows one title in a list cell and reports taps on it. `setData` may be called again and again
 * with different titles, so it sets every mark anew. A tap raises an event with this driver as
 * payload; the listener then sets `isSelected` and calls `leave` on the driver it had chosen
 * before.
 */
import { createMovingTitle, movingTitle } from '../../actors/titles';
import { TitleState } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import type { FrameAnimation } from '../../engine/animation';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

/**
 * An index among the cell's children, which decides what the animation covers.
 */
const placeOfAnimation = 6;
const locked = 0.3;

/** The cell's controls. */
const part = { won: 'n0', locked: 'n1', chosen: 'n2', picture: 'n3', worn: 'n4', redPoint: 'n5' } as const;

/** Drives a cell of the list, whichever title it shows. */
export class itemChenghao {
  /**
   * Undefined until the first `setData`; whoever handles the click event relies on it being set.
   */
  entry?: Msg.title_db;
  private animation?: FrameAnimation;

  constructor(private readonly cell: Component<'chenghao.TitleCell'>) {
    cell.onClick(() => raise(GameEventType.chenghaoOnClick, this), this);
    for (const mark of [part.chosen, part.worn, part.redPoint]) cell.getChild(mark).visible = false;
  }

  setData(entry: Msg.title_db) {
    this.entry = entry;
    const { id, state, redpoint } = entry;
    this.showPicture(id);
    const isWorn = state === TitleState.worn;
    const isActive = isWorn || state === TitleState.active;
    // The cell may have been selected while it showed another title.
    this.isSelected = false;
    this.cell.getChild(part.redPoint).visible = redpoint === 1;
    this.cell.getChild(part.worn).visible = isWorn;
    this.cell.getChild(part.won).visible = isActive;
    this.cell.getChild(part.locked).visible = !isActive;
    this.cell.alpha = isActive ? 1 : locked;
    // Raised on each filling that shows the worn title, not just when the player changes it.
    if (isWorn) raise(GameEventType.changechenghao, { currentchenghao: id });
  }

  set isSelected(value: boolean) {
    this.cell.getChild(part.chosen).visible = value;
  }

  /** The player has seen this title and chosen another one. */
  leave() {
    this.isSelected = false;
    this.cell.getChild(part.redPoint).visible = false;
  }

  private showPicture(id: number) {
    const picture = this.cell.getChild(part.picture);
    const isMoving = id === movingTitle;
    picture.visible = !isMoving;
    picture.url = isMoving ? '' : `actor/chenghao/ch_${id}.png`;
    // Created when the cell first shows the moving title, then kept and merely hidden for other
    // titles.
    if (isMoving) this.animation ??= this.animate();
    if (this.animation) this.animation.visible = isMoving;
  }

  private animate() {
    const { x, y } = this.cell.getChild(part.picture);
    const animation = createMovingTitle();
    animation.position.set(x, y);
    this.cell.addChildAt(animation, placeOfAnimation);
    return animation;
  }
}

/**
 * Ties the event to its payload type, so that raising it and listening to it are checked against
 * `itemChenghao`.
 */
declare module '../../framework/events' {
  interface Payloads {
    [GameEventType.chenghaoOnClick]: itemChenghao;
  }
}
