import { iconOf } from '../../common/itemCell';
import { showProgress } from '../../common/progress';
import { GoddessRequest } from '../../constants/goddesses';
import { DataNvShen } from '../../data/pets/goddesses';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import type { Msg } from '../../net/messages';
import { attributeText, showName, showStars, wish } from './views';

/** The panel's controls. */
const part = {
  stars: 'n18',
  attributes: 'n17',
  experience: 'n19',
  neededLevel: 'n22',
  shard: 'n20',
  shards: 'n21',
  rise: 'n23',
  canRise: 'n23.n100',
} as const;
/** Her skill now, and with the next star. */
const skillNow = { icon: 'n9', name: 'n24', text: 'n15' } as const;
const skillNext = { icon: 'n10', name: 'n25', text: 'n16' } as const;

const [tooYoung, oldEnough] = ['#de1616', '#EDBE84'];

/** Gives a goddess who is awake more stars for her shards. Each star also improves her skill. */
export class PanelNvShenAdvanced extends BasePanel<'nvshen.Com02'> {
  private readonly goddesses = model(DataNvShen);

  onInit() {
    this.getControl(part.rise).onClick(this.rise, this);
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
    showStars(this.getControl(part.stars), goddess);
    this.drawSkills(serverData);
    this.getControl(part.attributes).text = attributeText(xjcsx);
    showProgress(this.getControl(part.experience), spexp, spmaxexp);
    this.getControl(part.neededLevel).text = `进阶需要${baseData.name}等级:${shengjielv}`;
    this.getControl(part.neededLevel).color = shengjielv > lv ? tooYoung : oldEnough;
    this.getControl(part.shards).text = `当前碎片:${this.goddesses.getItemNum(spid)}`;
    this.getControl(part.shard).url = iconOf(spid);
    this.getControlByPath(part.canRise).visible = this.goddesses.getIsCanEnterGrade(id);
  }

  private drawSkills({ jinengid, xlv }: Msg.nvshendb) {
    const { skillJson } = GameDBCfg.Instance;
    const present = GameDBCfg.Instance.getSkillCfg(jinengid);
    if (!present) return;
    // With all her stars there is no next one.
    const next = skillJson[jinengid + 1];
    this.getControl(skillNow.icon).url = `ui://nvshen/${present.ICON}`;
    this.getControl(skillNow.name).text = `${present.Name} Lv.${xlv}`;
    this.getControl(skillNow.text).text = present.Discription;
    this.getControl(skillNext.icon).url = `ui://nvshen/${(next ?? present).ICON}`;
    this.getControl(skillNext.name).text = next ? `${next.Name} Lv.${xlv + 1}` : present.Name;
    this.getControl(skillNext.text).text = next?.Discription ?? '已满级';
  }

  private rise() {
    const record = this.goddesses.nowSelectNvShenM?.serverData;
    if (!record) return;
    const num = this.goddesses.getItemNum(record.spid);
    wish(GoddessRequest.rise, { id: record.id, num }, this.getControl(part.rise));
  }
}
