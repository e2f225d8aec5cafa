import { GameCommonFunc } from '../../common/game';
import { showItem } from '../../common/itemCell';
import { showProgress } from '../../common/progress';
import { offer } from '../../common/spending';
import { GameEventType } from '../../constants/events';
import { ItemBaseType, ItemId } from '../../constants/items';
import { RuneRequest } from '../../constants/troops';
import { DataBag } from '../../data/bag/bag';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { TipsManager } from '../../framework/tips';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import { type LearnedRune, nextLevelOf } from './rune';

const cells = 72;
const foods = [1, 2, 3, 4, 5, 6, 7, 8] as const;
const expOfStone = 1000;

/** Feeds stacks of rune stones to a learned rune. They leave the bag only when the server answers. */
export class DIalogfuwenshengji extends BaseDialog<'budui.DIalogfuwenshengji'> {
  private readonly bag = model(DataBag);
  private id = 0;
  private stacks: Msg.itemdb[] = [];
  /** The `oid`s of the stacks to devour; '' for an empty place. */
  private readonly pending = foods.map(() => '');
  /** Stacks still to be sent: one after the other, since the rune's id changes with its level. */
  private queue: string[] = [];

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('devour').onClick(this.devour, this);
    this.getControl('buy').onClick(this.buy, this);
    const stones = this.getControl('stones');
    stones.itemRenderer = (index, cell) => showItem(cell, this.isPending(index) ? undefined : this.stacks[index]);
    stones.onItemClick(({ index }) => this.add(index), this);
    for (const [i, food] of foods.entries()) this.getControl(`food${food}`).onClick(() => this.takeBack(i), this);
  }

  onResume(rune: LearnedRune) {
    super.onResume(rune);
    this.on(DataBag.refreshBag, this.refreshStones, this.bag.event);
    this.on(GameEventType.refreshfuwenlvl, this.onRunes);
    this.queue = [];
    this.showRune(rune.fuwenSkillID, rune.currentExP, rune.maxExp);
    this.pending.fill('');
    this.refreshStones();
  }

  private showRune(id: number, exp: number, maxExp: number) {
    this.id = id;
    const row = GameDBCfg.Instance.getSkillCfg(id);
    this.getControl('icon').url = row && GameCommonFunc.getItemIconURL(row.ICON);
    this.getControl('name').text = row?.Name ?? '';
    this.getControl('level').text = row ? `Lv:${row.Grades}` : '';
    showProgress(this.getControl('exp'), exp, maxExp);
  }

  private refreshStones() {
    this.stacks = this.bag.getBagItemsByType(ItemBaseType.runeStone).slice(0, cells);
    this.getControl('stones').numItems = cells;
    this.getControl('none').visible = this.stacks.length === 0;
    const chosen = this.pending.map((oid) => this.stacks.find((stack) => stack.oid === oid));
    for (const [i, food] of foods.entries()) showItem(this.getControl(`food${food}`), chosen[i]);
    this.getControl('gain').text = chosen.reduce((sum, stack) => sum + (stack?.num ?? 0) * expOfStone, 0);
  }

  private isPending(index: number) {
    return this.pending.includes(this.stacks[index]?.oid);
  }

  private add(index: number) {
    if (!this.stacks[index] || this.isPending(index)) return;
    const free = this.pending.indexOf('');
    if (free < 0) {
      TipsManager.Instance.addTips('没有空闲的槽位');
      return;
    }
    this.pending[free] = this.stacks[index].oid;
    this.refreshStones();
  }

  private takeBack(place: number) {
    this.pending[place] = '';
    this.refreshStones();
  }

  private devour() {
    this.queue = this.pending.filter((oid) => oid);
    this.sendNext();
  }

  private sendNext() {
    const wish = new Msg.fuwenmianban({ type: RuneRequest.devour, id: this.id, tsid: this.queue[0] });
    ask(wish, 'fuwenmianbanRet', this.getControl('devour'));
  }

  private onRunes({ fuwen }: Msg.fuwenmianbanRet) {
    if (isAwaited('fuwenmianbanRet')) return;
    const kind = GameDBCfg.Instance.getSkillCfg(this.id)?.ICON;
    const rune = fuwen.find(({ id }) => GameDBCfg.Instance.getSkillCfg(id)?.ICON === kind);
    if (rune) this.showRune(rune.id, rune.exp, rune.maxexp);
    // Whatever else the player has put in stays there.
    const devoured = this.pending.indexOf(this.queue[0]);
    if (devoured >= 0) this.takeBack(devoured);
    const row = GameDBCfg.Instance.getSkillCfg(this.id);
    const isPending = (oid: string) => this.pending.includes(oid);
    this.queue = row && nextLevelOf(row) ? this.queue.slice(1).filter(isPending) : [];
    if (this.queue.length > 0) this.sendNext();
  }

  private buy() {
    offer(ItemId.starSand);
  }
}
