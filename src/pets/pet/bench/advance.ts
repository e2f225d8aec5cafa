/*
 * Shows a piece beside the one it can be made into, with the base attributes of both, the material
 * and the price. `put` draws at once with what is known and then asks for the attributes; each
 * reply is stored in `gains` by item and draws again, so the lists fill as replies come in.
 * `recipe` is worked out from the piece at each use and so can't lag behind it. A success asks for
 * the pet's record, whose arrival clears the bench through the base class.
 */
import { GameCommonFunc } from '../../../common/game';
import { showFace } from '../../../common/itemCell';
import { tellItem } from '../../../common/itemTips';
import { showCost } from '../../../common/spending';
import { GameEventType } from '../../../constants/events';
import { ComposeRequest } from '../../../constants/forging';
import { DataPet } from '../../../data/pets/pet';
import { DataMoney } from '../../../data/player/money';
import type { ComposeRow } from '../../../data/rows';
import { GameDBCfg } from '../../../data/tables';
import { model } from '../../../framework/data';
import { TipsManager } from '../../../framework/tips';
import { send } from '../../../net/engine';
import { Msg } from '../../../net/messages';
import type { Component } from '../../../ui/component';
import type { List } from '../../../ui/list';
import { PetBench } from './bench';
import { writeNeed } from './consumed';

/** The bench's controls: the piece and what it will become, the material, and the price. */
const part = {
  grid: 'n62',
  icon: 'n65.n2',
  frame: 'n65.n9',
  name: 'n55',
  gains: 'n48',
  nextIcon: 'n70.n2',
  nextFrame: 'n70.n9',
  nextName: 'n69',
  nextGains: 'n67',
  material: 'icon',
  materialFrame: 'iconpinzhi',
  need: 'n10',
  gold: 'n28',
  advance: 'n29',
} as const;

/** Turns a piece into the next finer one. */
export class PetEquipEnterGrade extends PetBench<'yingling.Comzhuangbeijinjie'> {
  /** The base attributes, by item. */
  private readonly gains = new Map<number, readonly Msg.shxuingDB[]>();

  constructor(root: Component<'yingling.Comzhuangbeijinjie'>) {
    super(root, root.getChild(part.grid));
    // The recipe is looked up at the click, so one handler serves all pieces. Without a recipe
    // nothing happens.
    root.getChild(part.material).onClick(() => this.recipe && tellItem(this.recipe.Material2), this);
    root.getChild(part.advance).onClick(this.onClickEnyerGrade, this);
  }

  protected listen() {
    this.hear('itemjichushuxinghuoquret', this.itemBaseAttributeRet);
    this.on(GameEventType.composeSuccessRet, this.onComposeSuccessRet);
  }

  protected put(piece?: Msg.itemdb) {
    super.put(piece);
    // A cleared bench asks for nothing, a piece without a recipe for its own attributes, and one
    // with a recipe for both.
    const kinds = [piece?.id, this.recipe?.NewMaterial];
    for (const id of kinds) if (id) send(new Msg.itemjichushuxinghuoqu({ id }));
  }

  private get recipe(): ComposeRow | undefined {
    // A missing or zero `Pram1` means that the piece can't be advanced.
    const id = this.rowOfPiece?.Pram1;
    return id ? GameDBCfg.Instance.getComposeCfg(id) : undefined;
  }

  private itemBaseAttributeRet({ id, jcsx }: Msg.itemjichushuxinghuoquret) {
    // Stored by item, not by side of the bench: a late reply for a former piece doesn't appear
    // under the present one.
    this.gains.set(id, jcsx);
    this.draw();
  }

  private onClickEnyerGrade() {
    if (this.recipe) send(new Msg.hechengfasong({ type: ComposeRequest.make, id: this.recipe.NewMaterial, num: 1 }));
  }

  private onComposeSuccessRet() {
    TipsManager.Instance.addTips('合成成功');
    model(DataPet).getCurrentShowPetData();
  }

  /**
   * The base class refreshes just the grid, but the bag also decides whether there is enough
   * material, so the costs are drawn again.
   */
  protected onBagRefresh() {
    super.onBagRefresh();
    this.draw();
  }

  protected draw() {
    const { root, piece, recipe } = this;
    const next = recipe && GameDBCfg.Instance.getItemCfg(recipe.NewMaterial);
    showFace(root.getChildByPath(part.icon), root.getChildByPath(part.frame), piece?.id);
    showFace(root.getChildByPath(part.nextIcon), root.getChildByPath(part.nextFrame), next?.ID);
    root.getChild(part.name).text = this.rowOfPiece?.name ?? '';
    root.getChild(part.nextName).text = next?.name ?? '';
    this.list(root.getChild(part.gains), piece?.id);
    this.list(root.getChild(part.nextGains), next?.ID);
    this.drawCosts(recipe);
  }

  private list(list: List<'yingling.GainLine'>, id = 0) {
    // Attributes of zero get no line: values of 5, 0 and 3 give two. The list is empty until the
    // item's reply has come.
    const gains = (this.gains.get(id) ?? []).filter(({ shuxingnum }) => shuxingnum !== 0);
    list.fill(gains, (line, { shuxingid, shuxingnum }) => {
      line.getChild('n2').text = `${GameCommonFunc.getAttributeDisplayName(shuxingid)}：${shuxingnum}`;
    });
  }

  private drawCosts(recipe?: ComposeRow) {
    const { root } = this;
    const gold = recipe?.NeedGold ?? 0;
    // Having exactly the price is enough: with a price of 100, 100 will do and 99 won't.
    const isPoor = model(DataMoney).gold < gold;
    const missing = recipe ? writeNeed(root.getChild(part.need), recipe.Material2, recipe.Count2) : 0;
    if (!recipe) root.getChild(part.need).text = '';
    showFace(root.getChild(part.material), root.getChild(part.materialFrame), recipe?.Material2);
    showCost(root.getChild(part.gold), gold, !isPoor);
    // Without a recipe both `missing` and the price are 0, so the recipe itself has to be tested
    // too.
    root.getChild(part.advance).enabled = !!recipe && missing === 0 && !isPoor;
  }
}
