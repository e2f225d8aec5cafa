/*
 * Shows the second role's figure, equipment and power, or an offer to create the role if there is
 * none. Whether it exists is known only from the server's answer, which onResume requests and
 * which also follows a creation. That answer stores job and sex in the shared player model and
 * sets the flag that the figure and the power depend on. Events from the model redraw the parts in
 * between.
 */
import { PaperDoll } from '../../actors/paperDoll';
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import { EquipItem } from './slots';

/**
 * The second role's equipment lies in the same map as the hero's, under the numbers 9 to 16. Cell
 * 0 therefore belongs to slot 9.
 */
const slots = [9, 10, 11, 12, 13, 14, 15, 16] as const;
const look = 0;
const answer = 'dierzhujiaomianbanret';

/** The second role, who fights beside the hero with separate equipment. */
export class PanelSecondRole extends BasePanel<'BAG.panldierjuese'> {
  private readonly player = model(DataPlayer);
  private isCreatedSecondRole = false;
  private doll!: PaperDoll;
  private cells: EquipItem[] = [];

  onInit() {
    this.doll = new PaperDoll(this.getControl('doll'), 0.9);
    this.cells = slots.map((slot) => new EquipItem(this.getControl(`slot${slot}`)));
    // The false makes the attribute panel show the second role instead of the hero, its default.
    this.getControl('attributes').onClick(() => this.dlg.showPanel('PanelAttribute', false), this);
    this.getControlByPath('alone.create').onClick(this.onClickCreate, this);
    // The offer stays hidden until an answer says that there is no second role, so it does not
    // appear for a moment to those who have one.
    this.getControl('alone').visible = false;
  }

  onResume() {
    const { player } = this;
    // From now on equipment from the bag goes to the second role.
    player.isShowMainRole = false;
    this.on(DataPlayer.refreshEquip, this.onEquipRefresh, player.event);
    this.on(DataPlayer.refreshAttribute, this.refreshFightNumber, player.event);
    this.on(DataPlayer.refreshFeature, this.refreshDoll, player.event);
    // Listening starts before the request goes out, so the handler is in place for its answer.
    this.hear(answer, this.onPanelRet);
    send(new Msg.dierzhujiamianban({ type: look }), answer);
    this.onEquipRefresh();
    this.refreshFightNumber();
  }

  /** The choice may have been made already. */
  private onClickCreate() {
    if (!isAwaited(answer)) void show('DialogCreateSecondRole');
  }

  private onPanelRet({ job, sex }: Msg.dierzhujiaomianbanret) {
    this.player.secondRoleJob = job;
    this.player.secondRoleSex = sex;
    // Job 0 means that no second role exists. The flag is set before the two refreshes below,
    // since both read it.
    this.isCreatedSecondRole = job !== 0;
    this.getControl('alone').visible = job === 0;
    this.refreshDoll();
    this.refreshFightNumber();
  }

  private onEquipRefresh() {
    for (const [i, cell] of this.cells.entries()) cell.setInfo(this.player.equips.get(slots[i]));
    this.refreshDoll();
  }

  private refreshFightNumber() {
    // The number is written even while its box is hidden, so it is ready once the role exists.
    this.getControl('strength').visible = this.isCreatedSecondRole;
    this.getControlByPath('strength.power').text = String(this.player.secondRoleFightNum);
  }

  private refreshDoll() {
    // Without this test an equipment event could draw a figure for a role that has not been
    // created.
    if (this.isCreatedSecondRole) void this.doll.show(this.player.looksOfSecondRole);
  }
}
