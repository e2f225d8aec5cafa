import { GameCommonFunc } from '../../common/game';
import { GameEventType } from '../../constants/events';
import { PetRequest } from '../../constants/pets';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { raise } from '../../framework/events';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import { light } from './stars';

type Cell = Button<'yingling.PetSlot'>;

interface Slot {
  readonly pet?: Msg.yinglingmianbanDB;
  readonly isOpen: boolean;
}

const inCell = { ground: 'n5', portrait: 'n6', frame: 'n17', name: 'n14', level: 'n15', deployed: 'n7' } as const;
const stars = ['n13', 'n12', 'n11', 'n10', 'n9'] as const;
/** Hidden without a pet. */
const ofPet = [inCell.name, inCell.level, inCell.portrait, inCell.frame, 'n16', ...stars] as const;

export function drawSlot(cell: Cell, index: number, { pet, isOpen }: Slot) {
  const row = pet && GameDBCfg.Instance.getPetCfg(pet.id);
  cell.getChild(inCell.ground).url = `ui://yingling/${isOpen ? (row ? 'dk1' : 'dk') : 'dk2'}`;
  cell.getChild(inCell.deployed).visible = !!row && pet!.chuzhan !== 0;
  for (const name of ofPet) cell.getChild(name).visible = !!row;
  if (row) {
    cell.getChild(inCell.portrait).url = `ui://yingling/touda_${row.FeatureID}`;
    cell.getChild(inCell.frame).url = GameCommonFunc.getItemQualityIconURL(row.Quality);
    cell.getChild(inCell.name).text = row.Name;
    cell.getChild(inCell.name).color = GameCommonFunc.getQualityColorStr(row.Quality);
    cell.getChild(inCell.level).text = `lv.${model(DataPlayer).lv}`;
    drawStars(cell, pet!.xj);
  }
  cell.onlyClick(() => {
    if (pet) raise(GameEventType.refreshPetSelectState, index);
    else if (!isOpen) askToBuy();
  }, drawSlot);
}

export function drawStars(cell: Cell, level: number) {
  light(
    stars.map((star) => cell.getChild(star)),
    level,
  );
}

function askToBuy() {
  GameCommonFunc.showDialogAlert({
    alertContent: '是否花费300钻石,开启一个英灵格',
    callBack: () => send(new Msg.yinglingmianban({ leixing: PetRequest.buySlot }), 'yinglingmianbanRet'),
  });
}
