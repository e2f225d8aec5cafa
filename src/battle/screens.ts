export { DialogFight } from './dialog/fight';
export { DialogFightTransition } from './scene/transition';
