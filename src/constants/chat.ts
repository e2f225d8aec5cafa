/**
 * Numbers of the chat channels: 1 to 6, and `offLine` apart at 100.
 */
export enum ChatChannel {
  worldChat = 1,
  privateChat = 2,
  systemChat = 3,
  notable = 4,
  notableAndChat = 5,
  zhanchangChat = 6,
  offLine = 100,
}
