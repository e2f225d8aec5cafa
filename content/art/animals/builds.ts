// biome-ignore-all format: one animal a line
import { tuples } from '../draw';
import type { Ball } from '../flesh';

/** Places in a standing animal, seen from its right side: forward, up, and how thick it is there. */
export interface Build {
  /** From the croup over the ribs to the chest. */
  trunk: Ball[];
  /** From the withers to the head. */
  neck: Ball[];
  /** Where the legs leave the trunk, and how thick they are at the end. */
  hips: number;
  shoulders: number;
  leg: number;
}

const [hips, shoulders] = [-26, 23];

/** All of them carry a rider at the same height. */
export const builds = {
  horse: { trunk: tuples`-33,45,13 -25,43,16 -8,42.5,14 10,42.5,15 24,43,16`, neck: tuples`24,45,16 31,56,13 40,70,10 45,82,9`, hips, shoulders, leg: 4.6 },
  pony: { trunk: tuples`-29,44,14 -21,43,17 -6,42,16 9,42,16.5 20,43,17`, neck: tuples`20,45,17 26,56,14.5 33,67,12 37,76,11`, hips: -22, shoulders: 19, leg: 5.4 },
  deer: { trunk: tuples`-32,47,11 -24,45,14 -8,45,12 10,44.5,13 23,45,14.5`, neck: tuples`23,47,14 29,59,10.5 36,75,8 40,90,7.5`, hips, shoulders, leg: 3.7 },
  wolf: { trunk: tuples`-34,44,12 -26,42,15 -9,43,13 10,42.5,16 24,44,18`, neck: tuples`24,46,18 34,56,15 43,66,13`, hips, shoulders, leg: 5.4 },
  cat: { trunk: tuples`-35,42,13 -27,42,16 -9,42,15 10,42,16.5 24,43,18`, neck: tuples`24,45,18 34,54,16 42,62,15`, hips, shoulders, leg: 6.6 },
  ox: { trunk: tuples`-33,43,15 -25,42,18 -8,41,17 10,41,18.5 24,43,20`, neck: tuples`24,45,19 34,54,16 41,61,14`, hips, shoulders, leg: 6.4 },
  tortoise: { trunk: tuples`-33,38,12 -25,37,16 -8,37,18 10,37,18 24,37,15`, neck: tuples`26,38,11 38,46,10 45,58,10`, hips, shoulders, leg: 7.4 },
} satisfies Record<string, Build>;
