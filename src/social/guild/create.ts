import { GuildLogic } from '../../common/guild';
import { affords } from '../../common/spending';
import { priceOfGuild, priceOfRenaming } from '../../constants/guild';
import { Currency } from '../../constants/items';
import { DataGuild } from '../../data/guild/guild';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { TipsManager } from '../../framework/tips';

const rename = 2;
const founding = { title: '创建公会', price: priceOfGuild, confirm: '确认创建' };
const renaming = { title: '更改公会名', price: priceOfRenaming, confirm: '确认改名' };

/** Founds a guild, or renames the player's own. The screen closes when the server has confirmed it. */
export class DialogCreateGuild extends BaseDialog<'gonghui.DialogChuangjian'> {
  private isRenaming = false;

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('confirm').onClick(this.confirm, this);
  }

  onResume({ type }: { type: number }) {
    super.onResume(type);
    const { event } = model(DataGuild);
    this.on(DataGuild.Event_DataGuild_CreateGuildSucc, this.close, event);
    // The player has just lost the guild: there is nothing to rename.
    if (type === rename) this.on(DataGuild.Event_DataGuild_OpenJoinGuild, this.close, event);
    this.isRenaming = type === rename;
    const { title, price, confirm } = this.words;
    this.getControl('title').text = title;
    this.getControl('price').text = price;
    this.getControl('confirm').title = confirm;
  }

  private get words() {
    return this.isRenaming ? renaming : founding;
  }

  private confirm() {
    const { text } = this.getControl('name');
    const button = this.getControl('confirm');
    if (!text) TipsManager.Instance.addTips('公会名不能为空');
    else if (!affords(Currency.diamond, this.words.price)) return;
    else if (this.isRenaming) GuildLogic.Instance.modifyGuildName(text, button);
    else GuildLogic.Instance.createGuild(text, button);
  }
}
