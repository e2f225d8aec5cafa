/** Requests about friends and mail, with the numbers used in messages. */

export enum FriendSendMsgType {
  applyForAddFriend = 1,
  rejectAddFriend = 2,
  agreeAddFriend = 3,
  deleteFriend = 4,
  friendsListInfo = 5,
  giftForFriend = 6,
  aKeyGift = 7,
  searchFriend = 8,
  applyForMeListInfo = 9,
  searchSigleFriend = 10,
}

export enum MailRequest {
  list = 1,
  open = 2,
  claim = 3,
  remove = 4,
  removeRead = 5,
  claimAll = 6,
}

/** How much another player's details show. */
export enum PlayerView {
  whole = 1,
  card = 2,
}
