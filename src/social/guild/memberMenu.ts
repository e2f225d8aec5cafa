import { GuildLogic } from '../../common/guild';
import { EmOfficialRank } from '../../constants/guild';
import { FriendSendMsgType } from '../../constants/people';
import { DataOtherPlayerInfo } from '../../data/people/people';
import { model } from '../../framework/data';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import type { Control } from '../../ui/control';

type Member = Msg.hanghuiwanjiashujudb;

const { HuiZhang, FuHuiZhang, GuanYuan, QunZhong } = EmOfficialRank;
const gap = 8;
const pad = 18;

/** Each office, and the offices whose holders may appoint to it. */
const offices = [
  { entry: 'leader', office: HuiZhang, by: [HuiZhang] },
  { entry: 'viceLeader', office: FuHuiZhang, by: [HuiZhang] },
  { entry: 'officer', office: GuanYuan, by: [HuiZhang, FuHuiZhang] },
  { entry: 'member', office: QunZhong, by: [HuiZhang, FuHuiZhang, GuanYuan] },
] as const;

/** The menu beside a member's row: befriend, view, appoint or expel. */
export class ActionPaneloObj {
  private readonly actions;
  private readonly appointments;
  private member?: Member;
  /** The player's own office. */
  private office = QunZhong;

  constructor(private readonly panel: Component<'gonghui.DialogGonghuichengyuan.menu'>) {
    this.actions = panel.getChild('actions');
    this.appointments = panel.getChild('offices');
    this.actions.getChild('close').onClick(this.hide, this);
    const entries = {
      befriend: ({ name }: Member) =>
        send(new Msg.haoyoushengqing({ type: FriendSendMsgType.applyForAddFriend, name })),
      view: ({ name }: Member) => model(DataOtherPlayerInfo).toViewNetPlayerInfo(name),
      appoint: () => this.openAppointments(),
      kick: ({ name }: Member) => {
        GuildLogic.Instance.kickoutMember(name, this.panel);
        this.hide();
      },
    };
    for (const [entry, does] of Object.entries(entries)) {
      this.actions.getChild(entry as 'kick').onClick(() => {
        this.appointments.visible = false;
        if (this.member) does(this.member);
      }, this);
    }
    for (const { entry, office } of offices) {
      this.appointments.getChild(entry).onClick(() => this.appoint(office), this);
    }
  }

  /** `pos` is the upper right corner of the member's row, on the stage. */
  show(pos: { x: number; y: number }, playerInfo: Member) {
    this.member = playerInfo;
    this.panel.visible = true;
    this.appointments.visible = false;
    this.layOut();
    const { parent } = this.panel;
    const place = parent!.stageToLocal(pos.x, pos.y);
    const lowest = parent!.height - this.actions.height - pad;
    this.panel.setPosition(place.x - this.actions.width - pad, Math.max(Math.min(place.y, lowest), pad));
  }

  hide() {
    this.panel.visible = false;
    this.member = undefined;
  }

  /** Keeps the open menu up to date when the server has sent a new list of members. */
  follow(members: readonly Member[], office: EmOfficialRank) {
    this.office = office;
    this.member = members.find(({ oid }) => oid === this.member?.oid);
    if (this.member) this.layOut();
    else this.hide();
  }

  private layOut() {
    const leads = this.office > 0;
    const child = (entry: 'befriend' | 'view' | 'appoint' | 'kick') => this.actions.getChild(entry);
    child('befriend').visible = this.member?.haoyou === 0;
    child('appoint').visible = child('kick').visible = leads;
    stack(this.actions, [child('befriend'), child('view'), child('appoint'), child('kick')]);
  }

  private openAppointments() {
    for (const { entry, by } of offices) {
      this.appointments.getChild(entry).visible = (by as readonly EmOfficialRank[]).includes(this.office);
    }
    stack(
      this.appointments,
      offices.map(({ entry }) => this.appointments.getChild(entry)),
    );
    this.appointments.visible = true;
  }

  private appoint(office: EmOfficialRank) {
    if (this.member) GuildLogic.Instance.changePermission(this.member.name, office, this.panel);
    this.appointments.visible = false;
  }
}

/** Puts the visible entries one below the other, and fits the menu's height to them. */
function stack(menu: Control, entries: readonly Control[]) {
  let y = pad;
  for (const entry of entries.filter(({ visible }) => visible)) {
    entry.y = y;
    y += entry.height + gap;
  }
  menu.height = y - gap + pad;
}
