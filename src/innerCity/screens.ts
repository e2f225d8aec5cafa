/** The screens of this room; each is opened by its name. */
export { DialogInnerCity } from './dialog';
export { DialogCatHome } from './home/catHouse';
export { DialogFarm } from './home/farm';
export { DialogHomeFire } from './home/fire';
export { DialogEnterHomeFire, DialogHome } from './home/hub';
export { DialogRanch } from './home/ranch';
export { DialogHomeStore } from './home/store';
export { DialogMagicFactroy } from './home/workshop';
export { DialogShiYanShi } from './laboratory/dialog';
export { DialogShiYanShiRob } from './laboratory/robbing';
export { DialogShiYanShiLook, DialogShiYanShiRiZhi, DialogShiYanShiTips } from './laboratory/tips';
export { DialogOffice } from './office';
export { DialogSeminary } from './seminary';
export { DialogBuildSpeedUp } from './speedUp';
export { DialogPub } from './tavern/cards';
export { DialogChaKan } from './tavern/cardView';
export { Dialogjiuguan } from './tavern/guests';
export { Dialogjiuguanduihua } from './tavern/talk';
