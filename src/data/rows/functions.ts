import type { Jump } from '../../constants/functions';
import type { ScreenName } from '../../framework/dialogs';
import type { Town } from '../rows';

/** What opens as the game goes on; faces, and plain texts. */
export interface FunctionTables {
  funcOpenJson: FuncOpenRow;
  funcOpenByDayJson: FuncOpenByDayRow;
  strongerJson: StrongerRow;
  guildEventJson: GuildActivityRow;
  faceJson: FaceRow;
  stringJson: StringRow;
}

export interface FuncOpenRow {
  templateld: number;
  name: string;
  Icon: string;
  describe: string;
  isShowInDialog: number;
  Level: number;
  tiaojian: string;
}

export interface FuncOpenByDayRow {
  /** Days since the role was created. */
  OpenDay: number;
  title: string;
  des: string;
  Icon: string;
  ImgFunc: string;
  ImgFunName: string;
  ImgDay: string;
  /** Item id and count joined by ",", several joined by "|". */
  award: string;
}

export interface StrongerRow {
  functionid: number;
  name: string;
  discription: string;
  icon: string;
  type: Jump;
  dialogname: ScreenName;
  index: number;
  scene: Town | '';
  npcid: number;
}

export interface GuildActivityRow {
  ID: number;
  Name: string;
  NeedLevel: number;
}

export interface FaceRow {
  id: number;
}

export interface StringRow {
  dataStr: string;
}
