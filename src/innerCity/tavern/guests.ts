/*
 * Lists five guests with the level and progress of their friendship, and opens a talk with those
 * who are available. Each time the screen resumes, it asks for the list; the answer is sorted,
 * stored in DataPub and handed out by position. Pressing a talk button puts the guest into
 * DataPub.currentNPCMsg, where the talk screen finds it.
 */
import { tellTotal } from '../../common/attributeBonus';
import { Total } from '../../constants/buildings';
import { DataPub } from '../../data/innerCity/pub';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import type { Button } from '../../ui/button';
import type { Control } from '../../ui/control';
import type { Label } from '../../ui/label';
import type { ProgressBar } from '../../ui/progressBar';

/** The controls of the five guests. */
const slots = [
  { face: 'n65', name: 'n67', level: 'n70', mark: 'n108', favour: 'n68', talk: 'n100' },
  { face: 'n96', name: 'n73', level: 'n76', mark: 'n109', favour: 'n74', talk: 'n101' },
  { face: 'n97', name: 'n79', level: 'n82', mark: 'n110', favour: 'n80', talk: 'n102' },
  { face: 'n98', name: 'n85', level: 'n88', mark: 'n111', favour: 'n86', talk: 'n103' },
  { face: 'n99', name: 'n91', level: 'n94', mark: 'n112', favour: 'n92', talk: 'n104' },
] as const;

/** The tavern's guests, and how well the player knows each of them. */
export class Dialogjiuguan extends BaseDialog<'Jiuguan.DialogNPC'> {
  private readonly pub = model(DataPub);
  private guests: NPCItem[] = [];

  onInit() {
    super.onInit();
    this.getControl('n2').onClick(this.leave, this);
    this.getControl('n230').onClick(() => tellTotal(Total.guests, this.getControl('n299')), this);
    this.guests = slots.map((slot) => new NPCItem(this.getControls(slot)));
  }

  onResume() {
    super.onResume();
    this.hear('jiuguannpcmianbanRet', this.refresh);
    send(new Msg.jiuguannpcmianban(), 'jiuguannpcmianbanRet');
  }

  private refresh(data: Msg.jiuguannpcmianbanRet) {
    // Places are given by position, so sorting by id keeps the guests in the same order however
    // the server sends them.
    data.sj.sort((a, b) => a.id - b.id);
    this.pub.setjiuguanData(data);
    // Guests beyond the fifth have no place here and are left out.
    data.sj.slice(0, slots.length).forEach((guest, i) => this.guests[i].refreshUI(guest));
  }

  private async leave() {
    await show('DialogPub');
    this.hide();
  }
}

interface GuestControls {
  face: Control;
  name: Control;
  level: Label;
  mark: Control;
  favour: ProgressBar<'Common.ProgressRose'>;
  talk: Button<'Common.ButtonBare'>;
}

class NPCItem {
  private guest?: Msg.jiuguannpcDB;

  constructor(private readonly controls: GuestControls) {
    // Stays disabled until refreshUI() has stored a guest who is open, so that a press always has
    // a guest to pass on.
    controls.talk.onClick(this.talk, this).enabled = false;
  }

  refreshUI(guest: Msg.jiuguannpcDB) {
    this.guest = guest;
    const { face, name, level, mark, favour, talk } = this.controls;
    // Any other value than 1 greys the guest, hides the mark and disables the talk.
    const isOpen = guest.openFlag === 1;
    talk.enabled = isOpen;
    mark.visible = isOpen;
    for (const part of [face, name, level, favour]) part.grayed = !isOpen;
    level.text = `好友度${guest.lv}级`;
    // The bar runs from 0 to maxhgd and stands at hgd: 30 of 100, for example.
    favour.setRange(0, guest.maxhgd, guest.hgd);
  }

  private talk() {
    // Before the list, the last guest's answers come, which would be taken for this one's.
    if (isAwaited('jiuguannpcmianbanRet')) return;
    // Must be set before the screen is shown, since that screen reads the guest as it resumes.
    model(DataPub).currentNPCMsg = this.guest;
    void show('Dialogjiuguanduihua');
  }
}
