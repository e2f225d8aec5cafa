import type { Jump } from '../../constants/functions';
import type { ScreenName } from '../../framework/dialogs';
import type { Town } from '../rows';

/** Things, how they are made, and where they are to be had. */
export interface ItemTables {
  itemJson: ItemRow;
  compose: ComposeRow;
  purifyJson: PurifyRow;
  speacialEffectJson: SpecialEffectRow;
  obtainItemJson: ObtainRow;
}

/** Bonuses of an item, one column for each attribute. */
export interface AttributeColumns {
  Power?: number;
  Armor?: number;
  Intellect?: number;
  Physique?: number;
  Captain?: number;
  Strength?: number;
  Tenacity?: number;
  Attack?: number;
  Defence?: number;
  MagicAttack?: number;
  MagicDefence?: number;
  ForceHit?: number;
  Penetrate?: number;
  Parry?: number;
  Live?: number;
  Conat?: number;
  StunAttr?: number;
}

export interface ItemRow extends AttributeColumns {
  ID: number;
  name: string;
  Discribe: string;
  Icon: number;
  /** 1 white, 2 green, 3 blue, 4 purple, 5 orange, 6 red. */
  Quality: number;
  /** `ItemBaseType`, or 22 for a mount card. */
  Type: number;
  SonType?: number;
  price?: number;
  /** 1: the bag offers to use it. */
  Isuse?: number;
  QuickUse?: number;
  /** Not 0: the item has sources to go to. */
  QuickGo?: number;
  /** Equipment: the kind of slot, the level and the job that it needs. */
  position?: number;
  NeedLevel?: number;
  Job?: string;
  /** Above 0: may be transitioned. */
  Transform?: number;
  Pram1?: number;
  Pram2?: number;
}

export interface ComposeRow {
  ID: number;
  Type: number;
  NewMaterial: number;
  Material1: number;
  Material2: number;
  Material3: number;
  Material4: number;
  Count1: number;
  Count2: number;
  Count3: number;
  Count4: number;
  NeedLevel: number;
  NeedGold: number;
}

export interface PurifyRow {
  Name: string;
  /** One number for each star, from star 1, joined by ",". */
  Value: string;
}

export interface SpecialEffectRow {
  detail: string;
}

/** One way to get an item, and the jump that leads there. */
export interface ObtainRow {
  id: number;
  obtainItemId: number;
  iconid: string;
  name: string;
  describe: string;
  goType: Jump;
  dialogName: ScreenName;
  /** Argument for the screen; -1 means 0. */
  panelIndex: number;
  sceneName: Town | '';
  npcId: number;
  /** Campaign levels joined by "|"; the first counts. */
  guanKaId: string;
  chapterId: number;
}
