/** What the client asks of the transport of resources (`zyys`). */
export enum TransportRequest {
  state = 1,
  anotherCar,
  cars,
  start,
}

/** Of the cargo, for whoever robs a car. */
export const robbersShare = 0.3;
