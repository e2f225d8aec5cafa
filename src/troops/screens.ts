/** The screens of this room; each is opened by its name. */
export { DIalogzhandouMian } from './loadout';
export { DIalogfuwenshengji } from './runes/devour';
export { Dialogfuwenzhuangbei } from './runes/equip';
export { Dialogfuwentips1 } from './runes/learnedTip';
export { Dialogfuwentips } from './runes/tip';
export { DialogXiexia } from './skills/barTip';
export { DialogJNTIPS } from './skills/skillTip';
