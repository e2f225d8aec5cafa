/** The quests' screens, by the names under which they are opened. */
export { DialogRenwuMian } from './book';
export { Dialogbaoxiangtips } from './chestPreview';
export { DialogNpcDuihua } from './npcTalk';
export { DialogNPCduihua } from './ring/errand';
export { Dialogcaijiloding } from './ring/gather';
export { Dialoghuanchoujiang } from './ring/lottery';
export { Dialogjieshourenwu } from './ring/offer';
