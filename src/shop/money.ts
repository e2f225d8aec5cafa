/** What goods are paid in: the field of a record that tells the price, and its picture. */
export const moneyIcons = {
  zuanshi: 'ui://Common/mian_zuanshi',
  youqingdian: 'ui://Common/icon_youqing',
  mgyingbi: 'ui://Common/YB',
  rongyu: 'ui://Common/itemicon_9',
  jifen: 'ui://Common/self',
  xhcaizhuan: 'ui://Common/icon-cz',
} as const;

export type PriceField = keyof typeof moneyIcons;
export const priceFields = Object.keys(moneyIcons) as PriceField[];
