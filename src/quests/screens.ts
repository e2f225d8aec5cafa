/** The quests' screens, by the names under which they are opened. */
export { DialogRenwuMian } from './book';
export { Dialogbaoxiangtips } from './chestPreview';
export { DialogNpcDuihua } from './npcTalk';
