import { CommonCfg } from '../constants/config';
import { gameClock } from '../engine/clock';
import { tween } from '../engine/tween';
import { Component } from '../ui/component';
import { createComponent } from '../ui/packages';
import { escapeText, type RichText } from '../ui/richText';
import { uiRoot } from '../ui/root';

const tick = 50;
/** Milliseconds between two tips. */
const spacing = 800;
const mostWaiting = 6;
const layer = 80;
const widest = 600;
/** Where tips begin, and where they have faded away. */
const start = 300;
const end = 30;

/** Shows short lines that float up in the middle of the screen, one after the other. They take no taps. */
export class TipsManager {
  private static instance?: TipsManager;

  static get Instance() {
    TipsManager.instance ??= new TipsManager();
    return TipsManager.instance;
  }

  private readonly strTips: string[] = [];
  private readonly commonTips: TipItem[] = [];
  private readonly tipsRoot = new Component();
  private lastAt = 0;

  private constructor() {
    this.tipsRoot.name = 'TipsRoot';
    this.tipsRoot.fullScreen();
    this.tipsRoot.touchable = false;
    this.tipsRoot.sortingOrder = layer;
    gameClock.loop(tick, this, this.update);
  }

  /** Shows plain text in one line. Tags don't count, as the text may contain what a player has written. */
  addTips(str: string | undefined) {
    const line = str?.replace(/\s+/g, ' ').trim();
    if (line) this.addRichTips(escapeText(line));
  }

  /** Shows text with tags, see `RichText`. */
  addRichTips(line: string) {
    if (this.strTips.length === mostWaiting) this.strTips.shift();
    this.strTips.push(line);
  }

  private update() {
    if (gameClock.now - this.lastAt < spacing || this.strTips.length === 0) return;
    this.lastAt = gameClock.now;
    // Screens of the same layer may have come since the last tip; adding the root again puts it above them.
    uiRoot.addChild(this.tipsRoot);
    this.float(this.commonTips.pop() ?? this.createItem(), this.strTips.shift()!);
  }

  private createItem() {
    const item = createComponent('tanchuang', 'Dialogtanchuang');
    this.tipsRoot.addChild(item);
    return item;
  }

  private float(item: TipItem, text: string) {
    wrapClosely(item.getChild('n0'), text);
    item.visible = true;
    item.alpha = 1;
    item.x = CommonCfg.halfScreenWidth - item.width / 2;
    item.y = start;
    const done = () => {
      item.visible = false;
      this.commonTips.push(item);
    };
    tween(item, { y: end, alpha: 0 }, 2000, { onEnd: done });
  }
}

/** Makes the label as narrow as its text. */
function wrapClosely(label: RichText, text: string) {
  label.width = widest;
  label.text = text;
  label.width = Math.ceil(label.textWidth) + 1;
}

type TipItem = Component<'tanchuang.Dialogtanchuang'>;
