/*
 * Defines the shop pages that have a keeper. `Counter` adds the keeper's portrait, name and words
 * to the goods list that its base sets up, and each subclass supplies the keeper, the words and
 * the offer. The balance comes from the diamond model, the bag or the server's reply, depending on
 * the offer's `money`.
 */
import { bustOfNpc } from '../common/portraits';
import { ItemId } from '../constants/items';
import { GoodsPage } from '../constants/shop';
import { DataBag } from '../data/bag/bag';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import type { Msg } from '../net/messages';
import { diamonds, GoodsPanel } from './goodsPanel';
import { moneyIcons } from './money';

/** A page of goods with a shopkeeper. */
abstract class Counter extends GoodsPanel {
  protected abstract readonly keeper: number;
  protected abstract readonly words: string;

  onInit() {
    super.onInit();
    this.getControl('keeper').url = bustOfNpc(this.keeper);
    // A keeper without a row in the table gets an empty name.
    this.getControl('who').text = GameDBCfg.Instance.getNpcCfg(this.keeper)?.Name ?? '';
    this.getControl('words').text = this.words;
  }
}

export class PanelItem extends Counter {
  protected readonly keeper = 10006;
  protected readonly words = '出门在外，缺一样就寸步难行。\n来来来，都给你备齐了！';
  protected readonly offer = { ...diamonds, page: GoodsPage.items };

  /** The same leaf stays open after a purchase. */
  protected get pageAfterReply() {
    // `take` limits this to the pages there are: on leaf 2, a reply with 10 goods leads back to
    // leaf 1. Before the first reply it is 0, which becomes 1.
    return this.goods.page;
  }

  onPause() {
    // Without this, `pageAfterReply` would reopen the page on the leaf that was left. Nothing is
    // redrawn until the next reply.
    this.goods.page = 1;
  }
}

export class PanelMaze extends Counter {
  protected readonly keeper = 10005;
  protected readonly words = '迷宫领主的箱子里有旧铜币吧？\n我那些矮人亲戚就认这个。每周一上新货。';
  /**
   * With `marksLimit`, goods whose `maxgounum` is 1 show the limit mark, and their cell is
   * disabled once `yigounum` is 1 too.
   */
  protected readonly offer = {
    page: GoodsPage.maze,
    price: 'mgyingbi',
    icon: moneyIcons.mgyingbi,
    money: () => model(DataBag).getItemNumByBaseId(ItemId.mazeCoin),
    marksLimit: true,
  } as const;
}

export class PanelJJC extends Counter {
  protected readonly keeper = 10001;
  protected readonly words = '荣誉是一场一场打出来的，\n这里的东西，也只留给打过的人。每周一补货。';
  protected readonly offer = {
    page: GoodsPage.honour,
    price: 'rongyu',
    icon: moneyIcons.rongyu,
    // Read from the last reply for this page, so the balance changes with such a reply.
    money: ({ rongyu }: Msg.shangchengmianbanret) => rongyu,
    marksLimit: true,
  } as const;
}

export class PanelFriend extends Counter {
  protected readonly keeper = 10027;
  protected readonly words = '朋友送你的心意，我都替你收在花篮里啦。\n每天零点，篮子里又有新礼物。';
  protected readonly offer = {
    page: GoodsPage.friendship,
    price: 'youqingdian',
    icon: moneyIcons.youqingdian,
    money: ({ youqingdian }: Msg.shangchengmianbanret) => youqingdian,
    marksLimit: true,
  } as const;
}

/** Diamonds for colour diamonds. The shop shows the player's diamonds here, not the currency of the prices. */
export class PanelOther extends Counter {
  protected readonly keeper = 10031;
  protected readonly words = '彩钻换钻石，现换现走。\n换得越多，我送得越多，海上的人不小气！';
  /**
   * `price` stands after the spread and replaces the one from `diamonds`; the icon and the balance
   * stay those of `diamonds`.
   */
  protected readonly offer = { ...diamonds, page: GoodsPage.colourDiamonds, price: 'xhcaizhuan' } as const;
}
