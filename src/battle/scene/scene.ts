/*
 * Takes a fight from the server's opening message to its end: loads the line-up behind a loading
 * screen, plays the entrance, then shows the steps as they arrive. preload runs the opening in
 * order, and several of its waits go through here, which strands the sequence once the scene is
 * destroyed. dicEntities joins the parts: building fills it, steps and skill preparation look up
 * fighters by place, and a death removes them. Results are heard from the constructor on, steps
 * only after the opening, and onExit undoes both.
 */
import { shadowPicture } from '../../actors/avatar';
import { ActionCom } from '../../actors/fight/action';
import { later } from '../../actors/fight/later';
import { FightDataCom } from '../../actors/records';
import { ScreenShaker } from '../../actors/shaker';
import { fieldCentre, SceneType } from '../../constants/battles';
import { CommonCfg } from '../../constants/config';
import { GameEventType } from '../../constants/events';
import { EntityType } from '../../constants/figures';
import { MapId } from '../../constants/maps';
import { DataBattle } from '../../data/battle';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { Node } from '../../engine/node';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import { DialogMgr, show } from '../../framework/dialogs';
import type { Entity } from '../../framework/entity';
import { EventSystem, raise } from '../../framework/events';
import { Log } from '../../framework/log';
import { ResMgr } from '../../framework/resources';
import { BaseScene } from '../../framework/scenes';
import { SoundMgr } from '../../framework/sound';
import { NetEngine, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { SceneBg } from './background';
import { buildFighter, type Fighter, lendShape } from './lineUp';
import { LightPillars } from './pillars';
import { SkillShow } from './skillShow';
import { playStep } from './steps';

const music = [10002, 10003, 10004, 10005, 10006];
/** Background rows of the maze stand apart from those of the stages. */
const mazeStages = 100000;
const shake = { time: 500, interval: 40 };
/** So long plays the opening. Then the server is told to begin. */
const openingTime = 3000;

const { BattleEvent } = EventSystem.Instance;
const { dispatcher } = NetEngine.Instance;

/** Shows one fight, which the server decides step by step. */
export class BattleScene extends BaseScene {
  /**
   * Unset until preload runs, although the constructor already listens; hence the `?.` in
   * onRequestSkillSucess.
   */
  private lvFightData!: Msg.tiaozhanguankaRet;
  /** By their places in the line-up. */
  private readonly dicEntities = new Map<number, Entity>();
  private readonly actorLayer = new Node();
  private readonly bg = new SceneBg();
  private readonly pillars = new LightPillars(this.actorLayer);
  private readonly animShow = new SkillShow(this);
  private readonly shakeScreen = new ScreenShaker();

  constructor() {
    super();
    // Centres the field: with half a width of 640 it moves by 640 - 568 = 72, and with 568 it
    // stays.
    this.x = CommonCfg.halfScreenWidth - fieldCentre.x;
    // With render groups of their own, effects that come and go don't make the renderer rebuild everything else.
    this.isRenderGroup = true;
    this.actorLayer.isRenderGroup = true;
    this.addChild(this.bg, this.actorLayer);
    // Registered this early so that a fight which ends while still loading has its result kept.
    dispatcher.registerAction('tiaozhanguankajiegou', this.onBattleResult, this);
    dispatcher.registerAction('dixiamigongtiaozhanjieshu', this.onMazeResult, this);
    BattleEvent.addListener(GameEventType.actorDie, this.onActorDie, this);
    BattleEvent.addListener(GameEventType.shakeScreen, this.onShakeScreen, this);
    BattleEvent.addListener(GameEventType.requestSkillSucess, this.onRequestSkillSucess, this);
    BattleEvent.addListener(GameEventType.secondRoleRequestSkillSucess, this.onSecondRoleRequestSkillSucess, this);
  }

  /** Returns when the fight has begun: until then nothing may lead away from it. */
  async preload(msg: Msg.tiaozhanguankaRet) {
    send(new Msg.mapmove({ mapid: MapId.none }));
    this.lvFightData = msg;
    // Must come before the fighters are built, as their builders read the own side and place from
    // this model.
    model(DataBattle).begin(msg);
    this.readMap();
    this.playMusic();
    // All pictures are on their way while the screens open.
    const fighters = msg.shujutab.map((entry) => this.buildFighter(entry));
    // Started here and awaited after the fighters, so that these files load alongside them.
    const showpieces = Promise.all([this.animShow.load(), this.pillars.load()]);
    await this.here(show('DialogLoading'));
    await ResMgr.Instance.loadResAsync(this, shadowPicture);
    await this.progress(5);
    await this.createBG();
    await this.progress(10);
    // This screen is told of every fighter, so it has to be there first.
    await this.here(show('DialogFight'));
    await this.progress(20);
    await this.loadActorsAsync(fighters);
    await showpieces;
    await this.progress(100);
    // It was opened early to hear of the fighters. Now it makes way for the transition, and
    // onEnter shows it again.
    DialogMgr.Instance.hideDialog('DialogFight');
    await this.here(show('DialogFightTransition'));
    DialogMgr.Instance.hideDialog('DialogLoading');
    await this.onEnter();
  }

  /** If the scene has been left meanwhile, the caller never resumes. */
  private async here<T>(work: Promise<T>): Promise<T> {
    const result = await work;
    // A promise that never settles stops the caller at its await, so no later line touches a
    // destroyed scene. If the work fails, the error still reaches the caller.
    return this.destroyed ? new Promise(() => {}) : result;
  }

  private readMap() {
    const row = GameDBCfg.Instance.getMapCfg(this.lvFightData.mapid);
    // Without a row both flags keep the values they had in the model.
    if (!row) return;
    model(DataBattle).isCanSppedUpBattle = row.speedup;
    model(DataBattle).isCanAutoBattle = row.autofight;
  }

  private playMusic() {
    const track = GameDBCfg.Instance.getMusicCfg(music[CommonFunc.randomInt(0, music.length - 1)]);
    if (track) SoundMgr.Instance.playMusic(track.Path);
  }

  /** Moves the loading bar, and waits so that it can be drawn. */
  private progress(percent: number, wait = 40) {
    raise(GameEventType.refreshGameProgress, percent);
    return CommonFunc.wait(wait, this);
  }

  private async createBG() {
    const { guankaleixing, guanka } = this.lvFightData;
    // Stage 12 of the maze is looked up as row 100012. If the row is missing, this is logged and
    // the fight goes on without a picture.
    const stage = GameDBCfg.Instance.getLvCfg(guankaleixing === SceneType.maze ? guanka + mazeStages : guanka);
    if (stage) await this.bg.loadBgAsync(`sprites/BG/${stage.featureID}.jpg`);
    else Log.error(`LVConfig不存在  ${guanka}`);
  }

  /** The loading bar follows the fighters in their order. */
  private async loadActorsAsync(fighters: (Fighter | undefined)[]) {
    // The loads already run side by side; awaiting them in turn merely orders the progress.
    for (const [i, fighter] of fighters.entries()) {
      if (!fighter) continue;
      await this.here(fighter.ready);
      const isPlayer = [EntityType.Player, EntityType.SecondRole].includes(fighter.entity.enType!);
      // The fourth of 12 fighters has i = 3 and brings the bar to 20 + 240 / 12 = 40. Even the
      // last stays below 100, which preload reports itself. Players don't move the bar.
      if (!isPlayer) await this.progress(20 + (80 * i) / fighters.length, 30);
    }
    if (model(DataBattle).ylID) raise(GameEventType.isCarryPetToBattle, Number(model(DataPlayer).ylID));
    // From the map and not from the list, since a fighter who lost its place to a later one has
    // been destroyed.
    const entities = [...this.dicEntities.values()];
    // Comes after the loop, when the companions whose shapes are lent have finished their own
    // loading or failed.
    await this.here(Promise.all(entities.map((entity) => lendShape(entity, this.dicEntities))));
    for (const entity of entities) BattleEvent.dispatch(GameEventType.entityCreated, entity.getCom(FightDataCom)!);
    // Later children are drawn over earlier ones, so a figure at y 300 goes in before one at 400,
    // which stands nearer.
    const fromBehind = entities.map(({ gameObject }) => gameObject).sort((a, b) => a.y - b.y);
    for (const gameObject of fromBehind) this.actorLayer.addChild(gameObject);
    this.pillars.call(this.called(fighters));
  }

  /** A fighter that can't be built is left out, and the fight goes on. */
  private buildFighter(entry: Msg.tiaozhanguankashuju) {
    try {
      const fighter = buildFighter(entry);
      if (!fighter) return undefined;
      // Hidden until its pillar is played, or until onEnter shows those who have none.
      fighter.entity.gameObject.visible = false;
      // Two on one place: the later one takes it.
      this.dicEntities.get(entry.position)?.destroy();
      this.dicEntities.set(entry.position, fighter.entity);
      // A failed load is logged and counts as ready, so one bad file doesn't stop the line-up. The
      // catch is attached at once because the promise may fail long before its turn to be awaited.
      return { ...fighter, ready: fighter.ready.catch(Log.error) };
    } catch (error) {
      Log.error(error);
      return undefined;
    }
  }

  /** The hero first, then monsters and troops from the last place to the first. */
  private called(fighters: (Fighter | undefined)[]) {
    // Relies on fighters having one item for each entry, at the same index; that is why those that
    // couldn't be built stay in the list as undefined.
    const places = this.lvFightData.shujutab.filter((_, i) => fighters[i]?.pillar).map(({ position }) => position);
    places.sort((a, b) => b - a);
    // A Set keeps the order and drops repeats: own place 1 with pillars at 9, 12 and 10 gives 1,
    // 12, 10, 9. Places without an entity fall out in the next line.
    const inOrder = new Set([this.lvFightData.weizhi, ...places]);
    return [...inOrder].map((place) => this.dicEntities.get(place)).filter((entity) => !!entity);
  }

  private async onEnter() {
    await CommonFunc.wait(100, this);
    await this.pillars.play();
    await CommonFunc.wait(200, this);
    // Reaches those without a pillar, such as companions and other players.
    for (const { gameObject } of this.dicEntities.values()) gameObject.visible = true;
    this.pillars.destroy();
    await this.here(show('DialogFight'));
    BattleEvent.dispatch(GameEventType.battleSceneReady);
    await CommonFunc.wait(openingTime, this);
    // The handler has to be there before sceneready goes out, or the first step could find nobody
    // listening.
    dispatcher.registerAction('AttackReturn', this.onAttackReturn, this);
    send(new Msg.sceneready());
  }

  private onAttackReturn(step: Msg.AttackReturn) {
    const skill = GameDBCfg.Instance.getSkillCfg(step.magid);
    // A step whose skill isn't in the table is passed over whole, its blows included.
    if (!skill) return;
    const isOwn = step.paposition === this.lvFightData.weizhi;
    if (isOwn && skill.Show === 1) this.animShow.play();
    model(DataBattle).setBattleSpeed(step.beushu);
    raise(GameEventType.refreshFightTimeInfo, { damageBeiShu: step.gongjibeishu, secord: step.zdkaishitime });
    // The map is used when the delay is over, so a fighter who died meanwhile is no longer in it.
    later(skill.WholeDelay, this, () => {
      if (isOwn) BattleEvent.dispatch(GameEventType.playSkillText, skill);
      playStep(step, skill, this.dicEntities);
    });
  }

  private onRequestSkillSucess({ magid }: Msg.ReleaseSkillsRet) {
    this.prepare(this.lvFightData?.weizhi, magid);
  }

  private onSecondRoleRequestSkillSucess({ magid }: Msg.toplayReleaseSkillsRet) {
    this.prepare(model(DataBattle).getSecondRolePos(), magid);
  }

  /**
   * An unknown place becomes 0. Where nobody stands, or the fighter has no ActionCom, nothing
   * happens.
   */
  private prepare(place = 0, skill: number) {
    this.dicEntities.get(place)?.getCom(ActionCom)?.doPrepare(skill);
  }

  private onActorDie(place: number) {
    this.dicEntities.get(place)?.destroy();
    // Without this, later steps would still find the destroyed entity, and onExit would destroy it
    // a second time.
    this.dicEntities.delete(place);
  }

  private onShakeScreen(range = 0) {
    this.shakeScreen.startShake(this, shake.time, shake.interval, range, false, true);
  }

  private onBattleResult(msg: Msg.tiaozhanguankajiegou) {
    Log.info('战斗结束');
    // While this is dispatched the line below hasn't run yet, so a listener should take the result
    // from the message and not from the model.
    BattleEvent.dispatch(GameEventType.battleResult, msg);
    model(DataBattle).battleResult = msg;
  }

  /** The maze ends with a message of its own. */
  private onMazeResult(msg: Msg.dixiamigongtiaozhanjieshu) {
    BattleEvent.dispatch(GameEventType.mazeResult, msg);
    model(DataBattle).mazeResult = msg;
  }

  /**
   * Mirrors the constructor: a listener added there needs its removal here, or it would keep
   * calling into a scene that has been left. This may also run in the middle of the opening, when
   * some fighters are still loading.
   */
  onExit() {
    super.onExit();
    this.shakeScreen.stop();
    this.bg.destroy();
    for (const entity of this.dicEntities.values()) entity.destroy();
    this.dicEntities.clear();
    this.pillars.destroy();
    this.animShow.destroy();
    dispatcher.unregisterAction('tiaozhanguankajiegou', this);
    dispatcher.unregisterAction('dixiamigongtiaozhanjieshu', this);
    dispatcher.unregisterAction('AttackReturn', this);
    BattleEvent.removeListener(GameEventType.actorDie, this.onActorDie, this);
    BattleEvent.removeListener(GameEventType.shakeScreen, this.onShakeScreen, this);
    BattleEvent.removeListener(GameEventType.requestSkillSucess, this.onRequestSkillSucess, this);
    BattleEvent.removeListener(GameEventType.secondRoleRequestSkillSucess, this.onSecondRoleRequestSkillSucess, this);
    DialogMgr.Instance.destroyDialog('DialogFight');
    // Comes last, so that what is torn down above doesn't find the model already emptied.
    model(DataBattle).clear();
  }
}
