/** The screens of this room; each is opened by its name. */
export { DIalogzhandouMian } from './loadout';
export { DialogXiexia } from './skills/barTip';
export { DialogJNTIPS } from './skills/skillTip';
