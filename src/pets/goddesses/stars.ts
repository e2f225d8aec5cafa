import { iconOf } from '../../common/itemCell';
import { showProgress } from '../../common/progress';
import { GoddessRequest } from '../../constants/goddesses';
import { DataNvShen } from '../../data/pets/goddesses';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import type { Msg } from '../../net/messages';
import { attributeText, showName, showStars, wish } from './views';

const [tooYoung, oldEnough] = ['#de1616', '#EDBE84'];

/** A goddess who is awake shines brighter with more of her shards, and her skill grows with each star. */
export class PanelNvShenAdvanced extends BasePanel<'nvshen.Com02'> {
  private readonly goddesses = model(DataNvShen);

  onInit() {
    this.getControl('n23').onClick(this.rise, this);
  }

  onResume() {
    this.on(DataNvShen.selectRefreshed, this.draw, this.goddesses.event);
    this.draw();
  }

  private draw() {
    const goddess = this.goddesses.nowSelectNvShenM;
    if (!goddess?.serverData) return;
    const { baseData, serverData } = goddess;
    const { id, lv, xjcsx, spid, spexp, spmaxexp, shengjielv } = serverData;
    this.getControl('figure').url = `ui://nvshen/${baseData.body}`;
    showName(this.getControl('name'), goddess);
    showStars(this.getControl('n18'), goddess);
    this.drawSkills(serverData);
    this.getControl('n17').text = attributeText(xjcsx);
    showProgress(this.getControl('n19'), spexp, spmaxexp);
    this.getControl('n22').text = `进阶需要${baseData.name}等级:${shengjielv}`;
    this.getControl('n22').color = shengjielv > lv ? tooYoung : oldEnough;
    this.getControl('n21').text = `当前碎片:${this.goddesses.getItemNum(spid)}`;
    this.getControl('n20').url = iconOf(spid);
    this.getControlByPath('n23.n100').visible = this.goddesses.getIsCanEnterGrade(id);
  }

  private drawSkills({ jinengid, xlv }: Msg.nvshendb) {
    const { skillJson } = GameDBCfg.Instance;
    const present = GameDBCfg.Instance.getSkillCfg(jinengid);
    if (!present) return;
    // With all her stars there is no next one.
    const next = skillJson[jinengid + 1];
    const show = (icon: 'n9' | 'n10', name: 'n24' | 'n25', text: 'n15' | 'n16', words: [string, string]) => {
      this.getControl(icon).url = `ui://nvshen/${(icon === 'n10' && next ? next : present).ICON}`;
      [this.getControl(name).text, this.getControl(text).text] = words;
    };
    show('n9', 'n24', 'n15', [`${present.Name} Lv.${xlv}`, present.Discription]);
    show('n10', 'n25', 'n16', next ? [`${next.Name} Lv.${xlv + 1}`, next.Discription] : [present.Name, '已满级']);
  }

  private rise() {
    const record = this.goddesses.nowSelectNvShenM?.serverData;
    if (record) wish(GoddessRequest.rise, { id: record.id, num: this.goddesses.getItemNum(record.spid) });
  }
}
