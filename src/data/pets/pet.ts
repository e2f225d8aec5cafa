import { GameEventType } from '../../constants/events';
import { freeSlot, none, PetRequest, petSlots } from '../../constants/pets';
import { BaseData, model } from '../../framework/data';
import { raise } from '../../framework/events';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited, type Waiting } from '../../net/requests';
import { DataPlayer } from '../player/player';
import { GameDBCfg } from '../tables';

/** The pet that the player has chosen in the pets' screen. */
export class DataPet extends BaseData {
  readonly ResiAttackPropertyName: Record<number, string> = {
    1: '火系',
    2: '水系',
    3: '电系',
    4: '风系',
    5: '暗系',
    6: '光系',
  };
  readonly gradeName: Record<number, string> = { 1: '初级', 2: '中级', 3: '高级' };

  currentSelectPetOId = '';
  currenSelectPetBaseId = 0;
  /** The pet that the player has tapped. It is the chosen one once its record has come. */
  wanted = '';
  /** What the chosen one wears, by slot. */
  readonly currentSelectPetEquipData = new Map<number, Msg.itemdb>();
  /** The slot whose piece was looked at last; it may be taken off. */
  equipOutPos = 0;
  /** "0" when none is deployed. */
  currenBattleId = none;
  /** The part of the pets' screen that shows the chosen pet. It takes no taps until the pet's record has come. */
  view?: Waiting;

  /** The pet that the server tells of is the chosen one, unless the player has chosen another since. */
  refreshSinglePetData(pet: Msg.yinglingdangeshuju) {
    if (!pet.oid) return;
    if (pet.oid !== this.wanted && isAwaited('yinglingdangeshuju')) {
      raise(GameEventType.petEnterGradeSuccess, { oid: pet.oid, level: pet.xingji });
      return;
    }
    this.currentSelectPetOId = this.wanted = pet.oid;
    this.currenSelectPetBaseId = pet.id;
    const worn = this.currentSelectPetEquipData;
    worn.clear();
    for (const piece of pet.itemtab) {
      const slot = this.freeSlotFor(piece);
      if (slot) worn.set(slot, piece);
    }
    raise(GameEventType.refreshSinglePetData, pet);
  }

  private freeSlotFor({ id }: Msg.itemdb) {
    const { position = 0 } = GameDBCfg.Instance.getItemCfg(id) ?? {};
    return freeSlot(position, (slot) => !this.currentSelectPetEquipData.has(slot));
  }

  /** Of all pets. */
  refreshDeployed({ sj }: Msg.yinglingmianbanRet) {
    const deployed = sj.findLast(({ chuzhan }) => chuzhan === 1);
    this.currenBattleId = deployed?.ylid ?? none;
    // Where the server sends no players, as in the monster forest, the player's figure is drawn from this.
    model(DataPlayer).ylID = String(deployed?.id ?? none);
  }

  getSinglePetData(oid: string) {
    if (oid) ask(new Msg.yinglingmianban({ leixing: PetRequest.detail, oid }), 'yinglingdangeshuju', this.view);
  }

  /** For a tab that opens. It may still show another pet, so nobody is the chosen one until the record has come. */
  getCurrentShowPetData() {
    this.currentSelectPetOId = '';
    this.getSinglePetData(this.wanted);
  }

  /** Where a piece goes: into a free slot, else into the last that fits, whose piece makes room. 0 if none fits. */
  getCanEquipPos(item: Msg.itemdb): number {
    const { position = 0 } = GameDBCfg.Instance.getItemCfg(item.id) ?? {};
    return this.freeSlotFor(item) || petSlots.lastIndexOf(position) + 1;
  }

  getPetAttributeDisPlay(id: number): string {
    return ['成    长', '力量资质', '护甲资质', '智力资质', '体质资质'][id] ?? '';
  }

  getPetTypeDisplay(element: number, grade: number): string | undefined {
    const [gradeName, elementName] = [this.gradeName[grade], this.ResiAttackPropertyName[element]];
    return gradeName && elementName && `${gradeName}${elementName}精灵`;
  }

  /** The next hero has other pets. */
  clear() {
    this.currentSelectPetOId = this.wanted = '';
    this.currenSelectPetBaseId = 0;
    this.currentSelectPetEquipData.clear();
    this.equipOutPos = 0;
    this.currenBattleId = none;
  }
}
