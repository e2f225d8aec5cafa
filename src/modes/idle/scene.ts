/*
 * Builds and runs the idle map, where figures walk and fight without input. `preload` builds the
 * map, the hero, the effects and the other adventurers in turn, and then starts the hero's loop
 * and a camera update on every frame. The hero and each adventurer have an endless-looking
 * asynchronous loop of their own: walk to a point, draw a direction for the monster, fight, go on.
 * They share the layers, the routes and the encounters, and waits and walks are given the scene as
 * their owner. `onExit` takes down what was built and the listeners.
 */
import { shadowPicture } from '../../actors/avatar';
import { levelUpEffect, PassingEffect } from '../../actors/effects';
import { GameCamera } from '../../actors/ground/camera';
import { TileWindow } from '../../actors/ground/tiles';
import { GameCommonFunc } from '../../common/game';
import { playMusicOf } from '../../common/music';
import { CommonCfg } from '../../constants/config';
import { GameEventType } from '../../constants/events';
import { type Dir, Job, type MoveDir } from '../../constants/figures';
import { Currency } from '../../constants/items';
import { MapId } from '../../constants/maps';
import { DataAutoFight } from '../../data/idle/idle';
import { DataPlayer } from '../../data/player/player';
import type { RobotRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { Node } from '../../engine/node';
import type { Point } from '../../engine/point';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import { DialogMgr, show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { ResMgr } from '../../framework/resources';
import { BaseScene } from '../../framework/scenes';
import { TipsManager } from '../../framework/tips';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { TreasureBoxes } from './boxes';
import { Encounters } from './monsters';
import { AIItem } from './walkers';

/** A map's routes; points are counted in squares of 64 points, the size in tiles. */
interface PathFile {
  size: Point;
  path: Point[][];
  botpath: Point[][];
  box: Point[];
}

/**
 * A route point of 3, 2 lies at 192, 128, while a map size of 10 tiles is 2560 points wide. The
 * two units must not be mixed.
 */
const square = 64;
const tile = 256;
/**
 * Each leg is given the same duration, whatever its length.
 */
const legTime = 5000;
const otherAdventurers = 3;
/** Rates are per minute. After each fight the scene shows seven seconds' worth, about what has passed since the last. */
const shareOfRate = 0.117;

/** The idle mode: the hero roams a map without the player, among other adventurers, monsters and treasure boxes. */
export class AutoFightScene extends BaseScene {
  private readonly bgLayer = new Node();
  private readonly boxLayer = new Node();
  private readonly objLayer = new Node();
  private readonly actortLayer = new Node();
  private readonly player = model(DataPlayer);

  private addGold = 0;
  private addExp = 0;
  /**
   * The empty routes stand until the map's file is loaded, and remain if the load yields nothing.
   * The code that uses them checks for empty lists.
   */
  private movePath: PathFile = { size: { x: 0, y: 0 }, path: [], botpath: [], box: [] };
  private nowPathIndex = 0;
  private nowGridIndex = 0;

  private heroItem?: AIItem;
  private readonly others: AIItem[] = [];
  private encounters?: Encounters;
  private boxes?: TreasureBoxes;
  private tiles?: TileWindow;
  private camera?: GameCamera;
  private lvUpEffect?: PassingEffect;
  private animZaoYu?: PassingEffect;
  private animEnemyComing?: PassingEffect;

  constructor() {
    super();
    // Paired with the false that `onExit` raises.
    raise(GameEventType.onEnterOrLeaveAutoFight, true);
  }

  async preload(data: Msg.guanqiajiangliRet | undefined = model(DataAutoFight).lvData) {
    if (!data) {
      // Entered by name before the server has told the stage: its answer leads back here.
      GameCommonFunc.enterAutoFight();
      return;
    }
    this.leaveOtherMaps();
    await show('DialogLoading');
    await ResMgr.Instance.loadResAsync(this, shadowPicture);
    this.progress(5);
    this.readRates(data);
    // Has to be finished before the next steps: `createAIActor` takes its routes from `movePath`,
    // and the fights need `encounters`.
    await this.buildMap(data.mapid);
    this.progress(20);
    await CommonFunc.wait(100, this);
    this.buildHero();
    this.progress(50);
    this.buildEffects();
    this.createAIActor();
    await CommonFunc.wait(100, this);
    await GameCommonFunc.showDialogMain();
    this.progress(100);
    await CommonFunc.wait(100, this);
    // Comes last, since it uses the hero, the effects and the map together.
    this.onEnter();
  }

  private leaveOtherMaps() {
    send(new Msg.mapmove({ mapid: MapId.none }));
  }

  private progress(percent: number) {
    raise(GameEventType.refreshGameProgress, percent);
  }

  private readRates({ jiangli }: Msg.guanqiajiangliRet) {
    for (const { id, num } of jiangli) {
      // A rate of 60 gives 60 * 0.117 = 7.02, which is rounded up to 8, so a small positive rate
      // still shows at least 1. Should an id occur twice, the later entry counts.
      if (id === Currency.experience) this.addExp = Math.ceil(num * shareOfRate);
      if (id === Currency.gold) this.addGold = Math.ceil(num * shareOfRate);
    }
  }

  private async buildMap(mapID: number) {
    // The order of adding is the order of drawing: ground, then boxes, then figures.
    this.addChild(this.bgLayer, this.boxLayer, this.objLayer);
    // The figures have a layer of their own inside `objLayer`. Only that one is sorted by y, and
    // effects added to `objLayer` later lie above all figures.
    this.objLayer.addChild(this.actortLayer);
    const row = GameDBCfg.Instance.getMapCfg(mapID);
    // For a map that is not in the table there is no camera, no encounters and no route.
    // `onUpdate` then stops after sorting, and the hero's loop ends at once because `nextPoint`
    // finds nothing.
    if (!row) return;
    playMusicOf(mapID);
    const folder = `map/${row.featureID}`;
    this.movePath =
      (await ResMgr.Instance.loadResAsync<PathFile>(this, `${folder}/${row.featureID}_path.json`)) ?? this.movePath;
    const [width, height] = [this.movePath.size.x * tile, this.movePath.size.y * tile];
    // Made before the camera, so `onUpdate` may take the tiles for granted once it has found a
    // camera.
    this.tiles = new TileWindow(this.bgLayer, row.featureID, width, height);
    this.camera = new GameCamera(this, width, height);
    this.encounters = new Encounters(this, this.actortLayer, this.objLayer, mapID);
    // The boxes get a copy of the list, so changes to it do not reach `movePath`.
    this.boxes = new TreasureBoxes(this.boxLayer, [...this.movePath.box]);
  }

  private buildHero() {
    this.heroItem = new AIItem({ name: this.player.roleName, ...this.player.looks });
    this.actortLayer.addChild(this.heroItem.node);
  }

  private buildEffects() {
    this.lvUpEffect = levelUpEffect();
    this.animZaoYu = new PassingEffect('Anim/Guaji/zaoyu.ani', 'res/atlas/sprites/Guaji/zaoyu.atlas');
    this.animEnemyComing = new PassingEffect('Anim/Guaji/direnlaixi.ani', 'res/atlas/sprites/Guaji/direnlaixi.atlas');
  }

  /** Each of the other adventurers gets a route from another third of the list. */
  private createAIActor() {
    const { botpath } = this.movePath;
    if (botpath.length === 0) return;
    // With 10 routes a third is 3: the adventurers draw from routes 0 to 2, 3 to 5 and 6 to 8.
    // With fewer than three routes it is 0, and all of them take the first.
    const third = Math.floor(botpath.length / otherAdventurers);
    drawRobots().forEach((robot, i) => {
      const route = botpath[third > 0 ? CommonFunc.randomInt(i * third, (i + 1) * third - 1) : 0];
      const look = {
        sex: CommonFunc.randomInt(1, 2),
        job: Job.SheShou,
        clothes: robot.ClothID,
        weapon: robot.WeaponID,
      };
      const walker = new AIItem({ ...look, name: robot.Name });
      // The walker starts on the first point, which is why its loop begins with the second. A
      // route needs at least one point.
      walker.entity.setPosition(route[0].x * square, route[0].y * square);
      this.actortLayer.addChild(walker.node);
      this.others.push(walker);
      // Not awaited, as the loop does not return; the walkers start while the rest of the scene is
      // still being prepared.
      void this.beginAIAutoFight(walker, route);
    });
  }

  private onEnter() {
    // The handlers use `heroItem` without a check, so they are added only after the hero has been
    // built.
    this.player.event.addListener(DataPlayer.refreshLv, this.onLvUp, this);
    this.player.event.addListener(DataPlayer.refreshFeature, this.onFeatureRefreshed, this);
    this.placeHero();
    // One update right after placing the hero sets the camera and tiles to the starting point
    // before the loading dialog is hidden.
    this.onUpdate();
    void this.beginAutoFight();
    gameClock.frameLoop(1, this, this.onUpdate);
    DialogMgr.Instance.hideDialog('DialogLoading');
    show('DialogTransition');
    this.boxes?.enter();
  }

  private placeHero() {
    const { path } = this.movePath;
    if (path.length === 0) return;
    this.nowPathIndex = CommonFunc.randomInt(0, path.length - 1);
    // This is where the hero stands, not where the first leg leads: `nextPoint` moves the index on
    // before it reads.
    this.nowGridIndex = CommonFunc.randomInt(0, path[this.nowPathIndex].length - 1);
    const { x, y } = path[this.nowPathIndex][this.nowGridIndex];
    this.heroItem!.entity.setPosition(x * square, y * square);
  }

  private readonly onUpdate = () => {
    // Figures further down the map have to cover those behind them, and the order changes as they
    // walk.
    GameCommonFunc.sortActorLayerByY(this.actortLayer);
    const { camera, heroItem } = this;
    if (!camera || !heroItem) return;
    camera.setTarget(heroItem.node.x, heroItem.node.y);
    // The tiles follow the position that the camera reports, not that of the hero.
    const { x, y } = camera.getCameraPos();
    this.tiles!.refresh(x, y);
  };

  /** The hero walks from point to point and fights at each, until the scene ends. */
  private async beginAutoFight() {
    const hero = this.heroItem!;
    // Each call of `nextPoint` moves the hero's place in the route on, so it is called exactly
    // once per leg.
    for (let next = this.nextPoint(); next; next = this.nextPoint()) {
      await hero.walkTo(next.x * square, next.y * square, legTime, this);
      this.announceEnemy(hero);
      const { dir, side } = drawApproach();
      // Not awaited: the monster approaches while `fight` is in its first wait. The same `side`
      // goes to both, so that walker and monster face each other. The hero's encounter also
      // carries the callback for the reward tips.
      void this.encounters!.meet(hero, dir, side, () => this.showReward());
      await this.fight(hero, side);
    }
  }

  /** At the end of a route the hero begins a random one. */
  private nextPoint(): Point | undefined {
    const { path } = this.movePath;
    this.nowGridIndex++;
    // On a route of four points, index 3 becomes 4 and the hero turns to point 0 of a random
    // route, possibly the same one. The fallbacks to 0 cover an empty list, for which undefined is
    // returned and the hero's loop ends.
    if (this.nowGridIndex >= (path[this.nowPathIndex]?.length ?? 0)) {
      this.nowGridIndex = 0;
      this.nowPathIndex = CommonFunc.randomInt(0, Math.max(0, path.length - 1));
    }
    return path[this.nowPathIndex]?.[this.nowGridIndex];
  }

  private announceEnemy({ node }: AIItem) {
    // This effect belongs to the map and appears beside the hero; the other is placed by the
    // camera's rectangle, so it appears at the edge of the current view.
    this.animZaoYu?.playIn(this.objLayer, node.x + 50, node.y - 100);
    const { x, y } = this.camera!.rect;
    this.animEnemyComing?.playIn(this, x, y + CommonCfg.halfScreenHeight / 2);
  }

  /** The walker waits until the monster has arrived, and fights it. */
  private async fight(walker: AIItem, side: Dir) {
    await CommonFunc.wait(1000, this);
    walker.beginFight(this.objLayer, side, this);
    // The effect's last blow against the walker lands at 1250 ms and its white lasts 80 ms more,
    // so 1500 ms are enough for both. A change here has to be matched with `blowsAt`.
    await CommonFunc.wait(1500, this);
    walker.endFight();
  }

  private showReward() {
    TipsManager.Instance.addTips(`金币+${this.addGold}`);
    TipsManager.Instance.addTips(`经验+${this.addExp}`);
  }

  /** Another adventurer walks a round in the same way. Their monsters only come where the player may see them. */
  private async beginAIAutoFight(walker: AIItem, route: Point[]) {
    for (let leg = 1; ; leg++) {
      // On a route of four points the legs lead to 1, 2, 3, 0, 1 and so on, so the walker goes
      // round without end.
      const next = route[leg % route.length];
      await walker.walkTo(next.x * square, next.y * square, legTime, this);
      const { dir, side } = drawApproach();
      // Out of view the monster is left out, but the walker still pauses and fights, which keeps
      // its rhythm the same.
      if (this.checkView(walker)) void this.encounters!.meet(walker, dir, side);
      await this.fight(walker, side);
    }
  }

  private checkView({ node }: AIItem) {
    const hero = this.heroItem!.node;
    // A walker counts as near up to 100 points beyond half a screen from the hero, on both axes,
    // so monsters are already there when it comes into sight.
    const near = (a: number, b: number, half: number) => Math.abs(a - b) <= half + 100;
    return near(node.x, hero.x, CommonCfg.halfScreenWidth) && near(node.y, hero.y, CommonCfg.halfScreenHeight);
  }

  private onLvUp() {
    const hero = this.heroItem!.node;
    this.lvUpEffect?.playIn(this.objLayer, hero.x, hero.y);
  }

  private onFeatureRefreshed() {
    // Only clothes and weapon are replaced; `dress` keeps the rest of the look the hero was built
    // with.
    this.heroItem!.dress(this.player.clouth, this.player.weapon);
  }

  onExit() {
    super.onExit();
    this.boxes?.leave();
    // Listeners on the player's model would outlive the scene. Removing them takes the same method
    // and the same `this` as adding.
    this.player.event.removeListener(DataPlayer.refreshLv, this.onLvUp, this);
    this.player.event.removeListener(DataPlayer.refreshFeature, this.onFeatureRefreshed, this);
    GameCommonFunc.hideDialogMain();
    // The optional calls allow for an exit before everything has been built.
    for (const walker of [this.heroItem, ...this.others]) walker?.destroy();
    for (const effect of [this.lvUpEffect, this.animZaoYu, this.animEnemyComing]) effect?.destroy();
    this.encounters?.destroy();
    raise(GameEventType.onEnterOrLeaveAutoFight, false);
  }
}

/** Three different robots to play the other adventurers, or as many as the table has. */
function drawRobots() {
  const rows = Object.values(GameDBCfg.Instance.robotJson);
  // Keyed by id, so a robot drawn twice does not raise the size and another draw follows.
  const drawn = new Map<number, RobotRow>();
  // The smaller of the two numbers keeps the loop from waiting for a third robot in a table that
  // has only two.
  while (drawn.size < Math.min(otherAdventurers, rows.length)) {
    const robot = GameDBCfg.Instance.getRandomAIActorCfg()!;
    drawn.set(robot.ID, robot);
  }
  return [...drawn.values()];
}

/** The direction from which a monster comes, and the side of the walker on which it stops. */
function drawApproach() {
  const dir = CommonFunc.randomInt(1, 8) as MoveDir;
  return { dir, side: GameCommonFunc.getDirByMoveDir(dir)! };
}
