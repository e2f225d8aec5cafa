/** The screens of this room; each is opened by its name. */
export { DialogGuaiGuaiMain } from './companions/dialog';
export { DialogGuaiGuaiStarUp } from './companions/starUp';
export { DialogSkillTransform } from './companions/training';
export { DialogGuaiGuaiHuode } from './forest/caught';
export { DialogGuaiGuaiForest } from './forest/entry';
export { DialogGuaiGuaiCatch } from './forest/hud';
export { DialogNvShen } from './goddesses/dialog';
export { DialogNvShenFuBen } from './goddesses/trials';
export { DialogZuoQiTIPS } from './mount/cardTip';
export { DialogMount } from './mount/dialog';
export { DialogMountHuanHua } from './mount/looks';
export { DialogYingLingMian } from './pet/dialog';
export { DialogPetSkillTip } from './pet/skillTip';
