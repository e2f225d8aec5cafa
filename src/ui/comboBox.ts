import { stage } from '../engine/stage';
import { Callbacks } from './callbacks';
import { Component } from './component';
import type { Control } from './control';
import { Label } from './label';
import type { Create } from './library';
import { List } from './list';
import { uiRoot } from './root';

const longestList = 300;

/** One of several texts, chosen from a list that drops down. */
export class ComboBox<in out K extends string = string> extends Component<K> {
  private entries: readonly string[] = [];
  private index = -1;
  private readonly changes = new Callbacks();
  private veil?: Component;

  constructor(private readonly create: Create) {
    super();
    this.node.cursor = 'pointer';
    this.onClick(this.open, this);
  }

  get items(): readonly string[] {
    return this.entries;
  }

  set items(items: readonly string[]) {
    this.entries = items;
    this.selectedIndex = Math.min(this.index, items.length - 1);
  }

  /** −1 for none. Setting it from code runs no `onChange` handlers. */
  get selectedIndex(): number {
    return this.index;
  }

  set selectedIndex(index: number) {
    this.index = index;
    const title = this.findChild('title');
    if (title instanceof Label) title.text = this.text;
  }

  get text(): string {
    return this.entries[this.index] ?? '';
  }

  /** Runs when the player has chosen another entry. */
  onChange(fn: () => void, owner: object): this {
    this.changes.add(fn, owner);
    return this;
  }

  dispose(): void {
    this.close();
    super.dispose();
  }

  private open(): void {
    if (this.entries.length === 0) return;
    const list = new List<'Common.ComboRow'>({ type: 'list', cell: 'Common/ComboRow', direction: 'col' }, this.create);
    list.width = this.width;
    list.itemRenderer = (index, row) => {
      row.title = this.entries[index];
    };
    list.selectedIndex = this.index;
    list.numItems = this.entries.length;
    list.fitContent(longestList);
    list.onItemClick(({ index }) => this.choose(index), this);
    this.show(list);
  }

  /** Places the list below the box, or above it if there is no room. A tap beside the list closes it. */
  private show(list: Control): void {
    const { x, y } = this.localToStage(0, this.height);
    list.setPosition(x, y + list.height <= stage.height ? y : y - this.height - list.height);
    this.veil = new Component().fullScreen().onClick(this.close, this);
    this.veil.addChild(list);
    this.veil.sortingOrder = 1000;
    uiRoot.addChild(this.veil);
  }

  private close(): void {
    this.veil?.dispose();
    this.veil = undefined;
  }

  private choose(index: number): void {
    this.close();
    if (index === this.index) return;
    this.selectedIndex = index;
    this.changes.run();
  }
}
