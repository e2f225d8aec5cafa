/*
 * Turns entries of the server's line-up into entities and starts loading what they need.
 * buildFighter chooses a builder by the kind of entry; the builder sets up the components and
 * returns the entity with a promise, so a caller can start many and wait later. Own side and place
 * are read from DataBattle, which must hold the fight beforehand, and the own companion and a
 * goddess are noted there in turn. lendShape is a second pass: it looks up a companion by place,
 * so the map of fighters has to be complete.
 */
import { EntityFactroy } from '../../actors/factory';
import { FightPlayerRenderCom } from '../../actors/fight/looks';
import { PlaySkillCom } from '../../actors/fight/playSkill';
import { FightPlayerCom, lookAddress, MonsterCom, placeOf, YLCom } from '../../actors/fight/setup';
import { FightDataCom, SpriteColorCom } from '../../actors/records';
import { DataBattle } from '../../data/battle';
import { DataPlayer } from '../../data/player/player';
import type { ActorRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { DataSkill } from '../../data/troops/skills';
import { DataBuDui } from '../../data/troops/troops';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import type { Entity } from '../../framework/entity';
import type { Msg } from '../../net/messages';

type Entry = Msg.tiaozhanguankashuju;

export interface Fighter {
  entity: Entity;
  /** Resolves when everything is loaded that the fighter may show in the fight. */
  ready: Promise<unknown>;
  /** Steps out of a pillar of light. */
  pillar?: boolean;
}

enum ActorType {
  monster = 2,
  troop = 6,
  companion = 7,
  goddess = 8,
  plainMonster = 9,
}

/** A goddess isn't seen. Her shots come from above her side. */
const goddessHeight = 200;

/** Builds the fighter of an entry in the line-up, if there is one. */
export function buildFighter(entry: Entry): Fighter | undefined {
  // A named look decides first, whatever istoplay and id say.
  if (entry.waiguan?.name) return buildPlayer(entry);
  if (entry.istoplay === 1) return buildSecondRole(entry);
  // Here istoplay is 0 or unset, or a value such as 2, which has no builder and yields no fighter.
  const row = entry.istoplay ? undefined : GameDBCfg.Instance.getActorCfg(entry.id);
  if (!row) return undefined;
  if (row.Type === ActorType.monster || row.Type === ActorType.plainMonster) return buildMonster(entry, row);
  if (row.Type === ActorType.troop) return buildTroop(entry, row);
  if (row.Type === ActorType.companion) return buildCompanion(entry, row);
  if (row.Type === ActorType.goddess) return buildGoddess(entry);
  return undefined;
}

const isOwnSide = ({ zy }: Entry) => zy === model(DataBattle).myZhenYing;
/**
 * Without fight data this is 0, so an entry at place 0 would then count as the own one.
 */
const ownPlace = () => model(DataBattle).getFightData()?.weizhi ?? 0;

function buildPlayer(entry: Entry): Fighter {
  const entity = EntityFactroy.createFightPlayer();
  const data = entity.getCom(FightDataCom)!;
  // lendShape later finds the companion through this place.
  data.ylPosition = entry.yinlingweizhi;
  // For players isSelf means this very place, so an ally isn't self; the other builders that set
  // it go by side.
  data.isSelf = entry.position === ownPlace();
  // The own hero brings the skills the player has learned; the list in the entry serves for other
  // players.
  const skills = data.isSelf ? model(DataSkill).getLearnedSkills() : entry.jineng;
  return { entity, ready: entity.getCom(FightPlayerCom)!.initPlayAsync(entry, skills) };
}

function buildSecondRole(entry: Entry): Fighter {
  const entity = EntityFactroy.createSecondRoleFightPlayer();
  const data = entity.getCom(FightDataCom)!;
  data.posIndex = entry.position;
  data.isSecondRole = 1;
  data.isSelf = isOwnSide(entry);
  return { entity, ready: entity.getCom(FightPlayerCom)!.initSecondRoleAsync(entry, entry.jineng) };
}

function buildMonster(entry: Entry, row: ActorRow): Fighter {
  const entity = EntityFactroy.createMonster();
  const data = entity.getCom(FightDataCom)!;
  // A plain monster shares this builder but leaves both fields as they were created.
  if (row.Type === ActorType.monster) {
    data.isBoss = entry.boss;
    data.HpNumberOfPieces = entry.xuetiao;
  }
  return enlistMonster(entity, entry, row);
}

function buildTroop(entry: Entry, row: ActorRow): Fighter {
  const entity = EntityFactroy.createBuDui();
  const rank = model(DataBuDui).getBuiDuiColor(row.ActorID);
  entity.getCom(SpriteColorCom)!.colorStr = rank;
  // On the whole figure: a blow makes only its body flash.
  CommonFunc.setSpriteColor(entity.gameObject, rank);
  return enlistMonster(entity, entry, row);
}

function enlistMonster(entity: Entity, entry: Entry, row: ActorRow): Fighter {
  const data = entity.getCom(FightDataCom)!;
  data.level = entry.lv;
  data.isSelf = isOwnSide(entry);
  return { entity, ready: entity.getCom(MonsterCom)!.initMonsterAsync(row, entry), pillar: true };
}

/** A companion fights with its own skills; the others are for a hero who takes on its shape. */
function buildCompanion(entry: Entry, row: ActorRow): Fighter {
  const entity = EntityFactroy.createYingLing();
  const companion = entity.getCom(YLCom)!;
  // With FollowSkills '11,12' and skills 11, 12 and 30, the companion fights with 11 and 12, and
  // 30 goes to bsSkills. Without a row own is empty and all go to bsSkills. Texts are compared, so
  // a space after a comma would spoil a match.
  const own = GameDBCfg.Instance.getPetCfg(row.ActorID)?.FollowSkills.split(',') ?? [];
  const follows = (skill: number) => own.includes(String(skill));
  companion.bsSkills = entry.jineng.filter((skill) => !follows(skill));
  // Just the companion whose master stands on the own place is noted. The scene reads these values
  // once the fighters are loaded.
  if (entry.masterwz === ownPlace()) {
    const battle = model(DataBattle);
    battle.ylID = row.ActorID;
    battle.ylBSSkills = companion.bsSkills;
    model(DataPlayer).ylID = String(entry.id);
  }
  return { entity, ready: companion.initYLAsync(row, entry, entry.jineng.filter(follows)) };
}

/** A goddess faces the way the player does, whichever side she is on. */
function buildGoddess(entry: Entry): Fighter {
  const entity = EntityFactroy.createFightNvShen();
  const data = entity.getCom(FightDataCom)!;
  // Taken from the player's place, not from entry.position. Smaller y is higher up: 320 becomes
  // 120.
  const { x, y, dir } = placeOf(ownPlace());
  data.dir = dir;
  data.nvShenID = entry.id;
  data.posIndex = entry.position;
  data.isSelf = isOwnSide(entry);
  entity.setPosition(x, y - goddessHeight);
  model(DataBattle).isNvshenBattle = true;
  return { entity, ready: entity.getCom(PlaySkillCom)!.loadSkillAsync(entry.jineng) };
}

/** Prepares the shape that a hero can take on: that of the companion at the hero's side. */
export async function lendShape(entity: Entity, fighters: ReadonlyMap<number, Entity>) {
  // An unset ylPosition looks at place 0. If no companion is found, feature stays undefined and
  // the fighter simply gets no second shape.
  const companion = fighters.get(entity.getCom(FightDataCom)!.ylPosition ?? 0)?.getCom(YLCom);
  const render = entity.getCom(FightPlayerRenderCom);
  const actor = companion && render ? GameDBCfg.Instance.getActorCfg(companion.ylID) : undefined;
  const feature = actor && GameDBCfg.Instance.getFeatureCfg(actor.FeatureID);
  // A feature exists only if both companion and render do, which is what the two `!` below rely
  // on.
  if (!feature) return;
  const skills = entity.getCom(PlaySkillCom)!.loadSkillAsync(companion!.bsSkills);
  await Promise.all([skills, render!.loadSuperAsync(lookAddress(feature, 2))]);
}
