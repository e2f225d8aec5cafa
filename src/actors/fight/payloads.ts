import type { GameEventType } from '../../constants/events';
import type { SkillRow } from '../../data/rows';
import type { Msg } from '../../net/messages';
import type { DamageData, FightDataCom } from '../records';

/** A new value of the fighter at one place of the line-up. */
interface Told {
  pos: number;
  value: number;
}

declare module '../../framework/events' {
  interface Payloads {
    /** Raised on `GameEvent`: the actor of the companion that the hero has brought. */
    [GameEventType.isCarryPetToBattle]: number;
    [GameEventType.refreshFightTimeInfo]: { damageBeiShu: number; secord: number };

    [GameEventType.entityCreated]: FightDataCom;
    [GameEventType.battleResult]: Msg.tiaozhanguankajiegou;
    [GameEventType.mazeResult]: Msg.dixiamigongtiaozhanjieshu;
    [GameEventType.requestSkillSucess]: Msg.ReleaseSkillsRet;
    [GameEventType.secondRoleRequestSkillSucess]: Msg.toplayReleaseSkillsRet;

    [GameEventType.playSkillText]: SkillRow;
    [GameEventType.refreshBuff]: { pos: number; buff: Msg.buffjiegou[] };
    [GameEventType.refresJXZ]: Told;
    [GameEventType.refreshAngry]: Told;
    [GameEventType.YLTransformationState]: Told;
    [GameEventType.refreshNvShenCD]: Msg.AttackMemberInformation;

    [GameEventType.prepareEffectStart]: SkillRow;
    [GameEventType.secondRolePrepareEffectStart]: SkillRow;
    [GameEventType.playSkillEnd]: { AttackPos: number; skillID: number };
    [GameEventType.showDamage]: DamageData;
    /** In points. */
    [GameEventType.shakeScreen]: number;
    /** The place of a monster or a troop that has played its death. */
    [GameEventType.actorDie]: number;
    [GameEventType.monsterAttackTalk]: { com: FightDataCom; skillId: number };
    [GameEventType.monsterinjureTalk]: FightDataCom;
    [GameEventType.showNvShenTeXie]: { id?: number };
  }
}
