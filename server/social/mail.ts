/*
 * Shows players their letters, hands out what lies in them and deletes those that are done. Things
 * pass from letter to bag in one place, which takes only what fits and keeps the rest in the
 * letter, whether one letter or all are claimed. Whatever finds no room elsewhere in the game is
 * gathered after a change and comes back as a letter too.
 */
import { RedPoint } from '../../src/constants/functions';
import { MailRequest } from '../../src/constants/people';
import { Msg } from '../../src/net/messages';
import { fitting, takeLeft } from '../data/items';
import { dropLetters, type Letter, lettersOf, onLetter, sendLetter } from '../data/letters';
import { callWhile } from '../data/redPoints';
import { counted, give, liesInBag, noRoom, type Reward, sumUp } from '../data/rewards';
import type { Game, Player } from '../framework/game';
import { parcel } from './words';

/**
 * A letter that was read but still holds something counts as news, so the red point stays until it
 * is emptied.
 */
const hasNews = ({ isRead, things }: Letter) => !isRead || things.length > 0;
/** Letters with something left in them can't be deleted. */
const isDone = ({ isRead, things }: Letter) => isRead && things.length === 0;

onLetter((game, role) => {
  // The letter may be for somebody who is away. Then there is nobody to tell, and the list is sent
  // when it is asked for.
  const player = game.players.get(role.oid);
  if (!player) return;
  tellLetters(player);
  game.look(player);
});

function tellLetters(player: Player): void {
  const sj = lettersOf(player).map(({ id, title, from, sent, isRead, things }) => {
    return { id, bq: title, name: from, time: sent, chakan: isRead ? 1 : 0, sfyitem: things.length > 0 ? 1 : 0 };
  });
  player.send(new Msg.youjianhuibao({ sj }));
}

function showLetter(player: Player, { id, title, from, text, things, taken }: Letter): void {
  const item = things.map(counted);
  player.send(new Msg.youjianjutineirong({ id, biaoqian: title, name: from, text, item, lqitem: taken.map(counted) }));
}

/** Takes out as much as fits into the bag. The rest stays in the letter. */
function empty(player: Player, letter: Letter): Reward[] {
  const taken: Reward[] = [];
  letter.isRead = true;
  // The loop runs over the list as it was at the start, since `letter.things` is replaced and
  // never changed in place. The things not yet reached stay the same objects, so the comparison
  // below still finds them.
  for (const thing of letter.things) {
    const { id, num } = thing;
    // Room is measured anew for each thing, after the ones before it were given. With 5 in the
    // letter and room for 2, 2 are taken and 3 stay. What doesn't lie in the bag is taken whole.
    const fits = liesInBag(id) ? fitting(player, id, num) : num;
    // One thing without room doesn't end the loop, because a later one may still fit.
    if (fits === 0) continue;
    const portion = { id, num: fits };
    taken.push(portion);
    // It leaves the letter first. So even if giving the next thing fails, this one can't be taken twice.
    const left = letter.things.map((other) => (other === thing ? { id, num: num - fits } : other));
    letter.things = left.filter((other) => other.num > 0);
    // This adds up over several claims, so the letter can show all that was ever taken from it.
    letter.taken = sumUp([...letter.taken, portion]);
    give(player, [portion]);
  }
  return taken;
}

/** Requests that name a letter. */
const ofOne = [MailRequest.open, MailRequest.claim, MailRequest.remove];

export default (game: Game) => {
  callWhile(game, RedPoint.mail, (player) => lettersOf(player).some(hasNews));

  /** Whatever didn't fit into the bag is collected in one letter. */
  game.onAnyChange((player) => {
    const left = takeLeft(player) as readonly Reward[];
    if (left.length === 0) return;
    // Only a parcel that still holds something is filled up. Once it is emptied, the next
    // leftovers come in a new letter.
    const waiting = lettersOf(player).find(({ title, things }) => title === parcel.title && things.length > 0);
    if (waiting) Object.assign(waiting, { things: sumUp([...waiting.things, ...left]), sent: game.clock.now() });
    else sendLetter(game, player.role, parcel.title, parcel.text, sumUp(left));
  });

  game.on('youjiantype', (player, { type, id }) => {
    // The search covers the player's own letters only, so an id that isn't among them finds
    // nothing. After the tip, the request falls through to the last branch, which sends the list
    // again.
    const letter = lettersOf(player).find((other) => other.id === id);
    if (ofOne.includes(type) && !letter) player.tip('这封信已经不在了');
    if (type === MailRequest.open && letter) {
      letter.isRead = true;
      showLetter(player, letter);
    } else if (type === MailRequest.claim && letter) claim(player, letter);
    else {
      // Without a letter nothing matches here, and one that is unread or still holds something is
      // kept.
      if (type === MailRequest.remove) dropLetters(player, (other) => other === letter && isDone(other));
      if (type === MailRequest.removeRead) removeRead(player);
      if (type === MailRequest.claimAll) claimAll(player);
      tellLetters(player);
    }
  });

  function claim(player: Player, letter: Letter) {
    const taken = empty(player, letter);
    if (letter.things.length > 0) player.tip(noRoom);
    if (taken.length > 0) player.send(new Msg.youjianhuoquitem({ item: taken.map(counted) }));
    showLetter(player, letter);
  }

  function removeRead(player: Player) {
    if (lettersOf(player).some(isDone)) dropLetters(player, isDone);
    else player.tip('没有可以删除的邮件');
  }

  /** Begins with the oldest letter. */
  function claimAll(player: Player) {
    // The filter makes a new list, so reversing it below leaves the order of the player's letters
    // alone.
    const full = lettersOf(player).filter(({ things }) => things.length > 0);
    // This filter does the emptying itself and keeps the letters that gave something. A letter for
    // which there was no room at all isn't counted, but it is marked as read.
    const opened = full.reverse().filter((letter) => empty(player, letter).length > 0);
    if (full.length === 0) player.tip('没有可以领取的附件');
    else if (full.some(({ things }) => things.length > 0)) player.tip(noRoom);
    if (opened.length > 0) player.tellNews(`收下了${opened.length}封信里的东西`);
  }
};
