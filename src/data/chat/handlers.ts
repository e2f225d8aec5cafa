/*
 * Hands public and private chat messages to the one chat model, looked up per message.
 */
import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataChat } from './chat';

export const handlers: Handlers = {
  liaotianfasongRET: (msg) => model(DataChat).onChatRet(msg),
  liaotianfasongRETsiliao: (msg) => model(DataChat).onPrivateChatRet(msg),
};
