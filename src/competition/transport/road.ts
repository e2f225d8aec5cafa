import { gameClock } from '../../engine/clock';
import type { Point } from '../../engine/point';
import type { Msg } from '../../net/messages';
import type { AnyComponent } from '../../ui/component';
import type { MovieClip } from '../../ui/movieClip';
import { createFromUrl } from '../../ui/packages';

const refreshSecond = 100;

/** The timing of one car: given in seconds, kept in milliseconds. */
export class carTransportData {
  remainTime = 0;
  needTime = 0;

  constructor(private readonly carLevel: number) {}

  getCarLevel() {
    return this.carLevel;
  }

  setData(remainSeconds: number, needSeconds: number) {
    this.remainTime = remainSeconds * 1000;
    this.needTime = needSeconds * 1000;
  }

  /** Returns whether the car has arrived. */
  reduceSecond(ms: number) {
    if (this.remainTime > 0) this.remainTime -= ms;
    return this.remainTime <= 0;
  }

  clearData() {
    this.remainTime = 0;
    this.needTime = 0;
  }
}

export const getPosDistance = (from: Point, to: Point) => Math.hypot(to.x - from.x, to.y - from.y);

/** A car's place on a way of straight stretches; undefined if the way or the time has no length. */
export function getCurrentCarPos(way: readonly Point[], remaining: number, whole: number): Point | undefined {
  const lengths = way.slice(1).map((to, i) => getPosDistance(way[i], to));
  const total = lengths.reduce((sum, length) => sum + length, 0);
  if (!whole) return undefined;
  const travelled = ((whole - remaining) / whole) * total;
  let passed = 0;
  for (const [i, length] of lengths.entries()) {
    if (length > 0 && passed + length >= travelled) {
      const share = (travelled - passed) / length;
      const [from, to] = [way[i], way[i + 1]];
      return { x: from.x + share * (to.x - from.x), y: from.y + share * (to.y - from.y) };
    }
    passed += length;
  }
  return undefined;
}

interface Car {
  readonly clip: MovieClip;
  readonly time: carTransportData;
}

/** Moves all cars along the road. Between the server's reports they follow the client's clock. */
export class Road {
  private onRoad: Car[] = [];
  /** Cars that are off the road, to be used again. */
  private readonly yard: Car[] = [];

  constructor(
    private readonly place: AnyComponent,
    private readonly way: readonly Point[],
  ) {}

  add({ carLv, surplusTime, maxTime }: Msg.carItem) {
    const car = this.getCarItem(carLv);
    if (!car) return;
    car.time.setData(surplusTime, maxTime);
    car.clip.visible = true;
    this.place.addChild(car.clip);
    this.moveTo(car);
    this.onRoad.push(car);
  }

  start() {
    this.stop();
    gameClock.loop(refreshSecond, this, this.moveCar);
  }

  stop() {
    gameClock.clearAll(this);
  }

  clear() {
    this.stop();
    for (const car of this.onRoad) {
      car.clip.visible = false;
      car.time.clearData();
      this.yard.push(car);
    }
    this.onRoad = [];
  }

  private getCarItem(level: number): Car | undefined {
    const known = this.yard.findIndex(({ time }) => time.getCarLevel() === level);
    if (known >= 0) return this.yard.splice(known, 1)[0];
    const clip = createFromUrl(`ui://ziyuanyunshu/che${level}`) as MovieClip | undefined;
    return clip && { clip, time: new carTransportData(level) };
  }

  /** Hides cars that have arrived. */
  private moveCar() {
    for (const car of this.onRoad) {
      if (car.time.reduceSecond(refreshSecond)) car.clip.visible = false;
      else this.moveTo(car);
    }
  }

  private moveTo({ clip, time }: Car) {
    const place = getCurrentCarPos(this.way, time.remainTime, time.needTime);
    if (place) clip.setPosition(place.x, place.y);
  }
}
