/*
 * Joins the parts of the fight screen: it builds them once and then turns battle events and server
 * answers into calls on them. Fighters are told apart by their places. The event that announces a
 * fighter sets the place of the hero, the second role or the boss, and later damage, rage and
 * effects are passed on by comparing their place with these. The parts don't listen for these
 * events themselves, so a new kind of news needs a line in one of the three hear methods.
 */
import type { DamageData, FightDataCom } from '../../actors/records';
import { fieldCentre } from '../../constants/battles';
import { CommonCfg, GameConfig } from '../../constants/config';
import { GameEventType, GuideEventType } from '../../constants/events';
import { EntityType } from '../../constants/figures';
import { DataBattle } from '../../data/battle';
import { TalkKind } from '../../data/modes/campaign';
import { DataPlayer } from '../../data/player/player';
import { DataSkill } from '../../data/troops/skills';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { EventSystem } from '../../framework/events';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { Component } from '../../ui/component';
import { BossBar } from './bossBar';
import { PanelBuff } from './buffPanel';
import { ChatLines } from './chat';
import { Huds } from './hud';
import { teach } from './lesson';
import { News } from './news';
import { FloatingNumbers } from './numbers';
import { Orders } from './orders';
import { Pace } from './pace';
import { Ending } from './result';
import { Vitals } from './vitals';

const { BattleEvent, GuideEvent } = EventSystem.Instance;
const mainRole = 1;
const secondRole = 2;

/** The screen's controls that no other part of it looks after. */
const part = { buffs: 'n42', chat: 'n116', secondSkills: 'n115', goddess: 'n108', leave: 'n79', debug: 'n77' } as const;
/** At the left and the right edge: on a phone whose camera cuts into the screen they move inwards. */
const atLeft = ['n83', 'n24', 'n25', 'n27', 'n28', 'n82', 'n42', 'heart', 'flame', 'n108', 'n116', 'n117'] as const;
const atRight = ['n85', 'n86', 'n0', 'n1', 'n2', 'n3', 'n4', 'n115', 'n40', 'n90', 'n101', 'n102', 'n88'] as const;
const cameraWidth = 50;

/** Lies over the field for one whole fight. The scene shows it twice: while it loads, and when the fight begins. */
export class DialogFight extends BaseDialog<'Zhandou.DialogZhanDou'> {
  /** Moves with the field, which stays in the middle of a wide stage. */
  readonly overField = new Component();
  /**
   * Not private, so the other parts can reach it through the dialog they are given. It is set in
   * onInit and must not be read before.
   */
  vitals!: Vitals;
  /** The places of the hero and of the second role, once they are there. */
  myPos?: number;
  secondRolePos?: number;

  private readonly battle = model(DataBattle);
  private orders!: Orders;
  private pace!: Pace;
  private news!: News;
  private boss!: BossBar;
  private chat!: ChatLines;
  private huds!: Huds;
  private numbers!: FloatingNumbers;
  private ending!: Ending;
  /**
   * The hero's effects from the latest event, kept for the next opening of the panel. A later
   * event puts another list here, and an open panel keeps the one it was given.
   */
  private heroBuff: readonly Msg.buffjiegou[] = [];

  onInit() {
    super.onInit();
    this.layOverField();
    // The controls move before the parts are built, so a position that a part notes in its
    // constructor is already the moved one.
    if (CommonCfg.iphoneX) this.makeRoomForCamera();
    this.vitals = new Vitals(this);
    this.orders = new Orders(this);
    // Pace works on the orders, so they have to exist before it.
    this.pace = new Pace(this, this.orders);
    this.news = new News(this);
    this.boss = new BossBar(this);
    this.chat = new ChatLines(this);
    this.ending = new Ending(this);
    // On top of the others, or the fighters' names and numbers would cover the panel.
    const place = this.root!.addChild(this.getControl('buffs'));
    this.registerPanel('PanelBuff', 'ui://Zhandou/ComtanchuBUFF', PanelBuff, place);
    // The list is read at the click, so the panel gets the effects of that moment and not those of
    // onInit.
    this.getControl(part.buffs).onClick(() => this.showPanel('PanelBuff', this.heroBuff), this);
    this.getControl(part.chat).onClick(() => show('DialogChat'), this);
    this.getControl(part.leave).onClick(() => send(new Msg.playtuichuzhandou()), this);
    this.getControl(part.debug).onClick(() => show('DialogGMPanel'), this);
    for (const name of [part.leave, part.debug]) this.getControl(name).visible = GameConfig.debug;
  }

  /**
   * Moves the controls from where they stand, so a second call would shift them by another 50. It
   * therefore belongs in onInit, not in onResume, which runs more than once.
   */
  private makeRoomForCamera() {
    for (const name of atLeft) this.getControl(name).x += cameraWidth;
    for (const name of atRight) this.getControl(name).x -= cameraWidth;
  }

  private layOverField() {
    const layer = (name: string) => {
      const component = new Component();
      component.name = name;
      // With a render group of its own, numbers that come and go don't make the renderer rebuild everything else.
      component.node.isRenderGroup = true;
      return this.overField.addChild(component);
    };
    // Brings the centre of the field to the middle of the screen. With a half width of 600 and a
    // centre at 480 the layer moves by 120, and a fighter at 480 is drawn at 600.
    this.overField.x = CommonCfg.halfScreenWidth - fieldCentre.x;
    // The layer lies above the dialog's own controls and would otherwise be able to take their
    // taps.
    this.overField.touchable = false;
    this.root!.addChild(this.overField);
    // The layer added later is drawn above, so the damage numbers cover names and bars and not the
    // other way round.
    this.huds = new Huds(layer('RootHud'));
    this.numbers = new FloatingNumbers(layer('RootDamageHud'));
  }

  onResume(data?: unknown) {
    super.onResume(data);
    // The listeners are set before the skill bars and the rage are asked for, so that an answer
    // that comes at once still finds them.
    this.hearFighters();
    this.hearOrders();
    this.hearNews();
    model(DataSkill).getSkillShortCutSetting(mainRole);
    model(DataSkill).getSkillShortCutSetting(secondRole);
    send(new Msg.PlayNuQi());
    this.pace.refresh();
    this.orders.refreshSecondRage(0);
    this.getControl(part.goddess).visible = this.battle.isNvshenBattle;
    this.getControl(part.secondSkills).visible = model(DataPlayer).isHaveSecondRole;
    // The fight may have ended before the dialog was shown. Its event has passed by then, so the
    // result is taken from the model.
    if (this.battle.battleResult) this.ending.begin(this.battle.battleResult);
    if (this.battle.mazeResult) this.ending.beginInMaze(this.battle.mazeResult);
  }

  private hearFighters() {
    this.on(GameEventType.entityCreated, this.onLoadHud, BattleEvent);
    this.on(GameEventType.showDamage, this.onLoadDamageHud, BattleEvent);
    this.on(GameEventType.actorDie, (place) => this.huds.remove(place), BattleEvent);
    this.on(GameEventType.refreshBuff, this.refreshBuff, BattleEvent);
    this.on(GameEventType.refreshAngry, this.RefreshNuQiByEvent, BattleEvent);
    this.on(GameEventType.refresJXZ, this.RefreshJXZByEvent, BattleEvent);
    this.on(GameEventType.refreshNvShenCD, this.onRefreshNvShenCD, BattleEvent);
    // An id of 0 switches the awakening off, another one switches it on.
    this.on(GameEventType.isCarryPetToBattle, (id) => this.vitals.showAwakening(id !== 0));
    // This answer also brings the highest rage, which the refreshAngry events don't carry. The
    // choice of a skill comes last, because it has to see the new rage.
    this.hear('PlayNuQiRet', ({ num, maxnum }) => {
      this.vitals.learnRage(num, maxnum);
      this.orders.refreshRage(num);
      this.orders.choose();
    });
  }

  private hearOrders() {
    const { orders, pace } = this;
    this.on(GameEventType.skillShortCutSetting, (bar) => orders.refreshShortCut(bar));
    this.on(GameEventType.secondRolekillShortCutSetting, (bar) => orders.refreshSecondRoleShortCut(bar));
    this.on(GameEventType.prepareEffectStart, (skill) => orders.hero.begin(skill), BattleEvent);
    this.on(GameEventType.secondRolePrepareEffectStart, (skill) => orders.secondRole.begin(skill), BattleEvent);
    // The place goes along with the skill, since nothing here decides whose skill has ended.
    const end = (played: { AttackPos: number; skillID: number }) =>
      orders.skillPlayEnd(played.AttackPos, played.skillID);
    this.on(GameEventType.playSkillEnd, end, BattleEvent);
    // The event can concern another fighter, and only the hero's own transformation may change his
    // skill bar.
    const transform = ({ pos, value }: { pos: number; value: number }) => {
      if (pos === this.myPos) orders.onYLTransformationState(value);
    };
    this.on(GameEventType.YLTransformationState, transform, BattleEvent);
    this.on(GameEventType.changeBattleSpeed, (speed) => pace.onChangeBattleSpeed(speed));
    this.on(GameEventType.refreshAutoBattleStateRet, (isOn) => pace.refreshAutoBattleState(isOn));
    // Orders looks at the answer first. The battle hears of a success only if that returns true,
    // so a refused skill isn't played from here.
    this.hear('ReleaseSkillsRet', (msg) => {
      if (orders.answer(orders.hero, msg)) BattleEvent.dispatch(GameEventType.requestSkillSucess, msg);
    });
    this.hear('toplayReleaseSkillsRet', (msg) => {
      if (orders.answer(orders.secondRole, msg)) BattleEvent.dispatch(GameEventType.secondRoleRequestSkillSucess, msg);
    });
    this.hear('fuwenjinengshuyucishu', (msg) => orders.onRuneUseTime(msg));
  }

  private hearNews() {
    const { news, ending } = this;
    this.on(GuideEventType.ShowFightGuide, (lesson) => teach(this, lesson), GuideEvent);
    this.on(GameEventType.battleSceneReady, () => news.open(), BattleEvent);
    this.on(GameEventType.playSkillText, (skill) => news.playSkillText(skill), BattleEvent);
    this.on(GameEventType.monsterinjureTalk, (monster) => news.talk(monster, TalkKind.hurt), BattleEvent);
    // The event carries fighter and skill in one object, while news takes them apart, with the
    // kind of talk between them.
    const strike = ({ com, skillId }: { com: FightDataCom; skillId: number }) =>
      news.talk(com, TalkKind.attack, skillId);
    this.on(GameEventType.monsterAttackTalk, strike, BattleEvent);
    this.on(GameEventType.showNvShenTeXie, ({ id }) => news.showGoddess(id), BattleEvent);
    this.on(GameEventType.refreshFightTimeInfo, (time) => news.refreshFightTime(time));
    this.on(GameEventType.refreshChat, (line) => this.chat.refresh(line));
    this.on(GameEventType.battleResult, (result) => ending.begin(result), BattleEvent);
    this.on(GameEventType.mazeResult, (result) => ending.beginInMaze(result), BattleEvent);
    // For these two messages the ending is told which dialog comes next and gets the message as
    // its data.
    this.hear('zhanyijiesuanmianban', (summary) => ending.follow('Dialogtongguan', summary, 2500));
    this.hear('jingjichangzijipaihang', (ranking) => ending.follow('DialogSoloResult', ranking, 2000));
  }

  private onLoadHud(fighter: FightDataCom) {
    // A boss has the large bar instead of a HUD, and his place is kept by that bar, so nothing
    // below applies to him.
    if (fighter.isBoss === 1) {
      this.boss.begin(fighter);
      return;
    }
    // The second role belongs to the player as well. It is checked first, so its place can't end
    // up in myPos and send its damage to the hero's bar.
    if (fighter.isSelf && fighter.isSecondRole === 1) this.secondRolePos = fighter.posIndex;
    else if (fighter.isSelf && fighter.entity.enType === EntityType.Player) {
      this.myPos = fighter.posIndex;
      this.vitals.begin(fighter.maxHp ?? 0, fighter.hp ?? 0);
    }
    this.huds.add(fighter);
  }

  /**
   * The checks are independent of each other, and the number floats even for a fighter without a
   * HUD. Until a fighter is announced his place is undefined, which equals no number, so no bar
   * changes for him.
   */
  private onLoadDamageHud(damage: DamageData) {
    if (damage.pos === this.myPos) {
      this.vitals.refreshHp(damage.nowHP);
      this.orders.hero.refreshHp(damage.nowHP);
    }
    if (damage.pos === this.boss.place) this.boss.refresh(damage);
    if (damage.pos === this.secondRolePos) this.orders.secondRole.refreshHp(damage.nowHP);
    this.numbers.show(damage);
    this.huds.at(damage.pos)?.changeHp(damage.nowHP);
  }

  private refreshBuff({ pos, buff }: { pos: number; buff: readonly Msg.buffjiegou[] }) {
    if (pos === this.myPos) this.heroBuff = buff;
    this.huds.at(pos)?.refreshBuff(buff);
  }

  /**
   * The second role's rage only refreshes its own display. The hero's goes to the vitals and the
   * orders before a skill is chosen, because a choice made earlier would still go by the old
   * value.
   */
  private RefreshNuQiByEvent({ pos, value }: { pos: number; value: number }) {
    if (pos === this.secondRolePos) this.orders.refreshSecondRage(value);
    if (pos !== this.myPos) return;
    this.vitals.refreshRage(value);
    this.orders.refreshRage(value);
    this.orders.choose();
  }

  /**
   * The hero's awakening is shown twice, among his vitals and over his head. Other fighters have
   * just the HUD.
   */
  private RefreshJXZByEvent({ pos, value }: { pos: number; value: number }) {
    if (pos === this.myPos) this.vitals.refreshAwakening(value);
    this.huds.at(pos)?.refreshJxz(value);
  }

  private onRefreshNvShenCD({ xingyangzhi, maxxingyangzhi }: Msg.AttackMemberInformation) {
    this.getControl(part.goddess).setRange(0, maxxingyangzhi, xingyangzhi);
  }

  onPause() {
    super.onPause();
    this.pace.rest();
  }

  onDestroy() {
    super.onDestroy();
    // A dialog destroyed before onInit has no parts yet, and clearing them would throw.
    if (!this.isInit) return;
    // Inside this loop the name hides the table of controls at the top.
    for (const part of [this.news, this.boss, this.huds, this.numbers]) part.clear();
    // The ending's timers would otherwise still run when the dialog is gone.
    gameClock.clearAll(this.ending);
  }
}
