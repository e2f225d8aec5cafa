/*
 * Answers requests for the rankings, lets players bow to the leaders for a gift, and tells clients
 * whose statues to show. Everything rests on `boardOf`, which is computed anew at each call, so
 * leaders can change between two requests. What is remembered is little: the places a player has
 * bowed to today, and the names of the statues last sent to them.
 */
import { tables } from '../../../content/tables/tables';
import { Ranking } from '../../../src/constants/competition';
import { FuncOpen, RedPoint } from '../../../src/constants/functions';
import { Currency, ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { callWhile } from '../../data/redPoints';
import { canTake, give, type Reward } from '../../data/rewards';
import { isOpenTo } from '../../data/unlocking';
import type { Game, Player } from '../../framework/game';
import { shareOfDay } from '../../framework/shares';
import { boardOf } from './boards';

/**
 * Only so many entries are sent. A player further down gets place 0 but still their own value.
 */
const onBoard = 30;
/** The players who lead these rankings give a present to everybody who bows to them. */
const leaders: { ranking: Ranking; gift: Reward }[] = [
  { ranking: Ranking.power, gift: { id: Currency.gold, num: 5000 } },
  { ranking: Ranking.pets, gift: { id: ItemId.beastFruit, num: 1 } },
  { ranking: Ranking.arena, gift: { id: Currency.honour, num: 10 } },
  { ranking: Ranking.stages, gift: { id: Currency.soul, num: 20 } },
  { ranking: Ranking.stars, gift: { id: ItemId.starSand, num: 1 } },
];
/** The leaders of these have statues in the city. */
const inStone = [Ranking.power, Ranking.arena, Ranking.stages, Ranking.pets];

/**
 * Holds places in `leaders` counted from 1, as the client sends them, not the numbers of
 * `Ranking`.
 */
const today = shareOfDay('worship', () => ({ places: [] as number[] }));

/** The rankings, and the presents of those who lead them. */
export default (game: Game) => {
  const leaderOf = (ranking: Ranking) => boardOf(game, ranking)[0]?.person;

  // Keyed by the player object, so each new one is sent the statues at least once.
  const known = new WeakMap<Player, string>();
  /** Tells the player whose statues stand in the city, if that has changed. */
  function tellStatues(player: Player) {
    // A ranking without a leader is left out, so the list can be shorter than `inStone`.
    const leaders = inStone.flatMap((ranking) => leaderOf(ranking) ?? []);
    const names = leaders.map(({ name }) => name).join();
    if (known.get(player) === names) return;
    known.set(player, names);
    player.send(new Msg.sidatianwangRet({ twAry: leaders.map(({ name, job, sex }) => ({ name, job, sex })) }));
  }
  game.onEnter(tellStatues);
  game.onSceneReady(tellStatues);

  // Stays lit until the player has bowed to as many places as there are leaders.
  callWhile(
    game,
    RedPoint.playerRank,
    (player) => isOpenTo(player, FuncOpen.playerRank) && today(player, game).places.length < leaders.length,
  );

  game.on('PHBopen', (player, msg) => {
    if (!isOpenTo(player, FuncOpen.playerRank)) {
      player.tip('排行榜尚未开启');
      return;
    }
    // Worship comes before the answer, so that the reply already shows the new mark. A message
    // with only `mobai` falls through to the leaders.
    if (Object.hasOwn(msg, 'mobai')) worship(player, msg.mobai);
    if (msg.type in Ranking) tellBoard(player, msg.type);
    else tellLeaders(player);
  });

  /** Possible once a day for each leader. */
  function worship(player: Player, place: number) {
    // This is the stored list itself, so the `push` below is what uses up today's bow.
    const { places } = today(player, game);
    // Place 1 is the first entry; 0 or 6 finds nothing and ends at the check below.
    const leader = leaders[place - 1];
    const holder = leader && leaderOf(leader.ranking);
    // A gift that the player can't take now doesn't use up the bow: they can try again later in
    // the day.
    if (!holder || places.includes(place) || !canTake(player, [leader.gift])) return;
    places.push(place);
    const { id, num } = leader.gift;
    give(player, [leader.gift]);
    const isOwn = holder.oid === player.role.oid;
    const thanks = isOwn ? '你朝自己的雕像眨了眨眼，犒劳自己' : `${holder.name}向你点头致意，送你`;
    player.tellNews(`${thanks}${tables.itemJson[id].name}×${num}`);
  }

  // Both lists keep one entry for each leader, with an empty object where a board has nobody,
  // because the client matches them by position.
  function tellLeaders(player: Player) {
    const { places } = today(player, game);
    player.send(
      new Msg.openPhbRet({
        kingTab: leaders.map(({ ranking }) => leaderOf(ranking)?.looks ?? {}),
        worshipTab: leaders.map((_, i) => (places.includes(i + 1) ? 1 : 0)),
      }),
    );
  }

  function tellBoard(player: Player, ranking: Ranking) {
    const { name, job, sex, lv, oid } = player.role;
    const board = boardOf(game, ranking);
    // Searches the whole board, not just the part that is sent. For the 35th, `at` is 34, so
    // `selfNum` is 0 while `selfValue` is real. Someone not ranked gives -1, which makes both 0.
    const at = board.findIndex(({ person }) => person.oid === oid);
    const own = board[at];
    player.send(
      new Msg.rankingTotalRet({
        ...{ selfNum: at < onBoard ? at + 1 : 0, selfValue: own?.value ?? 0 },
        ...{ selfName: name, selfJob: job, selfSex: sex, selfLv: lv },
        ...(own?.pet && { ylName: own.pet }),
        rankingTab: board.slice(0, onBoard).map(({ person, value, pet }) => ({
          ...{ playerName: person.name, job: person.job, sex: person.sex, value },
          ...(pet && { ylName: pet }),
        })),
      }),
    );
  }
};
