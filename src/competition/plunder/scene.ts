/*
 * Keeps the plunder plain in step with the server and decides when the hero may set out. A state
 * message updates the model, the grey tint, the right to walk and the resource points, which are
 * created when first named and stay until a delete message names them. Taps on points and on the
 * ground both pass mayWalk before a walk begins. The hero's place is published in static fields
 * whenever the camera looks at him.
 */
import { EntityFactroy } from '../../actors/factory';
import { cellAt } from '../../actors/ground/cells';
import { ResourcePointCom } from '../../actors/points';
import { WalkableScene } from '../../actors/walkableScene';
import { DataResBattle } from '../../data/competition/resBattle';
import { DataPlayer } from '../../data/player/player';
import { grayMatrix } from '../../engine/colorMatrix';
import type { Point } from '../../engine/point';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import type { Entity } from '../../framework/entity';
import { TipsManager } from '../../framework/tips';
import type { Msg } from '../../net/messages';

/** A windy plain of ruins, where players take timber yards and quarries from each other. */
export class ResBattleScene extends WalkableScene {
  /** Where the player is, as shares of the plain's size, for the small map. */
  static playerX = 0;
  static playerY = 0;

  protected readonly hud = 'DialogResBattle';
  private readonly dataResBattle = model(DataResBattle);
  /**
   * The points by their oid, so that a later state refreshes the same entity instead of adding
   * another.
   */
  private readonly resources = new Map<string, Entity>();
  /** Whether the player may set out: not while dead or gathering. A walk that has begun goes on. */
  private playerCanMove = true;

  async preload(data: Msg.mapmoveRet) {
    // Both handlers must stand before the first await: the state may arrive while the ground is
    // still loading, and would be missed.
    this.hear('ziyuanqiangduorun', this.onResRefresh);
    this.hear('ziyuanqiangduoshanchucailiao', this.onResPointDelete);
    await super.preload(data);
  }

  protected lookAtPlayer() {
    super.lookAtPlayer();
    const { x, y } = this.player!.gameObject;
    ResBattleScene.playerX = x / this.map.mapPixelWidth;
    ResBattleScene.playerY = y / this.map.mapPixelHeight;
  }

  private onResRefresh(state: Msg.ziyuanqiangduorun) {
    const { onlyID } = model(DataPlayer);
    const isDead = state.qdcd > 0;
    this.setGray(isDead);
    // A gathering time counts only at a point whose poid is the player's own id; others may gather
    // without holding him back.
    this.playerCanMove = !isDead && !state.sj.some(({ caijicd, poid }) => caijicd > 0 && poid === onlyID);
    this.dataResBattle.refreshData(state);
    for (const point of state.sj) this.pointOf(point.oid).getCom(ResourcePointCom)!.refreshData(point);
  }

  private setGray(isGray: boolean) {
    this.colorMatrix = isGray ? grayMatrix : null;
  }

  private pointOf(oid: string): Entity {
    const known = this.resources.get(oid);
    if (known) return known;
    const point = EntityFactroy.CreateResourcePoint();
    this.actorLayer.addChild(point.gameObject);
    this.resources.set(oid, point);
    return point;
  }

  private onResPointDelete({ oid: gone }: Msg.ziyuanqiangduoshanchucailiao) {
    for (const oid of gone) {
      // An id without a point is passed over.
      this.resources.get(oid)?.destroy();
      this.resources.delete(oid);
    }
  }

  /** Where several points overlap, the player walks to the last one. */
  protected tapThing({ x, y }: Point) {
    // A point 100 wide and 80 high at (1000, 2200) takes taps from x 950 to 1050 and from y 2120
    // to 2280.
    const hit = [...this.resources.values()].filter(({ gameObject: point }) => {
      return Math.abs(x - point.x) <= point.width / 2 && Math.abs(y - point.y) <= point.height;
    });
    for (const point of hit) this.moveToResPoint(point);
    // A hit counts even if the hero may not set out.
    return hit.length > 0;
  }

  private moveToResPoint(point: Entity) {
    if (this.mayWalk()) {
      // The click on the point waits for the end of the walk, by which time the server may have
      // deleted it.
      this.moveToForward(cellAt(point.gameObject), () => point.getCom(ResourcePointCom)?.onResClick());
    }
  }

  protected move(x: number, y: number) {
    if (this.mayWalk()) super.move(x, y);
  }

  private mayWalk() {
    const wait = this.dataResBattle.data?.qdcd ?? 0;
    // The tip is for the dead alone. While gathering, wait is 0, and the walk is refused without a
    // word.
    if (!this.playerCanMove && wait > 0) {
      TipsManager.Instance.addTips(`您已死亡，请等待${CommonFunc.getTimeLeft2BySecond(wait)}`);
    }
    return this.playerCanMove;
  }

  onExit() {
    super.onExit();
    for (const point of this.resources.values()) point.destroy();
  }
}
