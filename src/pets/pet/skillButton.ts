import { DataPet } from '../../data/pets/pet';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import type { Button } from '../../ui/button';

export type SkillCell = Button<'yingling.PetSkill'>;

export const skillIcon = (id: number | string) => `res/Skillicon/yingling/${id}.png`;

/** Of the column `Usege`: the skill is never used, only there. */
const isPassive = ({ Usege }: SkillRow) => [2, 3].includes(Number(Usege));

interface Place {
  /** What an empty place is for. */
  readonly passive?: boolean;
  readonly isLearned: boolean;
  /** Among others that can be learned, it tells whether it is known already. */
  readonly listed?: boolean;
}

export function drawSkill(cell: SkillCell, id: number | undefined, { passive, isLearned, listed = false }: Place) {
  const row = id ? GameDBCfg.Instance.getSkillCfg(id) : undefined;
  const isKnown = listed && isLearned && !!row;
  const kind = row ? isPassive(row) : passive;
  cell.getChild('n2').url = `ui://yingling/${kind ? 'bd' : 'zd'}`;
  cell.getChild('n4').text = kind ? '被动' : '主动';
  cell.getChild('n3').url = row && skillIcon(row.id);
  cell.getChild('n6').visible = !!row && isPassive(row);
  cell.getChild('n5').visible = isKnown;
  for (const name of ['n2', 'n3'] as const) cell.getChild(name).grayed = isKnown;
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

/** The five skills that a pet's master can use in its shape, and the three that are only there. */
export function drawSkills(cells: (name: keyof Bar) => SkillCell, known?: { zdjineng: number[]; bdjineng: number[] }) {
  for (const [i, name] of active.entries()) drawSkill(cells(name), known?.zdjineng[i], { isLearned: true });
  for (const [i, name] of passive.entries()) {
    drawSkill(cells(name), known?.bdjineng[i], { passive: true, isLearned: true });
  }
}
