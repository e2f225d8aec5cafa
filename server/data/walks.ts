import { AStar } from '../../src/actors/ground/astar';
import type { Point } from '../../src/engine/point';
import type { Msg } from '../../src/net/messages';
import type { Game } from '../framework/game';
import type { WalkedMap } from './maps';

/** The size of a cell, in points. */
export const cellWidth = 56;
export const cellHeight = 40;
/** In points a second. */
const walkingSpeed = 150;
const triedSpots = 8;
/** So many cells are walked at a time. If each were sent, others would seem to stop at it. */
const stride = 2;

/** In points, between two cells. */
export const distance = (a: Point, b: Point) => Math.hypot((a.x - b.x) * cellWidth, (a.y - b.y) * cellHeight);

/** Walks townspeople about a map. Each has one thing to do next, which is called off when they leave. */
export class Walks {
  private readonly astar = new AStar();
  private readonly plans = new Map<string, () => void>();

  constructor(
    private readonly game: Game,
    private readonly map: WalkedMap,
  ) {}

  get count(): number {
    return this.plans.size;
  }

  has(oid: string): boolean {
    return this.plans.has(oid);
  }

  leave(oid: string): void {
    this.plans.get(oid)?.();
    this.plans.delete(oid);
    this.map.leave(oid);
  }

  disperse(): void {
    for (const oid of [...this.plans.keys()]) this.leave(oid);
  }

  later({ oid }: Msg.fanweimubiao, ms: number, next: () => void): void {
    this.plans.get(oid)?.();
    this.plans.set(oid, this.game.clock.once(ms, next));
  }

  /** Returns whether there is a way there, and one that `likes` accepts. `arrived` is called at its end. */
  go(one: Msg.fanweimubiao, goal: Point, arrived: () => void, likes = (_route: readonly Point[]) => true): boolean {
    const { grid } = this.map;
    grid.setStartNode(one.x, one.y);
    grid.setEndNode(goal.x, goal.y);
    const isOpen = grid.isConnected() && this.astar.findPath(grid) && likes(this.astar.path);
    if (isOpen) this.walk(one, this.astar.path, arrived);
    return isOpen;
  }

  private walk(one: Msg.fanweimubiao, route: readonly Point[], arrived: () => void) {
    const next = route[Math.min(stride, route.length - 1)];
    const way = distance(one, next);
    this.map.move(one.oid, next.x, next.y);
    const rest = route.slice(stride);
    const time = (way / ((walkingSpeed * one.sudu) / 100)) * 1000;
    this.later(one, time, () => (rest.length > 1 ? this.walk(one, rest, arrived) : arrived()));
  }

  /** A random place nearby, never the same one. */
  near({ x, y }: Point, reach: number): Point {
    const off = () => (this.game.random() < 0.5 ? -1 : 1) * (2 + Math.floor(this.game.random() * (reach - 1)));
    return this.map.grid.nearestWalkable({ x: x + off(), y: y + off() });
  }

  /** Several places nearby, those with most room first, as names can't be read in a crowd. */
  spotsNear(place: Point, reach: number): Point[] {
    const others = [...this.map.people.values()];
    const roomAt = (spot: Point) => Math.min(...others.map((one) => distance(one, spot)));
    const spots = Array.from({ length: triedSpots }, () => this.near(place, reach));
    return spots
      .map((spot) => ({ spot, room: roomAt(spot) }))
      .sort((a, b) => b.room - a.room)
      .map(({ spot }) => spot);
  }
}
