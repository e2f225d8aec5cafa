import { GameEventType } from '../../constants/events';
import { none, PetRequest } from '../../constants/pets';
import { DataPet } from '../../data/pets/pet';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { BasePanel } from '../../framework/panel';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { PanelPetEnterGrade } from './advance';
import { PanelPetAttribute } from './attributes';
import { PanelEquipOp } from './bench/tab';
import { PanelPetSkill } from './skills';
import { drawSlot, drawStars } from './slot';
import { PanelPetStrength } from './strengthen';

/** Two tabs that aren't open yet: their buttons stay disabled. */
class PanelGodHead extends BasePanel<'yingling.Panlshenge'> {}
class PanelPetMerge extends BasePanel<'yingling.Panlronghe'> {}

/** The screen's controls. */
const part = { place: 'n8', slots: 'n17' } as const;
/** In a slot: the frame of the chosen one. */
const chosenFrame = 'n8';

const tabs = [
  { button: 'n9', panel: 'PanelPetAttribute', component: 'Panlshuxing', cls: PanelPetAttribute },
  { button: 'n10', panel: 'PanelPetEnterGrade', component: 'Panljinjie', cls: PanelPetEnterGrade },
  { button: 'n11', panel: 'PanelPetStrength', component: 'Panlqianghua', cls: PanelPetStrength },
  { button: 'n12', panel: 'PanelPetSkill', component: 'PanlJineng', cls: PanelPetSkill },
  { button: 'n13', panel: 'PanelGodHead', component: 'Panlshenge', cls: PanelGodHead },
  { button: 'n14', panel: 'PanelPetMerge', component: 'Panlronghe', cls: PanelPetMerge },
  { button: 'n15', panel: 'PanelEquipOp', component: 'Panlzhuangbei', cls: PanelEquipOp },
] as const;

/** The player's pets in their slots, and one tab about the one that is chosen. */
export class DialogYingLingMian extends BaseDialog<'yingling.DialogYingLingMian'> {
  private readonly data = model(DataPet);
  private pets: readonly Msg.yinglingmianbanDB[] = [];
  /** The chosen slot; -1 before there is one. */
  private selected = -1;

  onInit() {
    super.onInit();
    this.getControl('n1').onClick(this.close, this);
    this.addTabs('yingling', tabs, this.getControl(part.place));
    this.data.view = this.getControl(part.place);
    for (const closed of ['n13', 'n14'] as const) this.getControl(closed).enabled = false;
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('yinglingmianbanRet', this.refreshList);
    this.on(GameEventType.refreshPetSelectState, this.choose);
    this.on(GameEventType.refreshSinglePetData, ({ oid }) => this.select(this.slotOf(oid)));
    this.on(GameEventType.petEnterGradeSuccess, this.refreshStars);
    send(new Msg.yinglingmianban({ leixing: PetRequest.list, oid: none }), 'yinglingmianbanRet');
  }

  /** Without a pet no tab is shown. */
  protected showTab(index?: number) {
    if (this.pets.length > 0) super.showTab(index);
    else this.showOnly(undefined, tabs);
  }

  private refreshList({ gezimaxnum, gezinum, sj }: Msg.yinglingmianbanRet) {
    const chosen = this.pets[this.selected]?.ylid;
    this.pets = sj;
    const slots = this.getControl(part.slots);
    slots.itemRenderer = (slot, cell) => drawSlot(cell, slot, { pet: sj[slot], isOpen: slot < gezinum });
    slots.numItems = gezimaxnum;
    const kept = this.slotOf(chosen);
    this.choose(kept >= 0 ? kept : sj[this.selected] ? this.selected : 0);
    this.getControlByPath('n8.none').visible = sj.length === 0;
    this.showTab(tabs.findIndex(({ button }) => this.getControl(button).selected));
  }

  /** After a sacrifice another pet may be in the chosen slot: then its details are asked for. */
  private choose(slot: number) {
    const pet = this.pets[slot];
    this.select(pet ? slot : -1);
    if (pet?.ylid === this.data.wanted && pet.ylid === this.data.currentSelectPetOId) return;
    this.data.wanted = pet?.ylid ?? '';
    if (tabs.some(({ panel: tab }) => this.isPanelShow(tab))) this.data.getSinglePetData(this.data.wanted);
  }

  private slotOf(oid?: string) {
    return this.pets.findIndex(({ ylid }) => ylid === oid);
  }

  private select(slot: number) {
    this.selected = slot;
    for (const [i, cell] of this.cells.entries()) cell.getChild(chosenFrame).visible = i === slot;
  }

  private get cells() {
    return this.getControl(part.slots).controls as Parameters<typeof drawSlot>[0][];
  }

  private refreshStars({ oid, level }: { oid: string; level: number }) {
    const cell = this.cells[this.slotOf(oid)];
    if (cell) drawStars(cell, level);
  }
}
