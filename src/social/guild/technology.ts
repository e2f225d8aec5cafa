import { GuildLogic } from '../../common/guild';
import { DataGuild } from '../../data/guild/guild';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';

/** The guild's technologies. Any member can pay for the next level, which makes all members stronger. */
export class DIalogGonghuikeji extends BaseDialog<'gonghui.DIalogGonghuikeji'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    const { sj = [], gongxiandu = 0 } = model(DataGuild).hanghuikejidakairet ?? {};
    const technologies = [...sj].sort((a, b) => a.id - b.id);
    this.getControl('contribution').text = gongxiandu;
    this.getControl('technologies').fill(technologies, (cell, { id, name, lv, sx, xjsx, xhnum }) => {
      const raise = cell.getChild('raise');
      cell.getChild('icon').url = `ui://gonghui/${id}`;
      cell.getChild('name').text = `${name} Lv${lv}`;
      cell.getChild('now').text = sx[0]?.n ?? '未激活';
      cell.getChild('next').text = xjsx[0]?.n ?? '已满级';
      cell.getChild('cost').text = xjsx.length > 0 ? `${xhnum}贡献` : '';
      raise.onlyClick(() => GuildLogic.Instance.openGuildTecView(id, raise), this);
    });
  }
}
