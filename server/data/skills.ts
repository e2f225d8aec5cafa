import { deeds } from '../../content/tables/skills';
import { tables } from '../../content/tables/tables';
import { RedPoint } from '../../src/constants/functions';
import type { SkillRow } from '../../src/data/rows';
import { Msg } from '../../src/net/messages';
import type { Role } from '../framework/accounts';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';
import { secondRole } from './hero';
import { tellRedPoint } from './redPoints';

const main = 1;
const second = 2;
const done = 1;
const slots = 5;

const pointsAtStart = 2;
const pointsAt = (lv: number) => pointsAtStart + lv;

const treeOf = (job: number) =>
  Object.values(tables.skillJson)
    .filter((row) => row.Career === job && row.SkillMapPosition > 0)
    .sort((a, b) => a.NeedPlayerGrade - b.NeedPlayerGrade || a.SkillMapPosition - b.SkillMapPosition);

/** What heroes of that level have usually learned. At least one point is left over for the player. */
function usualFor(job: number, lv: number): number[] {
  const levels = treeOf(job).filter(({ NeedPlayerGrade }) => NeedPlayerGrade <= lv);
  return highest(levels.slice(0, pointsAt(lv) - 1));
}

/** Only the highest level of each skill is kept. */
const highest = (levels: readonly SkillRow[]) => [
  ...new Map(levels.map(({ SkillMapPosition, id }) => [SkillMapPosition, id])).values(),
];

/** The skills of the hero, and of the second role once it is chosen. */
const learned = share('skills', (role) => ({
  [main]: usualFor(role.job, role.lv),
  [second]: undefined as number[] | undefined,
}));

/** Teaches the hero what is usual at their level. */
export function learnUsual(role: Role): void {
  learned({ role })[main] = usualFor(role.job, role.lv);
}

function learnedAs(player: Pick<Player, 'role'>, type: number): readonly number[] {
  const kept = learned(player);
  if (type === main) return kept[main];
  const { job } = secondRole(player);
  if (job) kept[second] ??= usualFor(job, player.role.lv);
  return kept[second] ?? [];
}

export const learnedBy = (player: Pick<Player, 'role'>) => learnedAs(player, main);

/** Other skills only make the hero stronger. */
const isUsed = (id: number) => 'on' in deeds[id].does;
export const skillsOf = (player: Pick<Player, 'role'>, type = main) => learnedAs(player, type).filter(isUsed);

export const usualSkills = (job: number, lv: number) => usualFor(job, lv).filter(isUsed);

/** With the lower levels of each skill, which may still stand on the player's bar. */
export const usableBy = (player: Pick<Player, 'role'>) =>
  skillsOf(player).flatMap((id) => Array.from({ length: tables.skillJson[id].Grades }, (_, i) => id - i));

/** The latest of them, in the form in which the client saves a skill bar. */
export function barOf(player: Player, type: number): string {
  return skillsOf(player, type)
    .slice(-slots)
    .map((id, i) => `${i + 1}_${id}+`)
    .join('');
}

const pointsLeft = (player: Player, type: number) =>
  learnedAs(player, type).reduce((left, id) => left - tables.skillJson[id].Grades, pointsAt(player.role.lv));

function tell(player: Player, type: number): void {
  const dianshu = pointsLeft(player, type);
  player.send(new Msg.tianfuhuoqushujuRet({ type, id: learnedAs(player, type), dianshu }));
  tellDot(player);
}

/** Lit while something can be learned. */
function tellDot(player: Player): void {
  const canLearn = treeOf(player.role.job).some((row) => !refusal(player, main, row));
  tellRedPoint(player, RedPoint.skill, canLearn);
}

const isReached = (known: readonly number[], wanted: SkillRow) =>
  known.some((id) => {
    const { SkillMapPosition, Grades } = tables.skillJson[id];
    return SkillMapPosition === wanted.SkillMapPosition && Grades >= wanted.Grades;
  });

/** Returns why the skill can't be learned, if it can't. */
function refusal(player: Player, type: number, row: SkillRow | undefined): string | undefined {
  const known = learnedAs(player, type);
  const job = type === main ? player.role.job : secondRole(player).job;
  if (!row || !job || row.Career !== job || row.SkillMapPosition === 0) return '无法学习该技能';
  if (isReached(known, row)) return '该技能已学习';
  const former = row.Grades > 1 ? [String(row.id - 1)] : [];
  const needed = [...former, ...row.PreID.split('+')].map(Number).filter(Boolean);
  if (!needed.every((id) => isReached(known, tables.skillJson[id]))) return '前置技能尚未学习';
  if (row.NeedPlayerGrade > player.role.lv) return `需要达到${row.NeedPlayerGrade}级`;
  return pointsLeft(player, type) > 0 ? undefined : '技能点不足';
}

function learn(player: Player, type: number, row: SkillRow): void {
  const others = learnedAs(player, type).filter((id) => tables.skillJson[id].SkillMapPosition !== row.SkillMapPosition);
  learned(player)[type as typeof main] = [...others, row.id];
}

export default (game: Game) => {
  game.onDoing((player, what) => what === 'levelUp' && tellDot(player));

  game.on('tianfuhuoqushuju', (player, { type }) => {
    if (type === main || type === second) tell(player, type);
  });

  game.on('tianfushengji', (player, { type, id }) => {
    const row = tables.skillJson[id];
    const reason = type === main || type === second ? refusal(player, type, row) : '无法学习该技能';
    if (reason) player.tip(reason);
    else learn(player, type, row);
    const dianshu = pointsLeft(player, type);
    player.send(new Msg.tianfushengjiRet({ type, id, dianshu, error: reason ? 0 : done }));
    if (reason) return;
    tellDot(player);
    player.did('learnSkill');
  });

  game.on('tianfuchongzhi', (player, { type }) => {
    if (type !== main && type !== second) return;
    learned(player)[type as typeof main] = [];
    tell(player, type);
  });
};
