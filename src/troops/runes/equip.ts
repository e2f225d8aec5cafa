import { GameCommonFunc } from '../../common/game';
import { GameEventType } from '../../constants/events';
import { RuneRequest } from '../../constants/troops';
import { GameDBCfg } from '../../data/tables';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { TipsManager } from '../../framework/tips';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import type { Button } from '../../ui/button';

type Rune = Msg.fuwenmianbanRet['fuwen'][number];

/** Puts one of the learned runes into a slot. */
export class Dialogfuwenzhuangbei extends BaseDialog<'budui.Dialogfuwenzhuangbei'> {
  private slot = 0;
  private wanted?: Pick<Rune, 'id' | 'zb'>;

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.hide, this);
    this.getControl('runes').itemRenderer = (index, cell) => this.renderRune(this.runes[index], cell);
    this.getControl('runes').onItemClick(({ index }) => this.equip(this.runes[index]), this);
    // Listens also while hidden: the screen closes before the answer comes.
    this.on(GameEventType.onRuneDataRet, this.onRunes);
  }

  onResume(slot: number) {
    super.onResume(slot);
    this.slot = slot;
    this.draw();
  }

  private draw() {
    this.getControl('runes').numItems = this.runes.length;
    this.getControl('empty').visible = this.runes.length === 0;
  }

  private get runes() {
    return model(DataSkill).learnedRuneData?.fuwen ?? [];
  }

  private renderRune({ id, zb }: Rune, cell: Button<'budui.RuneChoice'>) {
    const row = GameDBCfg.Instance.getSkillCfg(id);
    cell.getChild('icon').url = row && GameCommonFunc.getItemIconURL(row.ICON);
    cell.getChild('name').text = row?.Name ?? '';
    cell.getChild('level').text = row ? `Lv:${row.Grades}` : '';
    cell.enabled = !!row && !zb;
  }

  private equip({ id }: Rune) {
    this.wanted = { id, zb: this.slot };
    send(new Msg.fuwenmianban({ type: RuneRequest.equip, id, zhaungbeiid: this.slot }), 'fuwenmianbanRet');
    this.hide();
  }

  private onRunes({ fuwen }: Msg.fuwenmianbanRet) {
    this.draw();
    if (isAwaited('fuwenmianbanRet')) return;
    const { wanted } = this;
    this.wanted = undefined;
    const isDone = wanted && fuwen.some(({ id, zb }) => id === wanted.id && zb === wanted.zb);
    if (isDone) TipsManager.Instance.addTips('装备成功');
  }
}
