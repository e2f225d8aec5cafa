import type { DamageData, FightDataCom } from '../../actors/records';
import { GameDBCfg } from '../../data/tables';
import { type Tween, tweenValue } from '../../engine/tween';
import type { DialogFight } from './fight';

/** Health image and the one that slides after it, from the lowest layer up. */
const layers = [
  ['n3', 'n2'],
  ['n5', 'n4'],
  ['n7', 'n6'],
  ['n9', 'n8'],
  ['n11', 'n10'],
] as const;
/** The fifth layer looks like the first. */
const markers = ['', 'guangbiao_1', 'guangbiao_2', 'guangbiao_3', 'guangbiao_4', 'guangbiao_1'];
const barWidth = 397;
const secondsOfPiece = 0.5;

/** Which of the five layers is on top for a number of health pieces. The order is not a plain cycle. */
export function getCurrentBossTopHpIndex(pieces: number): number {
  if (pieces <= 4) return Math.max(pieces, 0);
  if (pieces % 5 === 0) return 5;
  return pieces % 4 || 4;
}

/** The controls of a boss. */
const part = {
  icon: 'n38',
  layers: 'n76',
  marker: 'n62',
  pieces: 'n63',
  name: 'n45',
  levelLabel: 'lv',
  level: 'n46',
} as const;

/** A boss's health, cut into pieces that lie over each other in different colours. */
export class BossBar {
  private boss?: FightDataCom;
  private pieceHealth = 1;
  /** The health at which the sliding images stand. */
  private shown = 0;
  private sliding?: Tween;
  private readonly markerX: number;

  constructor(private readonly dialog: DialogFight) {
    this.markerX = dialog.getControl(part.marker).x;
    this.hideOrShowBossInfo(false);
  }

  get place() {
    return this.boss?.posIndex;
  }

  private hideOrShowBossInfo(isShow: boolean) {
    for (const name of Object.values(part)) this.dialog.getControl(name).visible = isShow;
  }

  private get pieces() {
    return Math.max(this.boss?.HpNumberOfPieces ?? 1, 1);
  }

  /** A second boss takes the bar over. */
  begin(boss: FightDataCom) {
    const { level = 1, actorID = 0, maxHp = 0, hp = maxHp } = boss;
    this.boss = boss;
    this.sliding?.stop();
    this.pieceHealth = Math.max(Math.ceil(maxHp / this.pieces), 1);
    this.dialog.getControl(part.level).text = level;
    this.dialog.getControl(part.name).text = GameDBCfg.Instance.getActorCfg(actorID)?.Name ?? '';
    this.hideOrShowBossInfo(true);
    this.showHealth(hp);
    this.slideTo(hp);
  }

  refresh({ nowHP, maxHP }: DamageData) {
    this.pieceHealth = Math.max(Math.ceil(maxHP / this.pieces), 1);
    this.showHealth(nowHP);
    const way = Math.abs(this.shown - nowHP) / this.pieceHealth;
    this.sliding?.stop();
    this.sliding = tweenValue(this.shown, nowHP, way * secondsOfPiece * 1000, (health) => this.slideTo(health), {
      onEnd: () => {
        if (nowHP <= 0) this.hideOrShowBossInfo(false);
      },
    });
  }

  private showHealth(health: number) {
    this.dialog.getControl(part.pieces).text = `X${Math.ceil(Math.max(health, 0) / this.pieceHealth)}`;
    this.draw(0, health);
  }

  private slideTo(health: number) {
    this.shown = health;
    const { top, share } = this.draw(1, health);
    const marker = this.dialog.getControl(part.marker);
    marker.url = `ui://Zhandou/${markers[top]}`;
    marker.x = this.markerX + (1 - share) * barWidth - 5;
  }

  /** Layers below the top one are full, those above it are hidden. */
  private draw(image: 0 | 1, health: number) {
    const piece = Math.max(Math.ceil(health / this.pieceHealth), 1);
    const top = getCurrentBossTopHpIndex(piece);
    const share = 1 - (piece * this.pieceHealth - health) / this.pieceHealth;
    layers.forEach((layer, i) => {
      const picture = this.dialog.getControl(part.layers).getChild(layer[image]);
      picture.visible = i < top;
      picture.fillAmount = i + 1 === top ? share : 1;
    });
    return { top, share };
  }

  clear() {
    this.sliding?.stop();
  }
}
