/** Written to the console at the start, as an error, so that it also shows in logs that keep nothing else. */
export const buildStamp = '202108281545';

export enum Platform {
  MasterDevelopment = 1,
  MasterRelease = 2,
}
