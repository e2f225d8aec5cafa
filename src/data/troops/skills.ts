import { GameEventType } from '../../constants/events';
import { storyEnd } from '../../constants/guide';
import { BaseData, model } from '../../framework/data';
import { raise } from '../../framework/events';
import { TipsManager } from '../../framework/tips';
import type { Msg } from '../../net/messages';
import type { Waiting } from '../../net/requests';
import { ClientData } from '../clientData';
import { GuideMgr } from '../guide/guide';
import { DataPlayer } from '../player/player';
import type { SkillRow } from '../rows';
import { GameDBCfg } from '../tables';

/** One of the player's two roles, as far as skills go. */
interface SkillRole {
  /** Place in the job's tree to the id of the skill's first level. */
  tree: Map<number, number>;
  /** Place in the tree to the id of the level learned. */
  learned: Map<number, number>;
  /** The server has sent the learned skills. Until then none counts as forgotten. */
  isKnown: boolean;
  /** Slot to skill id, in the order in which the slots were filled. */
  bar: Map<number, number>;
  /** The key under which the server keeps the bar; empty until the bar is requested. */
  key: string;
  /** The stored bar has come. Saving before that would overwrite it. */
  isRead: boolean;
  /** How many answers are on their way, and how many of them are older than the last save. */
  asked: number;
  outdated: number;
}

const emptyRole = (): SkillRole => ({
  tree: new Map(),
  learned: new Map(),
  isKnown: false,
  ...emptyBar(''),
});
const emptyBar = (key: string) => ({ bar: new Map<number, number>(), key, isRead: false, asked: 0, outdated: 0 });

const secondGuideSkill = 6;
const skillTypeNames = 10;

/** Skills, runes and the bars they are put on, for both roles: 1 the hero, 2 the second role. */
export class DataSkill extends BaseData {
  /** First level of the rune at each place of the rune tree. */
  readonly arrayFuWenSkillId = [9201, 9801, 9901, 9301, 9401, 9501, 9101, 9601, 9701, 9911];

  currentSelectRole?: number;
  skillPoints = 0;
  learnedRuneData?: Msg.fuwenmianbanRet;
  readonly dicShortCutRuneData = new Map<number, number>();
  currentCheckSkillCfg?: SkillRow;
  currentSkillIsLearned = false;
  shortCutIndex = 0;

  private roles: Record<number, SkillRole> = { 1: emptyRole(), 2: emptyRole() };
  private arraySkillTypeDisplayName?: string[];

  get skillDataIDStr() {
    return this.roles[1].key;
  }

  get secondRoleSkillDataIDStr() {
    return this.roles[2].key;
  }

  get dicSkillShortCutSetting(): ReadonlyMap<number, number> {
    return this.roles[1].bar;
  }

  get dicSecondSkillShortCutSetting(): ReadonlyMap<number, number> {
    return this.roles[2].bar;
  }

  setData(msg: Msg.tianfuhuoqushujuRet) {
    this.currentSelectRole = msg.type;
    const role = this.roles[msg.type];
    if (!role) return;
    if (msg.id.length === 0) role.learned.clear();
    for (const id of msg.id) this.learn(role, id);
    role.isKnown = true;
    this.skillPoints = msg.dianshu;
    raise(GameEventType.hadLearnedSkills, msg);
  }

  private learn({ learned }: SkillRole, id: number) {
    const row = GameDBCfg.Instance.getSkillCfg(id);
    if (row) learned.set(row.SkillMapPosition, id);
    return row;
  }

  skillUpgradeData(msg: Msg.tianfushengjiRet) {
    const role = this.roles[msg.type];
    if (msg.error !== 1 || !role) return;
    TipsManager.Instance.addTips('升级成功');
    const row = this.learn(role, msg.id);
    // The player may look at another skill by now.
    if (row?.SkillMapPosition === this.currentCheckSkillCfg?.SkillMapPosition) {
      this.currentCheckSkillCfg = row;
      this.currentSkillIsLearned = true;
    }
    this.putNewLevelOnBar(role, msg.id);
    this.setSkillShortCutSetting(msg.type);
    this.skillPoints = msg.dianshu;
    raise(GameEventType.skillLevelUpgrade, msg);
  }

  private putNewLevelOnBar({ bar }: SkillRole, id: number) {
    const place = GameDBCfg.Instance.getSkillCfg(id)?.SkillMapPosition;
    for (const [slot, old] of bar) {
      if (GameDBCfg.Instance.getSkillCfg(old)?.SkillMapPosition !== place) continue;
      bar.set(slot, id);
      return;
    }
  }

  setRuneData(msg: Msg.fuwenmianbanRet) {
    this.learnedRuneData = msg;
    this.dicShortCutRuneData.clear();
    for (const { id, zb } of msg.fuwen) if (zb) this.dicShortCutRuneData.set(zb, id);
    raise(GameEventType.onRuneDataRet, msg);
  }

  getSkillId(index: number) {
    return this.treeOf(this.selected).get(index) ?? 0;
  }

  getSkillIndexBySkillId(id: number) {
    for (const [index, skill] of this.treeOf(this.selected)) if (skill === id) return index;
    return 0;
  }

  private get selected() {
    return this.currentSelectRole === 2 ? 2 : 1;
  }

  private treeOf(roleType: number) {
    const { tree } = this.roles[roleType];
    if (tree.size > 0) return tree;
    const player = model(DataPlayer);
    const row = GameDBCfg.Instance.getStringCfg(roleType === 2 ? player.secondRoleJob : player.job);
    row?.dataStr.split(',').forEach((id, i) => tree.set(i + 1, Number(id)));
    return tree;
  }

  getLearnedSkillByIndex(index: number) {
    return this.roles[this.selected].learned.get(index) ?? -1;
  }

  getIsLearnedSkill(id: number) {
    return isLearned(this.roles[this.selected], id);
  }

  /** What the role takes into battle; before the story's end these are the skills that the story teaches. */
  getLearnedSkills(roleType = 1) {
    const player = model(DataPlayer);
    const job = roleType === 2 ? player.secondRoleJob : player.job;
    const skills = job >= 1 && job <= 3 ? [job * 10000] : [];
    if (GuideMgr.Instance.guideComplete(storyEnd)) return [...skills, ...this.roles[roleType].learned.values()];
    if (player.job < 1 || player.job > 3) return skills;
    skills.push(player.job * 10000 + 711);
    if (GuideMgr.Instance.guideComplete(secondGuideSkill)) skills.push(player.job * 10000 + 811);
    return skills;
  }

  getSkillTypeDisplay(type: number) {
    this.arraySkillTypeDisplayName ??= GameDBCfg.Instance.getStringCfg(skillTypeNames)?.dataStr.split(',') ?? [];
    return this.arraySkillTypeDisplayName[type - 1] ?? '';
  }

  /** Asks the server for a role's bar. A `screen` that will show it takes no taps until then. */
  getSkillShortCutSetting(roleType = 1, screen?: Waiting) {
    const player = model(DataPlayer);
    const second = roleType === 2;
    const [job, sex] = second ? [player.secondRoleJob, player.secondRoleSex] : [player.job, player.sex];
    const role = this.roles[roleType];
    const key = `${player.roleName}_${job}_${sex}${second ? 'SecondRoleSkillSetting' : 'SkillSetting'}`;
    if (key !== role.key) Object.assign(role, emptyBar(key));
    if (ClientData.read(key, screen)) role.asked++;
  }

  setSkillShortCutSetting(roleType: number) {
    const role = this.roles[roleType];
    if (role.isRead) {
      ClientData.write(role.key, [...role.bar].map(([slot, id]) => `${slot}_${id}+`).join(''));
      role.outdated = role.asked;
    }
    if (this.currentSelectRole) this.raiseBar(this.selected);
  }

  refreshSkillShortCutSetting(text: string) {
    this.readBar(1, text);
  }

  refreshSecondRoleSkillShortCutSetting(text: string) {
    this.readBar(2, text);
  }

  private readBar(roleType: number, text: string) {
    const role = this.roles[roleType];
    role.asked = Math.max(role.asked - 1, 0);
    // What the player has put on the bar before the answer came stays there.
    const edited = role.isRead ? [] : [...role.bar];
    if (role.outdated > 0) role.outdated--;
    else takeBar(role, text);
    for (const [slot, id] of edited) role.bar.set(slot, id);
    role.isRead = true;
    if (edited.length > 0) this.setSkillShortCutSetting(roleType);
    this.raiseBar(roleType);
  }

  private raiseBar(roleType: number) {
    const event = roleType === 2 ? GameEventType.secondRolekillShortCutSetting : GameEventType.skillShortCutSetting;
    raise(event, this.roles[roleType].bar);
  }

  addSetting(slot: number, id: number) {
    if (!this.currentSelectRole) return;
    this.roles[this.selected].bar.set(slot, id);
    this.setSkillShortCutSetting(this.selected);
  }

  equipOutSetting(slot: number) {
    if (!this.currentSelectRole) return;
    this.roles[this.selected].bar.delete(slot);
    this.setSkillShortCutSetting(this.selected);
  }

  clear() {
    this.roles = { 1: emptyRole(), 2: emptyRole() };
    this.dicShortCutRuneData.clear();
    this.learnedRuneData = undefined;
    this.currentCheckSkillCfg = undefined;
    this.arraySkillTypeDisplayName = undefined;
    this.shortCutIndex = 0;
    this.skillPoints = 0;
  }
}

/** Learned at this level or a higher one. */
function isLearned({ learned }: SkillRole, id: number) {
  const row = GameDBCfg.Instance.getSkillCfg(id);
  const reached =
    row && learned.has(row.SkillMapPosition) && GameDBCfg.Instance.getSkillCfg(learned.get(row.SkillMapPosition)!);
  return !!row && !!reached && reached.Grades >= row.Grades;
}

/** Until the learned skills are known, the bar is accepted as it is: otherwise it would be saved without its skills. */
function canStandOnBar(role: SkillRole, id: number) {
  return !role.isKnown ? !!GameDBCfg.Instance.getSkillCfg(id) : isLearned(role, id);
}

function takeBar(role: SkillRole, text: string) {
  if (text) role.bar.clear();
  // Each entry ends with "+", so the last piece is empty.
  for (const piece of text.split('+').slice(0, -1)) {
    const [slot, id] = piece.split('_').map(Number);
    if (canStandOnBar(role, id)) role.bar.set(slot, id);
  }
}
