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

/** The names of properties for vertical and horizontal lists. Numbers are indexes in margins (top, right, bottom, left). */
const axes = {
  col: { along: 'y', across: 'x', length: 'height', breadth: 'width', start: 0, end: 2, side: 3 },
  row: { along: 'x', across: 'y', length: 'width', breadth: 'height', start: 3, end: 1, side: 0 },
} as const;

/** A limit in case the server sends a wrong number, which would fill the memory. */
const mostCells = 1000;

/**
 * Cells in lines, which scroll if they don't fit. Fill it with `fill`, with `itemRenderer` and `numItems`, or cell by cell
 * with `addItemFromPool`. A virtual list has cells only for the items that are in view.
 */
export class List<C extends string = string> extends Component {
  /** Fills the cell of an item. Runs for every cell whenever `numItems` is set. */
  itemRenderer?: (index: number, cell: Created<C>) => void;
  /** Returns the address ("ui://…") of an item's cell, for lists with several kinds of cells. */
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
  /** The index of the first cell's item. In a virtual list that has scrolled it isn't 0. */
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

  /** Number of cells side by side. */
  get lanes(): number {
    return this.setup.lanes ?? 1;
  }

  get laneGap(): number {
    return this.setup.gap?.[0] ?? 0;
  }

  get lineGap(): number {
    return this.setup.gap?.[1] ?? 0;
  }

  // Filling it cell by cell

  /** Returns a cell that was used before, or a new one. */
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

  // Filling it by number

  get numItems(): number {
    return this.isVirtual ? this.count : this.children.length;
  }

  /** Setting it fills every cell again, also if the number stays the same. */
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

  /** Shows one cell for each item. `show` fills it. */
  fill<T>(items: ArrayLike<T>, show: (cell: Created<C>, item: T, index: number) => void): void {
    this.itemRenderer = (index, cell) => show(cell, items[index], index);
    this.numItems = items.length;
  }

  /** From now on only items in view have cells. */
  setVirtual(): void {
    this.isVirtual = true;
    this.removeChildrenToPool();
  }

  // Taps and selection

  /** Runs for taps on a cell, after the cell's own handlers, unless a control inside the cell has handled the tap. */
  onItemClick(fn: (item: ItemClick<C>) => void, owner: object): this {
    this.itemClicks.add(fn, owner);
    this.cells.forEach(this.prepare, this);
    return this;
  }

  /** Scrolls to an item and returns its cell. */
  reveal(index: number): Control | undefined {
    this.scrollTo(index);
    return this.cells[index - this.first];
  }

  /** Does the same as a tap on that cell. */
  clickItem(item: number | Control): void {
    (typeof item === 'number' ? this.reveal(item) : item)?.click();
  }

  /** The item tapped last, or −1. It changes before handlers run. Setting it from code runs none. */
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
      // A radio button changes its own state, and runs its `onChange` handlers.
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

  /** Also true if everything fits. Read it before you change the list. */
  get atBottom(): boolean {
    return this.scrollPosition >= this.scroller.longest - 1;
  }

  scrollToTop(): void {
    this.scrollPosition = 0;
  }

  scrollToBottom(): void {
    // Lines that come into view may turn out longer than estimated.
    for (let tries = 0; tries < 5 && !this.atBottom; tries++) this.scroller.position = this.scroller.longest;
  }

  /** Scrolls only as far as needed to show the item. */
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

  /** Makes the list as long as its content, up to a limit. */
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

  /** Lines up all cells once before the next frame, however many have changed. */
  reflow(): void {
    if (this.untidy || this.arranging) return;
    this.untidy = true;
    queueMicrotask(() => this.tidy());
  }

  protected get ground(): Node {
    return this.content;
  }

  /** Lists that scroll take touches, so that they can also be dragged by the gaps between cells. */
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

  /** Fills the item's cell. Creates it if there is none of the right kind. */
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
    // Single cells fill the width of the list.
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

  /** Called when the content has scrolled. */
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

  /** Creates the cells of a virtual list that are in view, and returns the others to the pool. */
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

  /** Adds a cell at the top. If its line is longer than estimated, the rows in view must not jump. */
  private prepend(): void {
    const before = this.placeOf(this.first);
    this.first--;
    this.insert(this.addressOf(this.first), this.first);
    this.measure(this.first);
    this.scroller.shift(this.placeOf(this.first + 1) - before);
  }

  /** Returns the start of the item's line. */
  private placeOf(index: number): number {
    return this.pad[this.axis.start] + this.lines.startOf(Math.floor(index / this.lanes));
  }

  /** Sets the length of the item's line to that of its longest cell. */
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
