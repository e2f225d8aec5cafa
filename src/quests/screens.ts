/** The quests' screens, by the names under which they are opened. */
export { DialogRenwuMian } from './book';
export { DialogReward } from './bounties';
export { DialogTiaozhanLibao } from './challengeChest';
export { Dialogbaoxiangtips } from './chestPreview';
export { DIalogmeirijiangli } from './dailyChest';
export { DialogDaDiSHU } from './moles';
export { DialogNpcDuihua } from './npcTalk';
export { DialogNPCduihua } from './ring/errand';
export { Dialogcaijiloding } from './ring/gather';
export { Dialoghuanchoujiang } from './ring/lottery';
export { Dialogjieshourenwu } from './ring/offer';
export { Dialogdierjueserenwu } from './secondRoleTasks';
