/** What is for sale. */
export interface ShopTables {
  shopTabJson: ShopTabRow;
  vipJson: VipRow;
  yuekaJson: MonthCardRow;
  chongzhiJson: RechargeRow;
  productJson: ProductRow;
}

/** Quick purchase of an item that the player lacks. */
export interface ShopTabRow {
  TemplateId: number;
  Sub: number;
  /** Diamonds for one. */
  Consume: number;
}

export interface VipRow {
  explain: string;
}

export interface MonthCardRow {
  getnum: number;
  paynum: number;
  discribe: string;
}

export interface RechargeRow {
  ProductId: number;
  UIPath: string;
}

export interface ProductRow {
  Key: string;
  ProductName: string;
  ProductDesc: string;
  ProductPrice: number;
  ProductCount: number;
}
