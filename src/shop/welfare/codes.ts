import { showItem } from '../../common/itemCell';
import { settings } from '../../constants/settings';
import { GameDBCfg } from '../../data/tables';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { TipsManager } from '../../framework/tips';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

/** Sends the code as it was typed. The server checks it. */
function redeem(kahao: string) {
  if (kahao) send(new Msg.xinshoukalingqu({ kahao }));
  else TipsManager.Instance.addTips('请输入礼包码');
}

/** Redeems a gift code. Opened from the settings. */
export class DialogCDK extends BaseDialog<'shezhi.Dialoglibaoma'> {
  onInit() {
    super.onInit();
    this.getControl('confirm').onClick(() => redeem(this.getControl('code').text), this);
    this.getControl('close').onClick(this.backToSettings, this);
  }

  private backToSettings() {
    show('DialogGameCommonSetting');
    this.close();
  }
}

const gifts = [
  { id: 2, num: 30_000 },
  { id: 3, num: 30_000 },
  { id: 2040102, num: 3 },
];

const marked = (text: string) => `[color=#FFFF00]${text}[/color]`;
const howTo = [
  `1.打开微信点击右上角${marked('“+”')}或打开扫一扫`,
  `2.搜索${marked(settings.officialAccount)}或者${marked('扫描二维码')}关注公众号`,
  `3.输入${marked('“微信礼包”')}即可领取激活码`,
].join('<br/>');

/** How to follow the publisher's account, and the gift for it. */
export class DialogWeChatGift extends BaseDialog<'weixingunzhu.DialogWeixinGuanzhu'> {
  onInit() {
    super.onInit();
    this.getControl('confirm').onClick(() => redeem(this.getControl('code').text), this);
    this.getControl('close').onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.getControl('howTo').text = howTo;
    const known = gifts.filter(({ id }) => GameDBCfg.Instance.getItemCfg(id));
    this.getControl('rewards').fill(known, (cell, gift) => showItem(cell, gift, { count: `${gift.num}`, tip: true }));
  }
}
