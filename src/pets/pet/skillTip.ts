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

interface Told {
  readonly isLearned: boolean;
  readonly cfg: SkillRow;
  /** "0" for a skill that every pet of its kind has. */
  readonly oid: string;
  readonly isFollowSkill: boolean;
}

/** One skill of a pet, and the way to learn or to forget it. */
export class DialogPetSkillTip extends BaseDialog<'yingling.DialogJLTips'> {
  private told!: Told;

  onInit() {
    super.onInit();
    this.getControl('n39').onClick(this.hide, this);
    this.getControl('n28').onClick(this.act, this);
  }

  onResume(told: Told) {
    super.onResume();
    this.told = told;
    const { cfg, isLearned, isFollowSkill } = told;
    this.getControl('n28').title = isLearned ? '遗忘' : '学习';
    this.getControl('n28').visible = !isFollowSkill;
    this.getControl('n8').text = cfg.Name;
    this.getControl('n9').text = model(DataSkill).getSkillTypeDisplay(cfg.AcceptObject);
    this.getControl('n30').text = cfg.CoolDown;
    this.getControl('n31').text = cfg.Discription;
    this.getControl('n11').visible = cfg.Cost < 0;
    this.getControl('n11').text = `怒气消耗:${-cfg.Cost}`;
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
