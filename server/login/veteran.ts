/*
 * Fills a hero's role with fixed, varied sample values, so that screens have something to show in
 * many states. outfit runs the steps in order: second role, money, equipment, company, then the
 * saved state of one feature after another, and the bag at the very end. Most values are computed
 * from the position in a content table, so they spread over whatever the table holds. The helpers
 * don't check whether they ran before; only outfit does, by the job of the second role.
 */
import { artifacts } from '../../content/tables/collectibles';
import { runes } from '../../content/tables/creatureSkills';
import { fashions } from '../../content/tables/fashions';
import { animals, catGoodsCount, catWaits, crops, firstCatGood } from '../../content/tables/home';
import { equipmentId, gemKinds, highestJewel, jewelId, kindsOfPieces, tierFor } from '../../content/tables/items';
import { technologies } from '../../content/tables/seminary';
import { tables } from '../../content/tables/tables';
import { cardSets, guests } from '../../content/tables/tavern';
import { titlesOf } from '../../content/tables/titles';
import { TitleKind } from '../../src/constants/collections';
import { EmOfficialRank } from '../../src/constants/guild';
import { Currency, ItemId } from '../../src/constants/items';
import { Difficulty } from '../../src/constants/modes';
import { befriend } from '../data/friends';
import { guildOf, guildsOf, join } from '../data/guilds';
import { firstSlotOfSecond, secondRole } from '../data/hero';
import { addItem, hasRoom } from '../data/items';
import { sendLetter } from '../data/letters';
import { everybody } from '../data/people';
import { gainRelic } from '../data/relics';
import { give } from '../data/rewards';
import { addPayment } from '../data/vip';
import { hour, minute } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { begin } from '../innerCity/home/growing';
import { dress, gatherCompany, keep } from './means';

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
/**
 * The same for both roles and independent of the hero's level, unlike in equipUsual.
 */
const forging = { strengthened: 11, jewels: highestJewel, isWashed: true };
const [yuanPaid, friends, letters] = [648, 12, 9];

/** Gives a hero, once, what players have after a long time, to look at screens with it. */
export function outfit(game: Game, player: Player): void {
  const { role } = player;
  // The second role's job marks a hero as outfitted. One who got a second role in another way,
  // such as from equipUsual, is therefore left as he is too.
  if (secondRole(player).job) return;
  // Has to come before the second call of dress, which reads this job. Jobs go round: 1 to 2, 2 to
  // 3, 3 to 1.
  Object.assign(secondRole(player), { job: (role.job % 3) + 1, sex: 1 });
  // Object keys are strings, so the ids have to become numbers again.
  for (const [id, num] of Object.entries(purse)) give(player, [{ id: Number(id), num }]);
  addPayment(player, yuanPaid);
  dress(player, role.job, forging);
  dress(player, secondRole(player).job, forging, firstSlotOfSecond - 1);
  gatherFriends(game, player);
  gatherCompany(player, 20);
  remember(player);
  settle(game, player);
  study(player);
  conquer(player);
  // Leaves out every third artifact, so that owned and missing ones appear side by side.
  for (const { id } of artifacts.filter((_, i) => i % 3 < 2)) gainRelic(player, id, 2);
  // Comes last because it uses up the free cells, while dress needs the bag to take each piece
  // before it is worn.
  fillBag(player);
}

function gatherFriends(game: Game, player: Player): void {
  const others = everybody(game).filter((person) => !person.player);
  // The letters below come from the start of the same list, and 9 is less than 12, so their
  // senders are among these people.
  for (const person of others.slice(0, friends)) befriend(game, player, person);
  const [guild] = guildsOf(game).guilds;
  // Only the first guild is considered, and a hero who is in a guild stays there.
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

/** Deeds that have earned titles, clothes and mounts. */
function remember(player: Player): void {
  // One count for each deed. If several titles ask for the same deed, the last of them in the
  // table sets the count.
  const counts = Object.fromEntries(titlesOf[TitleKind.normal].map(({ does, times }) => [does, times]));
  keep(player, 'deeds', { counts });
  keep(player, 'wardrobe', { owned: fashions.map((_, i) => i + 1).slice(0, -3) });
  keep(player, 'mount', { lv: 40 });
}

/** Crops and animals in all states, and cats in all corners but one. */
function settle(game: Game, player: Player): void {
  const started = (hours: number) => begin(game, hours * hour, [1]);
  // Positions 0, 3, 6 and so on start with no time, the others with the full hours of their kind.
  const growing = (i: number, hours: number) => started(i % 3 ? hours : 0);
  const plots = crops.map(({ id, hours }, i) => [i + 1, { id, ...growing(i, hours) }]);
  // The first pen gets an animal without work, so here the first one to start with no time is at
  // position 3.
  const pens = animals.map(({ id, hours }, i) => [i + 1, { id, work: i ? growing(i, hours) : undefined }]);
  const corners = catWaits.slice(1).map((wait, i) => {
    // The first wait is skipped and corners count from 1, so position 0 is corner 2 and corner 1
    // stays empty. Corner 2 gets the thing 20002, corner 3 gets 30003. Only corner 2 has its catAt
    // in the future, by its wait in minutes; for the others it is now.
    const choice = i + 2;
    return [choice, { thing: choice * 10_000 + choice, catAt: game.clock.now() + (i ? 0 : wait * minute) }];
  });
  const goods = Array.from({ length: catGoodsCount }, (_, i) => [firstCatGood + i, 1234]);
  keep(player, 'farm', { plots: Object.fromEntries(plots), land: 8, tree: 6 });
  keep(player, 'ranch', { pens: Object.fromEntries(pens) });
  keep(player, 'catHouse', { corners: Object.fromEntries(corners), goods: Object.fromEntries(goods) });
}

/** Technologies, cards, guests and runes. */
function study(player: Player): void {
  // Falls by 3 from one technology to the next: 84, 81, 78.
  const levels = technologies.map(({ id }, i) => [id, 84 - 3 * i]);
  // The sets are joined before counting, so the upgrades 0 to 4 repeat across the borders between
  // sets.
  const upgrades = cardSets.flatMap(({ cards }) => cards).map(({ id }, i) => [id, i % 5]);
  const favour = guests.map(({ id }, i) => [id, { lv: 12 - 2 * i, points: 17 * (i + 1) }]);
  const learned = Object.keys(runes).slice(0, -2);
  keep(player, 'seminary', { levels: Object.fromEntries(levels) });
  keep(player, 'laboratory', { lv: 12, exp: 99 });
  keep(player, 'cards', { upgrades: Object.fromEntries(upgrades) });
  keep(player, 'friendships', { favour: Object.fromEntries(favour) });
  // The first two runes get zb 1 and 2, and those after them 0.
  keep(player, 'runes', { learned: learned.map((id, i) => ({ id: Number(id), exp: 0, zb: [1, 2][i] ?? 0 })) });
}

/** Most of the campaign, the maze, the tower and the copies, but none to the end. */
function conquer(player: Player): void {
  const levels = Object.keys(tables.campaignJson);
  // The times repeat after four levels: 120, 180, 240, 300.
  const times = (cleared: string[]) => Object.fromEntries(cleared.map((id, i) => [id, 120 + 60 * (i % 4)]));
  // Normal lacks the last eight levels, and hero has the first half. slice drops a fraction, so
  // 101 levels would give 50.
  const [normal, hero] = [levels.slice(0, -8), levels.slice(0, levels.length / 2)].map(times);
  keep(player, 'campaign', { times: { [Difficulty.normal]: normal, [Difficulty.hero]: hero } });
  // Half of each best, rounded down: 14, 8 and 0.
  keep(player, 'maze', { runs: [28, 17, 0].map((best) => ({ cleared: Math.floor(best / 2), best })) });
  keep(player, 'tower', { cleared: 14 });
  const copies = Object.keys(tables.DailyCopyJson).map(Number);
  // Ids that 4 divides stay unwon, in both families alike.
  for (const family of ['dailyCopy', 'petCopy']) keep(player, family, { won: copies.filter((id) => id % 4 !== 0) });
}

/** Until there is no free cell. */
function fillBag(player: Player): void {
  const jewels = Array.from({ length: gemKinds }, (_, kind) => jewelId(kind, highestJewel - 1));
  const materials = [ItemId.ore, ItemId.silver, ItemId.crystal, ItemId.washStone, ItemId.luckyStone, ItemId.drill];
  const crafts = [
    ItemId.lightCrystal,
    ItemId.magicDust,
    ItemId.speedCard,
    ...Object.values(runes).map(({ stone }) => stone),
  ];
  for (const id of [...materials, ...crafts, ...jewels]) addItem(player, id, 123_456);
  // The room is tested with one fixed piece, whichever comes next. The loop ends only because
  // added pieces use up cells, so nothing that stacks may be added here.
  for (let i = 0; hasRoom(player, equipmentId(player.role.job, 1, 1)); i++) {
    // Kind and tier advance together and each starts again at 1 after its highest, which for the
    // tier is the one that dress uses at the hero's level.
    const [kind, tier] = [1 + (i % kindsOfPieces), 1 + (i % tierFor(player.role.lv))];
    addItem(player, equipmentId(player.role.job, kind, tier), 1);
  }
}
