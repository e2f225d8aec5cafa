import type { EntityType } from '../constants/figures';
import { Node } from '../engine/node';
import { clearTweens } from '../engine/tween';
import { Log } from './log';

/** One component of an entity, such as its look, its name plate or its walking. */
export abstract class Com {
  entity!: Entity;
  /** Check it after every `await`. */
  destroyed = false;

  /** `getCom` of the entity returns the components added before, but not yet this one. */
  onAwake(): void {}

  onDestroy(): void {
    this.destroyed = true;
  }
}

type ComClass<T extends Com> = new () => T;

/** A thing or figure in a scene: a node on the stage, and components that define what it is. */
export class Entity {
  readonly gameObject = new Node();
  enType?: EntityType;

  private readonly coms = new Map<ComClass<Com>, Com>();

  addCom<T extends Com>(Type: ComClass<T>): T {
    const known = this.getCom(Type);
    if (known) {
      Log.error(`重复添加Com  ${Type.name}`);
      return known;
    }
    const com = new Type();
    com.entity = this;
    com.onAwake();
    this.coms.set(Type, com);
    return com;
  }

  /** Finds the exact class only, not subclasses. */
  getCom<T extends Com>(Type: ComClass<T>): T | undefined {
    return this.coms.get(Type) as T | undefined;
  }

  /** Removes a component without destroying it. */
  removeCom<T extends Com>(Type: ComClass<T>): void {
    this.coms.delete(Type);
  }

  setPosition(x: number, y = this.gameObject.y): void {
    this.gameObject.position.set(x, y);
  }

  destroy(): void {
    clearTweens(this.gameObject);
    for (const com of this.coms.values()) com.onDestroy();
    this.coms.clear();
    this.gameObject.destroy();
  }
}
