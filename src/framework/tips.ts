import { CommonCfg } from '../constants/config';
import { gameClock } from '../engine/clock';
import { tween } from '../engine/tween';
import { Component } from '../ui/component';
import { createComponent } from '../ui/packages';
import { escapeText, type RichText } from '../ui/richText';
import { uiRoot } from '../ui/root';

const tick = 50;
const spacing = 800;
const mostWaiting = 6;
const layer = 80;
const widest = 600;
/** Above the head of the hero, who mostly stands in the middle. */
const start = 190;

/** Short lines that float up the middle of the screen, one after the other, and never take a touch. */
export class TipsManager {
  private static instance?: TipsManager;

  static get Instance() {
    TipsManager.instance ??= new TipsManager();
    return TipsManager.instance;
  }

  private readonly strTips: string[] = [];
  private readonly commonTips: TipItem[] = [];
  private readonly tipsRoot = new Component();
  private stateTime = 0;

  private constructor() {
    this.tipsRoot.name = 'TipsRoot';
    this.tipsRoot.fullScreen();
    this.tipsRoot.touchable = false;
    this.tipsRoot.sortingOrder = layer;
    gameClock.loop(tick, this, this.update);
  }

  /** A server's text may hold what a player has written: it shows as it is, and never breaks its line. */
  addTips(str: string | undefined) {
    const line = str?.replace(/\s+/g, ' ').trim();
    if (line) this.addRichTips(escapeText(line));
  }

  /** With the colours that its tags name. */
  addRichTips(line: string) {
    if (this.strTips.length === mostWaiting) this.strTips.shift();
    this.strTips.push(line);
  }

  /** Something floats there, or soon will. */
  get isSpeaking() {
    return this.strTips.length > 0 || this.commonTips.length < this.tipsRoot.children.length;
  }

  private update() {
    this.stateTime += tick;
    if (this.stateTime < spacing || this.strTips.length === 0) return;
    this.stateTime = 0;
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
    tween(item, { y: 30, alpha: 0 }, 2000, { onEnd: done });
  }
}

/** No more is covered than the words need. */
function wrapClosely(label: RichText, text: string) {
  label.width = widest;
  label.text = text;
  label.width = Math.ceil(label.textWidth) + 1;
}

type TipItem = Component<'tanchuang.Dialogtanchuang'>;
