/*
 * Flattens groups of recipes into one list of rows, where a heading is followed by its recipes
 * while it is open. `show` starts afresh and `toggle` opens or shuts a group. Both rebuild `rows`
 * through `arrange`, and the list reads its cells from there by index. A tap on a recipe only
 * reports it to `onPick`; the mark moves when `select` is called.
 */
import { iconOf } from '../../common/itemCell';
import { DataBag } from '../../data/bag/bag';
import { DataPlayer } from '../../data/player/player';
import type { ComposeRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import type { Component } from '../../ui/component';
import type { Label } from '../../ui/label';
import type { List } from '../../ui/list';
import { howManyOf, listed, type RecipeGroup } from './recipes';

const [green, white] = ['#1bd103', '#FFFFFF'];

/** Recipes under headings that open and close at a tap. */
export class RecipeList {
  private groups: readonly RecipeGroup[] = [];
  /**
   * Groups are told apart by identity, so `toggle` needs the very object that was given to `show`.
   */
  private readonly open = new Set<RecipeGroup>();
  /** What has shown under each heading since `show`. It stays, though it may no longer be makeable. */
  private readonly seen = new Set<ComposeRow>();
  private rows: (RecipeGroup | ComposeRow)[] = [];
  /**
   * The ID of the marked recipe, 0 for none.
   */
  private selected = 0;

  constructor(
    private readonly list: List<'Duanzao.Button9'>,
    private readonly onPick: (recipe: ComposeRow) => void,
  ) {
    list.setVirtual();
    // The template must follow the same row that `draw` gets, since the two kinds of cell have
    // different children.
    list.itemProvider = (index) => `ui://Duanzao/${isGroup(this.rows[index]) ? 'Button7' : 'Button9'}`;
    list.itemRenderer = (index, cell) => this.draw(this.rows[index], cell);
    list.onItemClick(({ index }) => this.onItemClick(this.rows[index]), this);
  }

  show(groups: readonly RecipeGroup[]) {
    this.groups = groups;
    this.open.clear();
    this.seen.clear();
    // A group without a title has no heading to tap, so it is opened here. `seen` has to be
    // cleared before this and filled before `arrange`.
    for (const group of groups) if (!group.title) this.unfold(group);
    this.arrange();
    this.list.scrollToTop();
  }

  select(recipe?: ComposeRow) {
    this.selected = recipe?.ID ?? 0;
    this.refresh();
  }

  /** Counts anew what can be made. */
  refresh() {
    // Setting the number draws the cells anew even if it is unchanged; `select` relies on that.
    this.list.numItems = this.rows.length;
  }

  toggle(group: RecipeGroup) {
    // `delete` answers true if the group was open, and then it is shut already. Otherwise it is
    // unfolded.
    if (!this.open.delete(group)) this.unfold(group);
    this.arrange();
  }

  private unfold(group: RecipeGroup) {
    this.open.add(group);
    // Adds to what was seen before, so opening a group again can lengthen it but not shorten it.
    for (const recipe of listed(group)) this.seen.add(recipe);
  }

  private arrange() {
    // A shut group, then an open one with two of its three recipes seen, make four rows: heading,
    // heading, recipe, recipe. Filtering `recipes` keeps their order.
    this.rows = this.groups.flatMap((group) => [
      ...(group.title ? [group] : []),
      ...(this.open.has(group) ? group.recipes.filter((recipe) => this.seen.has(recipe)) : []),
    ]);
    this.refresh();
  }

  private onItemClick(row: RecipeGroup | ComposeRow) {
    if (isGroup(row)) this.toggle(row);
    else this.onPick(row);
  }

  private draw(row: RecipeGroup | ComposeRow, cell: Component<'Duanzao.Button9'>) {
    if (isGroup(row)) this.drawGroup(row, cell as unknown as Component<'Duanzao.Button7'>);
    else this.drawRecipe(row, cell);
  }

  private drawGroup(group: RecipeGroup, cell: Component<'Duanzao.Button7'>) {
    write(cell.getChild('title'), group.title!, group.recipes);
    // The first recipe lends its icon, so a titled group must not be empty.
    cell.getChild('icon').url = iconOf(group.recipes[0].NewMaterial);
    cell.getChild('isOpen').visible = this.open.has(group);
    cell.getChild('isShut').visible = !this.open.has(group);
  }

  private drawRecipe(recipe: ComposeRow, cell: Component<'Duanzao.Button9'>) {
    const { NewMaterial: id, ID } = recipe;
    const product = GameDBCfg.Instance.getItemCfg(id);
    write(cell.getChild('title'), product?.name ?? '', [recipe]);
    cell.getChild('icon').url = iconOf(id);
    // A product counts as owned in the bag or on the player.
    cell.getChild('owned').visible = !!model(DataBag).getItemByBaseId(id) || !!model(DataPlayer).getItemByBaseId(id);
    cell.getChild('chosen').visible = ID === this.selected;
  }
}

const isGroup = (row: RecipeGroup | ComposeRow): row is RecipeGroup => 'recipes' in row;

function write(title: Label, name: string, recipes: readonly ComposeRow[]) {
  // Each recipe is counted by itself and the numbers are added: 2 and 3 give "(5)" on the heading,
  // including recipes that aren't listed.
  const count = howManyOf(recipes);
  title.text = count > 0 ? `${name}(${count})` : name;
  // The colour is set both ways, because a cell may have shown another row before.
  title.color = count > 0 ? green : white;
}
