import type { CompanionRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import type { Control } from '../../ui/control';
import { CompanionFigures } from './figures';
import { previewSkills, showName, skillIcon } from './views';

const perPage = 8;
const skillButtons = ['n1', 'n4', 'n5'] as const;

/** Everybody who lives in the forest. */
export class PanelGuaiGuaiImg extends BasePanel<'Guaiguai.Comtujian'> {
  private readonly figures = new CompanionFigures(1);
  private rows: CompanionRow[] = [];
  private page = 1;

  private get pages() {
    return Math.ceil(this.rows.length / perPage);
  }

  onInit() {
    this.getControl('n58').onClick(() => this.turn(-1), this);
    this.getControl('n59').onClick(() => this.turn(1), this);
  }

  onResume() {
    this.rows = GameDBCfg.Instance.getGuaiGuaiImgBook();
    this.showPage();
  }

  private turn(by: number) {
    const page = this.page + by;
    if (page < 1 || page > this.pages) return;
    this.page = page;
    this.showPage();
  }

  private showPage() {
    const shown = this.rows.slice((this.page - 1) * perPage, this.page * perPage);
    const standing: { id: number; at: Control }[] = [];
    this.getControl('n57').fill(shown, (cell, row) => {
      showName(cell.getChild('n7'), row);
      standing.push({ id: row.ID, at: cell.getChild('n6') });
      const skills = previewSkills(row);
      for (const [at, name] of skillButtons.entries()) {
        const [button, skill] = [cell.getChild(name), skills[at]];
        button.visible = !!skill;
        button.getChild('n5').visible = button.getChild('n6').visible = false;
        if (!skill) continue;
        button.getChild('icon').url = skillIcon(skill);
        button.onlyClick(() => show('DialogbuduiJNtips', skill.id), this);
      }
    });
    this.figures.show(standing);
    this.getControl('n58').enabled = this.page > 1;
    this.getControl('n59').enabled = this.page < this.pages;
    this.getControl('n61').text = `${this.page}/${this.pages}`;
  }

  onDestroy() {
    this.figures.destroy();
  }
}
