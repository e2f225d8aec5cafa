import { GameCommonFunc } from '../../common/game';
import { showFace as showItemFace } from '../../common/itemCell';
import { GameDBCfg } from '../../data/tables';
import type { AnyComponent, Component } from '../../ui/component';
import type { Label } from '../../ui/label';

/** Shows an artifact's picture and frame in any cell that has places for them. */
export const showFace = (cell: AnyComponent, id: number) =>
  showItemFace(cell.getChild('icon'), cell.getChild('iconpinzhi'), id);

export function showName(label: Label, id: number) {
  const row = GameDBCfg.Instance.getItemCfg(id);
  label.text = row?.name ?? '';
  label.color = GameCommonFunc.getQualityColorStr(row?.Quality ?? 0);
}

/** The marks on an artifact's cell: a red point, and the halo of an awakened one. */
export const mark = { redPoint: 'n15', awake: 'n16' } as const;
/** The count on an artifact's large picture. */
export const countOnFace = 'n10';
/** The controls of a material's cell. */
export const material = { cost: 'n8', count: 'n9' } as const;

const stars = ['n9', 'n10', 'n11', 'n12', 'n13', 'n14'] as const;

export function showStars(cell: Component<'Kaogu.RelicCell'>, count: number) {
  const shown = Math.min(count, stars.length);
  stars.forEach((name, i) => {
    const star = cell.getChild(name);
    star.visible = i < shown;
    star.x = star.parent!.width / 2 + (i - shown / 2) * star.width;
  });
}
