/** The screens of this room; each is opened by its name. */
export { DialogShop } from './dialog';
export { DIaloggoumaigouzi } from './emptyPurchase';
export { DialogShouchong } from './firstRecharge';
export { Dialogshenmishangdian } from './mystery';
export { Dialogstequanshangdian } from './privilege';
export { DIaloggoumai1 } from './purchase';
export { Dialogchongzhi } from './recharge';
export { DialogVip } from './vip';
