/*
 * Shows a pet's stars and aptitudes beside those of its next step, and spends items to get there.
 * `onResume` asks for the selected pet, `draw` shows its record and requests a preview, and the
 * answer leads `showNext` either to `compare` or to the display for the highest form. The item to
 * spend is held in `spending`: `draw` resets it to 0 and `compare` sets it from the preview, so
 * `refreshConsume` has to run after each change.
 */
import { GameCommonFunc } from '../../common/game';
import { showProgress } from '../../common/progress';
import { GameEventType } from '../../constants/events';
import { AdvanceRequest } from '../../constants/pets';
import { DataBag } from '../../data/bag/bag';
import { DataPet } from '../../data/pets/pet';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { raise } from '../../framework/events';
import { BasePanel } from '../../framework/panel';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import type { List } from '../../ui/list';
import type { MovieClip } from '../../ui/movieClip';
import { createFromUrl } from '../../ui/packages';
import { Spending } from './spending';
import { light } from './stars';

/** The panel's controls. `comparison` shows what the next star brings; `top` takes its place at the highest form. */
const part = {
  frame: 'n84',
  portrait: 'n54',
  name: 'n55',
  power: 'n24',
  experience: 'n57',
  experienceText: 'n57.title',
  comparison: 'n82',
  linesNow: 'n82.n2',
  linesNext: 'n82.n3',
  top: 'n83',
  linesAtTop: 'n83.n2',
  item: 'n80',
  held: 'n62',
  count: 'n30',
  advance: 'n31',
} as const;
/**
 * In order from the first star to the last, in step with `starsNext`; the length also gives
 * `mostStars`.
 */
const starsNow = ['n82.n4', 'n82.n5', 'n82.n6', 'n82.n7', 'n82.n8'] as const;
const starsNext = ['n82.n9', 'n82.n10', 'n82.n11', 'n82.n12', 'n82.n13'] as const;
/** The line about the item to spend: its picture, how many there are, and how many to use. */
const spent = ['slot', 'n80', 'n61', 'n62', 'use', 'n30', 'n30box'] as const;
const mostStars = starsNow.length;
const aboveAll = 20;

/** Brings a pet from star to star, and after the fifth to its next form. */
export class PanelPetEnterGrade extends BasePanel<'yingling.Panljinjie'> {
  private readonly data = model(DataPet);
  private readonly bag = model(DataBag);
  /**
   * Unset until the first `draw`; until then `showNext` drops its answers.
   */
  private pet?: Msg.yinglingdangeshuju;
  private spending!: Spending;
  /**
   * Made at the first success and used again for later ones.
   */
  private success?: MovieClip;

  onInit() {
    // The pet's oid is read when the callback runs, not when it is made, so the order goes to the
    // pet selected at that time.
    this.spending = new Spending(this.getControl(part.count), (itemid, itemnum) => {
      const oid = this.data.currentSelectPetOId;
      const order = new Msg.yinglingshengxing({ oid, type: AdvanceRequest.advance, itemid, itemnum });
      ask(order, 'yinglingdangeshuju', this.getControl(part.advance));
    });
    this.getControl(part.advance).onClick(() => this.spending.spend(), this);
    // Which of the two is right is known only from the preview, so both stay hidden until
    // `showNext` decides.
    this.getControl(part.comparison).visible = false;
    this.getControl(part.top).visible = false;
    this.refreshConsume();
  }

  onResume() {
    this.enable(false);
    // The handlers are registered before the pet is asked for, so that an answer given at once
    // isn't missed.
    this.hear('yinglingshengxingRet', this.showNext);
    this.hear('yinglingshengxingshengji', this.celebrate);
    this.on(GameEventType.refreshSinglePetData, this.draw);
    this.on(DataBag.refreshBag, this.refreshConsume, this.bag.event);
    this.data.getCurrentShowPetData();
  }

  private enable(hasPet: boolean) {
    for (const name of [part.frame, 'n25'] as const) this.getControl(name).visible = hasPet;
    this.getControl(part.count).touchable = hasPet;
  }

  private draw(pet: Msg.yinglingdangeshuju) {
    this.pet = pet;
    this.enable(true);
    const row = GameDBCfg.Instance.getPetCfg(pet.id);
    if (row) {
      this.getControl(part.frame).url = GameCommonFunc.getItemQualityIconURL(row.Quality);
      this.getControl(part.portrait).url = `ui://yingling/touxiao_${row.FeatureID}`;
      this.getControl(part.name).text = row.Name;
      this.getControl(part.name).color = GameCommonFunc.getQualityColorStr(row.Quality);
    }
    this.getControl(part.power).text = pet.zhanli;
    showProgress(this.getControl(part.experience), pet.exp, pet.maxexp);
    light(
      starsNow.map((star) => this.getControlByPath(star)),
      pet.xingji,
    );
    // The former item may not fit this pet. With 0 its line disappears until the preview names the
    // new one.
    this.spending.item = 0;
    this.refreshConsume();
    const itemnum = this.spending.count;
    const preview = new Msg.yinglingshengxing({ oid: pet.oid, type: AdvanceRequest.preview, itemid: 0, itemnum });
    ask(preview, 'yinglingshengxingRet', this.getControl(part.advance));
    // Raised at each draw, not just after an advance, so listeners also hear the stars of a pet
    // that was merely selected.
    raise(GameEventType.petEnterGradeSuccess, { oid: pet.oid, level: pet.xingji });
  }

  /** The answer doesn't name its pet: only the last one is about the pet that is shown. */
  private showNext(next: Msg.yinglingshengxingRet) {
    const { pet } = this;
    if (!pet || isAwaited('yinglingshengxingRet')) return;
    // `xiajiid` is the id of the pet after the next step, and 0 means that there is none. It is
    // compared with the id, not with the stars, because a step can keep or change the form.
    const hasNext = next.xiajiid !== 0;
    this.getControl(part.comparison).visible = hasNext;
    this.getControl(part.top).visible = !hasNext;
    this.getControl(part.advance).enabled = hasNext;
    const now = pet.zizhishuju.map(({ id, num, maxnum }) => this.lineOf(id, `${num}/${maxnum}`));
    // Only a value set on the message itself counts, not one inherited from its prototype. The
    // line goes first, under aptitude 0. The preview spells the same kind of field
    // `chengzhangzhi`.
    if (Object.hasOwn(pet, 'changzhangzhi')) now.unshift(this.lineOf(0, pet.changzhangzhi));
    write(this.getControlByPath(hasNext ? part.linesNow : part.linesAtTop), now, pet.id);
    if (hasNext) this.compare(next, pet.xingji);
    else {
      // Replaces what `draw` wrote: a range from 0 to 1 standing at 1 is a full bar, and `max`
      // takes the place of the numbers.
      this.getControl(part.experience).setRange(0, 1, 1);
      this.getControlByPath(part.experienceText).text = 'max';
    }
  }

  private compare(next: Msg.yinglingshengxingRet, level: number) {
    // The last entry of the cost is the item to spend. An empty list gives 0, which hides the
    // item's line.
    this.spending.item = next.xh.at(-1)?.id ?? 0;
    this.refreshConsume();
    // From 3 stars the next row lights 4. From 5 the pet changes its form, and the count starts
    // again at 1.
    light(
      starsNext.map((star) => this.getControlByPath(star)),
      level < mostStars ? level + 1 : 1,
    );
    // The current lines show the value reached out of the maximum; these show the lowest and the
    // highest value of the next step.
    const then = next.zizhishuju.map(({ id, minnum, maxnum }) => this.lineOf(id, `${minnum}/${maxnum}`));
    if (Object.hasOwn(next, 'chengzhangzhi')) then.unshift(this.lineOf(0, next.chengzhangzhi));
    write(this.getControlByPath(part.linesNext), then, next.xiajiid);
  }

  private lineOf(aptitude: number, value: string | number) {
    return `${this.data.getPetAttributeDisPlay(aptitude)} :${value}`;
  }

  /** Hides the item at the highest form, where there is nothing to spend. */
  private refreshConsume() {
    const row = this.spending.item ? GameDBCfg.Instance.getItemCfg(this.spending.item) : undefined;
    for (const name of spent) this.getControl(name).visible = !!row;
    if (!row) return;
    this.getControl(part.item).url = GameCommonFunc.getItemIconURL(row.Icon);
    // The amount held comes from the bag, which is why a refresh of the bag leads here too.
    this.getControl(part.held).text = this.bag.getItemNumByBaseId(row.ID);
  }

  private celebrate() {
    // If the clip couldn't be created, `success` stays undefined and the next success tries again.
    this.success ??= this.createSuccess();
    this.success?.flash();
  }

  private createSuccess() {
    const clip = createFromUrl('ui://Common/Moviejinhuachenggong') as MovieClip | undefined;
    if (!clip) return undefined;
    clip.setPivot(0.5, 0.5);
    clip.setPosition(120, 50);
    // The clip lies over the panel and would otherwise catch clicks meant for the controls below.
    clip.touchable = false;
    return this.root.addChildAt(clip, aboveAll);
  }
}

/**
 * Gives all lines the colour of the pet's quality, so the next form's lines can differ from the
 * present ones. A pet without a row gets the colour of quality 0.
 */
function write(list: List<'yingling.Line'>, lines: readonly string[], petId: number) {
  const color = GameCommonFunc.getQualityColorStr(GameDBCfg.Instance.getPetCfg(petId)?.Quality ?? 0);
  list.fill(lines, (line, text) => {
    line.getChild('n0').text = text;
    line.getChild('n0').color = color;
  });
}
