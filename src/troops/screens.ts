/** The screens of this room; each is opened by its name. */
export { Diaglogbingying } from './army/barracks';
export { Dialogtexing } from './army/comprehend';
export { Dialogshengji } from './army/levelUp';
export { Dialogzhaomu } from './army/recruit';
export { DialogbuduiJNtips } from './army/skillTip';
export { Diaglogbinglibuchong } from './army/supply';
export { TroopCharacterTips } from './army/traitTip';
export { DialogtexingZhuanHuan } from './army/transfer';
export { DIalogzhandouMian } from './loadout';
export { DIalogfuwenshengji } from './runes/devour';
export { Dialogfuwenzhuangbei } from './runes/equip';
export { Dialogfuwentips1 } from './runes/learnedTip';
export { Dialogfuwentips } from './runes/tip';
export { DialogXiexia } from './skills/barTip';
export { DialogJNTIPS } from './skills/skillTip';
