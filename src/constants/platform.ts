export enum Platform {
  MasterDevelopment = 1,
  MasterRelease = 2,
}
