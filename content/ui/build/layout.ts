/*
 * Computes where the elements of one component lie, using Yoga's flexbox. The constructor turns
 * the element tree into Yoga nodes once; measure and place then calculate that same tree for
 * whatever size is asked. Elements that are not boxes get their size from the naturalSize callback
 * while Yoga calculates. The nodes stay allocated until free is called, and the instance must not
 * be used after that.
 */
import Yoga, {
  Align,
  Direction,
  Edge,
  FlexDirection,
  Gutter,
  Justify,
  MeasureMode,
  PositionType,
  type Node as YogaNode,
} from 'yoga-layout';
import type { Four } from '../../../src/ui/format';
import { four } from './drawings';
import type { Element } from './parse';
import { boxes } from './vocabulary';

export interface Size {
  width: number;
  height: number;
}

/** The size of a control that names none; `limit` is the width that it may take. */
export type NaturalSize = (element: Element, limit: number) => Partial<Size>;

const config = Yoga.Config.create();
// Zero turns off Yoga's rounding to whole points, so place can return fractions such as 433.5.
config.setPointScaleFactor(0);

const sides = [Edge.Top, Edge.Right, Edge.Bottom, Edge.Left];
const aligns: Record<string, Align> = {
  start: Align.FlexStart,
  center: Align.Center,
  end: Align.FlexEnd,
  stretch: Align.Stretch,
};
const justifies: Record<string, Justify> = {
  start: Justify.FlexStart,
  center: Justify.Center,
  end: Justify.FlexEnd,
  between: Justify.SpaceBetween,
  around: Justify.SpaceEvenly,
};

/** Flex rules for the inside of one component. */
export class Layout {
  private readonly nodes = new Map<Element, YogaNode>();
  private readonly top: YogaNode;

  constructor(
    root: Element,
    private readonly naturalSize: NaturalSize,
  ) {
    this.top = this.createNode(root);
    this.fillBox(this.top, root);
  }

  /** As large as the content, unless the size is given. */
  measure({ width, height }: Partial<Size>): Size {
    // An omitted side arrives as undefined, which clears what an earlier call set and lets the
    // content decide.
    this.top.setWidth(width);
    this.top.setHeight(height);
    this.top.calculateLayout(width, height, Direction.LTR);
    return { width: Math.ceil(this.top.getComputedWidth()), height: Math.ceil(this.top.getComputedHeight()) };
  }

  /** Where each element lies in the component when that is so large. */
  place(size: Size, elements: readonly Element[]): Four[] {
    // The computed values read below belong to the latest calculation, so this has to come first.
    this.measure(size);
    return elements.map((element) => {
      const node = this.nodes.get(element) as YogaNode;
      let [x, y] = [0, 0];
      // Yoga gives positions relative to the parent. The walk adds them up to the top node, which
      // has no parent, and so includes the layers made by pin, which are not in the map.
      for (let at: YogaNode | null = node; at?.getParent(); at = at.getParent()) {
        x += at.getComputedLeft();
        y += at.getComputedTop();
      }
      return [x, y, node.getComputedWidth(), node.getComputedHeight()];
    });
  }

  free() {
    // Yoga's nodes live outside the garbage collector's reach. Freeing from the top also takes the
    // layers of pin.
    this.top.freeRecursive();
  }

  private createNode(element: Element) {
    const node = Yoga.Node.create(config);
    this.nodes.set(element, node);
    return node;
  }

  private createChild(element: Element): YogaNode {
    const node = this.createNode(element);
    const { w, h, grow, m, x, y } = element.attributes;
    if (w) node.setWidth(length(w));
    if (h) node.setHeight(length(h));
    // With "auto" the content's size stays the base and only spare room is added. A number starts
    // from zero instead: shares of 2 and 1 in 300 points give 200 and 100.
    if (grow === 'auto') node.setFlexGrow(1);
    else if (grow || (element.tag === 'space' && !w && !h)) stretchAlong(node, Number(grow ?? 1));
    if (m) four(m).forEach((margin, i) => node.setMargin(sides[i], margin));
    if (x) node.setPosition(Edge.Left, Number(x));
    if (y) node.setPosition(Edge.Top, Number(y));
    if (boxes.has(element.tag)) this.fillBox(node, element);
    else {
      // Yoga allows a measure function only on a node without children, hence the split between
      // boxes and the rest.
      node.setMeasureFunc((limit, mode) => {
        const size = this.naturalSize(element, mode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : limit);
        return { width: size.width ?? 0, height: size.height ?? 0 };
      });
    }
    return node;
  }

  private fillBox(node: YogaNode, { tag, attributes, children }: Element) {
    const row = tag === 'row';
    node.setFlexDirection(row ? FlexDirection.Row : FlexDirection.Column);
    node.setAlignItems(aligns[attributes.align] ?? (row ? Align.Center : Align.Stretch));
    node.setJustifyContent(justifies[attributes.justify] ?? Justify.FlexStart);
    if (attributes.pad) four(attributes.pad).forEach((pad, i) => node.setPadding(sides[i], pad));
    if (attributes.gap) node.setGap(Gutter.All, Number(attributes.gap));
    for (const child of children) {
      if (child.tag === 'anim') continue;
      // Children of a stack are pinned to the left top by default, so they overlap instead of
      // following one another.
      const corner = child.attributes.at ?? (tag === 'stack' ? 'left top' : '');
      const inside = this.createChild(child);
      node.insertChild(corner ? pin(inside, corner) : inside, node.getChildCount());
    }
  }
}

/** A layer over the whole box that holds the control in its corner. */
function pin(control: YogaNode, corner: string) {
  const has = (word: string) => corner.split(' ').includes(word);
  const layer = Yoga.Node.create(config);
  layer.setPositionType(PositionType.Absolute);
  // Zero on four sides makes the layer cover the box, and being absolute it takes no room from the
  // siblings. An x on the control then shifts it from its corner: "right" with x="-10" ends 10
  // points before the right edge.
  for (const side of sides) layer.setPosition(side, 0);
  layer.setFlexDirection(FlexDirection.Row);
  const start = has('left') || has('fill');
  layer.setJustifyContent(has('right') ? Justify.FlexEnd : start ? Justify.FlexStart : Justify.Center);
  const tall = has('fill') || has('tall');
  layer.setAlignItems(
    tall ? Align.Stretch : has('top') ? Align.FlexStart : has('bottom') ? Align.FlexEnd : Align.Center,
  );
  // The layer is a row, so width runs along its main axis and needs growth, while height is
  // covered by Align.Stretch above.
  if (has('fill') || has('wide')) stretchAlong(control, 1);
  layer.insertChild(control, 0);
  return layer;
}

/** Takes its share of the room that is left, whatever its content. */
function stretchAlong(node: YogaNode, share: number) {
  node.setFlexGrow(share);
  node.setFlexShrink(1);
  node.setFlexBasis(0);
}

function length(text: string) {
  return text.endsWith('%') ? (text as `${number}%`) : Number(text);
}
