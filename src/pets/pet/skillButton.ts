import { DataPet } from '../../data/pets/pet';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { isPassive } from '../../data/troops/usage';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import type { Button } from '../../ui/button';

export type SkillCell = Button<'yingling.PetSkill'>;
const inCell = { icon: 'n3', kind: 'n4', kindPicture: 'n2', passiveMark: 'n6', knownMark: 'n5' } as const;

export const skillIcon = (id: number | string) => `res/Skillicon/yingling/${id}.png`;

interface Place {
  /** An empty place is for a passive skill. */
  readonly passive?: boolean;
  readonly isLearned: boolean;
  /** In the list of skills to learn: what the pet knows already is marked. */
  readonly listed?: boolean;
}

export function drawSkill(cell: SkillCell, id: number | undefined, { passive, isLearned, listed = false }: Place) {
  const row = id ? GameDBCfg.Instance.getSkillCfg(id) : undefined;
  const isKnown = listed && isLearned && !!row;
  const kind = row ? isPassive(row) : passive;
  cell.getChild(inCell.kindPicture).url = `ui://yingling/${kind ? 'bd' : 'zd'}`;
  cell.getChild(inCell.kind).text = kind ? '被动' : '主动';
  cell.getChild(inCell.icon).url = row && skillIcon(row.id);
  cell.getChild(inCell.passiveMark).visible = !!row && isPassive(row);
  cell.getChild(inCell.knownMark).visible = isKnown;
  for (const name of [inCell.kindPicture, inCell.icon] as const) cell.getChild(name).grayed = isKnown;
  cell.onlyClick(() => {
    if (row) tellSkill(row, isLearned);
  }, drawSkill);
}

function tellSkill(cfg: SkillRow, isLearned: boolean) {
  void show('DialogPetSkillTip', { isLearned, cfg, oid: model(DataPet).currentSelectPetOId, isFollowSkill: false });
}

type Bar = Record<'n5' | 'n7' | 'n8' | 'n9' | 'n10' | 'n11' | 'n12' | 'n13', SkillCell>;
const active = ['n7', 'n5', 'n8', 'n9', 'n10'] as const;
const passive = ['n11', 'n12', 'n13'] as const;

/** The pet's five active skills, which the player uses in the pet's shape, and its three passive ones. */
export function drawSkills(cells: (name: keyof Bar) => SkillCell, known?: { zdjineng: number[]; bdjineng: number[] }) {
  for (const [i, name] of active.entries()) drawSkill(cells(name), known?.zdjineng[i], { isLearned: true });
  for (const [i, name] of passive.entries()) {
    drawSkill(cells(name), known?.bdjineng[i], { passive: true, isLearned: true });
  }
}
