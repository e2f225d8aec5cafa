/*
 * A scene with one word in the middle of the stage and nothing to tap, under the name
 * `LoginScene`.
 */
import { Label } from '../engine/label';
import { stage } from '../engine/stage';
import { BaseScene } from '../framework/scenes';

/** Shows that the game has started. */
export class BareLogin extends BaseScene {
  constructor() {
    super();
    this.name = 'LoginScene';
    const label = this.addChild(new Label('登录', { size: 40 }));
    label.centred = true;
    label.position.set(stage.width / 2, stage.height / 2);
  }
}
