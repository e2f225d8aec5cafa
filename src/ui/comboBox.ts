import { stage } from '../engine/stage';
import { Component } from './component';
import type { Control } from './control';
import { Label } from './label';
import type { Create } from './library';
import { List } from './list';
import { uiRoot } from './root';

const dropDown = 'ui://Common/ComboList';
const longestList = 300;

/** One of several texts, chosen from a list that drops down. */
export class ComboBox<K extends string = string> extends Component<K> {
  private entries: readonly string[] = [];
  private index = -1;
  private changes: { fn: () => void; owner: object }[] = [];
  private veil?: Control;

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

  /** −1 for none. Code changes it without a sound. */
  get selectedIndex(): number {
    return this.index;
  }

  set selectedIndex(index: number) {
    this.index = index;
    const title = this.getChild('title' as never) as Control | undefined;
    if (title instanceof Label) title.text = this.text;
  }

  get text(): string {
    return this.entries[this.index] ?? '';
  }

  /** Runs when the player has chosen another entry. */
  onChange(fn: () => void, owner: object): this {
    this.changes = this.changes.filter((change) => change.fn !== fn || change.owner !== owner);
    this.changes.push({ fn, owner });
    return this;
  }

  dispose(): void {
    this.close();
    super.dispose();
  }

  private open(): void {
    const panel = this.create(dropDown) as Component | undefined;
    const list = panel?.getChild('list');
    if (!panel || !(list instanceof List) || this.entries.length === 0) return;
    const margin = panel.height - list.height;
    panel.width = this.width;
    this.fill(list);
    list.fitContent(longestList);
    panel.height = list.height + margin;
    this.show(panel);
  }

  private fill(list: List): void {
    list.itemRenderer = (index, cell) => {
      const title = cell.getChild('title');
      if (title instanceof Label) title.text = this.entries[index];
    };
    list.selectedIndex = this.index;
    list.numItems = this.entries.length;
    list.onItemClick((_, index) => this.choose(index), this);
  }

  /** Below the box, or above it where the stage ends. A tap beside it closes it. */
  private show(panel: Component): void {
    const veil = new Component().fullScreen().onClick(this.close, this);
    const { x, y } = this.localToStage(0, this.height);
    const fits = y + panel.height <= stage.height;
    panel.setPosition(x, fits ? y : y - this.height - panel.height);
    panel.solid = true;
    veil.addChild(panel);
    veil.sortingOrder = 1000;
    this.veil = uiRoot.addChild(veil);
  }

  private close(): void {
    this.veil?.dispose();
    this.veil = undefined;
  }

  private choose(index: number): void {
    this.close();
    if (index === this.index) return;
    this.selectedIndex = index;
    for (const { fn, owner } of [...this.changes]) fn.call(owner);
  }
}
