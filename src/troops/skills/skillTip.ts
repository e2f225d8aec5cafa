/*
 * Shows the skill chosen in DataSkill beside its next level, and starts learning, raising or
 * equipping it. Each draw reads the row and the learned flag from the model anew, finds the next
 * level and derives the condition, the buttons and the visible parts from it. Learning sends a
 * request, and the dialog redraws when the upgrade event comes. Equipping raises an event that
 * DialogJineng answers by looking for a free slot.
 */
import { GameCommonFunc } from '../../common/game';
import { GameEventType } from '../../constants/events';
import { DataPlayer } from '../../data/player/player';
import type { SkillRow } from '../../data/rows';
import { DataSkill } from '../../data/troops/skills';
import { worksUnseen } from '../../data/troops/usage';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { raise } from '../../framework/events';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { missingFor, nextLevelOf } from './needs';
import { showRage } from './rage';

/** A skill of the tree with its next level: learns it, raises it, and puts it on the bar. */
export class DialogJNTIPS extends BaseDialog<'TIPS.DialogJNTIPS'> {
  private readonly skills = model(DataSkill);

  onInit() {
    super.onInit();
    this.getControlByPath('card.head.close').onClick(this.close, this);
    this.getControlByPath('card.buttons.learn').onClick(this.learn, this);
    this.getControlByPath('card.buttons.equip').onClick(this.equip, this);
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.skillLevelUpgrade, this.draw);
    this.draw();
  }

  private draw() {
    const { currentCheckSkillCfg: row, currentSkillIsLearned: isLearned } = this.skills;
    if (!row) return;
    this.getControlByPath('card.buttons.equip').enabled = isLearned && !worksUnseen(row);
    this.getControlByPath('card.buttons.learn').title = isLearned ? '升级' : '学习';
    this.getControlByPath('card.now').visible = isLearned;
    this.describe(row);
    // For a skill not learned yet this is the row itself, so its first level appears under next
    // while the now part is hidden.
    const next = nextLevelOf(row, isLearned);
    this.tellCondition(next);
    this.describeNext(next);
  }

  private describe(row: SkillRow) {
    this.getControlByPath('card.head.icon').url = GameCommonFunc.getSkillIconURL(row.Career, row.ICON);
    this.getControlByPath('card.head.name').text = row.Name;
    this.getControlByPath('card.head.type').text = this.skills.getSkillTypeDisplay(row.AcceptObject);
    this.showLevel('now', row);
  }

  /** Checks everything but skill points, which only the server counts. */
  private tellCondition(next?: SkillRow) {
    const missing = next ? this.missing(next) : '';
    // Three cases: no next level, an unmet requirement, or ready. An empty text from missing()
    // means that nothing is lacking.
    const [text, color] = !next ? ['已满级', '#ffe933'] : missing ? [missing, '#dc1616'] : ['可升级', '#1bd103'];
    const condition = this.getControlByPath('card.needs.condition');
    condition.text = text;
    condition.color = color;
    this.getControlByPath('card.needs.missing').visible = !!missing;
    this.getControlByPath('card.buttons.learn').enabled = !!next && !missing;
  }

  private missing(next: SkillRow) {
    const { NeedPlayerGrade } = next;
    const level = model(DataPlayer).lv < NeedPlayerGrade ? `主角等级达到${NeedPlayerGrade}级` : '';
    // Each required skill adds its own line. At level 4 with 5 needed, and a skill A required at
    // grade 2, the text is "主角等级达到5级", then "A达到2级".
    return level + missingFor(next).reduce((text, { Name, Grades }) => `${text}\n${Name}达到${Grades}级`, '');
  }

  private describeNext(next?: SkillRow) {
    this.getControlByPath('card.next').visible = !!next;
    this.getControlByPath('card.highest').visible = !next;
    if (!next) return;
    this.getControlByPath('card.next.level').text = next.Grades;
    this.showLevel('next', next);
  }

  private showLevel(part: 'now' | 'next', row: SkillRow) {
    this.getControlByPath(`card.${part}.coolDown`).text = `${row.CoolDown}秒`;
    showRage(this.getControlByPath(`card.${part}.rage`), row);
    this.getControlByPath(`card.${part}.description`).text = row.Discription;
  }

  private learn() {
    const { currentCheckSkillCfg: row, currentSkillIsLearned: isLearned, currentSelectRole: type = 1 } = this.skills;
    if (!row) return;
    // The id names the level to reach. With row 1 and NextID 2, it is 1 for the first learning and
    // 2 for the raise. At the highest level tellCondition has disabled the button, so that row's
    // NextID isn't asked for.
    const wish = new Msg.tianfushengji({ type, id: isLearned ? row.NextID : row.id });
    ask(wish, 'tianfushengjiRet', this.getControlByPath('card.buttons'));
  }

  private equip() {
    // The event goes out before closing, with the row as its only content; the listener picks the
    // slot.
    raise(GameEventType.setSingleSkill, this.skills.currentCheckSkillCfg);
    this.close();
  }
}
