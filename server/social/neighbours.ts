/*
 * Lets townspeople act towards a player some minutes after the cause, as if they had taken their
 * time. Deeds are planned first and carried out at a change of the player that comes after they
 * are due. Entering the game brings the welcome letter and plans the day's request for friendship,
 * and an accepted friendship plans a letter in turn.
 */
import { applyTo, befriend, hasRoomForFriend, isFriend } from '../data/friends';
import { lettersOf, sendLetter } from '../data/letters';
import { type Person, personWithId } from '../data/people';
import { townspeople } from '../data/townspeople';
import type { Game, Player } from '../framework/game';
import { draw } from '../framework/random';
import { share, shareOfDay } from '../framework/shares';
import { sayTo } from './chat';
import { bringGift, tellApplicants, tellFriends } from './friends';
import { type Deed, plan, takeDue } from './plans';
import { hellos, letters, welcome } from './words';

/**
 * This isn't a daily share: it remembers for good who has written, so ending and renewing a
 * friendship brings no second letter.
 */
const post = share('neighbourLetters', () => ({ isWelcome: false, written: [] as string[] }));
const today = shareOfDay('callers', () => ({ isCalledOn: false }));
/** How much higher or lower the levels of those are who want to be the player's friend. */
const levelsApart = 15;

/**
 * What the townspeople do by themselves: accept friendships, return gifts, write letters, and ask players for
 * friendship.
 */
export default (game: Game) => {
  // Each deed checks the friendship again, because it may have begun or ended between planning and
  // doing.
  const deeds: Record<Deed, (player: Player, person: Person) => void> = {
    accept(player, person) {
      // The plan has already been taken out by now, so with a full list of friends it lapses and
      // isn't tried again.
      if (isFriend(player, person) || !hasRoomForFriend(player)) return;
      befriend(game, player, person);
      tellFriends(game, player);
      sayTo(player, person, draw(hellos, game.random));
      // The letter follows 4 to 8 minutes later.
      plan(game, player, person, 'write', 4);
    },
    apply(player, person) {
      if (isFriend(player, person)) return;
      applyTo(game, player, person);
      tellApplicants(game, player);
    },
    give(player, person) {
      if (!isFriend(player, person)) return;
      bringGift(game, player, person);
      player.tellNews(`${person.name}送来了回礼`);
    },
    write(player, { name }) {
      const { written } = post(player);
      if (written.includes(name) || !letters[name]) return;
      written.push(name);
      const [title, text, id, num] = letters[name];
      sendLetter(game, player.role, title, text, [{ id, num }], name);
    },
  };

  game.onEnter((player) => {
    const letter = post(player);
    if (!letter.isWelcome && lettersOf(player).length === 0) {
      sendLetter(game, player.role, welcome.title, welcome.text, welcome.things, welcome.from);
    }
    // This is set even if no welcome was sent. A player who already had letters doesn't get it
    // later, after deleting them.
    letter.isWelcome = true;
    callOn(player);
  });

  game.onAnyChange((player) => {
    // The due plans were taken out before the first deed runs, so a deed can plan another without
    // disturbing this loop.
    for (const { who, does } of takeDue(game, player)) {
      const person = personWithId(game, who);
      if (person) deeds[does](player, person);
    }
  });

  /** Once a day a stranger asks for the player's friendship. */
  function callOn(player: Player) {
    const calls = today(player, game);
    // At level 30, the strangers come from levels 15 to 45.
    const strangers = townspeople.filter(
      (person) => !isFriend(player, person) && Math.abs(person.lv - player.role.lv) <= levelsApart,
    );
    if (!calls.isCalledOn && strangers.length > 0) plan(game, player, draw(strangers, game.random), 'apply', 3);
    // The day counts as used even if no stranger was found, so entering again doesn't try anew.
    calls.isCalledOn = true;
  }
};
