import { GuaiGuaiSendMsgType, goldOfTraining } from '../../constants/companions';
import { GameEventType } from '../../constants/events';
import { DataGuaiGuai } from '../../data/pets/companions';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import { wishForChosen } from './request';
import { findSkill, shareOf, showMonster, skillIcon } from './views';

/** The screen's controls. */
const part = {
  icon: 'n10.icon',
  level: 'n17',
  description: 'n11',
  nextDescription: 'n12',
  experience: 'n25.n4',
  experienceGained: 'n25.n5',
  experienceText: 'n25.n3',
  monsters: 'n19',
  nobody: 'n26',
  gold: 'n23',
  train: 'n24',
} as const;
/** In a monster's cell. */
const chosenMark = 'n13';

/** Trains one skill. The monsters that help leave the player afterwards. */
export class DialogSkillTransform extends BaseDialog<'Guaiguai.Dialogxunlian'> {
  private readonly companions = model(DataGuaiGuai);
  private skill?: Msg.guaiguaijinengdb;
  /** In the order in which they were chosen. */
  private readonly chosen = new Map<string, Msg.guaiguaijichudb>();

  onInit() {
    super.onInit();
    this.getControl('n1').onClick(this.close, this);
    this.getControl(part.train).onClick(this.train, this);
    this.getControlByPath('n10.iconpinzhi').visible = false;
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
    this.getControlByPath(part.experienceText).text = `${skill.exp}/${skill.maxexp}`;
    this.getControlByPath(part.experience).fillAmount = shareOf(skill.exp, skill.maxexp);
    const row = findSkill(skill.id);
    if (!row) return;
    this.getControlByPath(part.icon).url = skillIcon(row);
    this.getControl(part.level).text = row.Grades;
    this.getControl(part.description).text = row.Discription;
    const next = findSkill(row.NextID);
    this.getControl('next').visible = !!next;
    this.getControl(part.nextDescription).text = next?.Discription ?? '';
  }

  private clearChoice() {
    this.chosen.clear();
    const cells = this.getControl(part.monsters).controls as Button<'Guaiguai.MonsterChoice'>[];
    for (const cell of cells) cell.getChild(chosenMark).visible = false;
    this.showGain();
  }

  private showMonsters() {
    const own = this.companions.currentSelectMonster?.oid;
    const others = this.companions.aryMonsterItems.filter(({ oid }) => oid !== own);
    const list = this.getControl(part.monsters);
    // A monster that has left can't stay chosen.
    for (const oid of this.chosen.keys()) if (!others.some((other) => other.oid === oid)) this.chosen.delete(oid);
    list.fill(others, (cell, other) => {
      showMonster(cell, other);
      cell.getChild(chosenMark).visible = this.chosen.has(other.oid);
      cell.onlyClick(() => this.toggle(other, cell), this);
    });
    this.getControl(part.nobody).visible = others.length === 0;
    this.showGain();
  }

  private toggle(monster: Msg.guaiguaijichudb, cell: Button<'Guaiguai.MonsterChoice'>) {
    if (!this.chosen.delete(monster.oid)) this.chosen.set(monster.oid, monster);
    cell.getChild(chosenMark).visible = this.chosen.has(monster.oid);
    this.showGain();
  }

  private showGain() {
    const monsters = [...this.chosen.values()];
    const gold = monsters.reduce((sum, { xlv }) => sum + (goldOfTraining[xlv] ?? 0), 0);
    const gain = monsters.reduce((sum, { tunshiexp }) => sum + tunshiexp, 0);
    this.getControl(part.gold).text = gold;
    const { exp = 0, maxexp = 0 } = this.skill ?? {};
    this.getControlByPath(part.experienceGained).fillAmount = gain > 0 ? shareOf(exp + gain, maxexp) : 0;
  }

  private train() {
    if (!this.skill) return;
    const wish = { id: this.skill.id, oidtab: [...this.chosen.keys()] };
    wishForChosen(GuaiGuaiSendMsgType.LevelUpSkill, wish, this.getControl(part.monsters));
  }
}
