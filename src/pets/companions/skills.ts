import { GameEventType } from '../../constants/events';
import { DataGuaiGuai } from '../../data/pets/companions';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { BasePanel } from '../../framework/panel';
import type { Msg } from '../../net/messages';
import { listedSkills, previewSkills, skillIcon } from './views';

/** The list of learned skills. */
const learned = 'n33';
const inRow = { icon: 'n3', name: 'n6', level: 'n5', experience: 'n8', train: 'n9' } as const;
const levels = 10;
/** Of a learned skill, with the gap below it. */
const rowHeight = 128;

/** The skills that the chosen monster has learned, and those that it will learn. */
export class PanelGuaiGuaiSkill extends BasePanel<'Guaiguai.Comjineng'> {
  private oid = '';
  /** The star of the skill in training. The skill's id changes with each level, its star never does. */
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
    this.getControl(learned).fill(skills, (cell, { entry, row }) => {
      cell.getChild(inRow.name).text = row.Name;
      cell.getChild(inRow.icon).url = skillIcon(row);
      cell.getChild(inRow.level).text = `${row.Grades}/${levels}`;
      cell.getChild(inRow.experience).max = entry.maxexp;
      cell.getChild(inRow.experience).value = entry.exp;
      cell.getChild(inRow.train).onlyClick(() => {
        this.star = row.starLevel;
        void show('DialogSkillTransform', entry);
      }, this);
    });
    this.showLater(monster, skills.length);
    const trained = skills.find(({ row }) => this.star && row.starLevel === this.star);
    if (trained) raise(GameEventType.refreshMonsterSkillTransform, trained.entry);
  }

  /** Below the learned skills: those that come with the next stars. */
  private showLater({ id, xlv }: Msg.guaiguaidb, known: number) {
    const row = GameDBCfg.Instance.getGuaiGuaiCfg(id);
    const later = row
      ? previewSkills(row).flatMap((skill, i) => (skill && i >= xlv ? { skill, star: i + 1 } : []))
      : [];
    const list = this.getControl('later');
    list.y = this.getControl(learned).y + known * rowHeight;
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
