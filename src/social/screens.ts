/** The screens among players, by the names under which they are opened. */
export { DialogChat } from './chat/dialog';
export { DialogPrivateChat } from './chat/private';
export { DialogFriend } from './friends/dialog';
export { DialogToViewFriend } from './friends/menu';
export { DialogGetMail } from './mail/letter';
export { DialogMail } from './mail/mailbox';
export { DialogNetPlayerAttribute } from './people/attributes';
export { DialogChatPlayerInfo } from './people/card';
export { DialogNetPlayerInfo } from './people/whole';
