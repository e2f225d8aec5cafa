import { Amount } from '../../common/amount';
import { iconOf, showItem } from '../../common/itemCell';
import { GameEventType } from '../../constants/events';
import { ComposeRequest } from '../../constants/forging';
import { ComposeType } from '../../constants/items';
import { DataBag } from '../../data/bag/bag';
import type { ComposeRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { TipsManager } from '../../framework/tips';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { changeUnderFinger } from '../../ui/touch';

/** The screen's controls. */
const part = {
  close: 'n2',
  all: 'n4',
  milkTea: 'n5',
  boxes: 'n6',
  recipes: 'n8',
  name: 'name',
  about: 'n14',
  product: 'product',
  less: 'n22',
  amount: 'n18',
  more: 'n23',
  price: 'n20',
  make: 'n21',
} as const;
const materials = ['n9', 'n10', 'n11'] as const;
const recipeIds = [505, 506, 507, 508];

/** Makes milk tea and boxes from what the home yields. */
export class DialogMagicFactroy extends BaseDialog<'mofagongfang.Dialogmofagongfang'> {
  private readonly bag = model(DataBag);
  private readonly recipes = recipeIds.flatMap((id) => GameDBCfg.Instance.getComposeCfg(id) ?? []);
  private listed = this.recipes;
  private chosen?: ComposeRow;
  private amount!: Amount;
  /** What the server was last asked to make. */
  private order?: Msg.hechengfasong;

  onInit() {
    super.onInit();
    const list = this.getControl(part.recipes);
    list.itemRenderer = (index, cell) => {
      const { NewMaterial } = this.listed[index];
      showItem(cell, { id: NewMaterial }, { count: `已有 ${this.bag.getItemNumByBaseId(NewMaterial)}` });
      cell.getChild('name').text = GameDBCfg.Instance.getItemCfg(NewMaterial)?.name ?? '';
    };
    list.onItemClick(({ index }) => this.choose(this.listed[index]), this);
    this.getControl(part.all).onClick(() => this.listKind(), this);
    this.getControl(part.milkTea).onClick(() => this.listKind(ComposeType.magicWorkShopMilkTea), this);
    this.getControl(part.boxes).onClick(() => this.listKind(ComposeType.magicWorkShopBox), this);
    const [less, more] = [this.getControl(part.less), this.getControl(part.more)];
    this.amount = new Amount(this.getControl(part.amount), { less, more }, () => this.showPrice());
    this.getControl(part.make).onClick(this.make, this);
    this.getControl(part.close).onClick(this.close, this);
    this.listKind();
    list.selectedIndex = 0;
    this.choose(this.listed[0]);
    this.root!.getTransition('brew').play();
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.composeSuccessRet, (msg) => msg && this.celebrate());
    this.on(DataBag.refreshBag, this.onBag, this.bag.event);
  }

  private celebrate() {
    TipsManager.Instance.addTips('合成成功');
    this.root!.getTransition('done').play();
    // Whoever has chosen something else meanwhile keeps that.
    if (this.chosen?.NewMaterial !== this.order?.id || this.amount.value !== this.order?.num) return;
    // The amount falls back to 1: the second of two quick taps must not order one more.
    if (this.amount.value > 1) changeUnderFinger();
    this.countAnew();
  }

  /** Lists one kind of recipe, or all. The chosen recipe stays chosen. */
  private listKind(type?: ComposeType) {
    this.listed = this.recipes.filter(({ Type }) => !type || Type === type);
    this.showList();
  }

  private showList() {
    const list = this.getControl(part.recipes);
    list.numItems = this.listed.length;
    list.selectedIndex = this.chosen ? this.listed.indexOf(this.chosen) : -1;
  }

  private choose(recipe?: ComposeRow) {
    if (!recipe) return;
    this.chosen = recipe;
    const { name = '', Discribe = '' } = GameDBCfg.Instance.getItemCfg(recipe.NewMaterial) ?? {};
    this.getControl(part.name).text = name;
    this.getControl(part.about).text = Discribe;
    this.getControl(part.product).url = iconOf(recipe.NewMaterial);
    this.showMaterials(recipe);
    this.countAnew();
  }

  private countAnew() {
    this.amount.show(1, Infinity);
    this.showPrice();
  }

  private showMaterials(recipe: ComposeRow) {
    materials.forEach((name, i) => {
      const [id, needed] = [recipe[`Material${i + 1}` as 'Material1'], recipe[`Count${i + 1}` as 'Count1']];
      showItem(this.getControl(name), { id }, { count: `${this.bag.getItemNumByBaseId(id)}/${needed}`, tip: true });
    });
  }

  private showPrice() {
    this.getControl(part.price).text = this.amount.value * (this.chosen?.NeedGold ?? 0);
  }

  private make() {
    if (!this.chosen) return;
    this.order = new Msg.hechengfasong({
      type: ComposeRequest.make,
      id: this.chosen.NewMaterial,
      num: this.amount.value,
    });
    ask(this.order, 'hechengRet', this.getControl(part.make));
  }

  /** Keeps the chosen recipe and the amount. */
  private onBag() {
    if (this.chosen) this.showMaterials(this.chosen);
    this.showList();
  }
}
