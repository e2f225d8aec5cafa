/*
 * Runs timed visits to a forest where players catch wild companions and open bags. An entry
 * request uses a free visit or diamonds, creates a Stay and sends it. The clock starts when the
 * player's scene is ready on the forest map. Catches and bags then change that Stay, and the whole
 * state is sent back after each request. Stays live in a map inside the game's closure, and an
 * ended one remains there until a new entry replaces it, so requests must go through stayOf.
 */
import { companionKinds } from '../../../content/tables/companions';
import { drawFrom } from '../../../content/tables/luck';
import { diamondsForForest, GuaiGuaiSendMsgType as Wish } from '../../../src/constants/companions';
import { FuncOpen } from '../../../src/constants/functions';
import { Currency, ItemId } from '../../../src/constants/items';
import { MapId } from '../../../src/constants/maps';
import { Msg } from '../../../src/net/messages';
import { isOnMap } from '../../data/maps';
import { award, canTake, type Reward } from '../../data/rewards';
import { isOpenTo } from '../../data/unlocking';
import { pay } from '../../data/wealth';
import { day } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { draw } from '../../framework/random';
import { shareOfDay } from '../../framework/shares';
import { hasRoomForCompanion, kindOf, tame } from '../companions/kept';

interface Wild {
  id: number;
  oid: string;
}

interface Stay {
  /** Set when the player arrives, so that the way costs no time. */
  endsAt?: number;
  /** The player who is in the forest. After a broken connection it is another one, who may go on with the visit. */
  visitor?: Player;
  /**
   * Counts down on a successful catch. A monster that breaks free costs nothing.
   */
  catches: number;
  bags: number;
  free: Wild[];
  caught: Wild[];
}

const visits = shareOfDay('forest', () => ({ free: 2 }));

const lasts = 180_000;
const catchesAStay = 5;
const bagsAStay = 5;
const monstersAStay = 12;

/** For each quality, how often it appears and how easily it is caught. */
const chances: Record<number, { part: number; luck: number }> = {
  2: { part: 40, luck: 1 },
  3: { part: 24, luck: 0.85 },
  4: { part: 12, luck: 0.7 },
  5: { part: 5, luck: 0.55 },
  6: { part: 2, luck: 0.4 },
};
const noRoomAtHome = '家里的怪怪已经住满了';
/**
 * seenToday indexes this list by the day, so the table must hold at least one kind of quality 4 or
 * higher.
 */
const rare = companionKinds.filter(({ quality }) => quality >= 4);

const finds: Reward[] = [
  { id: ItemId.cookie, num: 2 },
  { id: ItemId.cookie, num: 3 },
  { id: ItemId.herb, num: 1 },
  { id: Currency.gold, num: 3000 },
  { id: Currency.diamond, num: 8 },
  { id: ItemId.fireflyJar, num: 1 },
];

/** A visit of three minutes among wild monsters. */
export default (game: Game) => {
  /** By the roles' ids. */
  const stays = new Map<string, Stay>();

  /** Players who have left the forest, or whose time is up, have to pay for a new visit. */
  function stayOf(player: Player): Stay | undefined {
    const stay = stays.get(player.role.oid);
    // Compares the connection's player object, not the role. After a reconnect the visitor is a
    // different object, so the stay remains valid although the new player isn't on the map yet.
    // Before the first arrival there is no visitor, and the stay is valid too.
    const hasLeft = stay?.visitor === player && !isOnMap(player, MapId.monsterForest);
    return stay && !hasLeft && timeLeft(stay) > 0 ? stay : undefined;
  }

  // Without endsAt the full 180,000 ms remain, so a stay can't run out before the player arrives.
  const timeLeft = ({ endsAt }: Stay) => (endsAt ? endsAt - game.clock.now() : lasts);

  /** The rare companion that is shown on the screen today, and always appears. */
  const seenToday = () => rare[Math.floor(game.clock.now() / day) % rare.length];

  function begin(): Stay {
    // The part goes to each kind, not once to its quality: two kinds of quality 2 bring 80 parts
    // together. A quality missing from the chances table would throw here.
    const kinds = companionKinds.map((kind) => [kind, chances[kind.quality].part] as const);
    const others = Array.from({ length: monstersAStay - 1 }, () => drawFrom(kinds, game.random));
    // The oids run from '1' to '12' and tell apart monsters of the same kind, which share an id.
    const free = [seenToday(), ...others].map(({ id }, i) => ({ id, oid: String(i + 1) }));
    return { catches: catchesAStay, bags: bagsAStay, free, caught: [] };
  }

  function tell(player: Player, stay: Stay): void {
    const { catches, bags, free, caught } = stay;
    // Rounds up to whole seconds, so 500 ms are still shown as 1 and 0 appears only when the time
    // is over.
    const cd = Math.max(Math.ceil(timeLeft(stay) / 1000), 0);
    player.send(
      new Msg.guaiguaisenlinjinruret({
        ...{ baoxiangshuliang: bags, weizhua: free, yizhua: caught, syshuliang: catches, cd },
      }),
    );
  }

  game.on(
    'guaiguai',
    (player) => {
      const zhanshi = [{ id: seenToday().id }];
      // With no free visit left, a running stay still counts as 1.
      player.send(
        new Msg.guaiguaisenlinmianban({ num: visits(player, game).free || Number(!!stayOf(player)), zhanshi }),
      );
    },
    [Wish.OpenGuaiGuaiForest],
  );

  game.on(
    'guaiguai',
    (player) => {
      const today = visits(player, game);
      // Looked up before anything is paid. Room at home is tested only for a paid visit, and ahead
      // of pay, so that no diamonds go for a visit without space for a catch.
      let stay = stayOf(player);
      if (!isOpenTo(player, FuncOpen.guaiguaiForest)) player.tip('怪怪森林还没有开放');
      else if (!stay && today.free === 0 && !hasRoomForCompanion(player)) player.tip(noRoomAtHome);
      else if (!stay && (today.free > 0 || pay(player, Currency.diamond, diamondsForForest))) {
        // A paid visit starts from 0, and the lower bound keeps it from becoming -1.
        today.free = Math.max(today.free - 1, 0);
        stay = begin();
        stays.set(player.role.oid, stay);
      }
      // Asking again during a visit doesn't cost anything.
      if (stay) tell(player, stay);
    },
    [Wish.EnterGuaiGuaiForest],
  );

  game.onSceneReady((player) => {
    const stay = stayOf(player);
    if (!stay || !isOnMap(player, MapId.monsterForest)) return;
    // Set once: coming back after a broken connection doesn't prolong the visit.
    stay.endsAt ??= game.clock.now() + lasts;
    stay.visitor = player;
  });

  function tryToCatch(player: Player, stay: Stay, oid: string): void {
    const wild = stay.free.find((one) => one.oid === oid);
    if (!wild) return;
    // The limits are tested before the roll. A roll below the luck succeeds: for quality 4, 0.69
    // catches and 0.7 fails.
    if (stay.catches === 0) player.tip('已经带不下更多怪怪了');
    else if (!hasRoomForCompanion(player)) player.tip(noRoomAtHome);
    else if (game.random() >= chances[kindOf(wild).quality].luck) player.tip('它扭了扭身子，挣脱了！再试一次吧');
    else {
      stay.free = stay.free.filter((one) => one !== wild);
      stay.caught = [...stay.caught, wild];
      stay.catches--;
      tame(player, wild.id);
      player.did('catchCompanion');
    }
  }

  game.on(
    'guaiguai',
    (player, { type, oid }) => {
      const stay = stayOf(player);
      if (!stay) {
        player.tip('灯已经熄了，该回家了');
        return;
      }
      if (type === Wish.CaptureGuaiGuai) tryToCatch(player, stay, oid);
      else if (stay.bags > 0) {
        // A find that doesn't fit leaves the bag count as it was, and the next request draws anew.
        const found = [draw(finds, game.random)];
        if (canTake(player, found)) {
          stay.bags--;
          award(player, found);
        }
      }
      tell(player, stay);
    },
    [Wish.CaptureGuaiGuai, Wish.GetBagReward],
  );
};
