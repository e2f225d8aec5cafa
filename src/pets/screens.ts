/** The screens of this room; each is opened by its name. */
export { DialogYingLingMian } from './pet/dialog';
export { DialogPetSkillTip } from './pet/skillTip';
