/*
 * Keeps the newest guild messages in fields and tells listeners by events. The events carry no
 * payload, so listeners read the fields, and each handler therefore stores before it dispatches.
 * Two messages also write into an older one: the answer to an application renews the names in
 * hanghuimeiyouhanghuiret, and the personal boss ranking renews the one in hanghuibossmianban.
 * isGuildApply and getSearchGuild read hanghuimeiyouhanghuiret, and answer false or an empty list
 * until it has come.
 */
import { EmOfficialRank, GuildList } from '../../constants/guild';
import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';
import type { GuildActivityRow } from '../rows';
import { GameDBCfg } from '../tables';

const offices: Record<number, string> = {
  [EmOfficialRank.HuiZhang]: '会长',
  [EmOfficialRank.FuHuiZhang]: '副会长',
  [EmOfficialRank.GuanYuan]: '官员',
};

/** The last message of each kind about guilds. Only the server knows the rules. */
export class DataGuild extends BaseData {
  static readonly Event_DataGuild_OpenJoinGuild = 'Event_DataGuild_OpenJoinGuild';
  static readonly Event_DataGuild_OpenOtherGuilds = 'Event_DataGuild_OpenOtherGuilds';
  static readonly Event_DataGuild_OpenGuild = 'Event_DataGuild_OpenGuild';
  static readonly Event_DataGuild_OpenGuildPlayers = 'Event_DataGuild_OpenGuildPlayers';
  static readonly Event_DataGuild_OpenApplyManager = 'Event_DataGuild_OpenApplyManager';
  static readonly Event_DataGuild_OpenGuildBoss = 'Event_DataGuild_OpenGuildBoss';
  static readonly Event_DataGuild_OpenGuildTec = 'Event_DataGuild_OpenGuildTec';
  static readonly Event_DataGuild_OpenGuildPray = 'Event_DataGuild_OpenGuildPray';
  static readonly Event_DataGuild_OpenPrayGailv = 'Event_DataGuild_OpenPrayGailv';
  static readonly Event_DataGuild_GuildChange = 'Event_DataGuild_GuildChange';
  static readonly Event_DataGuild_CreateGuildSucc = 'Event_DataGuild_CreateGuildSucc';
  static readonly Event_DataGuild_RefreshGuildList = 'Event_DataGuild_RefreshGuildList';
  static readonly Event_DataGuild_RefreshApplist = 'Event_DataGuild_RefreshApplist';
  static readonly Event_DataGuild_RefreshGuildBossGuildRank = 'Event_DataGuild_RefreshGuildBossGuildRank';
  static readonly Event_DataGuild_RefreshPlayerRank = 'Event_DataGuild_RefreshPlayerRank';

  hanghuimianbandakairet?: Msg.hanghuimianbandakairet;
  /**
   * Its shengqingliebiao may be newer than the rest, as handleHanghuishengqingret overwrites it.
   */
  hanghuimeiyouhanghuiret?: Msg.hanghuimeiyouhanghuiret;
  hanghuishengqingret?: Msg.hanghuishengqingret;
  hanghuishengqingmianbanret?: Msg.hanghuishengqingmianbanret;
  hanghuihuoqusuoyouwanjiaret?: Msg.hanghuihuoqusuoyouwanjiaret;
  /**
   * Its phb is replaced by each later personal ranking, so this object changes without a new panel
   * message.
   */
  hanghuibossmianban?: Msg.hanghuibossmianban;
  hanghuibosssuoyouhanghuipaihang?: Msg.hanghuibosssuoyouhanghuipaihang;
  hanghuikejidakairet?: Msg.hanghuikejidakairet;
  hanghuiqifuRet?: Msg.hanghuiqifuRet;
  hhqfQueryProbabilityRet?: Msg.hhqfQueryProbabilityRet;

  private allGuildActivitys?: GuildActivityRow[];

  get allActivitys(): readonly GuildActivityRow[] {
    // The tables are asked at the first read only, until clear() drops the rows. An empty array
    // counts as filled, too.
    this.allGuildActivitys ??= GameDBCfg.Instance.getAllGuildActivitys();
    return this.allGuildActivitys;
  }

  /** Screens that wait for a new guild close before its hall opens. */
  handleHanghuimianbandakairet(msg: Msg.hanghuimianbandakairet) {
    this.hanghuimianbandakairet = msg;
    // News ends here with GuildChange alone. Going on would also report a created guild and ask
    // for the hall to open.
    if (msg.isNews) {
      this.event.dispatch(DataGuild.Event_DataGuild_GuildChange);
      return;
    }
    this.event.dispatch(DataGuild.Event_DataGuild_CreateGuildSucc);
    this.event.dispatch(DataGuild.Event_DataGuild_OpenGuild);
  }

  handleHanghuimeiyouhanghuiret(msg: Msg.hanghuimeiyouhanghuiret) {
    this.hanghuimeiyouhanghuiret = msg;
    // A message of another type than these two is stored without an event.
    if (msg.type === GuildList.toJoin) this.event.dispatch(DataGuild.Event_DataGuild_OpenJoinGuild);
    if (msg.type === GuildList.others) this.event.dispatch(DataGuild.Event_DataGuild_OpenOtherGuilds);
  }

  handleHanghuishengqingret(msg: Msg.hanghuishengqingret) {
    this.hanghuishengqingret = msg;
    // isGuildApply looks for names in the guild list, not in this answer, so they are handed over
    // before the events go out. Without a list there is nothing to renew, and isGuildApply stays
    // false even after this answer.
    if (this.hanghuimeiyouhanghuiret) this.hanghuimeiyouhanghuiret.shengqingliebiao = msg.hanghuiname;
    this.event.dispatch(DataGuild.Event_DataGuild_RefreshApplist);
    this.event.dispatch(DataGuild.Event_DataGuild_RefreshGuildList);
  }

  handleHanghuishengqingmianbanret(msg: Msg.hanghuishengqingmianbanret) {
    this.hanghuishengqingmianbanret = msg;
    this.event.dispatch(DataGuild.Event_DataGuild_OpenApplyManager);
  }

  handleHanghuihuoqusuoyouwanjiaret(msg: Msg.hanghuihuoqusuoyouwanjiaret) {
    this.hanghuihuoqusuoyouwanjiaret = msg;
    this.event.dispatch(DataGuild.Event_DataGuild_OpenGuildPlayers);
  }

  handleHanghuibossmianban(msg: Msg.hanghuibossmianban) {
    this.hanghuibossmianban = msg;
    this.event.dispatch(DataGuild.Event_DataGuild_OpenGuildBoss);
  }

  s2changhuibossgerenpaihangbang({ phb }: Msg.hanghuibossgerenpaihangbang) {
    // Only the ranking is kept, inside the boss panel's message. If it comes before that message
    // it is dropped, yet the event still goes out, so a listener must allow for hanghuibossmianban
    // being undefined.
    if (this.hanghuibossmianban) this.hanghuibossmianban.phb = phb;
    this.event.dispatch(DataGuild.Event_DataGuild_RefreshPlayerRank);
  }

  s2changhuibosssuoyouhanghuipaihang(msg: Msg.hanghuibosssuoyouhanghuipaihang) {
    this.hanghuibosssuoyouhanghuipaihang = msg;
    this.event.dispatch(DataGuild.Event_DataGuild_RefreshGuildBossGuildRank);
  }

  s2changhuikejidakairet(msg: Msg.hanghuikejidakairet) {
    this.hanghuikejidakairet = msg;
    this.event.dispatch(DataGuild.Event_DataGuild_OpenGuildTec);
  }

  s2changhuiqifuRet(msg: Msg.hanghuiqifuRet) {
    this.hanghuiqifuRet = msg;
    this.event.dispatch(DataGuild.Event_DataGuild_OpenGuildPray);
  }

  s2chhqfQueryProbabilityRet(msg: Msg.hhqfQueryProbabilityRet) {
    this.hhqfQueryProbabilityRet = msg;
    this.event.dispatch(DataGuild.Event_DataGuild_OpenPrayGailv);
  }

  /** Whether the player has applied to that guild. */
  isGuildApply(name: string): boolean {
    return this.hanghuimeiyouhanghuiret?.shengqingliebiao.includes(name) ?? false;
  }

  getSearchGuild(guildName: string): Msg.hanghuijichudb[] {
    // Finds the text anywhere in the name and heeds case: "an" matches "Titan" but not "Anvil". An
    // empty text keeps every guild.
    return this.hanghuimeiyouhanghuiret?.sj.filter(({ name }) => name.includes(guildName)) ?? [];
  }

  /**
   * Never undefined: a number without an entry in offices gets the fallback title.
   */
  getOfficalName(offiaclLvl: number): string {
    return offices[offiaclLvl] ?? '群众';
  }

  /**
   * The activities go as well and are fetched again at the next access. Nothing is dispatched
   * here, so open screens don't learn of it from this method.
   */
  clear() {
    this.hanghuimianbandakairet = undefined;
    this.hanghuimeiyouhanghuiret = undefined;
    this.hanghuishengqingret = undefined;
    this.hanghuishengqingmianbanret = undefined;
    this.hanghuihuoqusuoyouwanjiaret = undefined;
    this.hanghuibossmianban = undefined;
    this.hanghuibosssuoyouhanghuipaihang = undefined;
    this.hanghuikejidakairet = undefined;
    this.hanghuiqifuRet = undefined;
    this.hhqfQueryProbabilityRet = undefined;
    this.allGuildActivitys = undefined;
  }
}
