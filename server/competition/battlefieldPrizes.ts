import { Currency } from '../../src/constants/items';
import { sendLetter } from '../data/letters';
import { type Reward, sumUp } from '../data/rewards';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';
import { type BattlefieldRound, type Digger, honourOf, otherSide } from './battlefieldRound';

const title = '坠星战场的奖赏';
const nothing = { endsAt: 0, score: 0, kills: 0 };

/** What a player has done in a battle that isn't over. It is saved in case the server ends before the battle does. */
const deeds = share('battlefield', () => ({ ...nothing }));

export function keepDeeds(
  game: Game,
  { person: { player }, score, kills }: Digger,
  { endsAt }: BattlefieldRound,
): void {
  if (!player) return;
  Object.assign(deeds(player), { endsAt, score, kills });
  game.keep(player.role);
}

/** If the server was restarted during a battle, the player goes on with what they had. */
export function recallDeeds(player: Player, digger: Digger, round: BattlefieldRound): void {
  const { endsAt, score, kills } = deeds(player);
  if (endsAt !== round.endsAt) return;
  round.count(digger, score);
  digger.kills = kills;
}

/** Pays for a battle that ended while the server was down, and so has no winner and no ranking. */
export function payForgotten(game: Game, player: Player): void {
  const { endsAt, ...done } = deeds(player);
  if (endsAt === 0 || endsAt > game.clock.now()) return;
  Object.assign(deeds(player), nothing);
  if (honourOf(done) > 0) sendLetter(game, player.role, title, '战报丢在了半路，你的功劳没有丢。', wagesFor(done));
}

export function payPrize(game: Game, digger: Digger, over: BattlefieldRound): void {
  const { side, person } = digger;
  Object.assign(deeds(person.player!), nothing);
  if (honourOf(digger) === 0) return;
  const place = over.ranking().indexOf(digger) + 1;
  const lead = over.scores[side] - over.scores[otherSide(side)];
  const end = lead > 0 ? '我们的营地赢了！' : lead < 0 ? '这一场输了，下一场再来。' : '两边打成了平手。';
  const text = `${end}你排在第${place}名，这是你的一份。`;
  sendLetter(game, person.player!.role, title, text, prizeFor(digger, place, lead > 0));
}

const wagesFor = (done: Pick<Digger, 'score' | 'kills'>): Reward[] => [
  { id: Currency.honour, num: honourOf(done) },
  { id: Currency.gold, num: 3000 + 60 * done.score },
];

function prizeFor(digger: Digger, place: number, hasWon: boolean): Reward[] {
  return sumUp([
    ...wagesFor(digger),
    ...(hasWon
      ? [
          { id: Currency.gold, num: 5000 },
          { id: Currency.diamond, num: 10 },
        ]
      : []),
    ...(place <= 10 ? [{ id: Currency.diamond, num: 33 - 3 * place }] : []),
  ]);
}
