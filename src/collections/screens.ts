export { DialogAutoAstrologSetting } from './stars/autoSettings';
export { DialogStarBag } from './stars/bag';
export { DialogStarEat } from './stars/devour';
export { DialogAstrolog } from './stars/drawing';
export { DialogStarExChange } from './stars/exchange';
export { DialogExChangeStar } from './stars/exchangeCount';
export { DialogEquipStarAttribute } from './stars/luck';
export { DialogStarTips } from './stars/tips';
