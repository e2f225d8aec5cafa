import { Node } from '../engine/node';
import { Button } from './button';
import { Callbacks } from './callbacks';
import { CellPool } from './cellPool';
import { Component } from './component';
import type { ClickEvent, Control } from './control';
import type { Four, ListData } from './format';
import { type Create, findComponent } from './library';
import { Lines } from './lines';
import { Scroller } from './scroller';
import type { Created } from './types';

export interface ItemClick<C extends string> {
  readonly cell: Created<C>;
  readonly index: number;
}

/** One wording for lists that run down and lists that run to the right; numbers count in a margin of four. */
const axes = {
  col: { along: 'y', across: 'x', length: 'height', breadth: 'width', start: 0, end: 2, side: 3 },
  row: { along: 'x', across: 'y', length: 'width', breadth: 'height', start: 3, end: 1, side: 0 },
} as const;

/** Nobody scrolls past so many. A server's wrong number would else fill the memory. */
const mostCells = 1000;

/**
 * Cells in lines, which scroll when they are too many. It is filled by hand with cells from its pool, or by a number of
 * items and a renderer; a virtual list then has cells only for what is seen.
 */
export class List<C extends string = string> extends Component {
  /** Fills the cell of an item. It runs for every cell each time the number of items is set. */
  itemRenderer?: (index: number, cell: Created<C>) => void;
  /** The address ("ui://…") of an item's cell, where they differ. */
  itemProvider?: (index: number) => string;
  defaultItem: string;

  private readonly content = this.node.addChild(new Node());
  private readonly scroller: Scroller;
  private readonly pool: CellPool;
  private readonly lines: Lines;
  private readonly axis: (typeof axes)['col' | 'row'];
  private readonly pad: Four;
  private isVirtual = false;
  private count = 0;
  /** The item of the first cell; a virtual list starts in the middle. */
  private first = 0;
  private selected = -1;
  private readonly itemClicks = new Callbacks<ItemClick<C>>();
  private untidy = false;
  private arranging = false;

  constructor(
    private readonly setup: Omit<ListData, 'box'>,
    create: Create,
  ) {
    super();
    this.pool = new CellPool(create);
    this.defaultItem = `ui://${setup.cell}`;
    this.axis = axes[setup.direction];
    this.pad = setup.pad ?? [0, 0, 0, 0];
    this.lines = new Lines(this.lineGap);
    this.scroller = new Scroller(this.node, this.content, this.axis.along, () => this.follow());
  }

  get holdsCells(): boolean {
    return true;
  }

  /** Cells side by side. */
  get lanes(): number {
    return this.setup.lanes ?? 1;
  }

  get laneGap(): number {
    return this.setup.gap?.[0] ?? 0;
  }

  get lineGap(): number {
    return this.setup.gap?.[1] ?? 0;
  }

  // Filled by hand

  /** A cell that was used before, or a new one. Nothing when the address names nothing. */
  getFromPool(address = this.defaultItem): Created<C> | undefined {
    const cell = this.pool.take(address);
    if (cell) this.prepare(cell);
    return cell as Created<C> | undefined;
  }

  addItemFromPool(address?: string): Created<C> | undefined {
    const cell = this.getFromPool(address);
    if (!cell) return undefined;
    this.mark(cell as Control, this.children.length);
    return this.addChild(cell as Control) as Created<C>;
  }

  removeChildToPool(cell: Control): void {
    this.removeChild(cell);
    this.pool.put(cell);
  }

  removeChildrenToPool(): void {
    this.selected = -1;
    for (const cell of [...this.cells]) this.removeChildToPool(cell);
  }

  // Filled by number

  get numItems(): number {
    return this.isVirtual ? this.count : this.children.length;
  }

  /** Draws every cell anew, also when the number stays. */
  set numItems(wanted: number) {
    const value = this.isVirtual ? wanted : Math.min(wanted, mostCells);
    this.count = value;
    if (this.selected >= value) this.selected = -1;
    while (this.cells.length > 0 && this.first + this.cells.length > value) this.removeChildToPool(this.cells.at(-1)!);
    const end = this.isVirtual ? this.first + this.cells.length : value;
    for (let index = this.first; index < end; index++) this.render(index);
    this.untidy = true;
    this.tidy();
  }

  /** A cell for each of the items, filled by that function. */
  fill<T>(items: ArrayLike<T>, show: (cell: Created<C>, item: T, index: number) => void): void {
    this.itemRenderer = (index, cell) => show(cell, items[index], index);
    this.numItems = items.length;
  }

  /** Cells exist only for the items that are seen. */
  setVirtual(): void {
    this.isVirtual = true;
    this.removeChildrenToPool();
  }

  // Taps and selection

  /** Runs after the cell's own handlers for every tap on a cell that no control inside it has taken. */
  onItemClick(fn: (item: ItemClick<C>) => void, owner: object): this {
    this.itemClicks.add(fn, owner);
    this.cells.forEach(this.prepare, this);
    return this;
  }

  /** The cell of an item, which is scrolled to where it is seen. */
  reveal(index: number): Control | undefined {
    this.scrollTo(index);
    return this.cells[index - this.first];
  }

  /** Does what a finger on that cell would do. */
  clickItem(item: number | Control): void {
    (typeof item === 'number' ? this.reveal(item) : item)?.click();
  }

  /** The item tapped last, or −1. It has changed already when handlers run; code sets it without a sound. */
  get selectedIndex(): number {
    return this.selected;
  }

  set selectedIndex(value: number) {
    this.selected = value;
    this.cells.forEach((cell, i) => this.mark(cell, this.first + i));
  }

  tapChild(cell: Control, event: ClickEvent): void {
    const index = this.first + this.children.indexOf(cell);
    this.selected = index;
    for (const [i, other] of this.cells.entries()) {
      // A radio button changes by itself, and tells of it.
      if (other !== cell || !isRadio(cell)) this.mark(other, this.first + i);
    }
    const taken = cell.answer(event);
    this.itemClicks.run({ cell: cell as Created<C>, index });
    if (!taken && !this.itemClicks.any) this.tap(event);
  }

  // Scrolling

  get scrollPosition(): number {
    this.tidy();
    return this.scroller.position;
  }

  set scrollPosition(value: number) {
    this.tidy();
    this.scroller.position = value;
  }

  /** Also when everything fits. Ask before the list changes. */
  get atBottom(): boolean {
    return this.scrollPosition >= this.scroller.longest - 1;
  }

  scrollToTop(): void {
    this.scrollPosition = 0;
  }

  scrollToBottom(): void {
    // The last lines may turn out longer than they were thought, once they are seen.
    for (let tries = 0; tries < 5 && !this.atBottom; tries++) this.scroller.position = this.scroller.longest;
  }

  /** Only as far as it takes to see the item, if it is there. */
  scrollTo(index: number, glides = false): void {
    if (!(index >= 0 && index < this.numItems)) return;
    this.tidy();
    const line = Math.floor(index / this.lanes);
    const start = this.placeOf(index);
    const end = start + this.lines.lengthOf(line) - this[this.axis.length];
    const target = Math.min(start, Math.max(this.scroller.position, end));
    if (glides) this.scroller.glideTo(target);
    else this.scroller.position = target;
  }

  /** As long as its content, up to a limit. */
  fitContent(longest = Number.POSITIVE_INFINITY): void {
    this.tidy();
    this[this.axis.length] = Math.min(this.contentLength, longest);
  }

  dispose(): void {
    if (this.disposed) return;
    this.scroller.dispose();
    this.pool.dispose();
    super.dispose();
  }

  /** The places follow together before the next picture, however many cells have changed. */
  reflow(): void {
    if (this.untidy || this.arranging) return;
    this.untidy = true;
    queueMicrotask(() => this.tidy());
  }

  protected get ground(): Node {
    return this.content;
  }

  /** A finger may also drag it by the gaps. */
  protected get wantsTouch(): boolean {
    return super.wantsTouch || this.scroller?.overflows;
  }

  protected resized(): void {
    this.reflow();
  }

  private get cells(): readonly Control[] {
    return this.children as Control[];
  }

  private get contentLength(): number {
    return this.pad[this.axis.start] + this.lines.total + this.pad[this.axis.end];
  }

  /** Puts the item into its cell, which is made when there is none of the right kind. */
  private render(index: number): void {
    const address = this.addressOf(index);
    const cell = this.cells[index - this.first];
    if (cell && this.pool.addressOf(cell) === address) this.draw(cell, index);
    else {
      if (cell) this.removeChildToPool(cell);
      this.insert(address, index);
    }
  }

  private insert(address: string, index: number): void {
    const cell = this.getFromPool(address) as Control | undefined;
    if (cell) this.draw(this.addChildAt(cell, index - this.first), index);
  }

  private draw(cell: Control, index: number): void {
    this.mark(cell, index);
    this.itemRenderer?.(index, cell as Created<C>);
  }

  private addressOf(index: number): string {
    return this.itemProvider?.(index) ?? this.defaultItem;
  }

  private prepare(cell: Control): void {
    if (this.itemClicks.any && !cell.solid) cell.solid = true;
    // Rows fill the width.
    if (this.axis === axes.col && this.lanes === 1) cell.width = this.width - this.pad[1] - this.pad[3];
  }

  private mark(cell: Control, index: number): void {
    if (isRadio(cell) || (this.setup.select === 'single' && cell instanceof Button)) {
      (cell as Button).selected = index === this.selected;
    }
  }

  private tidy(): void {
    if (!this.untidy || this.disposed) return;
    this.untidy = false;
    this.arranging = true;
    this.cells.forEach(this.prepare, this);
    this.lines.resize(Math.ceil(this.numItems / this.lanes), this.usualLength());
    this.cells.forEach((_, i) => this.measure(this.first + i));
    this.arrange();
    this.arranging = false;
  }

  private arrange(): void {
    if (this.isVirtual) this.fillWindow();
    this.cells.forEach((cell, i) => this.putCell(cell, this.first + i));
    this.scroller.resize(this.contentLength, this.width, this.height);
    this.updateTouch();
    this.moveContent();
  }

  /** After the content was scrolled. */
  private follow(): void {
    const outer = this.arranging;
    this.arranging = true;
    if (this.isVirtual) this.arrange();
    else this.moveContent();
    this.arranging = outer;
  }

  private moveContent(): void {
    const { position } = this.scroller;
    const { along, length } = this.axis;
    this.content[along] = -position;
    for (const cell of this.cells) {
      cell.node.renderable = cell[along] < position + this[length] && cell[along] + cell[length] > position;
    }
  }

  /** Makes the cells of a virtual list that are seen, and takes back the others. */
  private fillWindow(): void {
    const { position } = this.scroller;
    const from = this.lines.at(position - this.pad[this.axis.start]) * this.lanes;
    while (this.cells.length > 0 && this.first < from) {
      this.removeChildToPool(this.cells[0]);
      this.first++;
    }
    const isBelow = (index: number) => this.placeOf(index) >= this.scroller.position + this[this.axis.length];
    while (this.cells.length > 0 && isBelow(this.first + this.cells.length - 1)) {
      this.removeChildToPool(this.cells.at(-1)!);
    }
    if (this.cells.length === 0) this.first = from;

    while (this.first > from) this.prepend();
    for (let next = this.first + this.cells.length; next < this.count && !isBelow(next); next++) {
      this.render(next);
      this.measure(next);
    }
  }

  /** One more item at the top. When its line is longer than it was thought, what is seen must not jump. */
  private prepend(): void {
    const before = this.placeOf(this.first);
    this.first--;
    this.insert(this.addressOf(this.first), this.first);
    this.measure(this.first);
    this.scroller.shift(this.placeOf(this.first + 1) - before);
  }

  /** Where the item's line begins. */
  private placeOf(index: number): number {
    return this.pad[this.axis.start] + this.lines.startOf(Math.floor(index / this.lanes));
  }

  /** A line is as long as the longest of its cells. */
  private measure(index: number): void {
    const line = Math.floor(index / this.lanes);
    const from = Math.max(line * this.lanes - this.first, 0);
    const cells = this.cells.slice(from, (line + 1) * this.lanes - this.first);
    this.lines.setLength(line, Math.max(0, ...cells.map((cell) => cell[this.axis.length])));
  }

  private putCell(cell: Control, index: number): void {
    const { along, across, breadth, side } = this.axis;
    cell[along] = this.placeOf(index);
    cell[across] = this.pad[side] + (index % this.lanes) * (cell[breadth] + this.laneGap);
  }

  private usualLength(): number {
    return findComponent(this.setup.cell)?.[this.axis.length] ?? 0;
  }
}

function isRadio(cell: Control): boolean {
  return cell instanceof Button && cell.kind === 'radio';
}
