import { GameCommonFunc } from '../../common/game';
import { StudyRequest } from '../../constants/pets';
import { DataBag } from '../../data/bag/bag';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { showRage } from '../../troops/skills/rage';

interface Told {
  readonly isLearned: boolean;
  readonly cfg: SkillRow;
  /** "0" for a skill that every pet of its kind has. */
  readonly oid: string;
  readonly isFollowSkill: boolean;
}

/** The screen's controls. */
const part = {
  name: 'n8',
  target: 'n9',
  coolDown: 'n30',
  description: 'n31',
  rage: 'n11',
  study: 'n28',
  close: 'n39',
} as const;

/** One skill of a pet, and the way to learn or to forget it. */
export class DialogPetSkillTip extends BaseDialog<'yingling.DialogJLTips'> {
  private told!: Told;

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.hide, this);
    this.getControl(part.study).onClick(this.act, this);
  }

  onResume(told: Told) {
    super.onResume();
    this.told = told;
    const { cfg, isLearned, isFollowSkill } = told;
    this.getControl(part.study).title = isLearned ? '遗忘' : '学习';
    this.getControl(part.study).visible = !isFollowSkill;
    this.getControl(part.name).text = cfg.Name;
    this.getControl(part.target).text = model(DataSkill).getSkillTypeDisplay(cfg.AcceptObject);
    this.getControl(part.coolDown).text = cfg.CoolDown;
    this.getControl(part.description).text = cfg.Discription;
    showRage(this.getControl(part.rage), cfg);
  }

  private act() {
    const { cfg, isLearned, oid } = this.told;
    const book = GameDBCfg.Instance.getShopIndexCfg(cfg.study ?? 0);
    const lacksBook = !!book && model(DataBag).getItemNumByBaseId(book.TemplateId) === 0;
    if (lacksBook && !isLearned) GameCommonFunc.showQuickBuyDialog(book);
    else {
      const type = isLearned ? StudyRequest.forget : StudyRequest.learn;
      ask(new Msg.yinglingjienng({ oid, jnid: cfg.id, type }), 'yinglingdangeshuju');
    }
    this.hide();
  }
}
