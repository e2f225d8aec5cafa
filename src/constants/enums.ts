/** Small vocabularies of the whole game. Their numbers travel in messages and stand in tables. */

export enum Job {
  ZhanShi = 1,
  SheShou = 2,
  FaShi = 3,
}

export enum Sex {
  Male = 1,
  Female = 2,
}

/** Which way a figure faces; distances are multiplied by it. */
export enum Dir {
  Right = 1,
  Left = -1,
}

/** Walking directions, clockwise. */
export enum MoveDir {
  up = 1,
  rightUp = 2,
  right = 3,
  rightDown = 4,
  down = 5,
  leftDown = 6,
  left = 7,
  leftUp = 8,
}

/** Clips of the animation files. A walker's clips have a direction behind the name. */
export enum AnimationClipType {
  attack = 'attack',
  idle = 'stand',
  onHit = 'beaten',
  playEffect = 'play',
  run = 'run',
  die = 'die',
  sucess = 'show',
  fail = 'fail',
  hold = 'hold',
}

export enum Platform {
  MasterDevelopment = 1,
  MasterRelease = 2,
}

/** What an entity stands for. */
export enum EntityType {
  Player = 1,
  NetworkPlayer = 2,
  Monster = 3,
  NPC = 4,
  Pet = 5,
  AutoFightPlayer = 6,
  AutoFightMonster = 7,
  MainCityPlayer = 8,
  YL = 9,
  NvShen = 10,
  SecondRole = 11,
}

/** Places that a button may lead to. */
export enum GotoEnum {
  GotoAutoFight = 1,
  InsertDiamond = 2,
  Recruit = 3,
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

export enum ChatChannel {
  worldChat = 1,
  privateChat = 2,
  systemChat = 3,
  notable = 4,
  notableAndChat = 5,
  zhanchangChat = 6,
  offLine = 100,
}
