import { GameCommonFunc } from '../common/game';
import { tellObtained } from '../common/obtained';
import { isSpeaking } from '../common/speech';
import { DataChat } from '../data/chat/chat';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { clearTweens, type Tween, tween, tweenValue } from '../engine/tween';
import { model } from '../framework/data';
import { inTurn, Moment } from '../framework/moments';
import { CompletionMovie } from '../quests/completed';
import type { DialogMain } from './hub';

/** After a long absence only the latest finds are told. All of them are in the bag anyway. */
const mostWaiting = 6;

/** Items found while idling fly into the bag, one after the other. */
export class RewardQueue {
  private readonly rewardItems: { id: number; num: number }[] = [];

  constructor(private readonly hub: DialogMain) {}

  onShowReward(items: { id: number; num: number }[]) {
    this.rewardItems.push(...items);
    this.rewardItems.splice(0, this.rewardItems.length - mostWaiting);
    if (!this.icon.visible) this.showAnim();
  }

  private get icon() {
    return this.hub.getControlByPath('n9.reward');
  }

  private showAnim() {
    const item = this.rewardItems.shift();
    this.icon.visible = !!item;
    if (!item) return;
    const row = GameDBCfg.Instance.getItemCfg(item.id);
    if (!row) {
      this.showAnim();
      return;
    }
    tellObtained([item]);
    this.icon.url = GameCommonFunc.getItemIconURL(row.Icon);
    this.flight.play({ onEnd: () => this.showAnim() });
  }

  private get flight() {
    return this.hub.getControl('n9').getTransition('t0');
  }

  /** Finds that still wait are shown after the next one that comes once the screen is back. */
  stop() {
    this.flight.stop();
    this.icon.visible = false;
  }
}

/** Celebrates a finished main quest: a word in the middle of the screen, and a glow at the quest button. */
export class QuestDone {
  private readonly word: CompletionMovie;

  constructor(private readonly hub: DialogMain) {
    this.word = new CompletionMovie(hub.getControl('n0'), { x: 0.5, y: 0.25 });
  }

  play() {
    this.roll.flash();
    this.word.play();
  }

  private get roll() {
    return this.hub.getControlByPath('n5.roll');
  }

  stop() {
    this.roll.visible = false;
    this.word.stop();
  }
}

/** Shows the new level above the hero, counting up to it. */
export class LevelUpTips {
  private counting?: Tween;
  private level = 0;
  /** The last level that was shown. Several may come before it is their turn. */
  private told = 0;

  constructor(private readonly hub: DialogMain) {}

  /** The player's information comes with every login; only a higher level is news. */
  onLvlUpTipsShow() {
    const { lv } = model(DataPlayer);
    const rose = this.level > 0 && lv > this.level;
    this.level = lv;
    if (!rose) return;
    inTurn(
      Moment.levelUp,
      () => this.run(),
      () => this.badge.visible,
    );
  }

  private get badge() {
    return this.hub.getControlByPath('n0.levelUp');
  }

  private run() {
    if (this.told === this.level) return;
    this.told = this.level;
    const number = this.hub.getControlByPath('n0.levelUp.number');
    const count = (value: number) => {
      number.text = Math.floor(value);
    };
    number.text = '';
    this.badge.visible = true;
    this.badge.alpha = 0;
    tween(this.badge, { alpha: 1 }, 500);
    this.counting = tweenValue(0, this.level, 1000, count, { delay: 500, onEnd: () => this.stop() });
  }

  stop() {
    this.counting?.stop();
    clearTweens(this.badge);
    this.badge.visible = false;
  }
}

/** Announcements that cross the screen, one after the other. */
export class NotableLine {
  constructor(private readonly hub: DialogMain) {}

  /** Shows the next line, unless one is on its way. While the screen is hidden, or somebody speaks, the lines wait. */
  onRefreshNotable() {
    const { band } = this;
    if (band.visible || !this.hub.root!.visible || isSpeaking()) return;
    const line = model(DataChat).notableCache.shift();
    if (!line) return;
    const text = band.getChild('text');
    text.text = line;
    text.x = band.width;
    // The mask fades the text at both ends, beside the chat and the buttons.
    const opening = band.getChild('opening');
    opening.setScale(band.width / opening.width, 1);
    text.node.mask = opening.node;
    band.visible = true;
    tween(text, { x: -text.textWidth }, 8000, { onEnd: () => this.moveEnd() });
  }

  private get band() {
    return this.hub.getControlByPath('n0.notable');
  }

  private moveEnd() {
    this.band.visible = false;
    this.onRefreshNotable();
  }

  destroy() {
    clearTweens(this.band.getChild('text'));
  }
}
