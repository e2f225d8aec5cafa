/*
 * Puts a hero into the state of a long game by changing his role directly: worn pieces, pets,
 * companions, goddesses and the shares of single features. equipUsual derives the amounts from the
 * hero's level and stops early at low ones, while dress, gatherCompany and keep also serve callers
 * that bring fixed values. Each piece goes through the bag first, where it is added, found again
 * and forged before it is put on.
 */
import { artifacts } from '../../content/tables/collectibles';
import { companionKinds } from '../../content/tables/companions';
import { fashions } from '../../content/tables/fashions';
import { equipmentId, highestJewel, jewelId, kindsOfPieces, tierFor } from '../../content/tables/items';
import { tables } from '../../content/tables/tables';
import { cardSets } from '../../content/tables/tavern';
import { BattleSlot, canStarUpLevel } from '../../src/constants/companions';
import { slotsOf } from '../../src/data/bag/slots';
import { change, deployedTroop } from '../data/army';
import { attributesOf, firstSlotOfSecond, secondRole } from '../data/hero';
import { addItem, type Item, inBag, putOn, rowOf } from '../data/items';
import { adopt, ceilingsOf, deployPet, petsOf } from '../data/pets';
import { gainRelic } from '../data/relics';
import type { Player } from '../framework/game';
import { tame } from '../pets/companions/kept';
import { allIds, goddesses, wake } from '../pets/goddesses/kept';
import { gainsOfJewels } from '../role/forging/jewels';
import { gainsAt } from '../role/forging/strengthen';

/** What forging has made of each piece. */
export interface Forging {
  strengthened: number;
  /** The level of the jewels in its sockets; 0 for none. */
  jewels: number;
  isWashed?: boolean;
}

/**
 * Makes the hero wear the best pieces for that job and level. For the second role, `before` is the number of slots
 * before its own.
 */
export function dress(player: Player, job: number, forging: Forging, before = 0): void {
  for (let kind = 1; kind <= kindsOfPieces; kind++) {
    const id = equipmentId(job, kind, tierFor(player.role.lv));
    for (const slot of slotsOf(kind)) {
      // One piece is added for each slot, so a kind with two slots gets two separate pieces. The
      // bag may already hold others with the same id, hence the search from its end.
      addItem(player, id, 1);
      const piece = inBag(player).findLast((item) => item.id === id)!;
      forge(piece, forging);
      // Slots count from 1: if `before` is firstSlotOfSecond - 1, slot 1 becomes
      // firstSlotOfSecond.
      putOn(player, piece, before + slot);
    }
  }
}

function forge(piece: Item, { strengthened, jewels, isWashed }: Forging): void {
  piece.qhlv = strengthened;
  piece.qhsx = gainsAt(rowOf(piece.id)!, strengthened);
  if (jewels) {
    piece.baoshi = [0, 1, 2, 3].map((kind) => jewelId(kind, jewels));
    // Is worked out from the piece itself, so its jewels have to be set first.
    piece.bssx = gainsOfJewels(piece);
  }
  if (!isWashed) return;
  piece.xilian = [1, 8, 12, 15].map((sxid) => {
    // The list has one entry for each level, so its length is the top level and its last entry the
    // worth there: "2,4,7" would give sxlv 3 and sxnum 7.
    const worth = tables.purifyJson[sxid].Value.split(',');
    return { sxid, sxlv: worth.length, sxnum: Number(worth.at(-1)) };
  });
}

const starsOfPets = 3;

export function gatherCompany(player: Player, lvOfCompanions: number): void {
  for (const id of Object.keys(tables.petJson).slice(-2)) adopt(player, Number(id));
  for (const pet of petsOf(player))
    Object.assign(pet, { stars: starsOfPets, aptitudes: ceilingsOf({ id: pet.id, stars: starsOfPets }) });
  for (const [i, { id }] of companionKinds.entries()) {
    const slot = [BattleSlot.main, BattleSlot.assistant][i] ?? BattleSlot.rest;
    // The index of the first limit that reaches the level is the number of stars: with limits of
    // 10, 20 and 30, level 20 would give 1. Above the last limit the result is -1, so equipUsual
    // caps the level.
    const stars = canStarUpLevel.findIndex((highest) => highest >= lvOfCompanions);
    const skills = Array.from({ length: stars }, () => ({ lv: Math.max(Math.floor(lvOfCompanions / 12), 1), exp: 0 }));
    Object.assign(tame(player, id), { lv: lvOfCompanions, stars, skills, slot });
  }
  deployPet(player, petsOf(player).at(-1)!.oid);
  for (const id of allIds.slice(0, 5)) wake(player, id);
  // The first in the list gets deployed, so at least one goddess has to be awake by now.
  [{ id: goddesses(player).deployed }] = goddesses(player).list;
}

/** Changes what a feature has saved about the hero. */
export function keep({ role: { shares } }: Player, feature: string, kept: object): void {
  // Merges only at the top: fields that `kept` doesn't name stay, but a named one, such as a list,
  // is replaced as a whole.
  Object.assign((shares[feature] ??= {}), kept);
}

/** The levels from which heroes usually have a second role with runes, and companions. */
const [secondRoleFrom, companyFrom] = [30, 40];
const highestStrengthening = 20;
/** The first levels of two runes, thunder and dawn. */
const runes = [9801, 9911];
const highestRune = 10;

/** Gives the hero what is usual at that level, and enough to win the next stage. */
export function equipUsual(player: Player): void {
  const { job, lv } = player.role;
  const forging = {
    strengthened: Math.min(Math.round(lv / 3.5), highestStrengthening),
    jewels: Math.min(Math.round(lv / 9), highestJewel),
    isWashed: lv >= 40,
  };
  dress(player, job, forging);
  if (lv < secondRoleFrom) return;
  const second = secondRole(player);
  // The next job in the circle 1, 2, 3, and the other sex, as 3 - 1 = 2 and 3 - 2 = 1. A second
  // role that has a job already keeps both.
  if (!second.job) Object.assign(second, { job: (job % 3) + 1, sex: 3 - player.role.sex });
  dress(player, second.job, forging, firstSlotOfSecond - 1);
  // Added to the id of a rune's first level: at level 30 it is 5 - 1 = 4, which makes 9805 and
  // 9915.
  const more = Math.min(Math.floor(lv / 6), highestRune) - 1;
  keep(player, 'runes', { learned: runes.map((id, i) => ({ id: id + more, exp: 0, zb: i + 1 })) });
  if (lv < companyFrom) return;
  gatherCompany(player, Math.min(4 * (lv - 30), canStarUpLevel.at(-1)!));
  keep(player, 'wardrobe', { owned: fashions.map((_, i) => i + 1).slice(0, Math.floor(lv / 5)) });
  keep(player, 'mount', { lv: Math.floor(lv * 0.6) });
  keep(player, 'ancientWeapon', { lv: Math.floor(lv / 2) });
  keep(player, 'refining', { levels: Array(firstSlotOfSecond - 1).fill(Math.floor(lv * 0.45)) });
  const cards = cardSets.flatMap((set) => set.cards.map(({ id }) => [id, Math.floor(lv / 16)]));
  keep(player, 'cards', { upgrades: Object.fromEntries(cards) });
  // None at level 40, five at level 50.
  for (const { id } of artifacts.slice(0, Math.floor((lv - companyFrom) / 2))) gainRelic(player, id, 2);
  const troop = deployedTroop(player);
  if (troop) change(player, troop.id, { lv: Math.round(lv * 0.75), soldiers: 2 * attributesOf(player).Conat });
}
