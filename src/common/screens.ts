/** The screens of this room; each is opened by its name. */
export {
  DialogAlert,
  DialogAlertRichText,
  DialogConfrimAlert,
  DialogdanxuanAlert,
  DialogxuanxiangAlert,
} from './alert';
export { Dialogshuxingjiacheng } from './attributeBonus';
export { DialogFightValue } from './fightValue';
export { DialogObtainMaterial } from './itemSources';
export { Dialogtongyonghuode } from './obtainedDialog';
export { DialogQuickUse } from './quickUse';
export { DialogTransition } from './transition';
