import { createMovingTitle, movingTitle } from '../../actors/titles';
import { TitleState } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import type { FrameAnimation } from '../../engine/animation';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const placeOfAnimation = 6;
const locked = 0.3;

/** One of the titles in the list. It stays with its cell, whatever title that shows. */
export class itemChenghao {
  entry?: Msg.title_db;
  private animation?: FrameAnimation;

  constructor(private readonly cell: Component<'chenghao.TitleCell'>) {
    cell.onClick(() => raise(GameEventType.chenghaoOnClick, this), this);
    for (const mark of ['n2', 'n4', 'n5'] as const) cell.getChild(mark).visible = false;
  }

  setData(entry: Msg.title_db) {
    this.entry = entry;
    const { id, state, redpoint } = entry;
    this.showPicture(id);
    const isWorn = state === TitleState.worn;
    const isActive = isWorn || state === TitleState.active;
    this.isSelected = false;
    this.cell.getChild('n5').visible = redpoint === 1;
    this.cell.getChild('n4').visible = isWorn;
    this.cell.getChild('n0').visible = isActive;
    this.cell.getChild('n1').visible = !isActive;
    this.cell.alpha = isActive ? 1 : locked;
    if (isWorn) raise(GameEventType.changechenghao, { currentchenghao: id });
  }

  set isSelected(value: boolean) {
    this.cell.getChild('n2').visible = value;
  }

  /** The player has seen it, and looks at another one. */
  leave() {
    this.isSelected = false;
    this.cell.getChild('n5').visible = false;
  }

  private showPicture(id: number) {
    const picture = this.cell.getChild('n3');
    const isMoving = id === movingTitle;
    picture.visible = !isMoving;
    picture.url = isMoving ? '' : `actor/chenghao/ch_${id}.png`;
    if (isMoving) this.animation ??= this.animate();
    if (this.animation) this.animation.visible = isMoving;
  }

  private animate() {
    const { x, y } = this.cell.getChild('n3');
    const animation = createMovingTitle();
    animation.position.set(x, y);
    this.cell.addChildAt(animation, placeOfAnimation);
    return animation;
  }
}

declare module '../../framework/events' {
  interface Payloads {
    [GameEventType.chenghaoOnClick]: itemChenghao;
  }
}
