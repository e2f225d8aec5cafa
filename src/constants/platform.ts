/** Tells in a phone's log which build it runs. */
export const buildStamp = '202108281545';

export enum Platform {
  MasterDevelopment = 1,
  MasterRelease = 2,
}
