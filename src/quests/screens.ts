/** The quests' screens, by the names under which they are opened. */
export { DialogNpcDuihua } from './npcTalk';
