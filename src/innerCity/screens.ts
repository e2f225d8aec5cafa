/** The screens of this room; each is opened by its name. */
export { DialogInnerCity } from './dialog';
export { DialogOffice } from './office';
export { DialogBuildSpeedUp } from './speedUp';
