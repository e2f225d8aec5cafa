/** The screens of this room; each is opened by its name. */
export { DialogBetterEquip } from './betterEquip';
export { DialogEquipTips } from './equipTip';
export { DialogItemTip } from './itemTip';
