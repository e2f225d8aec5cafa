import type { AvatarRender } from '../../actors/avatar';
import { PassingEffect } from '../../actors/effects';
import { EntityFactroy } from '../../actors/factory';
import { dressWalker, type Traveller } from '../../actors/looks';
import { MoveCom } from '../../actors/move';
import { HudCom } from '../../actors/plates';
import { WalkablePlayerRenderCom } from '../../actors/walker';
import { Dir, Job } from '../../constants/figures';
import { FrameAnimation } from '../../engine/animation';
import { gameClock } from '../../engine/clock';
import type { Node } from '../../engine/node';
import type { Entity } from '../../framework/entity';

const fightEffect = ['Anim/Guaji/zhandou.ani', 'res/atlas/sprites/Guaji/zhandou.atlas'] as const;
const deathEffect = ['Anim/Guaji/siwangtexiao.ani', 'res/atlas/sprites/Guaji/siwangtexiao.atlas'] as const;

/** The clip of the fight effect for each job. They are drawn for a monster on the right. */
const waysToFight: Record<number, string> = {
  [Job.ZhanShi]: 'zhanshi',
  [Job.SheShou]: 'sheshou',
  [Job.FaShi]: 'fashi',
};
/** When the effect's blows land, in ms from its beginning. */
export const blowsAt = { monster: [230, 1000], walker: [480, 1250] };
const white = 0.6;
const whiteFor = 80;

/** Turns a figure white for a moment at each blow that it takes. */
export function flinch(render: AvatarRender, moments: number[], scene: object) {
  const shine = (light: number) => () => render.addColor(light, light, light);
  for (const at of moments) {
    gameClock.once(at, scene, shine(white));
    gameClock.once(at + whiteFor, scene, shine(0));
  }
}

/** A walker of the idle scene: the hero or another adventurer, with the effects of a fight. */
export class AIItem {
  readonly entity: Entity = EntityFactroy.createAutoFightPlayer();
  private readonly animFight = new FrameAnimation();
  readonly animMonDie = new PassingEffect(...deathEffect);

  constructor(private readonly traveller: Traveller) {
    void this.animFight.load(...fightEffect);
    dressWalker(this.render, traveller);
    this.render.play('stand_xia', 0);
    const plate = this.entity.getCom(HudCom)!;
    plate.setPosition(0, -130);
    plate.setPlayerName(traveller.name);
  }

  get node(): Node {
    return this.entity.gameObject;
  }

  get render() {
    return this.entity.getCom(WalkablePlayerRenderCom)!;
  }

  get alive() {
    return !this.node.destroyed;
  }

  dress(clothes: number, weapon: number) {
    dressWalker(this.render, { ...this.traveller, clothes, weapon });
  }

  walkTo(x: number, y: number, duration: number, scene: object) {
    return this.entity.getCom(MoveCom)!.moveToPos({ x, y }, duration, scene);
  }

  /** Plays the fight until `endFight`. `side` is where the monster stands. */
  beginFight(layer: Node, side: Dir, scene: object) {
    const { animFight, node, traveller } = this;
    animFight.position.set(node.x + 50 * side, node.y - 30);
    animFight.scaleX = side;
    layer.addChild(animFight);
    const way = waysToFight[traveller.job];
    animFight.play(animFight.has(way) ? way : '', 0, true);
    this.render.play(side === Dir.Left ? 'stand_zuo' : 'stand_you', 0);
    flinch(this.render, blowsAt.walker, scene);
  }

  endFight() {
    this.animFight.stop();
    this.animFight.removeFromParent();
  }

  destroy() {
    this.entity.destroy();
    this.animFight.destroy();
    this.animMonDie.destroy();
  }
}
