import { cellAt } from '../../actors/ground/cells';
import { MapScene } from '../../actors/mapScene';
import { MoveCom } from '../../actors/move';
import { HudCom } from '../../actors/plates';
import { GameCommonFunc } from '../../common/game';
import { SkyRequest } from '../../constants/modes';
import { DataSkyAdventure } from '../../data/modes/sky';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { Node } from '../../engine/node';
import { Picture } from '../../engine/picture';
import type { Point } from '../../engine/point';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { Log } from '../../framework/log';
import { ResMgr } from '../../framework/resources';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

/** In points of the map. The path begins with cell 1. */
interface PathFile {
  start: Point;
  path: Point[];
}

const timeOfStep = 900;
const untilHome = 1000;
const titleHeight = -260;
/** The type of a move that the board makes, not a die. */
const byBoard = 0;

/** A board game among the clouds. The player's hero is the piece; the server rolls the dice and moves it. */
export class SkyAdventureScene extends MapScene {
  protected readonly hud = 'DialogSkyAdventure';
  private readonly signs = new Node();
  private readonly sky = model(DataSkyAdventure);
  private board: PathFile = { start: { x: 0, y: 0 }, path: [] };
  /** Where the piece stands, or is on its way to. */
  private nowIndex = 0;
  private isPlaced = false;
  private isWalking = false;
  private isLeaving = false;

  protected layers() {
    return [this.bgLayer, this.signs, this.actorLayer];
  }

  async preload(data: Msg.mapmoveRet) {
    await this.loadGround(data);
    const folder = GameDBCfg.Instance.getMapCfg(data.mapid)?.featureID;
    this.board =
      (await ResMgr.Instance.loadResAsync<PathFile>(this, `map/${folder}/${folder}_path.json`)) ?? this.board;
    await this.showScreens();
    this.playMusic(data.mapid);
    this.createPiece();
    this.hear('tianjietanxianmianban', this.onGetInfoRet);
    this.hear('tianjietanxianzhitouziret', this.onAdventureRandomRet);
    send(new Msg.tianjietanxian({ type: SkyRequest.board }));
    gameClock.frameLoop(1, this, this.onUpdate);
    void show('DialogTransition', this.name);
  }

  /** Hidden until the server has said where it stands. */
  private createPiece() {
    const piece = this.createActor(this.ownRecord(cellAt(this.board.start)));
    piece.getCom(HudCom)!.setPlayerTitle(0, titleHeight, model(DataPlayer).title);
    piece.gameObject.visible = false;
  }

  private onUpdate() {
    if (this.player?.gameObject.visible) this.lookAtPlayer();
  }

  private onGetInfoRet(data: Msg.tianjietanxianmianban) {
    this.sky.updateData(data);
    const { weizhi } = data;
    if (!this.isPlaced || weizhi !== this.nowIndex) {
      this.isPlaced = true;
      if (weizhi > this.board.path.length) {
        Log.error('数组越界，服务器发的格子数超过策划配置数组长度');
        return;
      }
      this.place(weizhi);
      this.showSigns(data.shijiantab);
    }
    if (!this.isWalking) this.checkEnd();
  }

  private place(cell: number) {
    const { gameObject } = this.player!;
    const { x, y } = this.pointOf(cell);
    this.nowIndex = cell;
    this.player!.getCom(MoveCom)!.stop();
    if (this.isWalking) this.endMove();
    gameObject.position.set(x, y);
    gameObject.visible = true;
    this.lookAtPlayer();
  }

  private pointOf(cell: number) {
    return cell === 0 ? this.board.start : this.board.path[cell - 1];
  }

  /** Marks the cells on which something happens. */
  private showSigns(events: number[]) {
    for (const sign of [...this.signs.children]) sign.destroy();
    events.slice(0, this.board.path.length).forEach((event, i) => {
      if (!event) return;
      const sign = new Picture(`sprites/Tianjie/${event}.png`);
      const { x, y } = this.board.path[i];
      sign.pivot.set(39, 32);
      sign.position.set(x, y);
      this.signs.addChild(sign);
    });
  }

  private onAdventureRandomRet(move: Msg.tianjietanxianzhitouziret) {
    this.sky.event.dispatch(DataSkyAdventure.beginMove);
    if (move.type !== byBoard) this.sky.updateRandomData(move);
    const start = this.nowIndex;
    this.nowIndex = Math.min(Math.max(start + move.num, 0), this.board.path.length);
    this.moveToTargetStepByStep(start, this.nowIndex);
  }

  private moveToTargetStepByStep(start: number, target: number) {
    const way = Math.sign(target - start);
    const points = Array.from({ length: Math.abs(target - start) }, (_, i) => this.pointOf(start + way * (i + 1)));
    this.isWalking = true;
    if (points.length === 0) this.endMove();
    else this.player!.getCom(MoveCom)!.moveToPosWithByArray(points, timeOfStep, true, () => this.endMove());
  }

  private endMove() {
    this.isWalking = false;
    this.sky.event.dispatch(DataSkyAdventure.moveToTargetEnd);
    this.checkEnd();
  }

  /** After the last cell the hero goes home, once. */
  private checkEnd() {
    if (this.nowIndex !== this.board.path.length || this.isLeaving) return;
    this.isLeaving = true;
    gameClock.once(untilHome, this, () => GameCommonFunc.goToMainCityRandom());
  }

  onExit() {
    super.onExit();
    this.sky.clear();
  }
}
