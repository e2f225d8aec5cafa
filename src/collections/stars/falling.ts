import { clearTweens, tween } from '../../engine/tween';
import type { AnyComponent, Component } from '../../ui/component';
import type { Control } from '../../ui/control';
import { createComponent } from '../../ui/packages';

const apart = 60;
const flight = 340;
const landing = 160;
/** Where a meteor's head is, as a share of its picture's height. */
const head = 0.82;

type Meteor = Component<'Zhanxing.Meteor'>;

/** Stars that were just drawn fall from the sky into their cells, which can be tapped all the while. */
export class FallingStars {
  private readonly meteors = new Map<Control, Meteor>();

  constructor(private readonly sky: AnyComponent) {}

  /** Each star sets out a little later than the one before. */
  drop(cell: Control, planet: Control, color: string) {
    const delay = this.meteors.size * apart;
    const meteor = createComponent('Zhanxing', 'Meteor');
    const from = planet.localToStage(planet.width / 2, planet.height * 0.4);
    const to = cell.localToStage(cell.width / 2, cell.height * 0.4);
    meteor.getChild('light').color = color;
    meteor.setPivot(0.5, head, true);
    meteor.rotation = (Math.atan2(from.x - to.x, to.y - from.y) * 180) / Math.PI;
    meteor.setPosition(from.x, from.y);
    meteor.touchable = false;
    meteor.alpha = 0;
    this.meteors.set(cell, meteor);
    this.sky.addChild(meteor);
    tween(meteor, { alpha: 1 }, landing, { delay });
    tween(meteor, { x: to.x, y: to.y }, flight, { delay, ease: 'quadIn', onEnd: () => meteor.dispose() });
    cell.alpha = 0;
    cell.setPivot(0.5, 0.5);
    cell.setScale(0.6);
    tween(cell, { alpha: 1, scaleX: 1, scaleY: 1 }, landing, { delay: delay + flight, ease: 'backOut' });
  }

  /** Ends every fall at once. */
  land() {
    for (const [cell, meteor] of this.meteors) {
      meteor.dispose();
      clearTweens(cell);
      cell.alpha = 1;
      cell.setScale(1);
    }
    this.meteors.clear();
  }
}
