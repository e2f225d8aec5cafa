import type { EntityType } from '../constants/figures';
import { Node } from '../engine/node';
import { clearTweens } from '../engine/tween';
import { Log } from './log';

/** One ability of an entity: a look, a name plate, walking. */
export abstract class Com {
  entity!: Entity;
  /** To be tested after every wait. */
  destroyed = false;

  /** Finds the components that were added before it, but not yet itself. */
  onAwake(): void {}

  onDestroy(): void {
    this.destroyed = true;
  }
}

type ComClass<T extends Com> = new () => T;

/** Whatever stands in a scene: a place on the stage, and components that make it what it is. */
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

  /** Knows the exact class only, not its base. */
  getCom<T extends Com>(Type: ComClass<T>): T | undefined {
    return this.coms.get(Type) as T | undefined;
  }

  /** Forgets it without destroying it. */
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
