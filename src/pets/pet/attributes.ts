/*
 * Shows the selected pet with its gear, skills and power, and lets the player deploy or sacrifice
 * it. `onResume` disables the controls, registers `draw` and then asks for the pet, whose record
 * comes back as an event. `draw` keeps that record in `pet`, on which deploying, sacrificing and
 * switching views depend: without it they do nothing. The side views are made at first use, kept
 * in `made`, and given the current pet whenever one is shown.
 */
import { GameCommonFunc } from '../../common/game';
import { showFace } from '../../common/itemCell';
import { ItemTipsManager } from '../../common/itemTips';
import { GameEventType } from '../../constants/events';
import { ViewEquipType } from '../../constants/items';
import { beadsOfPet, none, PetRequest } from '../../constants/pets';
import { DataPet } from '../../data/pets/pet';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { PetLook } from './look';
import { drawSkills } from './skillButton';
import { type AnyView, createView } from './views';

/** The panel's controls. */
const part = {
  name: 'n1',
  kind: 'n24',
  figure: 'n52',
  power: 'n40',
  deploy: 'n51',
  sacrifice: 'n48',
  view: 'n37',
} as const;
/**
 * The order matters: the index plus 1 is the slot, so `n29` is slot 1 and `n34` slot 6.
 */
const gear = ['n29', 'n30', 'n31', 'n32', 'n33', 'n34'] as const;
const views = ['n26', 'n27', 'n28'] as const;
/** Renaming and the stars, which aren't in use. */
const hidden = ['n25', 'n46', 'n45', 'n44', 'n43', 'n42'] as const;
const withPet = ['n47', part.sacrifice, part.deploy, ...views] as const;

/** The choices of `part.deploy`. */
const [deployed, resting] = [0, 1];

/** A pet as it is: its gear, its skills, and at the side one of three views. */
export class PanelPetAttribute extends BasePanel<'yingling.Panlshuxing'> {
  private readonly data = model(DataPet);
  private look!: PetLook;
  private pet?: Msg.yinglingdangeshuju;
  /**
   * Index of the chosen view. It outlasts a change of pet and a pause, so `draw` brings the same
   * view back.
   */
  private view = 0;
  private readonly made = new Map<number, AnyView>();

  onInit() {
    this.look = new PetLook(this.root, this.getControl(part.figure));
    for (const name of hidden) this.getControl(name).visible = false;
    for (const [i, name] of gear.entries()) this.getControl(name).onClick(() => this.tellGear(i + 1), this);
    for (const [i, name] of views.entries()) this.getControl(name).onClick(() => this.showView(i), this);
    this.getControl(part.sacrifice).onClick(this.askToSacrifice, this);
    this.getControl(part.deploy).onChange(this.deploy, this);
    drawSkills((name) => this.getControl(name));
  }

  onResume() {
    this.enable(false);
    this.on(GameEventType.refreshSinglePetData, this.draw);
    this.data.getCurrentShowPetData();
  }

  private enable(hasPet: boolean) {
    for (const name of ['n35', 'n41'] as const) this.getControl(name).visible = hasPet;
    for (const name of withPet) this.getControl(name).enabled = hasPet;
  }

  private draw(pet: Msg.yinglingdangeshuju) {
    this.pet = pet;
    this.enable(true);
    const row = GameDBCfg.Instance.getPetCfg(pet.id);
    this.getControl(part.name).text = row?.Name ?? '';
    const type = row && this.data.getPetTypeDisplay(Number(row.ResiAttackProperty), row.NeedGrade);
    this.getControl(part.kind).text = type ?? '';
    this.getControl(part.power).text = pet.zhanli;
    for (const [i, name] of gear.entries()) {
      const slot = this.getControl(name);
      // An empty slot passes undefined, so each slot is redrawn and none is left as the former pet
      // had it.
      showFace(slot.getChild('n2'), slot.getChild('n3'), this.data.currentSelectPetEquipData.get(i + 1)?.id);
    }
    this.look.show(pet.id);
    // Must come after `pet` is set, since `showView` returns at once without one and hands it to
    // the view.
    this.showView(this.view);
    // Either sign is enough: the pet's own flag or the model's id of the pet in battle.
    const isDeployed = pet.chuzhan === 1 || pet.oid === this.data.currenBattleId;
    this.getControl(part.deploy).selectedIndex = isDeployed ? deployed : resting;
    drawSkills((name) => this.getControl(name), pet);
  }

  /** Asks for the pet again, so that the control shows what the server has decided, also when it refuses. */
  private deploy() {
    if (!this.pet) return;
    // The control has already changed when this runs, so its index is the player's wish and not
    // yet the server's state.
    const isWanted = this.getControl(part.deploy).selectedIndex === deployed;
    send(new Msg.yinglingchuzhan({ oid: isWanted ? this.pet.oid : none }), 'yinglingdangeshuju');
    this.data.getSinglePetData(this.pet.oid);
  }

  private askToSacrifice() {
    // `oid` is taken now and not in the callback, so a confirmation concerns the pet named in the
    // question even if another is drawn meanwhile.
    const { oid, id } = this.pet ?? {};
    const row = id ? GameDBCfg.Instance.getPetCfg(id) : undefined;
    if (!row) return;
    GameCommonFunc.showDialogAlert({
      alertContent: `是否确认献祭[${row.Name}]\n献祭可获得[凝神珠]*${beadsOfPet(row.Quality)}`,
      callBack: () =>
        ask(new Msg.yinglingmianban({ leixing: PetRequest.sacrifice, oid }), 'yinglingmianbanRet', this.data.view),
    });
  }

  private showView(index: number) {
    if (!this.pet) return;
    this.view = index;
    // `makeView` adds the new view to `made` before the loop below, which therefore shows it and
    // hides the others in one pass.
    const view = this.made.get(index) ?? this.makeView(index);
    for (const [i, other] of this.made) other.show(i === index);
    view.draw(this.pet);
  }

  private makeView(index: number) {
    const view = createView(index);
    // The control serves as a marker: the view is placed where it stands.
    const { x, y } = this.getControl(part.view);
    view.root.setPosition(x, y);
    this.root.addChild(view.root);
    this.made.set(index, view);
    return view;
  }

  private tellGear(slot: number) {
    const piece = this.data.currentSelectPetEquipData.get(slot);
    if (!piece) return;
    // Set before the tips are opened, so that the slot is already known by then.
    this.data.equipOutPos = slot;
    ItemTipsManager.Instance.showPetEquipTipsByOid(piece, this.data.currentSelectPetOId, ViewEquipType.petBody);
  }

  /**
   * The views are hidden but kept. The next `draw` shows the chosen one again.
   */
  onPause() {
    for (const view of this.made.values()) view.show(false);
  }
}
