import { EntityType } from '../constants/figures';
import { type Com, Entity } from '../framework/entity';
import { ActionCom } from './fight/action';
import { FightNvShenRenderCom, FightPlayerRenderCom, YLRenderCom } from './fight/looks';
import { BUffCom, HitEffectCom, PrepareEffectCom, SkillIconCom } from './fight/marks';
import { PlaySkillCom } from './fight/playSkill';
import { FightPlayerCom, MonsterCom, YLCom } from './fight/setup';
import { MonsterRenderCom, WalkableMonsterRenderCom } from './monster';
import { MoveCom } from './move';
import { NpcCom, NpcRenderCom } from './npc';
import { HudCom, NpcHUDCom } from './plates';
import { MonsterForestPointCom, ResourcePointCom, ZhanchangKuangwuCom } from './points';
import { FightDataCom, SpriteColorCom } from './records';
import { MainCityPlayerRenderCom, PaihangbangRankCom, WalkablePlayerRenderCom } from './walker';

const player = [
  FightDataCom,
  FightPlayerRenderCom,
  PlaySkillCom,
  SkillIconCom,
  BUffCom,
  PrepareEffectCom,
  HitEffectCom,
  ActionCom,
  FightPlayerCom,
];
const monster = [FightDataCom, MonsterRenderCom, PlaySkillCom, HitEffectCom, ActionCom, MonsterCom];

/** The order matters: a component can look up only those that were added before it. */
function build(kind: EntityType | undefined, ...coms: (new () => Com)[]) {
  const entity = new Entity();
  if (kind) entity.enType = kind;
  for (const com of coms) entity.addCom(com);
  return entity;
}

/** Creates every kind of figure. */
export class EntityFactroy {
  static createFightPlayer() {
    return build(EntityType.Player, ...player);
  }

  static createSecondRoleFightPlayer() {
    return build(EntityType.SecondRole, ...player);
  }

  static createMonster() {
    return build(EntityType.Monster, ...monster);
  }

  static createBuDui() {
    return build(EntityType.Pet, ...monster, SpriteColorCom);
  }

  static createYingLing() {
    return build(EntityType.YL, FightDataCom, YLRenderCom, PlaySkillCom, ActionCom, YLCom);
  }

  static createFightNvShen() {
    return build(EntityType.NvShen, FightDataCom, FightNvShenRenderCom, PlaySkillCom, ActionCom);
  }

  /** The hero or the second role as a model on a screen. */
  static createShowPlayer() {
    return build(EntityType.Player, FightPlayerRenderCom);
  }

  /** The hero and the other adventurers of the idle scene. */
  static createAutoFightPlayer() {
    return build(EntityType.AutoFightPlayer, WalkablePlayerRenderCom, HudCom, MoveCom);
  }

  static createAutoFightMonster() {
    return build(EntityType.AutoFightMonster, WalkableMonsterRenderCom, MoveCom);
  }

  /** A player on a walkable map. The name plate comes first, so that it is drawn beneath the figure. */
  static createMainCityPlayer() {
    return build(EntityType.MainCityPlayer, HudCom, MainCityPlayerRenderCom, MoveCom);
  }

  static createRank() {
    return build(undefined, PaihangbangRankCom);
  }

  static createNpc() {
    return build(undefined, NpcCom, NpcRenderCom, NpcHUDCom);
  }

  /** A place on the contested map where wood or stone is gathered. */
  static CreateResourcePoint() {
    return build(undefined, ResourcePointCom);
  }

  /** A wild companion of the forest or, without a record from the server, a model on a screen. */
  static CreateGuaiGuaiPoint() {
    return build(undefined, MonsterForestPointCom, MonsterRenderCom);
  }

  /** A mine of the battlefield. */
  static CreateKuangwuPoint() {
    return build(undefined, ZhanchangKuangwuCom);
  }
}
