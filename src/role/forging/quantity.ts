import { TipsManager } from '../../framework/tips';
import type { Component } from '../../ui/component';

/** How many things are made at once: from one to as many as is possible. */
export class Quantity {
  private count = 0;
  private most = 0;

  constructor(
    private readonly view: Component<'Duanzao.Quantity'>,
    private readonly leastTip: string,
    private readonly onChange: () => void,
  ) {
    view.getChild('min').onClick(() => this.choose(1), this);
    view.getChild('less').onClick(this.less, this);
    view.getChild('more').onClick(this.add, this);
    view.getChild('max').onClick(() => this.choose(this.most), this);
  }

  get value() {
    return this.count;
  }

  /** None when there is nothing to count. */
  show(count: number, most: number) {
    this.count = count;
    this.most = most;
    const { view } = this;
    view.getChild('count').text = count;
    const canChange = count > 0 && most > 1;
    for (const name of ['min', 'less'] as const) view.getChild(name).enabled = canChange && count > 1;
    for (const name of ['more', 'max'] as const) view.getChild(name).enabled = canChange && count !== most;
  }

  private choose(count: number) {
    this.show(count, this.most);
    this.onChange();
  }

  private less() {
    if (this.count > 1) this.choose(this.count - 1);
    else TipsManager.Instance.addTips(this.leastTip);
  }

  private add() {
    if (this.count < this.most) this.choose(this.count + 1);
    else TipsManager.Instance.addTips('已到达最大数量');
  }
}
