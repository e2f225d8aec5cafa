export { DialogAbilityUnlock, DialogFuncOpenByDays } from './abilities';
export { DialogMainChat } from './chatStrip';
export { DialogMain } from './hub';
export { DialogPlayerInfo } from './playerInfo';
export { DialogGameCommonSetting } from './settings';
