import type { ScreenName } from '../../framework/dialogs';

/** The buildings of the inner city, and what is in them. */
export interface InnerCityTables {
  buildingJson: BuildingRow;
  seminaryJson: SeminaryRow;
  cardJson: CardRow;
  cardDesJson: CardDescriptionRow;
  pubNPCJson: PubNpcRow;
  LabJson: PlatinumRow;
  catHome: CatHomeRow;
  homeStore: HomeStoreRow;
}

export interface BuildingRow {
  ID: number;
  Name: string;
  /** The quest that opens it. */
  kaiqitiaojian: number;
  DialogName: ScreenName;
}

export interface SeminaryRow {
  icon: string;
}

export interface CardRow {
  name: string;
  SmallPicture: string;
  BigPicture: string;
  Quality: string;
  describe1: string;
  describe2: string;
  describe3: string;
  describe4: string;
  describe5: string;
}

/** Loaded with the rest; no screen reads a column of it. */
export type CardDescriptionRow = Record<string, unknown>;

export interface PubNpcRow {
  name: string;
  BigPicture: string;
  dialogue: string;
  dialogue1: string;
}

export interface PlatinumRow {
  currentPT: number;
  currentGG: number;
  NextPT: number;
  NextGG: number;
}

export interface CatHomeRow {
  Name: string;
  ICON: string;
  Bigimage: string;
  GonsumptionGold: number;
  Material1: string;
  Material2: string;
  material3: string;
  ObtainGod: number;
  Quality: number;
}

export interface HomeStoreRow {
  ID: number;
  Name: string;
  money: number;
  Time: number;
  chanchu: string;
  kaiqi: number;
  leixing: number;
}
