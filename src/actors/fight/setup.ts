import { AnimationClipType, Dir } from '../../constants/figures';
import { DataBattle } from '../../data/battle';
import type { ActorRow, FeatureRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { Com, type Entity } from '../../framework/entity';
import type { Msg } from '../../net/messages';
import { MonsterRenderCom } from '../monster';
import { FightDataCom } from '../records';
import { EffectSet } from './effect';
import { FightPlayerRenderCom, YLRenderCom } from './looks';
import { PlaySkillCom } from './playSkill';

// These components set up a fighter from its entry in the line-up and load all that it may show. Figures and effects
// without a row are left out.

type Entry = Msg.tiaozhanguankashuju;

interface Place {
  x: number;
  y: number;
  dir: Dir;
}

/** Skills that every hero may use, besides the learned ones. */
const commonSkills = [700001, 700002];

export function placeOf(position: number): Place {
  const { X = 0, Y = 0, DIR } = GameDBCfg.Instance.getBattlePosition(position, model(DataBattle).positionType);
  return { x: X, y: Y, dir: DIR === 1 ? Dir.Right : Dir.Left };
}

/** In the address of a look, "{s}" stands for the sex. */
export function lookAddress(feature: FeatureRow | undefined, sex = 1) {
  return feature?.respath.replace('{s}', String(sex)) ?? '';
}

function enlist(entity: Entity, entry: Entry, name: string, home: Place, look?: FeatureRow) {
  const data = entity.getCom(FightDataCom)!;
  data.isDead = false;
  data.posIndex = entry.position;
  data.posX = home.x;
  data.posY = home.y;
  data.dir = home.dir;
  data.name = name;
  data.hp = entry.maxhp;
  data.maxHp = entry.maxhp;
  data.bindOffsetX = look?.hitpoint1X;
  data.bindOffsetY = look?.hitpoint1Y;
  data.bubbleOffsetX = look?.dialogpointX;
  data.bubbleOffsetY = look?.dialogpointY;
  return data;
}

async function loadInjuries(skillIDs: readonly number[]) {
  const ids = new Set(skillIDs.map((id) => GameDBCfg.Instance.getSkillCfg(id)?.InjureEffect ?? 0));
  await Promise.all([...ids].map(EffectSet.preload));
}

/** A hero, or a second role. */
export class FightPlayerCom extends Com {
  initPlayAsync(entry: Entry, skills: readonly number[]) {
    const { waiguan } = entry;
    return this.dress(entry, waiguan!, waiguan!.name, [...skills, ...commonSkills]);
  }

  /** An entry without sex or job means that there is no second role. */
  async initSecondRoleAsync(entry: Entry, skills: readonly number[]) {
    const { dierzhujiao } = entry;
    if (dierzhujiao?.sex && dierzhujiao.job) await this.dress(entry, dierzhujiao, '随从', skills);
  }

  private async dress(entry: Entry, look: Msg.towplaywaiguan, name: string, skills: readonly number[]) {
    const { entity } = this;
    const place = placeOf(entry.position);
    const clothes = GameDBCfg.Instance.getFeatureCfg(look.yifu);
    const weapon = GameDBCfg.Instance.getFeatureCfg(look.wuqi);
    enlist(entity, entry, name, place, clothes);
    entity.setPosition(place.x, place.y);
    const render = entity.getCom(FightPlayerRenderCom)!;
    render.sex = look.sex;
    render.job = look.job;
    render.setDir(place.dir);
    render.play(AnimationClipType.idle);
    await Promise.all([
      render.changeFeature(lookAddress(clothes, look.sex)),
      render.changeWeapon(lookAddress(weapon, look.sex)),
      entity.getCom(PlaySkillCom)!.loadSkillAsync(skills),
      loadInjuries(entry.jineng),
    ]);
  }
}

/** A monster or a troop. */
export class MonsterCom extends Com {
  async initMonsterAsync(row: ActorRow, entry: Entry) {
    const { entity } = this;
    const place = placeOf(entry.position);
    const feature = GameDBCfg.Instance.getFeatureCfg(row.FeatureID);
    enlist(entity, entry, row.Name, place, feature).actorID = row.ActorID;
    entity.setPosition(place.x, place.y);
    const render = entity.getCom(MonsterRenderCom)!;
    render.setScale(feature?.scale ?? 1);
    render.setDir(place.dir);
    render.play(AnimationClipType.idle);
    await Promise.all([
      render.changeFeature(lookAddress(feature)),
      entity.getCom(PlaySkillCom)!.loadSkillAsync(entry.jineng),
      loadInjuries(entry.jineng),
    ]);
  }
}

/** How far a companion stands behind its master: at first, and once it has moved. */
const firstDistance = 100;
const distance = 50;

export class YLCom extends Com {
  /** The hero's skills while transformed into this companion. */
  bsSkills: number[] = [];
  ylID = 0;

  async initYLAsync(row: ActorRow, entry: Entry, followSkills: readonly number[]) {
    const { entity } = this;
    this.ylID = row.ActorID;
    const { x, y, dir } = placeOf(entry.masterwz);
    const feature = GameDBCfg.Instance.getFeatureCfg(row.FeatureID);
    enlist(entity, entry, row.Name, { x: x - dir * distance, y, dir }, feature).actorID = row.ActorID;
    entity.setPosition(x - dir * firstDistance, y);
    const render = entity.getCom(YLRenderCom)!;
    render.setDir(dir);
    render.play(AnimationClipType.idle);
    await Promise.all([
      render.changeFeature(lookAddress(feature)),
      entity.getCom(PlaySkillCom)!.loadSkillAsync(followSkills),
    ]);
  }
}
