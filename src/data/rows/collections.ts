/** Stars, artifacts and ancient weapons. */
export interface CollectionTables {
  starJson: StarRow;
  ShenqiJson: ArtifactRow;
  ShenqiZhanshiJson: ShowcaseRow;
  ShenqilevelUp: ArtifactLevelRow;
  weaponJson: WeaponOutfitRow;
}

export interface StarRow {
  Icon: string;
  TemplateName: string;
  Level: number;
  Profile: number;
  xingyunzhi: number;
  describe: string;
  UpExp: number;
  UPid: number;
  Sell: number;
  SellGold: number;
}

/**
 * The `juexing` columns start at 5 while `ewai` starts at 1, so a column name built from a number
 * below 5 fits only `ewai`.
 */
export interface ArtifactRow {
  ewai1: string;
  ewai2: string;
  ewai3: string;
  ewai4: string;
  ewai5: string;
  ewai6: string;
  ewai7: string;
  juexing5: string;
  juexing6: string;
  juexing7: string;
}

export interface ShowcaseRow {
  ZSid1: number;
  ZSid2: number;
  ZSid3: number;
  ZSid4: number;
  ZSid5: number;
  ZSid6: number;
  ZSid7: number;
  ZSid8: number;
}

export interface ArtifactLevelRow {
  id: number;
  lv7: number;
  /**
   * Lets a column be read by a built name, such as `xiaohaoID2` with `shuliang2`. Any number fits
   * the pattern, so the compiler doesn't notice one that the table lacks.
   */
  [column: `xiaohaoID${number}` | `shuliang${number}`]: number;
}

export interface WeaponOutfitRow {
  id: number;
  name: string;
  featureid: number;
}
