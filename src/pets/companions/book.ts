/*
 * Draws a paged catalogue of monsters. On each resume the full list of rows goes to the pager,
 * which calls back with the rows of one page. That callback fills the cells, binds their skill
 * buttons and collects a marker for each monster, and the figures are then placed at those
 * markers.
 */
import { Pages } from '../../common/pages';
import type { CompanionRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import type { Control } from '../../ui/control';
import { CompanionFigures } from './figures';
import { previewSkills, showName, skillIcon } from './views';

const perPage = 8;
const skillButtons = ['n1', 'n4', 'n5'] as const;
const inButton = { icon: 'icon', lock: 'n5', star: 'n6' } as const;

/** The picture book of all monsters, with the skills that each can have. */
export class PanelGuaiGuaiImg extends BasePanel<'Guaiguai.Comtujian'> {
  private readonly figures = new CompanionFigures({ width: 204, height: 112 });
  private pages!: Pages<CompanionRow>;

  onInit() {
    const arrows = { previous: this.getControl('n58'), next: this.getControl('n59'), page: this.getControl('n61') };
    this.pages = new Pages(perPage, arrows, (shown) => this.showPage(shown));
  }

  onResume() {
    this.pages.show(GameDBCfg.Instance.getGuaiGuaiImgBook());
  }

  private showPage(shown: readonly CompanionRow[]) {
    const standing: { id: number; at: Control }[] = [];
    this.getControl('n57').fill(shown, (cell, row) => {
      showName(cell.getChild('n7'), row);
      standing.push({ id: row.ID, at: cell.getChild('n6') });
      const skills = previewSkills(row);
      // Buttons and skills are matched by position: with a single skill, n1 shows it, while n4 and
      // n5 find undefined and are hidden.
      for (const [at, name] of skillButtons.entries()) {
        const [button, skill] = [cell.getChild(name), skills[at]];
        button.visible = !!skill;
        button.getChild(inButton.lock).visible = button.getChild(inButton.star).visible = false;
        if (!skill) continue;
        button.getChild(inButton.icon).url = skillIcon(skill);
        button.onlyClick(() => show('DialogbuduiJNtips', skill.id), this);
      }
    });
    // One call for the whole page, because show first hides the figures of the previous call;
    // calling it per cell would leave only the last monster visible.
    this.figures.show(standing);
  }

  onDestroy() {
    this.figures.destroy();
  }
}
