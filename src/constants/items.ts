/** Items and attributes, with the numbers used in messages and tables. */

/** Money and everything else that a hero has an amount of. Each also has a row in the item table, for use in rewards. */
export enum Currency {
  experience = 1,
  gold = 2,
  stamina = 3,
  diamond = 4,
  soul = 5,
  colourDiamond = 6,
  /** These three are spent in shops. They come from contests, from friends, and from spending diamonds. */
  honour = 9,
  friendship = 24,
  points = 25,
  wood = 14,
  stone = 15,
}

/** Names for items that code and tables use. `content/tables/items.ts` defines them. */
export enum ItemId {
  drill = 8,
  lightCrystal = 10,
  magicDust = 11,
  arenaCoin = 23,
  /** Opens the dragon's box once. */
  boxTicket = 21,
  /** Stands for real money in the prices of parcels. */
  money = 26,
  luckyStone = 101,
  washStone = 102,
  blessedStone = 103,
  staminaPotion = 2001,
  largeStaminaPotion = 2002,
  goldBag = 2003,
  expScroll = 2004,
  giftBox = 2005,
  mysteryChest = 2006,
  mazeKey = 2007,
  /** Exchanges the car in the transport yard for another one. */
  permit = 2010,
  /** Forty scrolls of one kind lead to a place with relics. */
  powerScroll = 3000,
  witScroll = 3001,
  healthScroll = 3002,
  armourScroll = 3003,
  strikeScroll = 3004,
  fineScroll = 3005,
  epicScroll = 3006,
  legendScroll = 3007,
  tea = 3101,
  honeyCake = 3102,
  oldScore = 3103,
  moonWine = 3104,
  conch = 3105,
  pocketWatch = 3106,
  seaChart = 3107,
  ore = 3501,
  silver = 3502,
  crystal = 3503,
  /** These three are food for companions. */
  cookie = 4001,
  melon = 4002,
  herb = 4003,
  wheat = 4101,
  strawberry = 4103,
  pumpkin = 4104,
  sunflower = 4105,
  moonPetal = 4106,
  milk = 4501,
  wool = 4502,
  egg = 4503,
  down = 4504,
  truffle = 4505,
  milkTea = 4711,
  berryTea = 4712,
  magicBox = 4721,
  moonBox = 4722,
  spiritPearl = 5004,
  /** Raises a pet's aptitudes. The next one raises its stars. */
  beastFruit = 5501,
  spiritBead = 5502,
  spiritBook = 5701,
  /** Raises a goddess's level. */
  prayerFlower = 5811,
  flameStone = 6001,
  frostStone = 6002,
  thunderStone = 6003,
  windStone = 6004,
  rockStone = 6005,
  springStone = 6006,
  shadowStone = 6007,
  poisonStone = 6008,
  courageStone = 6009,
  dawnStone = 6010,
  /** The tailor's material. */
  brocade = 6900,
  speedCard = 7001,
  shortSpeedCard = 7002,
  armsEssence = 7501,
  gauntletShard = 7511,
  plateShard = 7512,
  bootShard = 7513,
  starTear = 7521,
  redHorseCard = 8001,
  deerCard = 8002,
  cloudCard = 8003,
  tortoiseCard = 8004,
  goldenSteedCard = 8005,
  steamCard = 8006,
  mountSoul = 8101,
  rustyBlade = 9001,
  mazeCoin = 208009,
  ink = 208101,
  goldenInk = 208102,
  fireflyJar = 300002,
  followersBox = 2040102,
  starSand = 3020010,
}

/** The items that are buried around the city. */
export const keepsakes = [
  ...[ItemId.witScroll, ItemId.healthScroll, ItemId.armourScroll, ItemId.strikeScroll],
  ...[ItemId.fineScroll, ItemId.epicScroll, ItemId.legendScroll],
];

/** The id of a reward. Any computed number fits this type, but a literal one must be among these. */
export type RewardId = Currency | ItemId;

export enum AttributeType {
  power = 1,
  armor = 2,
  intelligence = 3,
  constitution = 4,
  tongshuai = 5,
  strength = 6,
  toughness = 7,
  physicalAttack = 8,
  physicalDefense = 9,
  magicAttack = 10,
  magicDefense = 11,
  criticalStrike = 12,
  pierceThrough = 13,
  block = 14,
  hp = 15,
  troopsNum = 16,
  fixedForce = 17,
}

/** The item table's column `Type`. */
export enum ItemBaseType {
  currency = 1,
  consumable = 2,
  equip = 3,
  favorableItem = 4,
  strengthenStone = 5,
  farmGoods = 6,
  pastureGoods = 7,
  magicWorkshopComposition = 8,
  jewel = 9,
  petGorwConsume = 10,
  petEquip = 11,
  runeStone = 12,
  wenShen = 13,
  petSkillBook = 14,
  shengQiSuiPian = 15,
  playerTitle = 16,
  buildSpeedUpCard = 17,
  decomposeEquip = 18,
  weaponMaterial = 19,
}

/** `SonType` of a strengthen stone. */
export enum EquipStoneType {
  luckyStone = 101,
  xilianStone = 102,
}

/** `SonType` of a jewel. */
export enum JewelType {
  playerJewel = 101,
  petJewel = 102,
}

/** The column `Type` of the compose table. */
export enum ComposeType {
  equip = 1,
  props = 2,
  jewel = 3,
  advance = 5,
  resistanceCrystal = 6,
  godhood = 8,
  servantEquip = 9,
  servantEquipAdvance = 10,
  guardEquipAdvance = 11,
  agate = 12,
  magicWorkShopBox = 102,
  magicWorkShopMilkTea = 103,
}

/** Worn slots of the main role; the second role wears the same slots plus 8, pets wear 13 to 16. */
export enum EquipPos {
  weapon = 1,
  helmet = 2,
  clothes = 3,
  necklace = 4,
  leftRing = 5,
  rightRing = 6,
  leftamulet = 7,
  rightamulet = 8,
  petEarrings = 13,
  petBelt = 14,
  petHtamulet = 15,
  petGodArtifact = 16,
}

/** The place from which a piece of equipment is viewed. It decides which buttons its tip has. */
export enum ViewEquipType {
  bag = 1,
  selfBody = 2,
  netPlayerBody = 3,
  petEquipBag = 4,
  petBody = 5,
  prepareView = 6,
  mount = 7,
}
