import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { inTurn, Moment } from '../framework/moments';
import { TipsManager } from '../framework/tips';
import type { AnyComponent, Component } from '../ui/component';
import { createComponent } from '../ui/packages';

const length = 1200;

/** The word "completed", stamped over a screen when something there is done. */
export class CompletionMovie {
  private word?: Component<'Common.Comrenwuwancheng'>;

  /** `place` is given in shares of the holder's size. */
  constructor(
    private readonly holder: AnyComponent,
    private readonly place = { x: 0.5, y: 0.5 },
  ) {}

  /** Starts at once. Rewards that are shown in turn wait for its end. */
  play() {
    this.word ??= this.create();
    const { word } = this;
    const end = gameClock.now + length;
    inTurn(
      Moment.done,
      () => {},
      () => gameClock.now < end,
    );
    word.visible = true;
    word.getTransition('t0').play();
    word.getChild('n0').playOnce(() => this.stop());
  }

  private create() {
    const { holder, place } = this;
    const word = createComponent('Common', 'Comrenwuwancheng');
    word.touchable = false;
    word.setPivot(0.5, 0.5, true);
    word.setPosition(holder.width * place.x, holder.height * place.y);
    holder.addChild(word);
    return word;
  }

  stop() {
    if (this.word) this.word.visible = false;
  }
}

/** How long the text floats in front of the hero, where it would cover other news. */
const untilRisen = 1200;

/** Tells a task's rewards in a text that floats up the screen. */
export function tellRewards(rewards: readonly { id: number; num: number }[]) {
  const pieces = rewards.map(({ id, num }) => {
    const name = GameDBCfg.Instance.getItemCfg(id)?.name ?? '';
    return `[color=#f49111]${name}x${num}[/color]`;
  });
  let end = 0;
  inTurn(
    Moment.obtained,
    () => {
      end = gameClock.now + untilRisen;
      TipsManager.Instance.addRichTips(`获得物品：${pieces.join('')}`);
    },
    () => gameClock.now < end,
  );
}
