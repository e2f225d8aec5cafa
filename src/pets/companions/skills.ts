import { GameEventType } from '../../constants/events';
import { DataGuaiGuai } from '../../data/pets/companions';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { BasePanel } from '../../framework/panel';
import type { Msg } from '../../net/messages';
import { listedSkills, skillIcon } from './views';

const levels = 10;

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
    const trained = skills.find(({ row }) => this.star && row.starLevel === this.star);
    if (trained) raise(GameEventType.refreshMonsterSkillTransform, trained.entry);
  }

  onPause() {
    this.star = undefined;
  }
}
