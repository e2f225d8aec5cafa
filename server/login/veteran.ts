import { companionKinds } from '../../content/tables/companions';
import { fashions } from '../../content/tables/fashions';
import { equipmentId, gemKinds, highestJewel, jewelId, kindsOfPieces, tierFor } from '../../content/tables/items';
import { tables } from '../../content/tables/tables';
import { titlesOf } from '../../content/tables/titles';
import { TitleKind } from '../../src/constants/collections';
import { BattleSlot } from '../../src/constants/companions';
import { EmOfficialRank } from '../../src/constants/guild';
import { Currency, ItemId } from '../../src/constants/items';
import { slotsOf } from '../../src/data/bag/slots';
import { befriend } from '../data/friends';
import { guildOf, guildsOf, join } from '../data/guilds';
import { firstSlotOfSecond, secondRole } from '../data/hero';
import { addItem, hasRoom, type Item, inBag, putOn, rowOf } from '../data/items';
import { sendLetter } from '../data/letters';
import { everybody } from '../data/people';
import { adopt, petsOf } from '../data/pets';
import { give } from '../data/rewards';
import { addPayment } from '../data/vip';
import type { Game, Player } from '../framework/game';
import { tame } from '../pets/companions/kept';
import { allIds, wake } from '../pets/goddesses/kept';
import { gainsOfJewels } from '../role/forging/jewels';
import { gainsAt } from '../role/forging/strengthen';

const purse = {
  [Currency.gold]: 123_456_789,
  [Currency.diamond]: 9_876_543,
  [Currency.colourDiamond]: 88_888,
  [Currency.wood]: 23_456_789,
  [Currency.stone]: 23_456_789,
  [Currency.honour]: 1_234_567,
  [Currency.friendship]: 99_999,
  [Currency.points]: 99_999,
  [Currency.soul]: 7_654_321,
};
const [strengthened, yuanPaid, friends, letters] = [11, 648, 12, 9];

/** Gives a hero, once, what somebody has who has played for long: screens are looked at with it. */
export function outfit(game: Game, player: Player): void {
  const { role } = player;
  if (secondRole(player).job) return;
  Object.assign(secondRole(player), { job: (role.job % 3) + 1, sex: 1 });
  for (const [id, num] of Object.entries(purse)) give(player, [{ id: Number(id), num }]);
  addPayment(player, yuanPaid);
  dress(player, role.job);
  dress(player, secondRole(player).job, firstSlotOfSecond - 1);
  gatherFriends(game, player);
  gatherCompany(player);
  remember(player);
  fillBag(player);
}

/** The best that he can wear, well forged. */
function dress(player: Player, job: number, before = 0): void {
  for (let kind = 1; kind <= kindsOfPieces; kind++) {
    const id = equipmentId(job, kind, tierFor(player.role.lv));
    for (const slot of slotsOf(kind)) {
      addItem(player, id, 1);
      const piece = inBag(player).findLast((item) => item.id === id)!;
      forge(piece);
      putOn(player, piece, before + slot);
    }
  }
}

function forge(piece: Item): void {
  piece.qhlv = strengthened;
  piece.qhsx = gainsAt(rowOf(piece.id)!, strengthened);
  piece.baoshi = [0, 1, 2, 3].map((kind) => jewelId(kind, highestJewel));
  piece.bssx = gainsOfJewels(piece);
  piece.xilian = [1, 8, 12].map((sxid) => {
    const worth = tables.purifyJson[sxid].Value.split(',');
    return { sxid, sxlv: worth.length, sxnum: Number(worth.at(-1)) };
  });
}

function gatherFriends(game: Game, player: Player): void {
  const others = everybody(game).filter((person) => !person.player);
  for (const person of others.slice(0, friends)) befriend(game, player, person);
  const [guild] = guildsOf(game).guilds;
  if (guild && !guildOf(player)) join(game, guild, player.role, EmOfficialRank.GuanYuan);
  for (const { name } of others.slice(0, letters)) {
    const text = '路过你的领地，看见灯还亮着，就没有敲门。带了些东西，放在台阶上了。天冷，记得早点睡。';
    sendLetter(
      game,
      player.role,
      '放在台阶上的东西',
      text,
      [
        { id: Currency.gold, num: 1_234_567 },
        { id: ItemId.tea, num: 3 },
      ],
      name,
    );
  }
}

function gatherCompany(player: Player): void {
  for (const id of Object.keys(tables.petJson).slice(-2)) adopt(player, Number(id));
  for (const pet of petsOf(player)) pet.stars = 3;
  for (const [i, { id }] of companionKinds.entries()) {
    const slot = [BattleSlot.main, BattleSlot.assistant][i] ?? BattleSlot.rest;
    Object.assign(tame(player, id), { lv: 20, slot });
  }
  for (const id of allIds.slice(0, 5)) wake(player, id);
}

/** What he has done so often that titles, clothes and looks came of it. */
function remember({ role: { shares } }: Player): void {
  const keep = (feature: string, kept: object) => Object.assign((shares[feature] ??= {}), kept);
  const counts = Object.fromEntries(titlesOf[TitleKind.normal].map(({ does, times }) => [does, times]));
  keep('deeds', { counts });
  keep('wardrobe', { owned: fashions.map((_, i) => i + 1).slice(0, -3) });
  keep('mount', { lv: 40 });
}

/** To the last cell. */
function fillBag(player: Player): void {
  const jewels = Array.from({ length: gemKinds }, (_, kind) => jewelId(kind, highestJewel - 1));
  const materials = [ItemId.ore, ItemId.silver, ItemId.crystal, ItemId.washStone, ItemId.luckyStone, ItemId.drill];
  for (const id of [...materials, ...jewels]) addItem(player, id, 123_456);
  for (let i = 0; hasRoom(player, equipmentId(player.role.job, 1, 1)); i++) {
    const [kind, tier] = [1 + (i % kindsOfPieces), 1 + (i % tierFor(player.role.lv))];
    addItem(player, equipmentId(player.role.job, kind, tier), 1);
  }
}
