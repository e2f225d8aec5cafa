import { GameEventType } from '../../constants/events';
import { DataGuaiGuai } from '../../data/pets/companions';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { BasePanel } from '../../framework/panel';
import type { Msg } from '../../net/messages';
import { listedSkills, skillIcon } from './views';

/** The list of learned skills. */
const learned = 'n33';
const inRow = { icon: 'n3', name: 'n6', level: 'n5', experience: 'n8', train: 'n9' } as const;
const levels = 10;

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
    const trained = skills.find(({ row }) => this.star && row.starLevel === this.star);
    if (trained) raise(GameEventType.refreshMonsterSkillTransform, trained.entry);
  }

  onPause() {
    this.star = undefined;
  }
}
