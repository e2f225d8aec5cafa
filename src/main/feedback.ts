import { GameCommonFunc } from '../common/game';
import { isReading, tellObtained } from '../common/obtained';
import { DataChat } from '../data/chat/chat';
import { isSeen } from '../data/guide/conditions';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { clearTweens, type Tween, tween, tweenValue } from '../engine/tween';
import { model } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';
import { inTurn, Moment, whenQuiet } from '../framework/moments';
import { CompletionMovie } from '../quests/completed';
import type { DialogMain } from './hub';

/** After a long absence only the latest finds are told. All of them are in the bag anyway. */
const mostWaiting = 6;

/** Items found while idling fly into the bag, one after the other. */
export class RewardQueue {
  private readonly rewardItems: { id: number; num: number }[] = [];

  constructor(private readonly hub: DialogMain) {}

  onShowReward(items: { id: number; num: number }[]) {
    for (const { id, num } of items) {
      const same = this.rewardItems.find((other) => other.id === id);
      if (same) same.num += num;
      else this.rewardItems.push({ id, num });
    }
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
    if (!isReading()) tellObtained([item]);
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
    this.word = new CompletionMovie(hub.getControl('n0'), { x: 0.5, y: 0.12 });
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

const longestWait = 60_000;

/** Shows the new level above the hero. It counts up from the old one and then stays for a moment. */
export class LevelUpTips {
  private counting?: Tween;
  private level = 0;
  /** Where the count begins. */
  private former = 0;
  private isDue = false;
  private roseAt = 0;

  constructor(private readonly hub: DialogMain) {}

  /** The player's information comes with every login; only a higher level is news. */
  onLvlUpTipsShow() {
    const { lv } = model(DataPlayer);
    const rose = this.level > 0 && lv > this.level;
    if (!this.isDue) this.former = this.level;
    this.level = lv;
    if (rose) this.roseAt = gameClock.now;
    if (rose && !this.isDue) this.celebrate();
  }

  private celebrate() {
    this.isDue = true;
    inTurn(
      Moment.levelUp,
      () => void this.run(),
      () => this.badge.visible,
    );
  }

  private get badge() {
    return this.hub.getControlByPath('n0.levelUp');
  }

  private async run() {
    this.isDue = false;
    // No news any more: the player has seen the level elsewhere.
    if (gameClock.now - this.roseAt > longestWait) return;
    const number = this.hub.getControlByPath('n0.levelUp.number');
    this.stop();
    number.text = this.former;
    this.badge.visible = true;
    this.badge.alpha = 0;
    tween(this.badge, { alpha: 1 }, 500);
    this.counting = tweenValue(this.former, this.level, 500, (value) => {
      number.text = Math.floor(value);
    });
    // A window may open for the same reason and cover the badge, which is then shown again. It may need a moment to load.
    let isHidden = false;
    for (const ms of [700, 500]) {
      await gameClock.wait(ms, this);
      isHidden ||= DialogMgr.Instance.coversScene;
    }
    await gameClock.wait(300, this);
    this.badge.visible = false;
    if (isHidden) this.celebrate();
  }

  stop() {
    gameClock.clearAll(this);
    this.counting?.stop();
    clearTweens(this.badge);
    this.badge.visible = false;
  }
}

/** Announcements that cross the screen, one after the other. */
export class NotableLine {
  private running = false;

  constructor(private readonly hub: DialogMain) {}

  onRefreshNotable() {
    if (this.running || model(DataChat).notableCache.length === 0) return;
    this.running = true;
    whenQuiet(
      () => this.run(),
      () => this.running,
    );
  }

  private run() {
    // While the screen is hidden the lines stay queued.
    const line = isSeen(this.hub.root) ? model(DataChat).notableCache.shift() : undefined;
    this.running = !!line;
    if (!line) return;
    const text = this.hub.getControlByPath('n0.notable.text');
    const band = this.hub.getControlByPath('n0.notable');
    text.text = line;
    text.x = band.width;
    // The mask fades the text at both ends, beside the chat and the buttons.
    const opening = band.getChild('opening');
    opening.setScale(band.width / opening.width, 1);
    text.node.mask = opening.node;
    band.visible = true;
    tween(text, { x: -text.textWidth }, 8000, { onEnd: () => this.moveEnd() });
  }

  private moveEnd() {
    this.running = false;
    this.hub.getControlByPath('n0.notable').visible = false;
    this.onRefreshNotable();
  }

  destroy() {
    this.running = false;
    clearTweens(this.hub.getControlByPath('n0.notable.text'));
  }
}
