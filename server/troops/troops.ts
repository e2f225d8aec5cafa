/*
 * Answers the requests about a player's soldiers: listing, recruiting, sending home, training,
 * deploying and lining up. `recruit` and `train` make all their checks before they change anything
 * and return a code, which the handlers pass on to the client together with the troop's current
 * record. Progress is reported with `did` only after a success.
 */
import { arms } from '../../content/tables/troops';
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import {
  barracksOf,
  change,
  deploy,
  drilled,
  enlist,
  form,
  gainSouls,
  isOpen,
  isTroop,
  lose,
  priceOfLevel,
  recordOf,
  soldiersOf,
  soulsOf,
  tellArmy,
  tellLed,
  troopOf,
} from '../data/army';
import { canPay, earn } from '../data/wealth';
import type { Game, Player } from '../framework/game';

const soldiersALevel = 300;
const highestLevel = 100;
const formations = 4;

enum Recruited {
  unknown = 0,
  done = 1,
  tooMany = 2,
  tooDear = 3,
}

enum Trained {
  highest = 0,
  done = 1,
  tooFewSouls = 2,
  barracksTooSmall = 3,
}

function recruit(player: Player, id: number, num: number): Recruited {
  if (!isOpen(player, id)) return Recruited.unknown;
  // The limit covers the hero's soldiers together, not those of one arm: at level 4 with 1000
  // soldiers, 200 more are accepted and 201 are not.
  if (num < 1 || soldiersOf(player) + num > player.role.lv * soldiersALevel) return Recruited.tooMany;
  const price = num * arms[id].price;
  if (!canPay(player, Currency.gold, price)) return Recruited.tooDear;
  earn(player, Currency.gold, -price);
  enlist(player, id, num);
  return Recruited.done;
}

function train(player: Player, id: number): Trained {
  const troop = troopOf(player, id);
  const price = priceOfLevel(troop);
  if (troop.lv >= highestLevel) return Trained.highest;
  // Checked before the souls, so a player who lacks both is told about the barracks.
  if (!isOpen(player, id) || troop.lv >= barracksOf(player)) return Trained.barracksTooSmall;
  if (soulsOf(player) < price) return Trained.tooFewSouls;
  gainSouls(player, -price);
  change(player, id, drilled(id, { ...troop, lv: troop.lv + 1 }));
  return Trained.done;
}

/** 0 sends nobody into fights. */
function sendOut(player: Player, id: number) {
  deploy(player, id);
  if (id > 0) player.did('deployTroop');
}

/** The hero's soldiers: recruiting, training, and who comes along in which formation. */
export default (game: Game) => {
  game.onEnter(tellLed);
  game.on('buduihuoqushuju', tellArmy);

  game.on('buduizhaomu', (player, { id, num }) => {
    // Has to be read before `recruit`, which raises the number.
    const isFirst = soldiersOf(player) === 0;
    const er = recruit(player, id, num);
    // The first recruits are sent out at once.
    if (er === Recruited.done && isFirst) sendOut(player, id);
    // An unknown id gets an answer without a record. A known arm that isn't open yet still gets
    // its record along with the refusal.
    player.send(new Msg.buduizhaomuRet({ er, ...(isTroop(id) && { budui: recordOf(player, id) }) }));
    tellLed(player);
    if (er === Recruited.done) player.did('recruit', num);
  });

  game.on('buduiqiansan', (player, { id, num }) => {
    if (!isTroop(id) || num < 1) return;
    lose(player, id, num);
    player.send(new Msg.buduizhaomuRet({ er: Recruited.done, budui: recordOf(player, id) }));
    tellLed(player);
  });

  game.on('buduichuzhan', (player, { id }) => {
    // Id 0 calls the troop back and so needs no soldiers.
    const isThere = id === 0 || troopOf(player, id).soldiers > 0;
    if (isThere) sendOut(player, id);
    // 1 means success here, in spite of the field's name.
    player.send(new Msg.buduichuzhanRet({ error: Number(isThere), id }));
  });

  game.on('playzhanweigaibian', (player, { id }) => {
    const isThere = id >= 1 && id <= formations;
    if (isThere) form(player, id);
    player.send(new Msg.playzhanweigaibianRet({ error: Number(isThere) }));
    if (isThere) player.did('lineUp');
  });

  game.on('buduishengji', (player, { buduiid }) => {
    if (!isTroop(buduiid)) {
      player.tip('没有这样的部队');
      return;
    }
    const er = train(player, buduiid);
    // Sent after a refusal too, with souls and record unchanged.
    player.send(new Msg.buduishengjiRet({ er, zhanhunnum: soulsOf(player), db: recordOf(player, buduiid) }));
    if (er === Trained.done) player.did('trainTroop');
  });
};
