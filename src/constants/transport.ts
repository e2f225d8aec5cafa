/** Requests about the transport of resources (`zyys`). */
export enum TransportRequest {
  state = 1,
  anotherCar,
  cars,
  start,
}

const robbersShare = 0.3;
/** Returns how much of a cargo a robber gets: at least 1. */
export const shareOfRobber = (num: number) => Math.max(Math.round(num * robbersShare), 1);
