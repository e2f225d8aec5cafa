import { GameCommonFunc } from '../../common/game';
import { GameEventType } from '../../constants/events';
import { DataPlayer } from '../../data/player/player';
import type { SkillRow } from '../../data/rows';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { raise } from '../../framework/events';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { fitsBar, missingFor, nextLevelOf } from './needs';
import { showRage } from './rage';

/** A skill of the tree with its next level: learns it, raises it, and puts it on the bar. */
export class DialogJNTIPS extends BaseDialog<'TIPS.DialogJNTIPS'> {
  private readonly skills = model(DataSkill);

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('learn').onClick(this.learn, this);
    this.getControl('equip').onClick(this.equip, this);
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.skillLevelUpgrade, this.draw);
    this.draw();
  }

  private draw() {
    const { currentCheckSkillCfg: row, currentSkillIsLearned: isLearned } = this.skills;
    if (!row) return;
    this.getControl('equip').enabled = isLearned && fitsBar(row);
    this.getControl('learn').title = isLearned ? '升级' : '学习';
    this.describe(row);
    const next = nextLevelOf(row, isLearned);
    this.tellCondition(next);
    this.describeNext(next);
  }

  private describe(row: SkillRow) {
    this.getControl('icon').url = GameCommonFunc.getSkillIconURL(row.Career, row.ICON);
    this.getControl('name').text = row.Name;
    this.getControl('type').text = this.skills.getSkillTypeDisplay(row.AcceptObject);
    this.getControl('coolDown').text = `${row.CoolDown}秒`;
    showRage(this.getControl('rage'), row);
    this.getControl('description').text = row.Discription;
  }

  /** Skill points are the server's to count. */
  private tellCondition(next?: SkillRow) {
    const missing = next ? this.missing(next) : '';
    const [text, color] = !next ? ['已满级', '#ffe933'] : missing ? [missing, '#dc1616'] : ['可升级', '#1bd103'];
    const condition = this.getControl('condition');
    condition.text = text;
    condition.color = color;
    this.getControl('learn').enabled = !!next && !missing;
  }

  private missing(next: SkillRow) {
    const { NeedPlayerGrade } = next;
    const level = model(DataPlayer).lv < NeedPlayerGrade ? `主角等级达到${NeedPlayerGrade}级` : '';
    return level + missingFor(next).reduce((text, { Name, Grades }) => `${text}\n${Name}达到${Grades}级`, '');
  }

  private describeNext(next?: SkillRow) {
    this.getControl('next').visible = !!next;
    this.getControl('highest').visible = !next;
    if (!next) return;
    this.getControlByPath('next.level').text = next.Grades;
    this.getControlByPath('next.coolDown').text = `${next.CoolDown}秒`;
    showRage(this.getControlByPath('next.rage'), next);
    this.getControlByPath('next.description').text = next.Discription;
  }

  private learn() {
    const { currentCheckSkillCfg: row, currentSkillIsLearned: isLearned, currentSelectRole: type = 1 } = this.skills;
    if (row) send(new Msg.tianfushengji({ type, id: isLearned ? row.NextID : row.id }));
  }

  private equip() {
    raise(GameEventType.setSingleSkill, this.skills.currentCheckSkillCfg);
    this.close();
  }
}
