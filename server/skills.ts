import { deeds } from '../content/tables/skills';
import { tables } from '../content/tables/tables';
import { Msg } from '../src/net/messages';
import type { Role } from './accounts';
import type { Game } from './game';

const mainRole = 1;
const slots = 5;

/** Until there is a place to learn them, a hero knows every skill that his level allows. */
const knownTo = ({ job, lv }: Role) =>
  Object.values(tables.skillJson).filter(
    (row) => row.Career === job && row.SkillMapPosition > 0 && row.NeedPlayerGrade <= lv,
  );

/** Each of his skills at its best. */
export function learnedBy(role: Role): number[] {
  return [...new Map(knownTo(role).map((row) => [row.SkillMapPosition, row.id])).values()];
}

/** The others only make him stronger. */
const isUsed = (id: number) => 'on' in deeds[id].does;
export const skillsOf = (role: Role) => learnedBy(role).filter(isUsed);

/** With the lesser levels, which may still stand on his bar. */
export const usableBy = (role: Role) =>
  knownTo(role)
    .map(({ id }) => id)
    .filter(isUsed);

/** The latest that are used by hand, as the client writes a bar. */
export function barOf(role: Role): string {
  return skillsOf(role)
    .slice(-slots)
    .map((id, i) => `${i + 1}_${id}+`)
    .join('');
}

export default (game: Game) => {
  game.on('tianfuhuoqushuju', (player, { type }) => {
    const id = type === mainRole ? learnedBy(player.role) : [];
    player.send(new Msg.tianfuhuoqushujuRet({ type, id, dianshu: player.role.lv }));
  });
};
