/** Requests to the smith, with the numbers used in messages. */

export enum StrengthenRequest {
  attempt = 1,
  preview,
}

export enum JewelRequest {
  punch = 1,
  insert,
  remove,
}

export enum WashRequest {
  preview,
  roll,
  replace,
}

export enum ComposeRequest {
  quote,
  make,
}

export enum DecomposeRequest {
  preview,
  decompose,
}

export enum TransitionRequest {
  preview,
  convert,
}

export enum RefineRequest {
  look = 1,
  raise,
}

export enum TattooRequest {
  look = 1,
  reroll,
  replace,
}
