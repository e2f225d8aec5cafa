import { tellTotal } from '../../common/attributeBonus';
import { Total } from '../../constants/buildings';
import { DataPub } from '../../data/innerCity/pub';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import type { Control } from '../../ui/control';
import type { Label } from '../../ui/label';
import type { ProgressBar } from '../../ui/progressBar';

/** Of each guest: portrait, name, level, mark, favour and button. */
const slots = [
  ['n65', 'n67', 'n70', 'n108', 'n68', 'n100'],
  ['n96', 'n73', 'n76', 'n109', 'n74', 'n101'],
  ['n97', 'n79', 'n82', 'n110', 'n80', 'n102'],
  ['n98', 'n85', 'n88', 'n111', 'n86', 'n103'],
  ['n99', 'n91', 'n94', 'n112', 'n92', 'n104'],
] as const;

/** Who sits in the tavern, and how well the player knows each of them. */
export class Dialogjiuguan extends BaseDialog<'Jiuguan.DialogNPC'> {
  private readonly pub = model(DataPub);
  private guests: NPCItem[] = [];

  onInit() {
    super.onInit();
    this.getControl('n2').onClick(this.leave, this);
    this.getControl('n230').onClick(() => tellTotal(Total.guests, this.getControl('n299')), this);
    this.guests = slots.map((names) => new NPCItem(names.map((name) => this.getControl(name)) as GuestControls));
  }

  onResume() {
    super.onResume();
    this.hear('jiuguannpcmianbanRet', this.refresh);
    send(new Msg.jiuguannpcmianban());
  }

  private refresh(data: Msg.jiuguannpcmianbanRet) {
    data.sj.sort((a, b) => a.id - b.id);
    this.pub.setjiuguanData(data);
    data.sj.slice(0, slots.length).forEach((guest, i) => this.guests[i].refreshUI(guest));
  }

  private async leave() {
    await show('DialogPub');
    this.hide();
  }
}

type GuestControls = [face: Control, name: Control, level: Label, mark: Control, favour: ProgressBar, talk: Button];

class NPCItem {
  private guest?: Msg.jiuguannpcDB;

  constructor(private readonly controls: GuestControls) {
    const [, , , , , talk] = controls;
    talk.onClick(this.talk, this).enabled = false;
  }

  refreshUI(guest: Msg.jiuguannpcDB) {
    this.guest = guest;
    const [face, name, level, mark, favour, talk] = this.controls;
    const isOpen = guest.openFlag === 1;
    talk.enabled = isOpen;
    mark.visible = isOpen;
    for (const part of [face, name, level, favour]) part.grayed = !isOpen;
    level.text = `好友度${guest.lv}级`;
    favour.setRange(0, guest.maxhgd, guest.hgd);
  }

  private talk() {
    model(DataPub).currentNPCMsg = this.guest;
    void show('Dialogjiuguanduihua');
  }
}
