import { send } from '../net/engine';
import { Msg } from '../net/messages';

/** The answer opens the hall of the player's guild, or the list of those that he may join. */
export const openGuild = () => send(new Msg.hanghuimianbandakai());
