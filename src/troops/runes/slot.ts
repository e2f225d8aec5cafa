import { GameCommonFunc } from '../../common/game';
import { GameEventType } from '../../constants/events';
import type { SkillRow } from '../../data/rows';
import { show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const takeOut = 7;

/** One of the two runes that go into battle. */
export class RuneSlot {
  private id = 0;

  constructor(
    private readonly root: Component<'budui.RuneSlot'>,
    private readonly slot: number,
  ) {
    root.getChild('equip').onClick(() => void show('Dialogfuwenzhuangbei', slot), this);
    root.getChild('remove').onClick(this.remove, this);
    this.clear();
  }

  hold({ id, ICON, Name }: SkillRow) {
    this.id = id;
    this.root.getChild('icon').url = GameCommonFunc.getItemIconURL(ICON);
    this.root.getChild('name').text = Name;
    this.refreshButtons();
  }

  clear() {
    this.id = 0;
    this.root.getChild('icon').url = '';
    this.root.getChild('name').text = '未装备';
    this.refreshButtons();
  }

  private refreshButtons() {
    this.root.getChild('hint').visible = !this.id;
    this.root.getChild('equip').visible = !this.id;
    this.root.getChild('remove').visible = !!this.id;
  }

  private remove() {
    const { id, slot } = this;
    send(new Msg.fuwenmianban({ type: takeOut, id, zhaungbeiid: slot }));
    raise(GameEventType.refreshxiexiafuwen, { id, zb: slot });
  }
}
