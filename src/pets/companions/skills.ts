import { GameEventType } from '../../constants/events';
import { DataGuaiGuai } from '../../data/pets/companions';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { BasePanel } from '../../framework/panel';
import type { Msg } from '../../net/messages';
import { listedSkills, previewSkills, skillIcon } from './views';

const levels = 10;
/** Of the list, with the gap to the next one. */
const rowHeight = 128;

/** What a monster has learned, and the way to more of it. */
export class PanelGuaiGuaiSkill extends BasePanel<'Guaiguai.Comjineng'> {
  private oid = '';
  /** Of the skill in training: with each level it has another number, but never another star. */
  private star?: number;

  onResume() {
    this.on(GameEventType.refreshSingleGuaiguai, this.showMonster);
    this.showMonster(model(DataGuaiGuai).currentSelectMonster);
  }

  private showMonster(monster?: Msg.guaiguaidb) {
    if (!monster) return;
    if (monster.oid !== this.oid) this.star = undefined;
    this.oid = monster.oid;
    const skills = listedSkills(monster.jineng);
    this.getControl('n33').fill(skills, (cell, { entry, row }) => {
      cell.getChild('n6').text = row.Name;
      cell.getChild('n3').url = skillIcon(row);
      cell.getChild('n5').text = `${row.Grades}/${levels}`;
      cell.getChild('n8').max = entry.maxexp;
      cell.getChild('n8').value = entry.exp;
      cell.getChild('n9').onlyClick(() => {
        this.star = row.starLevel;
        void show('DialogSkillTransform', entry);
      }, this);
    });
    this.showLater(monster, skills.length);
    const trained = skills.find(({ row }) => this.star && row.starLevel === this.star);
    if (trained) raise(GameEventType.refreshMonsterSkillTransform, trained.entry);
  }

  /** Below what it knows: what comes with its next stars. */
  private showLater({ id, xlv }: Msg.guaiguaidb, known: number) {
    const row = GameDBCfg.Instance.getGuaiGuaiCfg(id);
    const later = row
      ? previewSkills(row).flatMap((skill, i) => (skill && i >= xlv ? { skill, star: i + 1 } : []))
      : [];
    const list = this.getControl('later');
    list.y = this.getControl('n33').y + known * rowHeight;
    list.fill(later, (cell, { skill, star }) => {
      cell.getChild('icon').url = skillIcon(skill);
      cell.getChild('name').text = skill.Name;
      cell.getChild('about').text = skill.Discription;
      cell.getChild('star').text = star;
      cell.onlyClick(() => show('DialogbuduiJNtips', skill.id), this);
    });
  }

  onPause() {
    this.star = undefined;
  }
}
