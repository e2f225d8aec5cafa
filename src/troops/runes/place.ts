import { GameCommonFunc } from '../../common/game';
import { offer } from '../../common/spending';
import { RuneRequest } from '../../constants/troops';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import type { LearnedRune } from './rune';

type Rune = Msg.fuwenmianbanRet['fuwen'][number];

/** One of the ten runes, with buttons to learn it or to buy its stone. */
export class RunePlace {
  private rune?: Rune;
  private readonly stone: number;

  constructor(
    private readonly root: Component<'budui.RunePlace'>,
    private readonly firstLevel: number,
  ) {
    const row = GameDBCfg.Instance.getSkillCfg(firstLevel);
    this.stone = row?.ICON ?? 0;
    const button = root.getChild('rune');
    button.getChild('icon').url = row && GameCommonFunc.getItemIconURL(row.ICON);
    button.getChild('icon').grayed = true;
    button.onClick(this.describe, this);
    root.getChild('buy').onClick(this.buyStone, this);
    root.getChild('learn').onClick(this.askToLearn, this);
  }

  /** Offers to learn the rune if the player holds its stone, otherwise to buy the stone. */
  offerToLearn(stones: ReadonlySet<number>) {
    const isHeld = stones.has(this.stone);
    this.root.getChild('learn').visible = !this.rune && isHeld;
    this.root.getChild('buy').visible = !this.rune && !isHeld;
  }

  learn(rune: Rune, { Name, Grades }: SkillRow) {
    this.rune = rune;
    const button = this.root.getChild('rune');
    button.getChild('icon').grayed = false;
    button.getChild('plate').visible = true;
    button.getChild('name').text = Name;
    button.getChild('level').text = `${Grades}/10`;
    this.root.getChild('learn').visible = false;
    this.root.getChild('buy').visible = false;
  }

  private describe() {
    model(DataSkill).currentSkillIsLearned = !!this.rune;
    if (!this.rune) {
      void show('Dialogfuwentips', this.firstLevel);
      return;
    }
    const { id, exp, maxexp } = this.rune;
    void show('Dialogfuwentips1', { fuwenSkillID: id, currentExP: exp, maxExp: maxexp } satisfies LearnedRune);
  }

  private askToLearn() {
    const wish = new Msg.fuwenmianban({ type: RuneRequest.learn, id: this.firstLevel });
    ask(wish, 'fuwenmianbanRet', this.root.getChild('learn'));
  }

  private buyStone() {
    offer(this.stone);
  }
}
