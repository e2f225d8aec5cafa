import { GameEventType } from '../constants/events';
import { stage } from '../engine/stage';
import { clearTweens, tween } from '../engine/tween';
import { raise } from '../framework/events';
import type { Component } from '../ui/component';

/** Space between the text and either end of its background. */
const aside = 16;

/** One line of chat that crosses the screen, and can be used again when it has passed. */
export class DanMuItem {
  constructor(private readonly component: Component<'Main.Comdanmu'>) {}

  setData(text: string, isSelf: boolean) {
    const { component } = this;
    const label = component.getChild('n0');
    label.color = isSelf ? '#05a1db' : '#ffffff';
    label.text = text;
    component.getChild('ground').width = label.textWidth + 2 * aside;
    component.x = stage.width + 4;
    component.y = Math.random() * 150;
    component.visible = true;
    tween(component, { x: -650 }, 4000 + Math.random() * 4000, { onEnd: () => this.pass() });
  }

  /** Takes the line away, also before it has crossed the screen. */
  pass() {
    clearTweens(this.component);
    this.component.getChild('n0').text = '';
    this.component.visible = false;
    raise(GameEventType.cacheDanMuItem, this);
  }
}

declare module '../framework/events' {
  interface Payloads {
    [GameEventType.cacheDanMuItem]: DanMuItem;
  }
}
