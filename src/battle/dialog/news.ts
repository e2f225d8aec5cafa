/*
 * Shows short notices over the battlefield and takes each one away again. After construction has
 * hidden the controls, open() runs the opening and then hands over to the tavern's list. The skill
 * banner, the speech bubble and the countdown are started from outside and end by their own
 * timers. These timers are registered on gameClock with this object as owner, so clear() can drop
 * them together; only the rising tavern label is a tween, which has to be stopped separately.
 */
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

/** The controls. */
const part = {
  opening: 'n50',
  mine: 'n100',
  skill: 'n81',
  tavern: 'n87',
  time: 'n95',
  toll: 'n99',
  goddess: 'n109',
} as const;

/** What appears over the field for a moment: the opening, names of skills, words, a goddess, the time that is left. */
export class News {
  /**
   * The label's resting height, read before any tween moves it, so that each showing starts from
   * the same place.
   */
  private readonly tavernY: number;
  private rising?: Tween;
  private bubble?: Component<'Zhandou.Comduihuakuang'>;
  /** How much taller than a hero the speaker is; below 0 if smaller. */
  private talkHeight = 0;
  /**
   * Set before followSpeaker first runs, since that method reads it without a check.
   */
  private speaker?: FightDataCom;
  private secondsLeft = 0;

  constructor(private readonly dialog: DialogFight) {
    // This also hides the toll panel, which Ending shows later.
    for (const name of Object.values(part)) dialog.getControl(name).visible = false;
    dialog.getControl(part.opening).sortingOrder = 100;
    // Above the banner of victory or defeat.
    dialog.getControl(part.toll).sortingOrder = 100;
    this.tavernY = dialog.getControl(part.tavern).y;
  }

  private get kind() {
    return model(DataBattle).getFightData()?.guankaleixing;
  }

  open() {
    const opening = this.dialog.getControl(part.opening);
    opening.visible = true;
    this.dialog.getControl(part.mine).visible = this.kind === SceneType.resBattle;
    opening.getChild('n2').playOnce();
    gameClock.once(openingTime, this, () => {
      opening.visible = this.dialog.getControl(part.mine).visible = false;
      this.showTavern();
    });
  }

  /** Lists what the tavern's cards add in this fight. */
  private showTavern() {
    const cards = model(DataBattle).getPlayerCardData();
    if (cards.length === 0) return;
    // A card without a row in the tables is left out, and the others are still listed.
    const lines = cards.flatMap(({ id, lv }) => {
      const row = GameDBCfg.Instance.getCardCfg(id);
      return row ? [GameCommonFunc.getCardLevelDes(row, lv)] : [];
    });
    const label = this.dialog.getControl(part.tavern);
    label.text = ['酒馆加成:', ...lines].join('\n');
    label.y = this.tavernY;
    label.alpha = 1;
    label.visible = true;
    // The label climbs 30 above its resting place while it fades, so y and alpha must be set back
    // before every start.
    this.rising = tween(label, { y: this.tavernY - 30, alpha: 0 }, tavernTime, {
      onEnd: () => {
        label.visible = false;
      },
    });
  }

  playSkillText({ ICON }: SkillRow) {
    const banner = this.dialog.getControl(part.skill);
    banner.url = `ui://Zhandou/${ICON}`;
    banner.visible = true;
    gameClock.once(bannerTime, this, this.hideBanner);
  }

  private readonly hideBanner = () => {
    this.dialog.getControl(part.skill).visible = false;
  };

  /**
   * The campaign data picks the words; if it has none for this kind and skill, say() shows
   * nothing.
   */
  talk(monster: FightDataCom, kind: TalkKind, skill?: number) {
    this.say(monster, model(DataCampaign).getMonsterInjureTalkContent(kind, skill));
  }

  /** A line is its text, "#" and the size of its letters. */
  private say(speaker: FightDataCom, line?: string) {
    // "Hello#20" gives the text "Hello" and the size 20. A missing line, or one without "#",
    // leaves the size undefined and is skipped.
    const [text, size] = line?.split('#') ?? [];
    if (!text || !size) return;
    this.bubble ??= this.makeBubble();
    this.bubble.getChild('n1').text = text;
    this.bubble.getChild('n1').fontSize = Number(size);
    // Five letters of size 20 make 5 * 20 + 40 = 140. Ten would make 240 and are cut to 190.
    this.bubble.width = Math.min(text.length * Number(size) + aroundWords, widestTalk);
    // A speaker 150 high gives 40, which lifts the bubble by as much. Without a render component
    // the hero's height is assumed, which gives 0.
    this.talkHeight = (speaker.entity.getCom(MonsterRenderCom)?.height ?? heroHeight) - heroHeight;
    this.bubble.visible = true;
    this.speaker = speaker;
    // Places the bubble at once, so that it isn't seen at the last speaker's position until the
    // next frame.
    this.followSpeaker();
    gameClock.frameLoop(1, this, this.followSpeaker);
    gameClock.once(talkTime, this, this.hideTalk);
  }

  /** The speaker may run, or die, while the bubble shows. */
  private readonly followSpeaker = () => {
    const { entity, bubbleOffsetX = 0, bubbleOffsetY = 0 } = this.speaker!;
    const { gameObject } = entity;
    // A destroyed speaker ends the talk before its two seconds are over.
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

  /**
   * An arrow function in a field, like followSpeaker, keeps one identity, so clear() on the clock
   * finds the very callback that frameLoop was given.
   */
  private readonly hideTalk = () => {
    this.bubble!.visible = false;
    gameClock.clear(this, this.followSpeaker);
  };

  showGoddess(id = 0) {
    const panel = this.dialog.getControl(part.goddess);
    panel.getChild('n1').url = `ui://Zhandou/zhandou_${id}`;
    panel.visible = true;
    this.dialog.root!.getTransition('t1').play({
      onEnd: () => {
        panel.visible = false;
      },
    });
  }

  /** Only contests have a time limit. */
  refreshFightTime({ damageBeiShu, secord }: { damageBeiShu: number; secord: number }) {
    if (!timed.includes(this.kind ?? 0)) return;
    this.dialog.getControl(part.time).visible = true;
    this.dialog.getControl(part.time).getChild('n1').text = `${damageBeiShu * 100}%`;
    // The factor lengthens the round as well: with 2 and 30 seconds gone, 90 * 2 - 30 = 150 are
    // left, and the label beside it reads 200%.
    this.secondsLeft = Math.max(secondsOfRound * damageBeiShu - secord, 0);
    this.showTime();
    gameClock.loop(1000, this, this.tick);
  }

  private readonly tick = () => {
    this.secondsLeft--;
    this.showTime();
  };

  private showTime() {
    // The count can fall below 0 if it starts at 0, because the first tick still comes; the text
    // stays at 0.
    this.dialog.getControl(part.time).getChild('n0').text = Math.max(this.secondsLeft, 0);
    if (this.secondsLeft <= 0) gameClock.clear(this, this.tick);
  }

  clear() {
    this.rising?.stop();
    gameClock.clearAll(this);
  }
}
