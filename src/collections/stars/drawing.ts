/*
 * Asks for stars at the planets and shows in a tray what was drawn. Requests go out through `ask`,
 * with the tray as the control that waits, and each `zhanxingmianbanRet` redraws score, gold, tray
 * and planets. `known` and `asked` live from one answer to the next, so that only new stars fall,
 * and from the right planet. Selling, eating and automatic drawing are refused while the tray
 * waits, because its contents may be out of date.
 */
import { GameCommonFunc } from '../../common/game';
import { AstrologSendMsgType as Ask, StarPlace } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { AstrologTipsType, DataAstrolog } from '../../data/collections/astrolog';
import { DataMoney } from '../../data/player/money';
import { tween } from '../../engine/tween';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';
import type { Control } from '../../ui/control';
import { driverOf } from '../../ui/driver';
import { changeUnderFinger } from '../../ui/touch';
import { FallingStars } from './falling';
import { askSky, type SkyFields } from './requests';
import { StarView } from './starView';

/**
 * In the order of their ids, which start at 1: 'n45' is planet 1, 'n49' planet 5.
 */
const planets = ['n45', 'n46', 'n47', 'n48', 'n49'] as const;
const turnLasts = 18_000;
const anyQuality = 6;

/** The screen's controls. */
const part = {
  score: 'n41',
  gold: 'n55',
  freeDraws: 'n56',
  drawn: 'n63',
  sellUpTo: 'n64',
  sell: 'n58',
  eat: 'n59',
  pickUp: 'n60',
  settings: 'n61',
  drawByItself: 'n62',
  drawAll: 'n57',
  bag: 'n54',
  exchange: 'n44',
} as const;
const glowOfPlanet = 'n99';

/** The observatory: five planets at which stars are drawn, and the tray in which drawn stars wait to be picked up. */
export class DialogAstrolog extends BaseDialog<'Zhanxing.DiaglogZhanxing'> {
  private readonly astrolog = model(DataAstrolog);
  /**
   * True from the request for automatic drawing until the next answer.
   */
  private drawsByItself = false;
  private falling!: FallingStars;
  /** The stars that lay in the tray after the last answer. */
  private known?: ReadonlySet<number>;
  /** The planet at which one star was asked for; none while many are drawn at once. */
  private asked?: number;

  onInit() {
    super.onInit();
    this.falling = new FallingStars(this.root!);
    planets.forEach((name, i) => {
      this.getControl(name).onClick(() => this.draw(Ask.onceAstolog, i + 1), this);
      this.turnGlow(name);
    });
    this.getControl(part.drawAll).onClick(() => this.draw(Ask.aKeyAstolog), this);
    this.getControl(part.sell).onClick(this.sellPlain, this);
    this.getControl(part.eat).onClick(this.eatAll, this);
    this.getControl(part.pickUp).onClick(() => this.ask(Ask.aKeyRecive), this);
    this.getControl(part.drawByItself).onClick(this.drawByItself, this);
    this.getControl(part.settings).onClick(() => show('DialogAutoAstrologSetting'), this);
    this.getControl(part.bag).onClick(() => show('DialogStarBag'), this);
    this.getControl(part.exchange).onClick(() => show('DialogStarExChange'), this);
    this.getControl('n16').onClick(this.close, this);
  }

  private draw(type: Ask, planet?: number) {
    // Drawing all passes no planet, which also clears one left from an earlier tap.
    this.asked = planet;
    // Ids start at 1, so a falsy `planet` can only mean that none was given.
    this.ask(type, planet ? { xingqiouid: planet } : {});
  }

  private ask(type: Ask, fields?: SkyFields) {
    askSky(type, fields, this.getControl(part.drawn));
  }

  /** The player sees all that lies in the tray. Otherwise he may lose or spend what he doesn't know of. */
  private get isTrayKnown() {
    return !this.getControl(part.drawn).waits;
  }

  private turnGlow(name: (typeof planets)[number]) {
    const glow = this.getControl(name).getChild(glowOfPlanet);
    // Puts the pivot in the middle, so that the glow turns on the spot instead of around its
    // corner.
    glow.setPivot(0.5, 0.5);
    glow.visible = false;
    const turn = () => {
      // Back to 0 first, as a turn from 360 to 360 wouldn't move. `onEnd` calls `turn` again,
      // which keeps the glow turning, even while it is hidden.
      glow.rotation = 0;
      tween(glow, { rotation: 360 }, turnLasts, { onEnd: turn });
    };
    turn();
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('zhanxingmianbanRet', this.refresh);
    this.on(GameEventType.refreshScore, this.showScore);
    this.showScore();
    this.ask(Ask.openAstologPanel);
  }

  private refresh({ jifeng, mianfeicishu, lsbg, xq }: Msg.zhanxingmianbanRet) {
    // Each time may cost a fortune, so a hasty second tap doesn't count before the player has seen the outcome.
    if (this.drawsByItself) changeUnderFinger();
    this.drawsByItself = false;
    this.astrolog.currentScore = jifeng;
    this.showScore();
    this.getControl(part.gold).text = model(DataMoney).gold;
    this.getControl(part.freeDraws).text = mianfeicishu;
    this.showDrawn(lsbg);
    this.lightPlanets(xq);
  }

  private showScore() {
    // Shows 0 until a score is known.
    this.getControl(part.score).text = this.astrolog.currentScore ?? 0;
  }

  private showDrawn(drawn: readonly Msg.zhanxingxinghunDB[]) {
    const { known, falling } = this;
    const fresh: [cell: Control, quality: number][] = [];
    // Ends falls towards the old cells before these are filled with other stars.
    falling.land();
    this.getControl(part.drawn).fill(drawn, (cell, star) => {
      const [place, name, level] = [cell.getChild('n2'), cell.getChild('title'), cell.getChild('title1')];
      const row = driverOf(cell, () => new StarView(place, { name, level })).show(star.id);
      // On the first answer `known` is empty, so stars that already lay in the tray don't fall.
      // Later, a star falls if its `oid` wasn't there before.
      if (row && known && !known.has(star.oid)) fresh.push([cell, row.Profile]);
      cell.onlyClick(() => {
        const arrayType = [AstrologTipsType.sell, AstrologTipsType.getStar];
        show('DialogStarTips', { starData: star, arrayType, isCanSell: true, among: this.getControl(part.drawn) });
      }, this);
    });
    this.getControl('empty').visible = drawn.length === 0;
    // Cells beyond the tray's right edge can't be seen, so nothing falls into them: in a tray 600
    // wide, a cell at x 650 is left out.
    const seen = fresh.filter(([cell]) => cell.x < this.getControl(part.drawn).width);
    // When many come at once, their planets are unknown: each falls from the one that fits its quality.
    for (const [cell, quality] of seen) {
      // A tap on planet 2 gives index 1, 'n46', whatever the quality. With no planet asked,
      // quality 3 falls from 'n47', and quality 6 is capped at 5 and falls from 'n49'.
      const planet = this.getControl(planets[Math.min(this.asked ?? quality, planets.length) - 1]);
      falling.drop(cell, planet, GameCommonFunc.getQualityColorStr(quality));
    }
    // Replaced only after the comparison above, or no star would ever count as new.
    this.known = new Set(drawn.map(({ oid }) => oid));
    // Used up by this answer; a later one may have another cause, such as a sale.
    this.asked = undefined;
  }

  /** Enables the open planets. Only the finest of them glows. */
  private lightPlanets(states: readonly Msg.zhanxingxingqiouDB[]) {
    // If planets 1 and 3 are open, 3 is the finest. The 0 covers the case that none is open, where
    // `Math.max` would give -Infinity; it matches no planet, so none glows.
    const finest = Math.max(0, ...states.filter(({ jihuo }) => jihuo === 1).map(({ id }) => id));
    for (const { id, jihuo } of states) {
      const name = planets[id - 1];
      // An id without a control on this screen is skipped.
      if (!name) continue;
      this.getControl(name).enabled = jihuo === 1;
      this.getControl(name).getChild(glowOfPlanet).visible = id === finest;
    }
  }

  private sellPlain() {
    // The choices count from 0 and the request from 1, so the first choice sends 1.
    if (this.isTrayKnown) this.ask(Ask.aKeySale, { ida: 0, idb: this.getControl(part.sellUpTo).selectedIndex + 1 });
  }

  private eatAll() {
    if (this.isTrayKnown) this.ask(Ask.aKeyEat, { ida: StarPlace.drawn, idb: anyQuality });
  }

  private drawByItself() {
    if (!this.isTrayKnown) return;
    // Tells `refresh` that the coming answer ends an automatic draw, so that it guards against a
    // hasty tap.
    this.drawsByItself = true;
    this.ask(Ask.autoAstolog, {
      ida: this.astrolog.getAstrologComposeSetting(),
      idb: this.astrolog.getGoldNumSetting(),
      idc: this.astrolog.getAstrologSellSetting(),
    });
  }
}
