/*
 * Handles three requests about the traits of a player's troops: rolling another one, taking it on,
 * and exchanging traits between two troops. A roll costs souls and is kept as `learned` beside the
 * current `trait`, so it replaces nothing until the second request moves it over. The handlers
 * store through `change` first and read the record for the answer afterwards, so that the client
 * sees the new state.
 */
import { highestTrait, traitId, traitKinds, traitOf } from '../../content/tables/troops';
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { change, fullBlessing, gainSouls, recordOf, soulsOf, type Troop, troopOf } from '../data/army';
import { pay } from '../data/wealth';
import type { Game, Player } from '../framework/game';

const lesson = 20;
const blessingOfLesson = 10;
const luck = 0.12;
const exchange = { gold: 5000, souls: 50 };
const withGold = 1;

function payWithSouls(player: Player, price: number): boolean {
  const isEnough = soulsOf(player) >= price;
  if (isEnough) gainSouls(player, -price);
  else player.tip('战魂不足');
  return isEnough;
}

/** Another trait, by chance. With a full blessing it is one level higher. */
function learn({ trait, blessing }: Troop, random: () => number): Partial<Troop> {
  const { level } = traitOf(trait);
  // At the highest level nothing rises, however full the blessing is. Below it a full blessing
  // makes the rise certain, and otherwise a draw under 0.12 brings it early.
  const rises = level < highestTrait && (blessing >= fullBlessing || random() < luck);
  return {
    learned: traitId(Math.floor(random() * traitKinds.length), level + Number(rises)),
    blessing: rises ? 0 : Math.min(blessing + blessingOfLesson, fullBlessing),
  };
}

/** Traits make each experienced troop different. */
export default (game: Game) => {
  const tell = (player: Player, id: number) => {
    player.send(new Msg.buduitexingzhuanhuanret({ zhanhunnum: soulsOf(player), db: recordOf(player, id) }));
  };

  game.on('buduitexingzhuanhuan', (player, { buduiid }) => {
    const troop = troopOf(player, buduiid);
    if (!troop.trait) return;
    // A new roll would overwrite `learned`, so a better trait that still waits there blocks the
    // lesson before any souls are taken.
    if (traitOf(troop.learned).level > traitOf(troop.trait).level) {
      player.tip('当前有更好的特性存在');
      return;
    }
    if (!payWithSouls(player, lesson)) return;
    change(player, buduiid, learn(troop, game.random));
    tell(player, buduiid);
    player.did('learnTrait');
  });

  game.on('buduitexingtihuanid', (player, { buduiid }) => {
    const { learned } = troopOf(player, buduiid);
    if (!learned) return;
    change(player, buduiid, { trait: learned, learned: 0 });
    tell(player, buduiid);
  });

  game.on('buduitexingjiaohuan', (player, { buduiida, buduiidb, xiaohao }) => {
    const [a, b] = [buduiida, buduiidb].map((id) => troopOf(player, id));
    // Checked before payment, so a troop without a trait, or one paired with itself, costs
    // nothing.
    if (!a.trait || !b.trait || buduiida === buduiidb) return;
    const isPaid =
      xiaohao === withGold ? pay(player, Currency.gold, exchange.gold) : payWithSouls(player, exchange.souls);
    if (!isPaid) return;
    // A learned trait that is not yet taken on goes with the trait that it would replace.
    change(player, buduiida, { trait: b.trait, learned: b.learned });
    change(player, buduiidb, { trait: a.trait, learned: a.learned });
    const [dba, dbb] = [buduiida, buduiidb].map((id) => recordOf(player, id));
    player.send(new Msg.buduitexingjiaohuanret({ dba, dbb, zhanhunnum: soulsOf(player) }));
  });
};
