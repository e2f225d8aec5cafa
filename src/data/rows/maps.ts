/** Maps and who stands on them. */
export interface MapTables {
  mapDataJson: MapRow;
  musicJson: MusicRow;
  npcJson: NpcRow;
  smallMapRedPointJson: MapRedPointRow;
  PHBshixiangCfg: StatueRow;
  PHBshixiangZuobiaoCfg: StatuePlaceRow;
}

export interface MapRow {
  /** Folder of the map's tiles and path file. */
  featureID: number;
  /** Music ids joined by "+"; one is drawn at each entry. */
  MusicID: string;
  speedup: number;
  autofight: number;
}

export interface MusicRow {
  Path: string;
}

export interface NpcRow {
  ID: number;
  Name: string;
  Function: string;
  Dialog: string;
  HudIcon: string;
  FeatureID: number;
  Shadow: number;
  Towards: number;
  Minimap: number;
  /** In cells. */
  PositionX: number;
  PositionY: number;
  TouchRangeWidth: number;
  TouchRangeHeight: number;
}

export interface MapRedPointRow {
  npcID: number;
}

export interface StatueRow {
  name: string;
}

export interface StatuePlaceRow {
  Xaxis: number;
  Yaxis: number;
  Xoffset: number;
  Yoffset: number;
}
