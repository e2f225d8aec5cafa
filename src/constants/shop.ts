/** The pages of the shops, with the numbers used in messages. */
export enum GoodsPage {
  hot = 1,
  points = 2,
  sale = 3,
  mystery = 4,
  items = 5,
  maze = 6,
  colourDiamonds = 8,
  honour = 9,
  friendship = 11,
  privilege = 13,
  /** The store in the player's home. */
  home = 20,
}

/** The tabs of "DialogShop". `show` takes one of them. */
export enum ShopTab {
  hot,
  items,
  maze,
  honour,
  friendship,
  colourDiamonds,
  monthCards,
}

/** Requests about a page of goods. */
export enum GoodsRequest {
  look = 1,
  buy,
}

export enum VipRequest {
  look = 1,
  gift,
  dailyGift,
}
