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

const recipeIds = [505, 506, 507, 508];
const slots = ['n9', 'n10', 'n11'] as const;

/** Milk tea and boxes, of what the home yields. */
export class DialogMagicFactroy extends BaseDialog<'mofagongfang.Dialogmofagongfang'> {
  private readonly bag = model(DataBag);
  private readonly recipes = recipeIds.flatMap((id) => GameDBCfg.Instance.getComposeCfg(id) ?? []);
  private listed = this.recipes;
  private chosen?: ComposeRow;
  private amount!: Amount;

  onInit() {
    super.onInit();
    const list = this.getControl('n8');
    list.itemRenderer = (index, cell) => {
      const { NewMaterial } = this.listed[index];
      showItem(cell, { id: NewMaterial }, { count: `已有 ${this.bag.getItemNumByBaseId(NewMaterial)}` });
      cell.getChild('name').text = GameDBCfg.Instance.getItemCfg(NewMaterial)?.name ?? '';
    };
    list.onItemClick(({ index }) => this.choose(this.listed[index]), this);
    this.getControl('n4').onClick(() => this.listKind(), this);
    this.getControl('n5').onClick(() => this.listKind(ComposeType.magicWorkShopMilkTea), this);
    this.getControl('n6').onClick(() => this.listKind(ComposeType.magicWorkShopBox), this);
    const [less, more] = [this.getControl('n22'), this.getControl('n23')];
    this.amount = new Amount(this.getControl('n18'), { less, more }, () => this.showPrice());
    this.getControl('n21').onClick(this.make, this);
    this.getControl('n2').onClick(this.close, this);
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
    // Else the second of two quick taps would order one more.
    if (this.amount.value > 1) changeUnderFinger();
    this.countAnew();
  }

  /** Another list chooses nothing else. */
  private listKind(type?: ComposeType) {
    this.listed = this.recipes.filter(({ Type }) => !type || Type === type);
    this.showList();
  }

  private showList() {
    const list = this.getControl('n8');
    list.numItems = this.listed.length;
    list.selectedIndex = this.chosen ? this.listed.indexOf(this.chosen) : -1;
  }

  private choose(recipe?: ComposeRow) {
    if (!recipe) return;
    this.chosen = recipe;
    const { name = '', Discribe = '' } = GameDBCfg.Instance.getItemCfg(recipe.NewMaterial) ?? {};
    this.getControl('name').text = name;
    this.getControl('n14').text = Discribe;
    this.getControl('product').url = iconOf(recipe.NewMaterial);
    this.showMaterials(recipe);
    this.countAnew();
  }

  private countAnew() {
    this.amount.show(1, Infinity);
    this.showPrice();
  }

  private showMaterials(recipe: ComposeRow) {
    slots.forEach((name, i) => {
      const [id, needed] = [recipe[`Material${i + 1}` as 'Material1'], recipe[`Count${i + 1}` as 'Count1']];
      showItem(this.getControl(name), { id }, { count: `${this.bag.getItemNumByBaseId(id)}/${needed}`, tip: true });
    });
  }

  private showPrice() {
    this.getControl('n20').text = this.amount.value * (this.chosen?.NeedGold ?? 0);
  }

  private make() {
    if (!this.chosen) return;
    const order = { type: ComposeRequest.make, id: this.chosen.NewMaterial, num: this.amount.value };
    ask(new Msg.hechengfasong(order), 'hechengRet', this.getControl('n21'));
  }

  /** What is chosen stays, and so does how many. */
  private onBag() {
    if (this.chosen) this.showMaterials(this.chosen);
    this.showList();
  }
}
