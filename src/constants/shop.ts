/** What the shops' pages are called between client and server. */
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
  /** On no page of the shops: the home has a store of its own. */
  home = 20,
}

/** The tabs of "DialogShop", by which it is opened. */
export enum ShopTab {
  hot,
  items,
  maze,
  honour,
  friendship,
  colourDiamonds,
  monthCards,
}

/** What is asked of a page of goods. */
export enum GoodsRequest {
  look = 1,
  buy,
}

export enum VipRequest {
  look = 1,
  gift,
  dailyGift,
}
