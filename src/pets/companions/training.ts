import { GameCommonFunc } from '../../common/game';
import { GuaiGuaiSendMsgType, goldOfTraining } from '../../constants/companions';
import { GameEventType } from '../../constants/events';
import { DataGuaiGuai } from '../../data/pets/companions';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import { wishForChosen } from './request';
import { findSkill, shareOf, showMonster, skillIcon } from './views';

/** One skill, and those who would train with it and stay away afterwards. */
export class DialogSkillTransform extends BaseDialog<'Guaiguai.Dialogxunlian'> {
  private readonly companions = model(DataGuaiGuai);
  private skill?: Msg.guaiguaijinengdb;
  /** In the order in which they were chosen. */
  private readonly chosen = new Map<string, Msg.guaiguaijichudb>();

  onInit() {
    super.onInit();
    this.getControl('n1').onClick(this.close, this);
    this.getControl('n24').onClick(this.train, this);
    this.getControl('n10').getChild('iconpinzhi').visible = false;
  }

  onResume(skill: Msg.guaiguaijinengdb) {
    super.onResume(skill);
    this.on(GameEventType.refreshMonsterSkillTransform, this.showSkill);
    this.on(GameEventType.refreshMonsterList, this.showMonsters);
    this.showSkill(skill);
    this.showMonsters();
  }

  private showSkill(skill: Msg.guaiguaijinengdb) {
    this.skill = skill;
    this.clearChoice();
    const bar = this.getControl('n25');
    bar.getChild('n3').text = `${skill.exp}/${skill.maxexp}`;
    bar.getChild('n4').fillAmount = shareOf(skill.exp, skill.maxexp);
    const row = findSkill(skill.id);
    if (!row) return;
    this.getControl('n10').getChild('icon').url = skillIcon(row);
    this.getControl('n17').text = row.Grades;
    this.getControl('n11').text = row.Discription;
    const next = findSkill(row.NextID);
    this.getControl('next').visible = !!next;
    this.getControl('n12').text = next?.Discription ?? '';
  }

  private clearChoice() {
    this.chosen.clear();
    const cells = this.getControl('n19').controls as Button<'Guaiguai.MonsterChoice'>[];
    for (const cell of cells) cell.getChild('n13').visible = false;
    this.showGain();
  }

  private showMonsters() {
    const own = this.companions.currentSelectMonster?.oid;
    const others = this.companions.aryMonsterItems.filter(({ oid }) => oid !== own);
    const list = this.getControl('n19');
    // Those who have left can't be chosen any more.
    for (const oid of this.chosen.keys()) if (!others.some((other) => other.oid === oid)) this.chosen.delete(oid);
    list.fill(others, (cell, other) => {
      showMonster(cell, other);
      cell.getChild('n13').visible = this.chosen.has(other.oid);
      cell.onlyClick(() => this.toggle(other, cell), this);
    });
    this.getControl('n26').visible = others.length === 0;
    this.showGain();
  }

  private toggle(monster: Msg.guaiguaijichudb, cell: Button<'Guaiguai.MonsterChoice'>) {
    if (!this.chosen.delete(monster.oid)) this.chosen.set(monster.oid, monster);
    cell.getChild('n13').visible = this.chosen.has(monster.oid);
    this.showGain();
  }

  private showGain() {
    const monsters = [...this.chosen.values()];
    const gold = monsters.reduce((sum, { xlv }) => sum + (goldOfTraining[xlv] ?? 0), 0);
    const gain = monsters.reduce((sum, { tunshiexp }) => sum + tunshiexp, 0);
    this.getControl('n23').text = GameCommonFunc.getShowNumber(gold);
    const { exp = 0, maxexp = 0 } = this.skill ?? {};
    this.getControl('n25').getChild('n5').fillAmount = gain > 0 ? shareOf(exp + gain, maxexp) : 0;
  }

  private train() {
    if (this.skill) {
      wishForChosen(GuaiGuaiSendMsgType.LevelUpSkill, { id: this.skill.id, oidtab: [...this.chosen.keys()] });
    }
  }
}
