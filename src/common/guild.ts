import {
  type Application,
  type Donation,
  type EmOfficialRank,
  GuildBossRequest,
  type Verdict,
} from '../constants/guild';
import { DataGuild } from '../data/guild/guild';
import { model } from '../framework/data';
import { DialogMgr, type ScreenName, show } from '../framework/dialogs';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Control } from '../ui/control';
import type { DataAlert } from './alert';
import { goToFight } from './travel';

const members = 'DialogGonghuichengyuan';

/** Each event opens its screen, or refreshes it. */
const answers: [event: string, screen: ScreenName][] = [
  [DataGuild.Event_DataGuild_OpenJoinGuild, 'DialogJoinGuild'],
  [DataGuild.Event_DataGuild_OpenOtherGuilds, 'DialogOtherGuilds'],
  [DataGuild.Event_DataGuild_OpenGuild, 'DialogGuild'],
  [DataGuild.Event_DataGuild_OpenGuildPlayers, members],
  [DataGuild.Event_DataGuild_OpenApplyManager, 'DialogShenqingguanli'],
  [DataGuild.Event_DataGuild_OpenGuildBoss, 'DialogGonghuiBoss'],
  [DataGuild.Event_DataGuild_OpenGuildTec, 'DIalogGonghuikeji'],
  [DataGuild.Event_DataGuild_OpenGuildPray, 'DIalogGonghuiQidao'],
  [DataGuild.Event_DataGuild_OpenPrayGailv, 'DialogGailv'],
];

/** They close when the server sends the guilds to join: the player is in none any more. */
const screensOfMembers: ScreenName[] = [
  'DialogGuild',
  'DialogOtherGuilds',
  'DialogGonghuichengyuan',
  'DialogShenqingguanli',
  'DialogGonghuiBoss',
  'DialogBOSSPaihangbang',
  'DIalogGonghuikeji',
  'DIalogGonghuiQidao',
  'DialogGailv',
  'DialogGaigonggao',
  'DialogJuanxian',
  'DialogGuildTichu',
];

/**
 * All requests about guilds. The server decides, and its answers open the screens. A `button` takes no taps until the
 * answer has come.
 */
export class GuildLogic {
  private static instance?: GuildLogic;

  static get Instance(): GuildLogic {
    GuildLogic.instance ??= new GuildLogic();
    return GuildLogic.instance;
  }

  /** The next list of members follows a change, not a tap. If its screen was closed meanwhile, it stays closed. */
  private isChange = false;

  private constructor() {
    const { event } = model(DataGuild);
    event.addListener(DataGuild.Event_DataGuild_OpenJoinGuild, closeScreensOfMembers, this);
    for (const [name, screen] of answers) event.addListener(name, () => this.open(screen), this);
  }

  private open(screen: ScreenName) {
    const isLeft = this.isChange && screen === members && !DialogMgr.Instance.dialogVisiable(members);
    if (!isLeft) void show(screen);
  }

  /** The hall of the player's guild or, without one, the list of guilds to join. */
  openGuild() {
    send(new Msg.hanghuimianbandakai());
  }

  createGuild(name: string, button?: Control) {
    ask(new Msg.hanghuichuangjian({ name }), 'hanghuimianbandakairet', button);
  }

  applyGuild(hanghuiname: string, type: Application, button?: Control) {
    const request = new Msg.hanghuishengqing({ hanghuiname, type });
    ask(request, ['hanghuishengqingret', 'hanghuimianbandakairet'], button);
  }

  modifyGuildName(newname: string, button?: Control) {
    ask(new Msg.hanghuigegnhuanmingcheng({ newname }), 'hanghuimianbandakairet', button);
  }

  modifyGuildNotice(text: string) {
    send(new Msg.hanghuigonggaoxiougai({ text }));
  }

  openGuildApplyView(button?: Control) {
    ask(new Msg.hanghuishengqingmianban(), 'hanghuishengqingmianbanret', button);
  }

  getAllGuildMembers(button?: Control) {
    this.isChange = false;
    ask(new Msg.hanghuihuoqusuoyouwanjia(), 'hanghuihuoqusuoyouwanjiaret', button);
  }

  handleApplyAction(oid: string, type: Verdict) {
    ask(new Msg.hanghuiquedingtianjiachengyuan({ oid, type }));
  }

  kickoutMember(tichuname: string) {
    this.isChange = true;
    send(new Msg.hanghuitichuchengyuan({ tichuname }));
  }

  exitGuild() {
    send(new Msg.hanghuiwanjiatuichugonghui());
  }

  changePermission(name: string, quanxian: EmOfficialRank) {
    this.isChange = true;
    send(new Msg.hanghuiquanxiangaibian({ name, quanxian }));
  }

  openGuildBoss(type: GuildBossRequest, button?: Control) {
    const request = new Msg.hanghuibossmianbandakai({ type });
    if (type === GuildBossRequest.challenge) goToFight(request);
    else if (type === GuildBossRequest.look) ask(request, 'hanghuibossmianban', button);
    else send(request);
  }

  forceRefreshPlayerRank() {
    this.openGuildBoss(GuildBossRequest.members);
  }

  getAllGuilds(button?: Control) {
    ask(new Msg.hanghuihuoqusuoyouhanghui(), 'hanghuimeiyouhanghuiret', button);
  }

  guildDonate(type: Donation, num: number, button?: Control) {
    ask(new Msg.hanghuijuanxian({ type, num }), [], button);
  }

  openGuildPrayView(type: number, button?: Control) {
    ask(new Msg.hanghuiqifu({ type }), ['hanghuiqifuRet', 'hhqfQueryProbabilityRet'], button);
  }

  openGuildTecView(id: number, button?: Control) {
    ask(new Msg.hanghuikejidakai({ id }), 'hanghuikejidakairet', button);
  }

  showAlert(dataAlert: DataAlert) {
    void show('DialogGuildTichu', dataAlert);
  }
}

function closeScreensOfMembers() {
  for (const screen of screensOfMembers) DialogMgr.Instance.destroyDialog(screen);
}

export const openGuild = () => GuildLogic.Instance.openGuild();
