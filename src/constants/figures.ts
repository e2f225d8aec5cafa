/** Figures on maps and in fights, with the numbers used in messages and tables. */

export enum Job {
  ZhanShi = 1,
  SheShou = 2,
  FaShi = 3,
}

export enum Sex {
  Male = 1,
  Female = 2,
}

/** The direction that a figure faces. Multiply distances by it. */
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

/** Clips of the animation files. For walkers the name of a direction follows. */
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

/** The kinds of entities. */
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
