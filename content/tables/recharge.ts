import type { MonthCardRow, ProductRow, RechargeRow, Table } from '../../src/data/rows';
import { rows } from './rows';

interface Pack {
  name: string;
  text: string;
  yuan: number;
  colourDiamonds: number;
  /** Its row in the product table. */
  product: number;
}

const pack = (product: number, yuan: number, colourDiamonds: number, name: string, text: string): Pack => {
  return { product, yuan, colourDiamonds, name, text };
};

/** From the smallest to the largest, as the recharge screen numbers them. */
export const packs = [
  pack(1, 6, 60, '一捧彩钻', '口袋里叮当作响，走路都带着光。'),
  pack(2, 30, 310, '一袋彩钻', '扎紧袋口，别让海鸥看见。'),
  pack(3, 68, 720, '一匣彩钻', '老匠人的首饰匣，合上还会漏出光来。'),
  pack(4, 128, 1380, '一箱彩钻', '箱子是从沉船里捞的，彩钻是新的。'),
  pack(5, 328, 3620, '一车彩钻', '矮人矿工送货上门，概不赊账。'),
  pack(6, 648, 7280, '一船彩钻', '满帆归港，整座海湾都亮了。'),
];

/** What is bought for money; `Key` is its name at the platform's shop. Other features join theirs in `tables.ts`. */
export const products: Table<ProductRow> = Object.fromEntries(
  packs.map(({ product, name, text, yuan, colourDiamonds }) => [
    product,
    {
      Key: `dawnbay.gems.${yuan}`,
      ProductName: `${name}（${colourDiamonds}彩钻）`,
      ProductDesc: text,
      ProductPrice: yuan,
      ProductCount: 1,
    },
  ]),
);

export const recharges: Table<RechargeRow> = rows(
  packs.map(({ product }, i) => ({ ProductId: product, UIPath: `ui://vip/pack_${i + 1}` })),
);

interface MonthCard extends MonthCardRow {
  /** In colour diamonds. */
  price: number;
}

export const daysOfCard = 30;
const card = (price: number, getnum: number, paynum: number, text: string): MonthCard => {
  return { price, getnum, paynum, discribe: `${text}\n一共${getnum + daysOfCard * paynum}钻石，没上线的日子也替你留着。` };
};

/** Diamonds at once, and more on each day. */
export const monthCards: Record<number, MonthCard> = {
  1901: card(300, 300, 80, '灯塔看守人的问候，每天一小袋钻石。'),
  1902: card(680, 680, 200, '港务总督的敬意，每天满满一匣钻石。'),
};
