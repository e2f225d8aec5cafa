import { PassingEffect } from '../../actors/effects';
import { EntityFactroy } from '../../actors/factory';
import { dressWalker, type Traveller } from '../../actors/looks';
import { MoveCom } from '../../actors/move';
import { HudCom } from '../../actors/plates';
import { WalkablePlayerRenderCom } from '../../actors/walker';
import { FrameAnimation } from '../../engine/animation';
import type { Node } from '../../engine/node';
import type { Entity } from '../../framework/entity';

const fightEffect = ['Anim/Guaji/zhandou.ani', 'res/atlas/sprites/Guaji/zhandou.atlas'] as const;
const deathEffect = ['Anim/Guaji/siwangtexiao.ani', 'res/atlas/sprites/Guaji/siwangtexiao.atlas'] as const;

/** A walker of the idle scene, the hero or another adventurer, with the effects of his fights. */
export class AIItem {
  readonly entity: Entity = EntityFactroy.createAutoFightPlayer();
  readonly animFight = new FrameAnimation();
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

  destroy() {
    this.entity.destroy();
    this.animFight.destroy();
    this.animMonDie.destroy();
  }
}
