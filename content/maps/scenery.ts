/*
 * Fills one table with the markup and measures of the things that stand on a map. The drawing
 * functions run while the module loads, so each entry is painted once and later use only looks it
 * up by its kind. The numbers next to the markup are written by hand and don't follow the drawing:
 * whoever changes a picture has to check them too. Other modules can add to the same object, as
 * ruins.ts does with its own kinds, and `roomFor` sees those once that module has been loaded.
 */
import {
  archway,
  banner,
  bench,
  campfire,
  crates,
  fountain,
  gate,
  house,
  lamp,
  pavilion,
  plate,
  plinth,
  stall,
  tent,
  tower,
  townWall,
} from './buildings';
import {
  arbour,
  carpet,
  cat,
  ducks,
  hedge,
  hens,
  kite,
  lanterns,
  laundry,
  mushrooms,
  petals,
  picnic,
  pond,
  swordInStone,
  well,
} from './finds';
import { boat, fence, field, flowerBed, hay, lilies, reeds } from './garden';
import { barrels, crane, dinghy, lighthouse, nets, ship } from './harbour';
import { skyGate } from './heaven';
import { arena, bones, brazier, monolith, palisade, rack, skull } from './lair';
import { bamboo, bush, flowers, pine, rock, tree, tuft } from './plants';
import { blastedTree, crystals, hoist, oreCart, oreHeap, shardRock, starPit } from './starfall';
import {
  carriage,
  dummy,
  easel,
  flowerCart,
  forge,
  goddess,
  horse,
  mapTable,
  noticeBoard,
  pagoda,
  remedies,
  sheep,
  signpost,
  sledge,
  starTent,
  weaponRack,
  zither,
} from './trades';

/** Whatever stands on a map, drawn once and used many times. */
export interface Scenery {
  /**
   * Markup drawn around the foot at [0, 0], with up as negative y, so it has to be moved to its
   * place. It is a finished string; another colour or size needs an entry of its own.
   */
  svg: string;
  /** Half width and depth of what nobody can walk through; none for flowers and grass. */
  solid?: [width: number, depth: number];
  /** Half width of the passage in the middle. */
  passage?: number;
  /** Half width and height of what hides those who stand behind it. */
  cover?: [width: number, height: number];
  /** How far others keep away, where that isn't plain from what is solid. */
  room?: number;
}

/**
 * In the order of `solid`: half width first, then depth.
 */
type Size = [number, number];
/**
 * For trees, whose trunk and crown differ: the way is blocked up to 30 from the middle, yet one is
 * hidden up to 62. The same numbers serve oak and pine, though the oak's leaves reach out to 50 +
 * 48 = 98; its outermost leaves don't count as cover.
 */
const grown = (svg: string): Scenery => ({ svg, solid: [30, 18], cover: [62, 200] });
/**
 * For walls and houses that go straight up: cover is as wide as what is solid, and only its height
 * is given. A `stall` of [76, 24] and 150 gets the cover [76, 150].
 */
const built = (svg: string, solid: Size, height: number): Scenery => ({ svg, solid, cover: [solid[0], height] });

/**
 * Entries that share a drawing differ in colour or size and may need their own measures, as
 * `darkRock` at 1.2 has 54 where `rock` has 46. Without `solid` a thing can be walked over, such
 * as `plate`. A `passage` lies within the solid width: `gate` blocks 280 to each side but leaves
 * 100 free, so 180 remain on either hand. `room` is set for wide things without `solid`, like
 * `arena`, for which the usual reckoning of `roomFor` would be far too small.
 */
export const scenery: Record<string, Scenery> = {
  oak: grown(tree('#6fb04a')),
  apple: grown(tree('#86bd4c', '#f08a3c')),
  peach: grown(tree('#f7a8b4', '#fff0f2')),
  maple: grown(tree('#ee9440')),
  redMaple: grown(tree('#d9603a')),
  pine: grown(pine('#4f9a5c')),
  youngPine: grown(pine('#66a956')),
  snowPine: grown(pine('#4a8a78', true)),
  bamboo: { svg: bamboo(), solid: [56, 16], cover: [56, 190] },
  rock: { svg: rock(1), solid: [46, 18] },
  darkRock: { svg: rock(1.2, '#8a7f8a'), solid: [54, 20] },
  pebble: { svg: rock(0.5) },
  bush: { svg: bush('#74b04c') },
  berries: { svg: bush('#66a54c', '#e8503f') },
  snowBush: { svg: bush('#dfeaf4') },
  redFlowers: { svg: flowers('#f0705a') },
  whiteFlowers: { svg: flowers('#ffffff') },
  yellowFlowers: { svg: flowers('#ffc93c') },
  tuft: { svg: tuft('#7fb04e') },
  dryTuft: { svg: tuft('#b89a5a') },
  fountain: { svg: fountain(), solid: [115, 44] },
  flowerBed: { svg: flowerBed(['#f0705a', '#ffc93c', '#ffffff']), solid: [125, 70] },
  roseBed: { svg: flowerBed(['#f79ac0', '#ffffff', '#c98ae0', '#f79ac0']), solid: [125, 70] },
  bench: { svg: bench(), solid: [56, 16] },
  crates: { svg: crates(), solid: [56, 16] },
  hay: { svg: hay(), solid: [64, 24] },
  pavilion: built(pavilion(), [165, 60], 310),
  archway: { svg: archway(), solid: [170, 16], passage: 118, cover: [180, 290] },
  wall: built(townWall(), [128, 30], 150),
  tower: built(tower(), [96, 40], 320),
  gate: { svg: gate(), solid: [280, 50], passage: 100, cover: [280, 420] },
  lilies: { svg: lilies() },
  reeds: { svg: reeds() },
  boat: { svg: boat() },
  plate: { svg: plate('#8fd0e8') },
  rosePlate: { svg: plate('#f79ab8') },
  goldPlate: { svg: plate('#ffc84a') },
  jadePlate: { svg: plate('#8fd88a') },
  lilacPlate: { svg: plate('#b89af0') },
  startPlate: { svg: plate('#ffffff') },
  skyGate: built(skyGate(), [290, 40], 400),
  plinth: { svg: plinth(), solid: [70, 60] },
  arena: { svg: arena(), room: 470 },
  monolith: built(monolith(), [44, 18], 200),
  brazier: { svg: brazier(), solid: [30, 12] },
  bones: { svg: bones(), solid: [90, 14] },
  skull: built(skull(), [140, 40], 280),
  palisade: { svg: palisade(), solid: [112, 12], cover: [100, 110] },
  rack: { svg: rack(), solid: [66, 12] },
  campfire: { svg: campfire(), solid: [44, 20] },
  banner: { svg: banner('#e8452f'), solid: [12, 8] },
  moonBanner: { svg: banner('#3f9a86'), solid: [12, 8] },
  sunBanner: { svg: banner('#eaa02e'), solid: [12, 8] },
  lamp: { svg: lamp(), solid: [10, 8] },
  fence: { svg: fence(), solid: [84, 10] },
  wheat: { svg: field('#f2c04a'), solid: [170, 60] },
  cabbage: { svg: field('#8fd05a'), solid: [170, 60] },
  tent: built(tent('#e9dcc0'), [100, 30], 140),
  blueTent: built(tent('#6a94cc'), [100, 30], 140),
  moonTent: built(tent('#62b8a2'), [100, 30], 140),
  sunTent: built(tent('#eeb04a'), [100, 30], 140),
  redTent: built(tent('#c25a44'), [100, 30], 140),
  home: built(house({ width: 270, roof: '#7a8fa8', wall: '#fff0d6' }), [180, 70], 290),
  cottage: built(house({ width: 300, roof: '#c9764a', wall: '#ffe9c8' }), [200, 70], 290),
  shop: built(house({ width: 340, roof: '#5f9a94', wall: '#fff0d6', shop: true }), [225, 70], 290),
  inn: built(house({ width: 380, roof: '#b8564a', wall: '#fff0d6', shop: true, floors: 2 }), [250, 70], 430),
  stall: built(stall('#e0563f'), [76, 24], 150),
  blueStall: built(stall('#4f92b8'), [76, 24], 150),
  greenStall: built(stall('#6aa85a'), [76, 24], 150),
  goldenStall: built(stall('#e8a83c'), [76, 24], 150),

  forge: built(forge(), [94, 36], 200),
  noticeBoard: { svg: noticeBoard(), solid: [62, 10] },
  flowerCart: { svg: flowerCart(), solid: [76, 20] },
  easel: { svg: easel(), solid: [34, 8] },
  zither: { svg: zither(), solid: [72, 10] },
  weaponRack: { svg: weaponRack(), solid: [66, 10] },
  dummy: { svg: dummy(), solid: [24, 8] },
  mapTable: { svg: mapTable(), solid: [70, 14] },
  carriage: { svg: carriage(), solid: [96, 22] },
  horse: { svg: horse(), solid: [60, 14] },
  greyHorse: { svg: horse('#b4aeb8'), solid: [60, 14] },
  sheep: { svg: sheep(), solid: [30, 8] },
  starTent: built(starTent(), [100, 30], 150),
  signpost: { svg: signpost(), solid: [10, 6] },
  sledge: { svg: sledge(), solid: [74, 10] },
  goddess: { svg: goddess(), solid: [56, 20] },
  pagoda: built(pagoda(), [140, 60], 660),
  remedies: { svg: remedies(), solid: [58, 12] },

  starPit: { svg: starPit(), room: 560 },
  crystals: { svg: crystals('#6fd0f4'), solid: [44, 14] },
  violetCrystals: { svg: crystals('#b08af0', 0.8), solid: [36, 12] },
  blastedTree: { svg: blastedTree(), solid: [24, 12], cover: [50, 180] },
  shardRock: { svg: shardRock(), solid: [46, 18] },
  oreCart: { svg: oreCart(), solid: [52, 14] },
  moonHeap: { svg: oreHeap('#3f9a86'), solid: [152, 20] },
  sunHeap: { svg: oreHeap('#eaa02e'), solid: [152, 20] },
  hoist: { svg: hoist(), solid: [76, 16], cover: [50, 200] },

  ship: { svg: ship(), cover: [230, 420], room: 280 },
  dinghy: { svg: dinghy(), room: 90 },
  barrels: { svg: barrels(), solid: [44, 14] },
  nets: { svg: nets(), solid: [82, 8] },
  crane: { svg: crane(), solid: [44, 20] },
  lighthouse: built(lighthouse(), [84, 34], 400),

  cat: { svg: cat('#f0a85a') },
  greyCat: { svg: cat('#a9a2b4') },
  ducks: { svg: ducks(), room: 90 },
  hens: { svg: hens() },
  picnic: { svg: picnic() },
  well: { svg: well(), solid: [46, 24] },
  kite: { svg: kite() },
  swordInStone: { svg: swordInStone(), solid: [36, 14] },
  laundry: { svg: laundry(), solid: [82, 6] },
  mushrooms: { svg: mushrooms() },
  petals: { svg: petals() },
  pond: { svg: pond(), solid: [160, 96] },
  hedge: { svg: hedge(), solid: [84, 14] },
  arbour: { svg: arbour(), solid: [68, 12] },
  lanterns: { svg: lanterns(), solid: [122, 6], passage: 100 },
  carpet: { svg: carpet() },
};

/** What a thing takes up to both sides. */
export function roomFor(kind: string) {
  // The kind must be in the table, or taking it apart throws. A thing without `solid` counts as 60
  // wide to each side, so flowers get 60 + 45 = 105, more than a lamp with 10 + 45 = 55.
  const { room, solid = [60, 0] } = scenery[kind];
  // An explicit `room` wins, even one of 0, and gets no 45 on top: `ducks` stay at 90. Otherwise
  // it is the solid half width and 45 of air; depth plays no part.
  return room ?? solid[0] + 45;
}
