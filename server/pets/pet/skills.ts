/*
 * Teaches pets skills and lets them forget. A request is led by its type to study, unlearn or
 * pickUp, which return a text if they refuse, and the pet is told again either way. Both ways of
 * learning ask objectionTo, so books and chance obey the same limits.
 */
import { tables } from '../../../content/tables/tables';
import { StudyRequest } from '../../../src/constants/pets';
import { hasRoom, takeKinds, tellBag } from '../../data/items';
import { isActive, type Pet, petFor } from '../../data/pets';
import { give } from '../../data/rewards';
import { hour } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { draw } from '../../framework/random';
import { tellPet } from './told';

/**
 * Active and passive skills are counted apart, so full active places don't keep a pet from
 * learning a passive skill.
 */
const [mostActive, mostPassive] = [5, 3];
const timeToLearn = 8 * hour;

const bookOf = (skill: number) => tables.skillJson[skill].study!;

/** Pets learn from books, and from time to time a random skill. */
export default (game: Game) => {
  game.on('yinglingjienng', (player, { oid, jnid, type }) => {
    const pet = petFor(player, oid);
    // An unknown type finds no function here and is dropped below. All three are called alike,
    // though pickUp has no use for the skill in the request.
    const change = { [StudyRequest.learn]: study, [StudyRequest.forget]: unlearn, [StudyRequest.anything]: pickUp }[
      type
    ];
    if (!pet || !change) return;
    const refusal = change(player, pet, jnid);
    if (refusal) player.tip(refusal);
    tellPet(player, pet, game);
  });

  function pickUp(player: Player, pet: Pet): string | undefined {
    // Refusals return before learnsAt is set, so asking too early doesn't lengthen the wait.
    if (pet.learnsAt > game.clock.now()) return '它还在琢磨上次学的东西';
    const open = learnableBy(pet).filter((skill) => !objectionTo(pet, skill));
    if (open.length === 0) return '它没有可以再学的了';
    const skill = draw(open, game.random);
    pet.skills = [...pet.skills, skill];
    pet.learnsAt = game.clock.now() + timeToLearn;
    player.tellNews(`它自己琢磨出了【${tables.skillJson[skill].Name}】！`);
    return undefined;
  }
};

const learnableBy = ({ id }: Pet) => tables.petJson[id].Skillstolearn.split(',').map(Number);

function objectionTo(pet: Pet, skill: number): string | undefined {
  if (!learnableBy(pet).includes(skill)) return '它学不会这个';
  if (pet.skills.includes(skill)) return '它已经会了';
  // Counts just the skills of the same sort: with 5 active and 2 passive ones, another passive
  // skill is fine and another active one is not.
  const alike = pet.skills.filter((known) => isActive(known) === isActive(skill));
  return alike.length < (isActive(skill) ? mostActive : mostPassive) ? undefined : '技能位已满，先遗忘一个吧';
}

function study(player: Player, pet: Pet, skill: number): string | undefined {
  const refusal = objectionTo(pet, skill);
  if (refusal) return refusal;
  // Taking the book is the last thing that can fail. Checked earlier, a skill that the pet can't
  // learn would cost a book.
  if (!takeKinds(player, [{ id: bookOf(skill), num: 1 }])) return `缺少【${tables.itemJson[bookOf(skill)].name}】`;
  pet.skills = [...pet.skills, skill];
  tellBag(player);
  return undefined;
}

/** The skill becomes a book again. */
function unlearn(player: Player, pet: Pet, skill: number): string | undefined {
  if (!pet.skills.includes(skill)) return '它本来就不会';
  // Asked before the skill is removed, so that with a full bag the pet keeps it.
  if (!hasRoom(player, bookOf(skill))) return '背包已满，秘典没处放';
  pet.skills = pet.skills.filter((known) => known !== skill);
  give(player, [{ id: bookOf(skill), num: 1 }]);
  return undefined;
}
