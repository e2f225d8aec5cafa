/** How everybody is called and looks. */
export interface FigureTables {
  actorJson: ActorRow;
  featureJson: FeatureRow;
  robotJson: RobotRow;
  playerNameJson: RandomNameRow;
}

export interface ActorRow {
  ActorID: number;
  Name: string;
  /** 2 and 9 monsters, 6 troops, 7 companions, 8 goddesses. */
  Type: number;
  FeatureID: number;
}

export interface FeatureRow {
  ID: number;
  name: string;
  /** Animation in battle; "{s}" stands for the sex. */
  respath: string;
  /** Folder of the walker's animation. */
  dirres: string;
  neiguanrespath: string;
  scale: number;
  /** Where hits land, from the foot point. */
  hitpoint1X: number;
  hitpoint1Y: number;
  dialogpointX: number;
  dialogpointY: number;
}

export interface RobotRow {
  ID: number;
  Name: string;
  ClothID: number;
  WeaponID: number;
}

export interface RandomNameRow {
  firstname: string;
  secondnamemale: string;
  secondnamefemale: string;
}
