/** What the client asks of the transport of resources (`zyys`). */
export enum TransportRequest {
  state = 1,
  anotherCar,
  cars,
  start,
}

const robbersShare = 0.3;
/** Of that much cargo, for whoever robs a car: never half a thing, and never nothing. */
export const shareOfRobber = (num: number) => Math.max(Math.round(num * robbersShare), 1);
