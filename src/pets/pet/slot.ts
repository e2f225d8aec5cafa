import { GameCommonFunc } from '../../common/game';
import { GameEventType } from '../../constants/events';
import { PetRequest } from '../../constants/pets';
import { DataPet } from '../../data/pets/pet';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { raise } from '../../framework/events';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import { light } from './stars';

type Cell = Button<'yingling.PetSlot'>;

interface Slot {
  readonly pet?: Msg.yinglingmianbanDB;
  readonly isOpen: boolean;
}

const stars = ['n13', 'n12', 'n11', 'n10', 'n9'] as const;
const ofPet = ['n14', 'n15', 'n6', 'n17', 'n16', ...stars] as const;

export function drawSlot(cell: Cell, index: number, { pet, isOpen }: Slot) {
  const row = pet && GameDBCfg.Instance.getPetCfg(pet.id);
  cell.getChild('n5').url = `ui://yingling/${isOpen ? (row ? 'dk1' : 'dk') : 'dk2'}`;
  cell.getChild('n7').visible = !!row && pet!.chuzhan !== 0;
  for (const name of ofPet) cell.getChild(name).visible = !!row;
  if (row) {
    cell.getChild('n6').url = `ui://yingling/touda_${row.FeatureID}`;
    cell.getChild('n17').url = GameCommonFunc.getItemQualityIconURL(row.Quality);
    cell.getChild('n14').text = row.Name;
    cell.getChild('n14').color = GameCommonFunc.getQualityColorStr(row.Quality);
    cell.getChild('n15').text = `lv.${model(DataPlayer).lv}`;
    drawStars(cell, pet!.xj);
  }
  cell.onlyClick(() => {
    if (pet) pick(pet, index);
    else if (!isOpen) askToBuy();
  }, drawSlot);
}

export function drawStars(cell: Cell, level: number) {
  light(
    stars.map((star) => cell.getChild(star)),
    level,
  );
}

/** The model follows when the server has told of it. */
function pick({ ylid }: Msg.yinglingmianbanDB, index: number) {
  const data = model(DataPet);
  if (ylid === data.currentSelectPetOId) return;
  data.getSinglePetData(ylid);
  raise(GameEventType.refreshPetSelectState, index);
}

function askToBuy() {
  GameCommonFunc.showDialogAlert({
    alertContent: '是否花费300钻石,开启一个英灵格',
    callBack: () => ask(new Msg.yinglingmianban({ leixing: PetRequest.buySlot }), 'yinglingmianbanRet'),
  });
}
