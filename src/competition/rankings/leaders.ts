/*
 * Shows the first five of the ranking on pedestals and lets the player worship them. Opening the
 * dialog sends a request, whose answer comes back as the event rankTopFive and is dealt out to the
 * slots by index. Each slot then sends its own worship request.
 */
import { PaperDoll } from '../../actors/paperDoll';
import { GameEventType } from '../../constants/events';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const places = ['place1', 'place2', 'place3', 'place4', 'place5'] as const;
/**
 * The entry in worshipTab that leaves a place open for worship.
 */
const canWorship = 0;

/** The leaders of the rankings, on their pedestals. */
export class Diaglogbangshou extends BaseDialog<'Paihangbang.Diaglogbangshou'> {
  private slots: itemTopFive[] = [];

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('board').onClick(() => void show('Diaglogzongbang'), this);
    // Places count from 1, slots from 0.
    this.slots = places.map((name, i) => new itemTopFive(this.getControl(name), i + 1));
  }

  onResume(data?: unknown) {
    super.onResume(data);
    // Listening comes before asking, so that the answer finds its listener.
    this.on(GameEventType.rankTopFive, this.onRefresh);
    send(new Msg.PHBopen({ type: 0 }));
  }

  private onRefresh({ kingTab, worshipTab }: Msg.openPhbRet) {
    // The cut keeps the index within the five slots if more holders come. With fewer, the
    // remaining pedestals stay as they are.
    for (const [i, holder] of kingTab.slice(0, places.length).entries()) {
      this.slots[i].refreshUI(holder, worshipTab[i] === canWorship);
    }
  }
}

/** A pedestal, and who stands on it. */
class itemTopFive {
  private readonly doll: PaperDoll;

  constructor(
    private readonly pedestal: Component<'Paihangbang.Pedestal'>,
    private readonly place: number,
  ) {
    this.doll = new PaperDoll(pedestal.getChild('figure'), 0.72);
    pedestal.getChild('detail').visible = false;
    // Worship stays shut until an answer names a holder and opens the place.
    pedestal.getChild('worship').onClick(this.onClickbtnMobai, this).enabled = false;
  }

  /**
   * An empty name means that nobody holds the place: the vacant sign shows, the doll is hidden and
   * worship is shut.
   */
  refreshUI({ name, job, sex, yifu, wuqi }: Msg.playwaiguan, isOpen: boolean) {
    const { pedestal } = this;
    pedestal.getChild('name').text = name || '虚位以待';
    pedestal.getChild('vacant').visible = !name;
    pedestal.getChild('worship').enabled = !!name && isOpen;
    this.doll.visible = !!name;
    if (name) void this.doll.show({ job, sex, clothes: yifu, weapon: wuqi });
  }

  private onClickbtnMobai() {
    // The place, from 1 to 5, tells the server who is meant.
    ask(new Msg.PHBopen({ mobai: this.place }));
  }
}
