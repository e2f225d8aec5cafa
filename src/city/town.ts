import { shadowPicture } from '../actors/avatar';
import { EntityFactroy } from '../actors/factory';
import { AStar } from '../actors/ground/astar';
import { GameCamera } from '../actors/ground/camera';
import { cellAt, placeOfCell } from '../actors/ground/cells';
import { TileMap } from '../actors/ground/tileMap';
import { dressWalker } from '../actors/looks';
import { MoveCom } from '../actors/move';
import { HudCom } from '../actors/plates';
import { MainCityPlayerRenderCom } from '../actors/walker';
import { GameCommonFunc } from '../common/game';
import { CommonCfg } from '../constants/config';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { Node, type PointerInfo } from '../engine/node';
import { model } from '../framework/data';
import { show } from '../framework/dialogs';
import type { Entity } from '../framework/entity';
import { ResMgr } from '../framework/resources';
import { BaseScene } from '../framework/scenes';
import { SoundMgr } from '../framework/sound';
import { TipsManager } from '../framework/tips';

const townMap = 1000;

/** The hero strolls about the town, wherever the player taps. */
abstract class TownScene extends BaseScene {
  private readonly ground = new Node();
  private readonly actors = new Node();
  private readonly map = new TileMap(townMap, this.ground);
  private readonly route = new AStar();
  private camera?: GameCamera;
  private hero?: Entity;

  /** The cell on which the hero arrives. */
  protected abstract readonly start: { x: number; y: number };

  async preload() {
    this.addChild(this.ground, this.actors);
    await this.map.loadMapSetting();
    await ResMgr.Instance.loadResAsync(this, shadowPicture);
    this.camera = new GameCamera(this, this.map.mapPixelWidth, this.map.mapPixelHeight);
    this.hero = this.buildHero();
    this.playMusic();
    await GameCommonFunc.showDialogMain();
    this.onDown(this.mouseDown, this);
    gameClock.frameLoop(1, this, this.onUpdate);
    show('DialogTransition', this.name);
  }

  private buildHero() {
    const { roleName, sex, job, clouth, weapon } = model(DataPlayer);
    const hero = EntityFactroy.createMainCityPlayer();
    const place = placeOfCell(this.start);
    hero.setPosition(place.x, place.y);
    const plate = hero.getCom(HudCom)!;
    plate.setPosition(0, -130);
    plate.setPlayerName(roleName);
    const look = hero.getCom(MainCityPlayerRenderCom)!;
    dressWalker(look, { sex, job, clothes: clouth, weapon });
    look.play('stand_xia', 0);
    hero.getCom(MoveCom)!.gridFlag = this.map.flag;
    this.actors.addChild(hero.gameObject);
    return hero;
  }

  private playMusic() {
    const [first] = GameDBCfg.Instance.getMapCfg(townMap)?.MusicID.split('+') ?? [];
    const track = GameDBCfg.Instance.getMusicCfg(Number(first));
    if (track) SoundMgr.Instance.playMusic(track.Path);
  }

  private mouseDown({ x, y }: PointerInfo) {
    const { rect } = this.camera!;
    const from = cellAt(this.hero!.gameObject);
    const to = cellAt({ x: rect.x + x, y: rect.y + y });
    if (!this.map.checkCanWalk(this.map.flag[to.x]?.[to.y] ?? 0)) {
      TipsManager.Instance.addTips('此区域不可行走');
      return;
    }
    this.map.grid.setStartNode(from.x, from.y);
    this.map.grid.setEndNode(to.x, to.y);
    if (!this.route.findPath(this.map.grid)) return;
    this.hero!.getCom(MoveCom)!.moveToPosWithPath(this.route.path.slice(1), CommonCfg.moveSpeed, true);
  }

  private readonly onUpdate = () => {
    const { x, y } = this.hero!.gameObject;
    this.camera!.setTarget(x, y);
    this.map.refreshMap(this.camera!.getCameraPos());
  };

  onExit() {
    super.onExit();
    GameCommonFunc.hideDialogMain();
    this.hero?.destroy();
  }
}

export class MainCityScene extends TownScene {
  protected readonly start = { x: 62, y: 48 };

  constructor() {
    super();
    this.name = 'MainCityScene';
  }
}

export class InnerScene extends TownScene {
  protected readonly start = { x: 84, y: 70 };

  constructor() {
    super();
    this.name = 'InnerScene';
  }
}
