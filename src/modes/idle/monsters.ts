import { EntityFactroy } from '../../actors/factory';
import { WalkableMonsterRenderCom } from '../../actors/monster';
import { MoveCom } from '../../actors/move';
import { GameCommonFunc } from '../../common/game';
import { AnimationClipType, Dir, type MoveDir } from '../../constants/figures';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import type { Node } from '../../engine/node';
import { tween } from '../../engine/tween';
import { CommonFunc } from '../../framework/common';
import type { Entity } from '../../framework/entity';
import { type AIItem, blowsAt, flinch } from './walkers';

const approachFrom = 450;
const approach = 350;
const beside = 100;
/** A defeated monster falls over before it fades. */
const tumbling = 160;
const fading = 200;

/** The monsters that attack the walkers of an idle map. Fallen ones are used again. */
export class Encounters {
  private readonly fallen = new Map<number, Entity[]>();

  constructor(
    private readonly scene: Node,
    private readonly layer: Node,
    private readonly effects: Node,
    private readonly mapID: number,
  ) {}

  /**
   * A monster runs in from a direction, stands beside the walker on the side that it came from, and falls.
   * Nothing happens if the scene ends while the monster is loading.
   */
  async meet(walker: AIItem, dir: MoveDir, side: Dir, onFall?: () => void) {
    const look = this.draw();
    const feature = look && GameDBCfg.Instance.getFeatureCfg(look);
    if (!feature) return;
    const { x, y } = walker.node;
    const monster = this.fallen.get(look)?.pop() ?? EntityFactroy.createAutoFightMonster();
    const render = monster.getCom(WalkableMonsterRenderCom)!;
    await render.changeFeature(feature.respath);
    if (this.scene.destroyed || !walker.alive) {
      monster.destroy();
      return;
    }
    const start = GameCommonFunc.getVector2ByDir(dir, approachFrom);
    monster.setPosition(x + start.x, y + start.y);
    this.layer.addChildAt(monster.gameObject, 1);
    await monster.getCom(MoveCom)!.moveByTime(GameCommonFunc.getOppositeDir(dir), approach, 1000, this.scene);
    const left = side === Dir.Left;
    monster.setPosition(walker.node.x + (left ? -beside : beside), walker.node.y);
    render.play(left ? 'stand_you' : 'stand_zuo', 0);
    flinch(render, blowsAt.monster, this.scene);
    await gameClock.wait(1500, this.scene);
    onFall?.();
    render.play(AnimationClipType.die);
    render.setDir(left ? Dir.Right : Dir.Left);
    this.fall(walker, monster, look);
  }

  /** A random monster of this map. */
  private draw() {
    const ids = GameDBCfg.Instance.getAutoFightCfg(this.mapID)?.MonsterID.split('+');
    return ids && Number(ids[CommonFunc.randomInt(0, ids.length - 1)]);
  }

  private fall({ animMonDie }: AIItem, monster: Entity, look: number) {
    const { gameObject } = monster;
    animMonDie.playIn(this.effects, gameObject.x, gameObject.y);
    const lieAside = () => {
      gameObject.removeFromParent();
      gameObject.alpha = 1;
      this.fallen.set(look, [...(this.fallen.get(look) ?? []), monster]);
    };
    tween(gameObject, { alpha: 0 }, fading, { delay: tumbling, onEnd: lieAside });
  }

  /** Fallen monsters are in no scene, so that nothing else destroys them. */
  destroy() {
    for (const monsters of this.fallen.values()) for (const monster of monsters) monster.destroy();
    this.fallen.clear();
  }
}
