/** The screens of this room; each is opened by its name. */

export { DialogSoloArenaMain } from './arena/hub';
export { DialogArenaRank } from './arena/ranking';
export { DialogSoloRecord } from './arena/record';
export { DialogSoloResult } from './arena/result';
export { DialogJRzhanchang } from './battlefield/entry';
export { DialogZhanchangMian } from './battlefield/hud';
export { DialogZCpaihangbang } from './battlefield/ranking';
export { DialogZhanchangguize } from './battlefield/rules';
export { DialogZCjiesuan } from './battlefield/settlement';
export { Dialogbyulantips } from './ladder/boxPreview';
export { Dialogqianrendi } from './ladder/dialog';
export { DialogPKqianzou } from './ladder/prelude';
export { Dialogjunxiatisheng } from './ladder/promotion';
export { DialogEnterResBattle } from './plunder/entry';
export { DialogResBattle } from './plunder/hud';
export { Diaglogzongbang } from './rankings/board';
export { Diaglogbangshou } from './rankings/leaders';
export { DialogRefreshCar } from './transport/cars';
export { DialogResourcesTransport } from './transport/main';
export { DialogRobResources } from './transport/robbing';
