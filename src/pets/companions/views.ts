import { GameCommonFunc } from '../../common/game';
import type { CompanionRow, SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { worksUnseen } from '../../data/troops/usage';
import type { AnyComponent } from '../../ui/component';
import type { Control } from '../../ui/control';
import type { Label } from '../../ui/label';
import type { List } from '../../ui/list';

export interface Starred {
  readonly id: number;
  /** Its stars. */
  readonly xlv: number;
}

/** Shows the first ones, as many as there are stars. */
export function showStars(marks: readonly Control[], stars: number) {
  for (const [i, mark] of marks.entries()) mark.visible = i < stars;
}

export function showName(label: Label, { Name, Quality }: CompanionRow) {
  label.text = Name;
  label.color = GameCommonFunc.getQualityColorStr(Quality);
}

/** Picture, frame and stars of a monster in a cell; without one, or without its row, the cell is empty. */
export function showMonster(cell: AnyComponent, monster?: Starred) {
  const row = monster && GameDBCfg.Instance.getGuaiGuaiCfg(monster.id);
  cell.getChild('icon').url = row ? `${row.touxiangwupin}.png` : '';
  cell.getChild('iconpinzhi').url = row ? GameCommonFunc.getItemQualityIconURL(row.Quality) : '';
  const marks = ['n10', 'n11', 'n12'].map((name) => cell.getChild(name) as Control);
  showStars(marks, row ? monster!.xlv : 0);
}

export const skillIcon = ({ ICON }: SkillRow) => `res/Skillicon/guaiguai/${ICON}.png`;

export const findSkill = (id: number) => (id ? GameDBCfg.Instance.getSkillCfg(id) : undefined);

/** The learned skills that are listed, each with its row. */
export const listedSkills = <Entry extends { readonly id: number }>(entries: readonly Entry[]) =>
  entries.flatMap((entry) => {
    const row = findSkill(entry.id);
    return row && !worksUnseen(row) ? [{ entry, row }] : [];
  });

/** What comes with the first, the second and the third star. */
export const previewSkills = ({ preViewSkillId }: CompanionRow) => preViewSkillId.split('|').map(Number).map(findSkill);

interface Attribute {
  readonly id: number;
  readonly n: number;
}

export function showAttributes(
  list: List<'Guaiguai.AttributeLine'> | List<'Guaiguai.GainLine'>,
  attributes: readonly Attribute[],
) {
  (list as List<'Guaiguai.AttributeLine'>).fill(attributes, (line, { id, n }) => {
    line.getChild('n0').text = GameCommonFunc.getAttributeDisplayName(id);
    line.getChild('n1').text = n;
  });
}

export const shareOf = (part: number, whole: number) => (whole > 0 ? Math.min(part / whole, 1) : 0);
