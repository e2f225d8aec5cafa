/** The screens of this room; each is opened by its name. */
export { DialogBetterEquip } from './betterEquip';
export { DialogCreateSecondRole } from './character/createSecondRole';
export { DialogBag } from './character/dialog';
export { DialogJianLianTips } from './character/refiningTip';
export { DialogEquipTips } from './equipTip';
export { DialogDuanzaoMian } from './forging/dialog';
export { DialogItemTip } from './itemTip';
