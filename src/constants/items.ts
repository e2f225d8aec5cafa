/** Items and attributes, by the numbers of messages and tables. */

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

/** Where a piece of equipment is looked at; it decides what its tip offers. */
export enum ViewEquipType {
  bag = 1,
  selfBody = 2,
  netPlayerBody = 3,
  petEquipBag = 4,
  petBody = 5,
  prepareView = 6,
  mount = 7,
}
