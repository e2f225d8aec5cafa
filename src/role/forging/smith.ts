/*
 * Connects two grids of items with three benches, of which one is current. A tap in a grid lays
 * the item on that bench; the bench then calls back, and `refreshGrids` draws both grids from what
 * it holds and which material it takes. Server answers go to the bench they concern, whether or
 * not it is current. `onInit` has to fill `benches` before anything asks for `bench`.
 */
import { ItemBaseType } from '../../constants/items';
import { DataBag } from '../../data/bag/bag';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import { TipsManager } from '../../framework/tips';
import type { Msg } from '../../net/messages';
import type { Bench } from './bench';
import { ItemGrid } from './itemGrid';
import { ForgingEquipInsert } from './jewels';
import { ForgingEquipStrength } from './strengthen';
import { ForgingEquipEquipXiLian } from './wash';

const buttons = ['strengthen', 'jewels', 'wash'] as const;
/**
 * Level 9 is refused and level 10 is accepted.
 */
const lowestToWash = 10;

/** Strengthens equipment, sets jewels and washes. What is tapped in the grids goes onto the current bench. */
export class PanelForging extends BasePanel<'Duanzao.DialogTiejiangpu'> {
  private readonly bag = model(DataBag);
  private readonly player = model(DataPlayer);
  private equips!: ItemGrid;
  private materials!: ItemGrid;
  private strength!: ForgingEquipStrength;
  private insert!: ForgingEquipInsert;
  private wash!: ForgingEquipEquipXiLian;
  private benches: readonly Bench[] = [];
  private current = 0;

  onInit() {
    this.equips = new ItemGrid(this.getControl('equips'), this.getControl('moreEquips'), (item) =>
      this.pickEquip(item),
    );
    // The bench is looked up at the tap, not now, so the grid serves whichever is current. A bench
    // without `setStoneItem` ignores the tap.
    this.materials = new ItemGrid(this.getControl('materials'), this.getControl('moreMaterials'), (item) =>
      this.bench.setStoneItem?.(item),
    );
    // Reads the current bench, so it works only once `benches` is filled.
    const refresh = () => this.refreshGrids();
    this.strength = new ForgingEquipStrength(this.getControl('Panlqianghua'), refresh);
    this.insert = new ForgingEquipInsert(this.getControl('Panlxiangqian'), refresh);
    this.wash = new ForgingEquipEquipXiLian(this.getControl('Panlxilian'), refresh);
    // Same order as `buttons`: one index serves both.
    this.benches = [this.strength, this.insert, this.wash];
    for (const [i, name] of buttons.entries()) this.getControl(name).onClick(() => this.onClickChildPanel(i), this);
    this.getControl('more').enabled = false;
  }

  onResume() {
    this.on(DataBag.refreshBag, this.onBagRefresh, this.bag.event);
    this.on(DataPlayer.refreshEquip, this.refreshGrids, this.player.event);
    this.hear('itemjichushuxinghuoquret', (msg) => this.strength.itemBaseAttributeRet(msg));
    this.hear('qianghuafangru', (msg) => this.strength.setData(msg));
    // Answers that bring a changed piece go through `tell`; previews and prices concern the bench
    // alone.
    this.hear('qianghuaRet', (msg) => this.tell(() => this.strength.onStrengthEquipRet(msg)));
    this.hear('baoshiRet', (msg) => this.tell(() => this.insert.onBaoShiInsertRet(msg)));
    this.hear('xilianfangrufanhui', (msg) => this.wash.refreshConsumeUI(msg));
    this.hear('xilianitemtihuanRet', (msg) => this.wash.refreshXiLianAttribute(msg));
    this.hear('xilianitemRet', (msg) => this.tell(() => this.wash.replaceAttribute(msg)));
    // Comes after the listeners, so that answers to whatever the bench asks are heard.
    this.showBench(0);
  }

  private get bench() {
    return this.benches[this.current];
  }

  private onClickChildPanel(index: number) {
    // Showing a bench empties it, so a tap on the current button must not do it again.
    if (index !== this.current) this.showBench(index);
  }

  private showBench(index: number) {
    // Set first, because `showPanel` leads back to `refreshGrids`, which reads the current bench.
    // The hidden benches are called too and let go of their items.
    this.current = index;
    for (const [i, bench] of this.benches.entries()) bench.showPanel(i === index);
    for (const [i, name] of buttons.entries()) this.getControl(name).selected = i === index;
  }

  private pickEquip(item: Msg.itemdb) {
    // An item without a row counts as level 0: it can't be washed, but the other benches take it.
    const needLevel = GameDBCfg.Instance.getItemCfg(item.id)?.NeedLevel ?? 0;
    if (this.bench === this.wash && needLevel < lowestToWash) TipsManager.Instance.addTips('该装备不能洗炼');
    else this.bench.setEquipItem(item);
  }

  /** The piece may have left the bench meanwhile. Its cell in the grid shows the change all the same. */
  private tell(bench: () => void) {
    // The bench goes first, so the grids are drawn from what it holds afterwards.
    bench();
    this.refreshGrids();
  }

  private onBagRefresh() {
    // The bench may drop a stone that is gone, and `held` must reflect that before the grids are
    // drawn.
    this.bench.onBagRefresh();
    this.refreshGrids();
  }

  private refreshGrids() {
    const { held, material } = this.bench;
    // Sorting works on a copy. Worn pieces come first, by id, and those in the bag follow.
    const worn = [...this.player.equips.values()].sort((a, b) => a.id - b.id);
    this.equips.show([...worn, ...this.bag.getBagItemsByType(ItemBaseType.equip)], held);
    const materials = this.bag.getBagItemsByType(material.type, false);
    // Items of the right type but another `SonType` are left out, as are those without a row.
    this.materials.show(
      materials.filter(({ id }) => GameDBCfg.Instance.getItemCfg(id)?.SonType === material.sonType),
      held,
    );
  }

  onPause() {
    // Empties the benches, so nothing picked stays held after the panel is left.
    for (const bench of this.benches) bench.showPanel(false);
  }
}
