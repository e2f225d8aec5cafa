import type { Node } from '../engine/node';
import { stage } from '../engine/stage';
import { type ClickEvent, Control } from './control';
import type { ButtonState, FlowData } from './format';
import { Transition } from './transition';
import type { Controls, NameOf, PathOf } from './types';

// biome-ignore lint/suspicious/noExplicitAny: of whatever kind
export type AnyComponent = Component<any>;

/** Holds controls and plain nodes, ordered from bottom to top. */
export class Component<in out K extends string = string> extends Control {
  /** "Package/name" of its markup. */
  address = '';
  /** Change them only through the methods below. */
  readonly children: (Control | Node)[] = [];
  /** If set, the children stand in a line, one after the other. */
  flow?: FlowData;
  readonly transitions = new Map<string, Transition>();

  private flowing = false;

  /** Where the children are drawn. */
  protected get ground(): Node {
    return this.node;
  }

  /** True for lists, whose children each stand for an item. */
  get holdsCells(): boolean {
    return false;
  }

  face(withPictures: boolean): string {
    const seen = this.controls.filter(({ node }) => node.visible);
    return seen.map((child) => child.face(withPictures)).join('');
  }

  /** Only direct children: deeper down the same name may occur again. */
  getChild<N extends NameOf<K>>(name: N): Controls<K>[N] {
    return this.findChild(name) as Controls<K>[N];
  }

  /** A path is names joined by dots, such as 'panel.title'. */
  getChildByPath<P extends PathOf<K>>(path: P): Controls<K>[P] {
    return this.find(path) as Controls<K>[P];
  }

  /** Like `getChildByPath`, but throws if there is no such control. */
  needChild<P extends PathOf<K>>(path: P): Controls<K>[P] {
    const control = this.find(path);
    if (!control) throw new Error(`${this.address} has no control ${path}`);
    return control as Controls<K>[P];
  }

  /** The children without plain nodes. */
  get controls(): Control[] {
    return this.children.filter((child) => child instanceof Control);
  }

  getChildAt(index: number): Control | Node | undefined {
    return this.children[index];
  }

  /** Adds the child, or moves it, above its siblings but below those with a higher sorting order. */
  addChild<C extends Control | Node>(child: C): C {
    return this.addChildAt(child, Number.POSITIVE_INFINITY);
  }

  /** An index beyond the end puts the child on top. */
  addChildAt<C extends Control | Node>(child: C, index: number): C {
    if (nodeOf(child).parent) this.takeOut(child);
    const at = this.clampToOrder(index, orderOf(child));
    const above = this.children[at];
    this.children.splice(at, 0, child);
    const { ground } = this;
    const node = nodeOf(child);
    ground.addChildAt(node, above ? ground.getChildIndex(nodeOf(above)) : ground.children.length);
    if (child instanceof Control) child.parent = this;
    else node.once('removed', () => this.forget(child));
    this.reflow();
    return child;
  }

  removeChild(child: Control | Node): void {
    if (!this.children.includes(child)) return;
    this.takeOut(child);
    this.reflow();
  }

  removeChildren(): void {
    for (const child of [...this.children]) this.takeOut(child);
    this.reflow();
  }

  /** If the markup has no such transition, returns an empty one, which ends at once. */
  getTransition(name: string): Transition {
    return this.transitions.get(name) ?? new Transition(this, { tracks: [] });
  }

  /** Covers the whole stage. */
  fullScreen(): this {
    this.setPosition(0, 0);
    return this.setSize(stage.width, stage.height);
  }

  dispose(): void {
    if (this.disposed) return;
    for (const transition of this.transitions.values()) transition.stop();
    // All at once: removed one by one, each would make the others line up again.
    for (const child of this.children.splice(0)) {
      if (child instanceof Control) {
        child.parent = undefined;
        child.dispose();
      } else child.destroy();
    }
    super.dispose();
  }

  /** Called once, when all children from the markup have been added. */
  complete(): void {}

  enterState(state: ButtonState): void {
    super.enterState(state);
    for (const child of this.children) if (child instanceof Control) child.enterState(state);
  }

  /** Called when a child was tapped. If the child doesn't handle the tap, this component does. */
  tapChild(child: Control, event: ClickEvent): void {
    if (!child.answer(event)) this.tap(event);
  }

  /** Lines up the children of a flow again after one of them has changed its size or visibility. */
  reflow(): void {
    if (!this.flow || this.flowing) return;
    this.flowing = true;
    this.lineUp(this.flow);
    this.flowing = false;
    this.parent?.reflow();
  }

  protected resized(wider: number, higher: number): void {
    for (const child of this.children) if (child instanceof Control && child.grow) stretch(child, wider, higher);
  }

  /** For names that this folder itself uses, such as "title". */
  protected findChild(name: string): Control | undefined {
    return this.children.find((child) => child instanceof Control && child.name === name) as Control | undefined;
  }

  private find(path: string): Control | undefined {
    const end = path.indexOf('.');
    if (end < 0) return this.findChild(path);
    const next = this.findChild(path.slice(0, end));
    return next instanceof Component ? next.find(path.slice(end + 1)) : undefined;
  }

  private clampToOrder(index: number, order: number): number {
    const top = this.children.at(-1);
    if (index >= this.children.length && (!top || orderOf(top) <= order)) return this.children.length;
    const lowest = this.children.findIndex((child) => orderOf(child) >= order);
    const next = this.children.findIndex((child) => orderOf(child) > order);
    const highest = next < 0 ? this.children.length : next;
    return Math.min(Math.max(index, lowest < 0 ? highest : lowest), highest);
  }

  private takeOut(child: Control | Node): void {
    if (child instanceof Control && child.parent && child.parent !== this) child.parent.removeChild(child);
    this.forget(child);
    nodeOf(child).removeFromParent();
    if (child instanceof Control) child.parent = undefined;
  }

  private forget(child: Control | Node): void {
    const index = this.children.indexOf(child);
    if (index >= 0) this.children.splice(index, 1);
  }

  private lineUp({ direction, gap, pad: [top, right, bottom, left] }: FlowData): void {
    const row = direction === 'row';
    const inLine = this.children.filter(
      (child) => child instanceof Control && child.inFlow && child.node.visible,
    ) as Control[];
    let at = row ? left : top;
    for (const child of inLine) {
      if (row) child.x = at;
      else child.y = at;
      at += (row ? child.width : child.height) + gap;
    }
    const length = at - gap + (row ? right : bottom);
    if (row) this.setSize(length, this.height);
    else this.setSize(this.width, length);
  }
}

function nodeOf(child: Control | Node): Node {
  return child instanceof Control ? child.node : child;
}

function orderOf(child: Control | Node): number {
  return child instanceof Control ? child.sortingOrder : 0;
}

function stretch(child: Control, wider: number, higher: number): void {
  const [x, y, width, height] = child.grow as NonNullable<Control['grow']>;
  child.setPosition(child.x + x * wider, child.y + y * higher);
  child.setSize(child.width + width * wider, child.height + height * higher);
}
