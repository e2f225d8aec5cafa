import { MonsterRenderCom } from '../../actors/monster';
import type { FightDataCom } from '../../actors/records';
import { GameCommonFunc } from '../../common/game';
import { SceneType } from '../../constants/battles';
import { DataBattle } from '../../data/battle';
import { DataCampaign, type TalkKind } from '../../data/modes/campaign';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { type Tween, tween } from '../../engine/tween';
import { model } from '../../framework/data';
import type { Component } from '../../ui/component';
import { createComponent } from '../../ui/packages';
import type { DialogFight } from './fight';

const openingTime = 800;
const tavernTime = 2000;
const bannerTime = 1000;
const talkTime = 2000;
const heroHeight = 110;
const aroundWords = 40;
const widestTalk = 190;
const secondsOfRound = 90;
const timed = [SceneType.arena, SceneType.resBattle];

/** What appears over the field for a moment: the opening, names of skills, words, a goddess, the time that is left. */
export class News {
  private readonly tavernY: number;
  private rising?: Tween;
  private bubble?: Component<'Zhandou.Comduihuakuang'>;
  /** By how much the speaker is taller than a hero, or smaller. */
  private talkHeight = 0;
  private speaker?: FightDataCom;
  private secondsLeft = 0;

  constructor(private readonly dialog: DialogFight) {
    for (const name of ['n50', 'n100', 'n81', 'n87', 'n95', 'n99', 'n109'] as const) {
      dialog.getControl(name).visible = false;
    }
    dialog.getControl('n50').sortingOrder = 100;
    // Above the banner that tells how it ended.
    dialog.getControl('n99').sortingOrder = 100;
    this.tavernY = dialog.getControl('n87').y;
  }

  private get kind() {
    return model(DataBattle).getFightData()?.guankaleixing;
  }

  open() {
    const opening = this.dialog.getControl('n50');
    opening.visible = true;
    this.dialog.getControl('n100').visible = this.kind === SceneType.resBattle;
    this.dialog.getControlByPath('n50.n2').playOnce();
    gameClock.once(openingTime, this, () => {
      opening.visible = this.dialog.getControl('n100').visible = false;
      this.showTavern();
    });
  }

  /** What the cards from the tavern add. */
  private showTavern() {
    const cards = model(DataBattle).getPlayerCardData();
    if (cards.length === 0) return;
    const lines = cards.flatMap(({ id, lv }) => {
      const row = GameDBCfg.Instance.getCardCfg(id);
      return row ? [GameCommonFunc.getCardLevelDes(row, lv)] : [];
    });
    const label = this.dialog.getControl('n87');
    label.text = ['酒馆加成:', ...lines].join('\n');
    label.y = this.tavernY;
    label.alpha = 1;
    label.visible = true;
    this.rising = tween(label, { y: this.tavernY - 30, alpha: 0 }, tavernTime, {
      onEnd: () => {
        label.visible = false;
      },
    });
  }

  playSkillText({ ICON }: SkillRow) {
    const banner = this.dialog.getControl('n81');
    banner.url = `ui://Zhandou/${ICON}`;
    banner.visible = true;
    gameClock.once(bannerTime, this, this.hideBanner);
  }

  private readonly hideBanner = () => {
    this.dialog.getControl('n81').visible = false;
  };

  talk(monster: FightDataCom, kind: TalkKind, skill?: number) {
    this.say(monster, model(DataCampaign).getMonsterInjureTalkContent(kind, skill));
  }

  /** A line is its text, "#" and the size of its letters. */
  private say(speaker: FightDataCom, line?: string) {
    const [text, size] = line?.split('#') ?? [];
    if (!text || !size) return;
    this.bubble ??= this.makeBubble();
    this.bubble.getChild('n1').text = text;
    this.bubble.getChild('n1').fontSize = Number(size);
    this.bubble.width = Math.min(text.length * Number(size) + aroundWords, widestTalk);
    this.talkHeight = (speaker.entity.getCom(MonsterRenderCom)?.height ?? heroHeight) - heroHeight;
    this.bubble.visible = true;
    this.speaker = speaker;
    this.followSpeaker();
    gameClock.frameLoop(1, this, this.followSpeaker);
    gameClock.once(talkTime, this, this.hideTalk);
  }

  /** He may run up to somebody while he speaks, or fall. */
  private readonly followSpeaker = () => {
    const { entity, bubbleOffsetX = 0, bubbleOffsetY = 0 } = this.speaker!;
    const { gameObject } = entity;
    if (gameObject.destroyed) this.hideTalk();
    else this.bubble!.setPosition(gameObject.x - bubbleOffsetX, gameObject.y - bubbleOffsetY - this.talkHeight);
  };

  private makeBubble() {
    const bubble = createComponent('Zhandou', 'Comduihuakuang');
    bubble.setPivot(0.5, 0.5, true);
    bubble.touchable = false;
    this.dialog.overField.addChild(bubble);
    return bubble;
  }

  private readonly hideTalk = () => {
    this.bubble!.visible = false;
    gameClock.clear(this, this.followSpeaker);
  };

  showGoddess(id = 0) {
    const panel = this.dialog.getControl('n109');
    this.dialog.getControlByPath('n109.n1').url = `ui://Zhandou/zhandou_${id}`;
    panel.visible = true;
    this.dialog.root!.getTransition('t1').play({
      onEnd: () => {
        panel.visible = false;
      },
    });
  }

  /** Only contests are over when their time is. */
  refreshFightTime({ damageBeiShu, secord }: { damageBeiShu: number; secord: number }) {
    if (!timed.includes(this.kind ?? 0)) return;
    this.dialog.getControl('n95').visible = true;
    this.dialog.getControlByPath('n95.n1').text = `${damageBeiShu * 100}%`;
    this.secondsLeft = Math.max(secondsOfRound * damageBeiShu - secord, 0);
    this.showTime();
    gameClock.loop(1000, this, this.tick);
  }

  private readonly tick = () => {
    this.secondsLeft--;
    this.showTime();
  };

  private showTime() {
    this.dialog.getControlByPath('n95.n0').text = Math.max(this.secondsLeft, 0);
    if (this.secondsLeft <= 0) gameClock.clear(this, this.tick);
  }

  clear() {
    this.rising?.stop();
    gameClock.clearAll(this);
  }
}
