/*
 * Shows one set of four cards at a time and lets the player raise their levels for dust. Choosing
 * a set sends a request; the answer is sorted, stored in DataPub and handed out to the four
 * CardItems by position. The answer to an upgrade is matched by card id against the stored cards,
 * and the matching one is changed and drawn again. While the answer for a set is awaited, upgrades
 * are refused, because the cards on the screen may belong to the set before.
 */
import { tellTotal } from '../../common/attributeBonus';
import { GameCommonFunc } from '../../common/game';
import { Total } from '../../constants/buildings';
import { DataPub } from '../../data/innerCity/pub';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { TipsManager } from '../../framework/tips';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import type { Control } from '../../ui/control';
import type { Label } from '../../ui/label';
import type { Loader } from '../../ui/loader';
import { changeUnderFinger } from '../../ui/touch';

/** The screen's controls. */
const part = {
  close: 'n2',
  guests: 'n58',
  total: 'n230',
  totalPlace: 'n299',
  setName: 'n28',
  setHelp: 'n63',
  dust: 'n61',
} as const;

/** The buttons of the five sets with their labels, and in which battles each set helps. */
const sets = [
  { button: 'n5', label: 'n7', help: '此套卡牌效果只在征战关卡的战斗中生效' },
  { button: 'n10', label: 'n8', help: '此套卡牌效果只在地下迷宫、深渊迷宫和炼狱迷宫的战斗中生效' },
  { button: 'n16', label: 'n14', help: '此套卡牌效果只在竞技场的战斗中生效' },
  { button: 'n19', label: 'n17', help: '此套卡牌效果只在战役的战斗中生效' },
  { button: 'n22', label: 'n20', help: '此套卡牌效果只在世界BOSS的战斗中生效' },
] as const;

/** The controls of the four cards. `price` says how much dust the next level costs. */
// biome-ignore format: a card a line
const slots = [
  { picture: 'n33', name: 'n37', effect: 'n41', enlarge: 'n45', upgrade: 'n50', frame: 'n54', dust: 'n64', price: 'n65' },
  { picture: 'n34', name: 'n38', effect: 'n42', enlarge: 'n46', upgrade: 'n51', frame: 'n55', dust: 'n66', price: 'n67' },
  { picture: 'n35', name: 'n39', effect: 'n43', enlarge: 'n48', upgrade: 'n52', frame: 'n56', dust: 'n68', price: 'n69' },
  { picture: 'n36', name: 'n40', effect: 'n44', enlarge: 'n47', upgrade: 'n53', frame: 'n57', dust: 'n70', price: 'n71' },
] as const;

const highest = 5;

/** Five sets of four cards: each set helps in one kind of battle. */
export class DialogPub extends BaseDialog<'Jiuguan.Dialogkapai'> {
  private readonly pub = model(DataPub);
  private cards: CardItem[] = [];

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.close, this);
    this.getControl(part.guests).onClick(this.meetGuests, this);
    this.getControl(part.total).onClick(() => tellTotal(Total.cards, this.getControl(part.totalPlace)), this);
    sets.forEach(({ button }, i) => this.getControl(button).onClick(() => this.showSet(i), this));
    // The caption lies inside the upgrade button, so it is reached by a path such as n50.n1 and
    // added to the controls of the slot.
    this.cards = slots.map(
      (slot, i) => new CardItem(i, { ...this.getControls(slot), caption: this.getControlByPath(`${slot.upgrade}.n1`) }),
    );
  }

  onResume() {
    super.onResume();
    this.hear('jiuguankapaiminabanRet', this.refresh);
    this.hear('jiuguankapaishengjiRet', this.refreshUpgrade);
    // No click has led here, so the button of the first set is marked by hand to agree with
    // showSet(0).
    this.getControl(sets[0].button).selected = true;
    this.showSet(0);
  }

  /**
   * The server counts the sets from 1: index 0 asks for kapai 1 and shows mingzi_1. Name and help
   * change at once, while the cards follow with the answer.
   */
  private showSet(index: number) {
    send(new Msg.jiuguankapaiminaban({ kapai: index + 1 }), 'jiuguankapaiminabanRet');
    this.getControl(part.setName).url = `ui://Jiuguan/mingzi_${index + 1}`;
    this.getControl(part.setHelp).text = sets[index].help;
  }

  private refresh(data: Msg.jiuguankapaiminabanRet) {
    // The player has turned to another set already.
    if (isAwaited('jiuguankapaiminabanRet')) return;
    // The places may now hold the cards of another set.
    changeUnderFinger();
    this.getControl(part.dust).text = data.mochengnum;
    // Sorted before it is stored, because refreshUpgrade() takes the index in DataPub for the
    // card's place on the screen.
    data.kapai.sort((a, b) => a.id - b.id);
    this.pub.setKapaiData(data);
    // Cut to the number of places, as there is no CardItem for a fifth card. With fewer cards, the
    // remaining places stay as they were.
    data.kapai.slice(0, slots.length).forEach((card, i) => this.cards[i].refreshUI(card));
    sets.forEach(({ button, label }, i) => {
      // openNum counts the open sets from the first: with 2, buttons 0 and 1 are enabled and the
      // other three are disabled with grey labels.
      this.getControl(button).enabled = data.openNum > i;
      this.getControl(label).grayed = data.openNum <= i;
    });
  }

  /**
   * Changes the stored card itself, so that DataPub holds the new level and price. If no stored
   * card has this id, only the dust and the tip are shown.
   */
  private refreshUpgrade({ kapaiid, lv, sjxh, mocheng }: Msg.jiuguankapaishengjiRet) {
    this.getControl(part.dust).text = mocheng;
    for (const [index, card] of this.pub.dicCardData) {
      if (card.id !== kapaiid) continue;
      card.lv = lv;
      card.xiaohao = sjxh;
      this.cards[index]?.refreshKaPaiShengji(card);
    }
    TipsManager.Instance.addTips('卡牌升级成功！');
  }

  private async meetGuests() {
    // Waits for the guests' screen before hiding this one.
    await show('Dialogjiuguan');
    this.hide();
  }
}

interface CardControls {
  readonly picture: Loader;
  readonly name: Label;
  readonly effect: Label;
  readonly enlarge: Control;
  readonly upgrade: Control;
  /** On the upgrade button. */
  readonly caption: Label;
  readonly frame: Control;
  readonly dust: Control;
  readonly price: Label;
}

/** One of the four cards. */
class CardItem {
  /**
   * Missing until the first answer; until then neither enlarging nor upgrading does anything.
   */
  private card?: Msg.jiuguankapaiDB;
  private readonly upgradeText: string;

  constructor(
    index: number,
    private readonly controls: CardControls,
  ) {
    const { name, effect, enlarge, upgrade, caption, frame } = controls;
    // Kept before refreshUI() can replace the caption, since this place may show a card of the
    // highest level now and a lower one in the next set.
    this.upgradeText = caption.text;
    frame.visible = false;
    name.text = effect.text = '';
    enlarge.onClick(() => this.card && void show('DialogChaKan', index), this);
    upgrade.onClick(this.upgrade, this);
  }

  private upgrade() {
    // The name above may be that of the next set.
    if (!this.card || isAwaited('jiuguankapaiminabanRet')) return;
    ask(new Msg.jiuguankapaishengji({ kapaiid: this.card.id }), 'jiuguankapaishengjiRet', this.controls.upgrade);
  }

  refreshUI(card: Msg.jiuguankapaiDB) {
    this.card = card;
    const { picture, name, effect, enlarge, upgrade, caption } = this.controls;
    const isThere = card.lv > 0;
    // Level 0 is a card that the player doesn't have: it is greyed and can't be enlarged. Levels 1
    // to 4 can be upgraded, level 5 can't.
    const canGrow = isThere && card.lv < highest;
    for (const part of [picture, name, effect]) part.grayed = !isThere;
    picture.url = `ui://Jiuguan/${GameDBCfg.Instance.getCardCfg(card.id)?.SmallPicture}`;
    enlarge.enabled = isThere;
    upgrade.enabled = canGrow;
    caption.text = card.lv === highest ? '满级' : this.upgradeText;
    this.write(card, canGrow);
  }

  /**
   * Here the new price decides, not the level: a price of 0 disables the button and hides the
   * price with its dust.
   */
  refreshKaPaiShengji(card: Msg.jiuguankapaiDB) {
    const canGrow = card.xiaohao !== 0;
    this.controls.upgrade.enabled = canGrow;
    this.write(card, canGrow);
  }

  private write({ id, lv, xiaohao }: Msg.jiuguankapaiDB, hasPrice: boolean) {
    const { name, effect, dust, price } = this.controls;
    const row = GameDBCfg.Instance.getCardCfg(id);
    // Without a table row only the level remains, such as "Lv3".
    name.text = `Lv${lv}${row?.name ?? ''}`;
    effect.text = GameCommonFunc.getCardLevelDes(row, lv);
    dust.visible = price.visible = hasPrice;
    price.text = xiaohao;
  }
}
