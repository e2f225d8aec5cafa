import { companionKinds } from '../../content/tables/companions';
import { fashions } from '../../content/tables/fashions';
import { equipmentId, highestJewel, jewelId, kindsOfPieces, tierFor } from '../../content/tables/items';
import { tables } from '../../content/tables/tables';
import { BattleSlot } from '../../src/constants/companions';
import { slotsOf } from '../../src/data/bag/slots';
import { change, deployedTroop } from '../data/army';
import { attributesOf, firstSlotOfSecond, secondRole } from '../data/hero';
import { addItem, type Item, inBag, putOn, rowOf } from '../data/items';
import { adopt, petsOf } from '../data/pets';
import type { Player } from '../framework/game';
import { tame } from '../pets/companions/kept';
import { allIds, wake } from '../pets/goddesses/kept';
import { gainsOfJewels } from '../role/forging/jewels';
import { gainsAt } from '../role/forging/strengthen';

/** How far each piece has been worked on. */
export interface Forging {
  strengthened: number;
  /** The level of the jewels in its sockets; 0 for none. */
  jewels: number;
  isWashed?: boolean;
}

/** The best that he can wear, with what a smith has made of it. Slots of the second role come after those `before` it. */
export function dress(player: Player, job: number, forging: Forging, before = 0): void {
  for (let kind = 1; kind <= kindsOfPieces; kind++) {
    const id = equipmentId(job, kind, tierFor(player.role.lv));
    for (const slot of slotsOf(kind)) {
      addItem(player, id, 1);
      const piece = inBag(player).findLast((item) => item.id === id)!;
      forge(piece, forging);
      putOn(player, piece, before + slot);
    }
  }
}

function forge(piece: Item, { strengthened, jewels, isWashed }: Forging): void {
  piece.qhlv = strengthened;
  piece.qhsx = gainsAt(rowOf(piece.id)!, strengthened);
  if (jewels) {
    piece.baoshi = [0, 1, 2, 3].map((kind) => jewelId(kind, jewels));
    piece.bssx = gainsOfJewels(piece);
  }
  if (!isWashed) return;
  piece.xilian = [1, 8, 12, 15].map((sxid) => {
    const worth = tables.purifyJson[sxid].Value.split(',');
    return { sxid, sxlv: worth.length, sxnum: Number(worth.at(-1)) };
  });
}

export function gatherCompany(player: Player, lvOfCompanions: number): void {
  for (const id of Object.keys(tables.petJson).slice(-2)) adopt(player, Number(id));
  for (const pet of petsOf(player)) pet.stars = 3;
  for (const [i, { id }] of companionKinds.entries()) {
    const slot = [BattleSlot.main, BattleSlot.assistant][i] ?? BattleSlot.rest;
    Object.assign(tame(player, id), { lv: lvOfCompanions, slot });
  }
  for (const id of allIds.slice(0, 5)) wake(player, id);
}

/** Lets a feature find what he has come by there. */
export function keep({ role: { shares } }: Player, feature: string, kept: object): void {
  Object.assign((shares[feature] ??= {}), kept);
}

/** From these levels on he has dressed a second role as well, and is followed by others. */
const [secondRoleFrom, companyFrom] = [30, 40];
const highestStrengthening = 15;

/** What somebody of that level usually has by then: with it he can win the stage that comes next. */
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
  if (!second.job) Object.assign(second, { job: (job % 3) + 1, sex: 3 - player.role.sex });
  dress(player, second.job, forging, firstSlotOfSecond - 1);
  if (lv < companyFrom) return;
  gatherCompany(player, Math.floor(lv / 4));
  keep(player, 'wardrobe', { owned: fashions.map((_, i) => i + 1).slice(0, Math.floor(lv / 5)) });
  keep(player, 'mount', { lv: Math.floor(lv / 2) });
  const troop = deployedTroop(player);
  if (troop) change(player, troop.id, { lv: Math.round(lv * 0.75), soldiers: 2 * attributesOf(player).Conat });
}
