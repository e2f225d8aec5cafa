import { EntityType } from '../constants/enums';
import { type Com, Entity } from '../framework/entity';
import { MonsterRenderCom, WalkableMonsterRenderCom } from './monster';
import { MoveCom } from './move';
import { NpcCom, NpcRenderCom } from './npc';
import { HudCom, NpcHUDCom } from './plates';
import { MonsterForestPointCom, ResourcePointCom } from './points';
import { MainCityPlayerRenderCom, WalkablePlayerRenderCom } from './walker';

/** A component finds only those added before it, and the kind of its entity. */
function build(kind: EntityType | undefined, ...coms: (new () => Com)[]) {
  const entity = new Entity();
  if (kind) entity.enType = kind;
  for (const com of coms) entity.addCom(com);
  return entity;
}

/** The one place that puts figures together. */
export class EntityFactroy {
  /** The hero and the other adventurers of the idle scene. */
  static createAutoFightPlayer() {
    return build(EntityType.AutoFightPlayer, WalkablePlayerRenderCom, HudCom, MoveCom);
  }

  static createAutoFightMonster() {
    return build(EntityType.AutoFightMonster, WalkableMonsterRenderCom, MoveCom);
  }

  /** A player on a walkable map. His plate lies under his figure. */
  static createMainCityPlayer() {
    return build(EntityType.MainCityPlayer, HudCom, MainCityPlayerRenderCom, MoveCom);
  }

  static createNpc() {
    return build(undefined, NpcCom, NpcRenderCom, NpcHUDCom);
  }

  /** Stands on the contested map. */
  static CreateResourcePoint() {
    return build(undefined, ResourcePointCom);
  }

  /** A wild companion of the forest; without a record it is a mere model. */
  static CreateGuaiGuaiPoint() {
    return build(undefined, MonsterForestPointCom, MonsterRenderCom);
  }
}
