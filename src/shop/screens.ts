/** The screens of this room; each is opened by its name. */
export { DialogShop } from './dialog';
export { DIaloggoumaigouzi } from './emptyPurchase';
export { DialogWonderfulActivity } from './events/dialog';
export { DialogShouchong } from './firstRecharge';
export { Dialogshenmishangdian } from './mystery';
export { Dialogstequanshangdian } from './privilege';
export { DIaloggoumai1 } from './purchase';
export { Dialogchongzhi } from './recharge';
export { DialogVip } from './vip';
export { DialogShengYan } from './welfare/banquet';
export { DialogCDK, DialogWeChatGift } from './welfare/codes';
export { Dialogdengjijiangli } from './welfare/levelGifts';
export { DialogMonthSignIn } from './welfare/monthSign';
export { Dialogdengjimai, Dialoghuangjinzhanling, DialogZhanling } from './welfare/pass';
export { DialogResBack } from './welfare/recall';
export { DialogWeekSignIn } from './welfare/weekSign';
