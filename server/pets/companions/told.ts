import { companionFoods } from '../../../src/constants/companions';
import { Msg } from '../../../src/net/messages';
import { countOf } from '../../data/items';
import type { Clock } from '../../framework/clock';
import type { Player } from '../../framework/game';
import {
  attributesOf,
  type Companion,
  companions,
  copiesForStar,
  expForLevel,
  expForSkill,
  hasMastered,
  lessonOf,
  powerOf,
  skillIdsOf,
} from './kept';

const idle = 0;
const baking = 1;

export function tellCompanions(player: Player, clock: Clock): void {
  const { list, ovens } = companions(player);
  player.send(
    new Msg.guaiguaidakaimianban({
      guai: list.map((companion) => {
        const { id, oid, slot, stars, lv } = companion;
        return { id, oid, chuzhan: slot, xlv: stars, lv, tunshiexp: lessonOf(companion) };
      }),
      item: companionFoods.map(({ id }) => ({ id, n: countOf(player, id) })),
      kaolu: ovens.map(({ lv, readyAt }, i) => {
        return { id: i + 1, lv, zhizuo: readyAt ? baking : idle, cd: clock.secondsUntil(readyAt) };
      }),
    }),
  );
}

export function tellCompanion(player: Player, companion: Companion): void {
  const { oid, id, slot, stars, lv, exp } = companion;
  const sxxh = copiesForStar(companion);
  const ids = skillIdsOf(companion);
  player.send(
    new Msg.guaiguaidb({
      ...{ oid, id, chuzhan: slot, xlv: stars, lv, zhanli: powerOf(companion), exp, maxexp: expForLevel(lv), sxxh },
      shuxing: attributesOf(companion),
      jineng: companion.skills.map((skill, i) => {
        const maxexp = expForSkill(skill.lv);
        return { id: ids[i], exp: hasMastered(skill) ? maxexp : skill.exp, maxexp };
      }),
      xjxingjishuxing: sxxh ? attributesOf(companion, stars + 1) : [],
    }),
  );
}
