/*
 * Lists recipes by kind and calling, shows what the chosen one makes and costs, and orders the
 * making. A choice runs through select, which asks the server for the price. The answer is stored
 * in the manufacture data under its recipe, and refreshConsume multiplies it by the chosen
 * quantity. Changes in the bag and successful making go back through refreshQuantity, so the
 * maximum and the costs are worked out together.
 */
import type { Amount } from '../../common/amount';
import { GameCommonFunc } from '../../common/game';
import { showItem } from '../../common/itemCell';
import { showCost } from '../../common/spending';
import { GameEventType } from '../../constants/events';
import { Job } from '../../constants/figures';
import { ComposeRequest } from '../../constants/forging';
import { ComposeType, ItemBaseType } from '../../constants/items';
import { DataBag } from '../../data/bag/bag';
import { DataManufacture } from '../../data/bag/manufacture';
import { GuideMgr } from '../../data/guide/guide';
import { DataPlayer } from '../../data/player/player';
import type { ComposeRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import { TipsManager } from '../../framework/tips';
import { ask, NetEngine } from '../../net/engine';
import { Msg } from '../../net/messages';
import { celebrate } from './bench';
import { quantityOf } from './quantity';
import { RecipeList } from './recipeList';
import { recipeGroups } from './recipes';

const { quote, make } = ComposeRequest;
const mostAtOnce = 9999;
/** The step of the guide in which a newcomer makes the first weapon, and the recipe for each calling. */
const firstMaking = 1181;
const firstRecipes: Record<number, number> = { [Job.ZhanShi]: 9, [Job.FaShi]: 1, [Job.SheShou]: 5 };
const materials = ['material1', 'material2', 'material3', 'material4'] as const;
/** Begins the echo before a price. The recipe's number follows. */
const priceOf = 'price of ';

/** Makes things by recipes. */
export class PanelCompose extends BasePanel<'Duanzao.DialogHecheng'> {
  private readonly bag = model(DataBag);
  private readonly player = model(DataPlayer);
  private readonly manufacture = model(DataManufacture);
  private kind = ComposeType.equip;
  private job = 0;
  private recipe?: ComposeRow;
  /** The number of the recipe whose price comes next, if the server tells. */
  private priced?: number;
  private list!: RecipeList;
  private quantity!: Amount;

  onInit() {
    // The list reports a tap to select, which in turn tells the list what to mark. Choices made by
    // the code take the same path.
    this.list = new RecipeList(this.getControl('recipes'), (recipe) => this.select(recipe));
    this.quantity = quantityOf(this.getControl('quantity'), () => this.refreshConsume());
    const { job, secondRoleJob } = this.player;
    this.getControl('equips').onClick(() => this.onClickTab(ComposeType.equip, job), this);
    this.getControl('props').onClick(() => this.onClickTab(ComposeType.props, job), this);
    this.getControl('jewels').onClick(() => this.onClickTab(ComposeType.jewel, job), this);
    this.getControl('second').onClick(() => this.onClickTab(ComposeType.equip, secondRoleJob), this);
    this.getControl('filter').onClick(this.refreshTreeView, this);
    this.getControlByPath('deal.make').onClick(this.onClickMake, this);
  }

  onResume() {
    this.hear('qianduanshujuquRet', this.onEcho);
    this.hear('hechengmianban', this.onComposeRet);
    this.on(GameEventType.composeSuccessRet, this.onComposeSuccessRet);
    this.on(DataBag.refreshBag, this.onBagRefresh, this.bag.event);
    this.getControl('equips').selected = true;
    // The old choice is cleared before the tab is shown. The other way round, this would wipe out
    // the first recipe that refreshTreeView picks for a newcomer.
    this.select();
    this.onClickTab(ComposeType.equip, this.player.job);
  }

  private onClickTab(kind: ComposeType, job: number) {
    this.kind = kind;
    this.job = job;
    this.refreshTreeView();
  }

  private refreshTreeView() {
    const { kind, job } = this;
    const onlyMakeable = this.getControl('filter').selected;
    this.getControl('hint').visible = kind === ComposeType.equip;
    const groups = recipeGroups({ kind, job, onlyMakeable });
    this.list.show(groups);
    this.getControl('none').visible = groups.length === 0;
    // The help for newcomers applies to the unfiltered equipment list alone, and ends when that
    // step of the guide is complete.
    if (kind !== ComposeType.equip || onlyMakeable || GuideMgr.Instance.guideComplete(firstMaking)) return;
    if (groups[0]) this.list.toggle(groups[0]);
    // The recipe goes by the player's own calling, even on the tab of the second role, and is
    // sought in the first group only. If it isn't there, nothing is chosen.
    const first = groups[0]?.recipes.find(({ ID }) => ID === firstRecipes[this.player.job]);
    if (first) this.select(first);
  }

  private select(recipe?: ComposeRow) {
    this.recipe = recipe;
    this.list.select(recipe);
    if (recipe) this.askForPrice(recipe);
    this.refreshProduct();
    // The count starts at 1 for each choice and at 0 without one. This also redraws the costs, so
    // they follow from the new recipe.
    this.refreshQuantity(recipe ? 1 : 0);
  }

  /**
   * The answer doesn't name its recipe. An echo that does comes before it, however late both are. Nobody pays a price that
   * hasn't been shown.
   */
  private askForPrice({ ID, NewMaterial }: ComposeRow) {
    // The echo has to be called for before the quote, as onComposeRet files a price under the
    // number that was echoed last. Recipe 12 sends "price of 12".
    NetEngine.Instance.callOut(priceOf + ID);
    // Only a recipe without a stored price holds back the deal. Otherwise the known price stays
    // usable while a fresh one is fetched.
    const unpriced = this.costs ? undefined : this.getControl('deal');
    ask(new Msg.hechengfasong({ type: quote, id: NewMaterial, num: 1 }), 'hechengmianban', unpriced);
  }

  private onEcho({ id }: Msg.qianduanshujuquRet) {
    // Other echoes may pass through here and must leave the number alone. From "price of 12" the
    // part after the prefix gives 12.
    if (id.startsWith(priceOf)) this.priced = Number(id.slice(priceOf.length));
  }

  private onComposeRet(msg: Msg.hechengmianban) {
    // If no echo has come so far, the price is taken to be for the chosen recipe.
    const recipe = this.priced ?? this.recipe?.ID;
    if (recipe) this.manufacture.addConsumeData(recipe, msg);
    // This draws the costs of the chosen recipe, so a late price for another one is stored without
    // being shown.
    this.refreshConsume();
  }

  private get product() {
    return this.recipe && GameDBCfg.Instance.getItemCfg(this.recipe.NewMaterial);
  }

  private refreshProduct() {
    const { product } = this;
    const cell = this.getControl('product');
    showItem(cell, product && { id: product.ID }, { tip: true });
    cell.getChild('hint').visible = !product;
    this.getControl('name').text = product?.name ?? '请选择要合成的物品';
    this.getControl('name').color = product ? GameCommonFunc.getQualityColorStr(product.Quality) : '#FFFFFF';
    this.getControlByPath('deal.make').enabled = !!product;
  }

  /** Equipment is made one at a time. */
  private refreshQuantity(count: number) {
    const isEquip = this.product?.Type === ItemBaseType.equip;
    const most = this.recipe && !isEquip ? this.manufacture.getCanMakeComposeNum(this.recipe.ID) : 1;
    // At least 1 is offered even when the materials are lacking, so the player can see the cost of
    // one. A possible 12000 is cut to 9999, and without a recipe the maximum is 0.
    this.quantity.show(count, this.recipe ? Math.min(Math.max(most, 1), mostAtOnce) : 0);
    this.refreshConsume();
  }

  private get costs() {
    return this.recipe && this.manufacture.getConsumeData(this.recipe.ID);
  }

  private refreshConsume() {
    const { costs } = this;
    const count = this.quantity.value;
    // Until the price is known this shows 0, and the material cells below stay empty.
    this.getControl('gold').text = (costs?.goldnum ?? 0) * count;
    for (const [i, name] of materials.entries()) {
      // A recipe may need fewer than four materials. The remaining cells are drawn without an
      // item, which clears what the last recipe left there.
      const material = costs?.xh[i];
      const held = material ? this.bag.getItemNumByBaseId(material.id) : 0;
      const needed = (material?.num ?? 0) * count;
      const cell = this.getControl(name);
      const text = material ? `${held}/${needed}` : '';
      showItem(cell, material, { count: text, tip: true });
      // Having exactly enough counts as enough. For two pieces at 5 each, with 12 held, the text
      // is 12/10.
      showCost(cell.getChild('n8'), text, held >= needed);
    }
  }

  /** What is made shows until the answer has come, as that celebrates it. */
  private onClickMake() {
    if (!this.recipe) return;
    const { NewMaterial: id } = this.recipe;
    ask(new Msg.hechengfasong({ type: make, id, num: this.quantity.value }), 'hechengRet', this.root);
  }

  private onComposeSuccessRet() {
    TipsManager.Instance.addTips('合成成功');
    celebrate(this.root, this.getControlByPath('product.sparks'));
    // After making props the list is built anew and the count goes back to 1. The other kinds keep
    // the chosen count.
    if (this.kind !== ComposeType.props) return;
    this.refreshTreeView();
    if (this.recipe) this.refreshQuantity(1);
  }

  private onBagRefresh() {
    this.list.refresh();
    // The count is passed on unchanged even if the bag now allows less. With 4 chosen and
    // materials left for 2, it stays at 4 until the player taps for more, who is then told and led
    // to 2.
    this.refreshQuantity(this.quantity.value);
  }
}
