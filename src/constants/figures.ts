/** Whoever stands on a map or in a fight. These numbers travel in messages and stand in tables. */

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
