import { ActionCom } from '../../actors/fight/action';
import { FightPlayerRenderCom } from '../../actors/fight/looks';
import { FightDataCom } from '../../actors/records';
import { GameEventType } from '../../constants/events';
import { EntityType } from '../../constants/figures';
import { DataBattle } from '../../data/battle';
import type { SkillRow } from '../../data/rows';
import { model } from '../../framework/data';
import type { Entity } from '../../framework/entity';
import { EventSystem } from '../../framework/events';
import { Log } from '../../framework/log';
import type { Msg } from '../../net/messages';

type Told = Msg.AttackMemberInformation;
type Fighters = ReadonlyMap<number, Entity>;

const { BattleEvent } = EventSystem.Instance;

/** Plays one attack and what it does to everybody it hits. From here on each fighter times its own part. */
export function playStep(step: Msg.AttackReturn, skill: SkillRow, fighters: Fighters) {
  const attacker = fighters.get(step.paposition);
  if (attacker) attacker.getCom(ActionCom)!.doAttack(step, skill, fighters);
  else Log.error(`攻击位置不存在  ${step.paposition}`);
  for (const told of step.Attackdata) {
    tell(told);
    const fighter = fighters.get(told.position);
    if (fighter?.enType === EntityType.NvShen && fighter.getCom(FightDataCom)!.isSelf) {
      BattleEvent.dispatch(GameEventType.refreshNvShenCD, told);
    }
    if (fighter?.enType === EntityType.Player) transform(fighter, told, fighters);
    BattleEvent.dispatch(GameEventType.YLTransformationState, { pos: told.position, value: told.ylbiansheng });
    if (fighter) suffer(fighter.getCom(ActionCom)!, told, skill);
  }
}

function tell({ position: pos, buff, juexingzhi, nuqi }: Told) {
  BattleEvent.dispatch(GameEventType.refreshBuff, { pos, buff });
  BattleEvent.dispatch(GameEventType.refresJXZ, { pos, value: juexingzhi });
  BattleEvent.dispatch(GameEventType.refreshAngry, { pos, value: nuqi });
}

/** While a hero has the companion's shape, the companion itself is hidden. */
function transform(hero: Entity, { position, ylbiansheng }: Told, fighters: Fighters) {
  const transformed = !!ylbiansheng;
  const companion = fighters.get(hero.getCom(FightDataCom)!.ylPosition ?? 0);
  if (companion) companion.gameObject.visible = !transformed;
  hero.getCom(FightPlayerRenderCom)!.showSuper(transformed);
  const battle = model(DataBattle);
  if (position === battle.getFightData()?.weizhi) battle.petState = transformed;
}

function suffer(action: ActionCom, told: Told, skill: SkillRow) {
  action.addBuff(told);
  if (told.damage > 0) action.doOnHit(told, skill);
  if (told.treatment > 0) action.doTreat(told, skill);
}
