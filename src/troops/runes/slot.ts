import { GameCommonFunc } from '../../common/game';
import { GameEventType } from '../../constants/events';
import { RuneRequest } from '../../constants/troops';
import type { SkillRow } from '../../data/rows';
import { show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

/** One of the two slots for runes that are taken into battle. */
export class RuneSlot {
  private rune?: SkillRow;

  constructor(
    private readonly root: Component<'budui.RuneSlot'>,
    private readonly slot: number,
  ) {
    root.getChild('equip').onClick(() => void show('Dialogfuwenzhuangbei', slot), this);
    root.getChild('remove').onClick(this.remove, this);
    this.hold();
  }

  /** Takes what the server tells of a rune: it is in this slot, or elsewhere. */
  refresh(rune: SkillRow, isHere: boolean) {
    if (isHere) this.hold(rune);
    else if (this.rune?.ICON === rune.ICON) this.hold();
  }

  /** Without a rune the slot is empty. */
  hold(rune?: SkillRow) {
    this.rune = rune;
    const { root } = this;
    root.getChild('icon').url = rune ? GameCommonFunc.getItemIconURL(rune.ICON) : '';
    root.getChild('name').text = rune?.Name ?? '未装备';
    root.getChild('hint').visible = !rune;
    root.getChild('equip').visible = !rune;
    root.getChild('remove').visible = !!rune;
  }

  private remove() {
    const { rune, slot } = this;
    if (!rune) return;
    send(new Msg.fuwenmianban({ type: RuneRequest.takeOut, id: rune.id, zhaungbeiid: slot }), 'fuwenmianbanRet');
    raise(GameEventType.refreshxiexiafuwen, { id: rune.id, zb: slot });
  }
}
