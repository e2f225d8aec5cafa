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
import { isAway } from '../framework/moments';
import { SceneMgr } from '../framework/scenes';
import type { MessageName } from '../net/dispatch';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Message } from '../net/schema';
import type { Control } from '../ui/control';
import type { DataAlert } from './alert';
import { goToFight, isUnderWay } from './travel';

/** Each event opens its screen, or refreshes it. */
const answers: [event: string, screen: ScreenName][] = [
  [DataGuild.Event_DataGuild_OpenJoinGuild, 'DialogJoinGuild'],
  [DataGuild.Event_DataGuild_OpenOtherGuilds, 'DialogOtherGuilds'],
  [DataGuild.Event_DataGuild_OpenGuild, 'DialogGuild'],
  [DataGuild.Event_DataGuild_OpenGuildPlayers, 'DialogGonghuichengyuan'],
  [DataGuild.Event_DataGuild_OpenApplyManager, 'DialogShenqingguanli'],
  [DataGuild.Event_DataGuild_OpenGuildBoss, 'DialogGonghuiBoss'],
  [DataGuild.Event_DataGuild_OpenGuildTec, 'DIalogGonghuikeji'],
  [DataGuild.Event_DataGuild_OpenGuildPray, 'DIalogGonghuiQidao'],
  [DataGuild.Event_DataGuild_OpenPrayGailv, 'DialogGailv'],
];

/** They follow no other screen of the guild. */
const fromAnywhere: ScreenName[] = ['DialogGuild', 'DialogJoinGuild'];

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

  /** A control of the screen that has asked for another one. */
  private button?: Control;
  /** Where the player has asked for the hall, until it opens. */
  private scene?: string;

  private constructor() {
    const { event } = model(DataGuild);
    for (const [name, screen] of answers) event.addListener(name, () => this.open(screen), this);
    event.addListener(DataGuild.Event_DataGuild_OpenJoinGuild, closeScreensOfMembers, this);
  }

  /**
   * Opens nothing in a fight or on the way to another place, nor once the player has left the place, has closed the screen that
   * asked, or has asked for another one.
   */
  private open(screen: ScreenName) {
    const isElsewhere = !!this.scene && (isUnderWay() || this.scene !== SceneMgr.Instance.curSceneName);
    this.scene = undefined;
    const hasGoneOn = (this.button?.disposed || this.button?.waits) && !fromAnywhere.includes(screen);
    const isOpen = DialogMgr.Instance.dialogVisiable(screen);
    if (!isAway() && (isOpen || !(isElsewhere || hasGoneOn))) void show(screen);
  }

  private ask(request: Message, answers: MessageName | MessageName[], button?: Control) {
    this.button = button;
    ask(request, answers, button);
  }

  /** The hall of the player's guild or, without one, the list of guilds to join. */
  openGuild() {
    this.scene = SceneMgr.Instance.curSceneName;
    ask(new Msg.hanghuimianbandakai(), ['hanghuimianbandakairet', 'hanghuimeiyouhanghuiret']);
  }

  createGuild(name: string, button?: Control) {
    this.ask(new Msg.hanghuichuangjian({ name }), 'hanghuimianbandakairet', button);
  }

  applyGuild(hanghuiname: string, type: Application, button?: Control) {
    const request = new Msg.hanghuishengqing({ hanghuiname, type });
    this.ask(request, ['hanghuishengqingret', 'hanghuimianbandakairet'], button);
  }

  modifyGuildName(newname: string, button?: Control) {
    this.ask(new Msg.hanghuigegnhuanmingcheng({ newname }), 'hanghuimianbandakairet', button);
  }

  modifyGuildNotice(text: string) {
    send(new Msg.hanghuigonggaoxiougai({ text }));
  }

  openGuildApplyView(button?: Control) {
    this.ask(new Msg.hanghuishengqingmianban(), 'hanghuishengqingmianbanret', button);
  }

  getAllGuildMembers(button?: Control) {
    this.ask(new Msg.hanghuihuoqusuoyouwanjia(), 'hanghuihuoqusuoyouwanjiaret', button);
  }

  handleApplyAction(oid: string, type: Verdict, row?: Control) {
    this.ask(new Msg.hanghuiquedingtianjiachengyuan({ oid, type }), [], row);
  }

  kickoutMember(tichuname: string, menu?: Control) {
    this.ask(new Msg.hanghuitichuchengyuan({ tichuname }), [], menu);
  }

  exitGuild() {
    send(new Msg.hanghuiwanjiatuichugonghui());
  }

  changePermission(name: string, quanxian: EmOfficialRank, menu?: Control) {
    this.ask(new Msg.hanghuiquanxiangaibian({ name, quanxian }), [], menu);
  }

  openGuildBoss(type: GuildBossRequest, button?: Control) {
    const request = new Msg.hanghuibossmianbandakai({ type });
    if (type === GuildBossRequest.challenge) goToFight(request);
    else if (type === GuildBossRequest.look) this.ask(request, 'hanghuibossmianban', button);
    else send(request);
  }

  forceRefreshPlayerRank() {
    this.openGuildBoss(GuildBossRequest.members);
  }

  getAllGuilds(button?: Control) {
    this.ask(new Msg.hanghuihuoqusuoyouhanghui(), 'hanghuimeiyouhanghuiret', button);
  }

  guildDonate(type: Donation, num: number) {
    send(new Msg.hanghuijuanxian({ type, num }));
  }

  openGuildPrayView(type: number, button?: Control) {
    this.ask(new Msg.hanghuiqifu({ type }), ['hanghuiqifuRet', 'hhqfQueryProbabilityRet'], button);
  }

  openGuildTecView(id: number, button?: Control) {
    this.ask(new Msg.hanghuikejidakai({ id }), 'hanghuikejidakairet', button);
  }

  showAlert(dataAlert: DataAlert) {
    void show('DialogGuildTichu', dataAlert);
  }
}

function closeScreensOfMembers() {
  for (const screen of screensOfMembers) DialogMgr.Instance.destroyDialog(screen);
}

export const openGuild = () => GuildLogic.Instance.openGuild();
