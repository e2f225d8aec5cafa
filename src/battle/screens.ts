export { DialogFightTransition } from './scene/transition';
