/*
 * Fills the open labs with dye over four hours, pays it out on request and lets the laboratory
 * gain levels from robberies. The robberies themselves are run by `Robberies`, which gets `learn`
 * and `tell` from here and adds its own part to the state sent to the client. Both sides share one
 * alarm. Telling the state also starts the clock of a newly opened lab, so it is more than a
 * report.
 */
import { highestLaboratory } from '../../content/tables/seminary';
import { tables } from '../../content/tables/tables';
import { buildingType, LaboratoryRequest, Total } from '../../src/constants/buildings';
import { RedPoint } from '../../src/constants/functions';
import { AttributeType, ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { levelOf } from '../data/buildings';
import { strengthenBy, tellStrength } from '../data/hero';
import { callWhile } from '../data/redPoints';
import { award, canTake, type Reward } from '../data/rewards';
import { Alarm } from '../framework/alarm';
import { hour } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';
import { Robberies } from './robberies';

const hoursUntilFull = 4;
/** The laboratory's level that opens each lab. */
const openFrom = [1, 5, 10];
/**
 * Level 1 adds nothing; level 4 adds 3 * 10 = 30 to each of the two attacks.
 */
const powerOfLevel = 10;

const laboratory = share('laboratory', () => ({
  lv: 1,
  exp: 0,
  /** When each lab was last emptied; 0 before it is open. */
  begun: openFrom.map(() => 0),
}));

/**
 * The experience needed to leave level `lv`: 50 for level 1, 70 for level 2.
 */
const expOf = (lv: number) => 30 + 20 * lv;
/**
 * `lab` counts from 0. For a number beyond the table the comparison with undefined is false, so
 * such a lab counts as closed.
 */
const isOpen = (player: Player, lab: number) => levelOf(player, buildingType.labFactory) >= openFrom[lab];

strengthenBy((player) => {
  const shuxingnum = (laboratory(player).lv - 1) * powerOfLevel;
  return [AttributeType.physicalAttack, AttributeType.magicAttack].map((shuxingid) => ({ shuxingid, shuxingnum }));
}, Total.laboratory);

/** The contents of a full lab. After that nothing is added. */
function productsOf(player: Player): Reward[] {
  const { currentPT, currentGG } = tables.LabJson[laboratory(player).lv];
  return [
    { id: ItemId.ink, num: currentPT * hoursUntilFull },
    { id: ItemId.goldenInk, num: currentGG * hoursUntilFull },
  ];
}

/** Three labs that fill up with dye. The player can rob those of others. */
export default (game: Game) => {
  const robberies = new Robberies(game, { learn, tell });
  const openLabs = (player: Player) => openFrom.flatMap((_, lab) => (isOpen(player, lab) ? lab : []));
  /** An open screen is told at once what has become possible. */
  const alarm = new Alarm(
    game,
    (player) => [...openLabs(player).map((lab) => readyAt(player, lab)), ...robberies.timesOf(player)],
    (player) => {
      tell(player);
      robberies.tellTargets(player);
    },
  );
  callWhile(game, RedPoint.lab, (player) => openLabs(player).some((lab) => waitOf(player, lab) === 0));

  game.onEnter(tell);
  // A new lab begins to work at once, also if the player doesn't open its screen.
  game.onDoing((player, what) => what === 'build' && tell(player));

  // The client counts labs from 1, the code from 0. The state goes out before the targets because
  // putting it together replaces targets whose time is up.
  game.on('bojingshiyanshimianban', (player, { typr, shiyanshiid }) => {
    if (typr === LaboratoryRequest.harvest) harvest(player, shiyanshiid - 1);
    if (typr === LaboratoryRequest.calmDown) robberies.calmDown(player);
    if (typr === LaboratoryRequest.lookFurther) robberies.lookFurther(player);
    tell(player);
    if (
      typr === LaboratoryRequest.targets ||
      typr === LaboratoryRequest.calmDown ||
      typr === LaboratoryRequest.lookFurther
    )
      robberies.tellTargets(player);
  });

  // The first call for a lab starts its clock, so ask only about open labs; a closed one would
  // begin to fill too early.
  function readyAt(player: Player, lab: number): number {
    const { begun } = laboratory(player);
    begun[lab] ||= game.clock.now();
    return begun[lab] + hoursUntilFull * hour;
  }

  const waitOf = (player: Player, lab: number) => game.clock.secondsUntil(readyAt(player, lab));

  function harvest(player: Player, lab: number) {
    if (!isOpen(player, lab)) player.tip('这间实验室还没有开放');
    else if (waitOf(player, lab) > 0) player.tip('染料还没有熬好');
    else if (canTake(player, productsOf(player))) {
      // Filling starts again from now. Time that passed after the lab was full isn't carried over.
      laboratory(player).begun[lab] = game.clock.now();
      award(player, productsOf(player));
      player.did('harvestLab');
    }
  }

  function learn(player: Player, exp: number) {
    const kept = laboratory(player);
    const before = kept.lv;
    kept.exp += exp;
    // `lv++` hands `expOf` the old level, so its own price is subtracted. With 125 at level 1, 50
    // and then 70 are used up, which leaves level 3 with 5. At the highest level, experience just
    // piles up.
    while (kept.lv < highestLaboratory && kept.exp >= expOf(kept.lv)) kept.exp -= expOf(kept.lv++);
    if (kept.lv > before) tellStrength(player);
  }

  function tell(player: Player) {
    const { lv, exp } = laboratory(player);
    const maxexp = expOf(lv);
    const shiyanshi = openFrom.map((_, lab) =>
      isOpen(player, lab) ? { openFlag: 1, jiangli: productsOf(player), cd: waitOf(player, lab) } : { openFlag: 0 },
    );
    // Experience piled up at the highest level is capped here, so the bar never shows more than
    // its maximum.
    player.send(
      new Msg.bojingshiyanshiziji({ lv, exp: Math.min(exp, maxexp), maxexp, shiyanshi, ...robberies.stateOf(player) }),
    );
    // Set last, because the lines above may have started a lab or found new targets, and the alarm
    // needs those times.
    alarm.set(player);
  }
};
