/*
 * Builds live nodes from plain data. `kind` decides which class a part becomes; after that, name,
 * position and visibility are set the same way for all kinds, and the function calls itself for
 * each child. Pictures and animations start to load on the way, but the finished tree is returned
 * without waiting for them.
 */
import { FrameAnimation } from './animation';
import { Bar } from './bar';
import { Label, type Look } from './label';
import { Node } from './node';
import { Picture } from './picture';

/** A small tree of nodes from a JSON file. `find` returns its parts by name. */
export type Prefab = Place & (Group | PicturePart | LabelPart | BarPart | AnimationPart);

interface Place {
  name?: string;
  x?: number;
  y?: number;
  visible?: boolean;
  children?: readonly Prefab[];
}

interface Group {
  /**
   * The box that takes taps. Left at 0 × 0 it contains no point, so only children can be hit.
   */
  kind: 'group';
  width?: number;
  height?: number;
}

interface PicturePart {
  kind: 'picture';
  src: string;
  anchorX?: number;
  anchorY?: number;
}

interface LabelPart extends Partial<Look> {
  kind: 'label';
  text?: string;
  centred?: boolean;
}

interface BarPart {
  kind: 'bar';
  width: number;
  height: number;
  color: string;
  ground: string;
}

/** Shows its first frame only when `play` is called. */
interface AnimationPart {
  kind: 'animation';
  src: string;
  interval?: number;
}

export function createPrefab(prefab: Prefab): Node {
  const node = createPart(prefab);
  node.name = prefab.name ?? '';
  node.position.set(prefab.x ?? 0, prefab.y ?? 0);
  node.visible = prefab.visible ?? true;
  // Later children lie over earlier ones, and their positions count from this node.
  for (const child of prefab.children ?? []) node.addChild(createPrefab(child));
  return node;
}

function createPart(prefab: Prefab): Node {
  switch (prefab.kind) {
    case 'group':
      return Object.assign(new Node(), { width: prefab.width ?? 0, height: prefab.height ?? 0 });
    case 'picture':
      return Object.assign(new Picture(prefab.src), { anchorX: prefab.anchorX ?? 0, anchorY: prefab.anchorY ?? 0 });
    case 'label': {
      const { size = 20, color = '#ffffff', stroke = 0, strokeColor = '#000000' } = prefab;
      const label = new Label(prefab.text, { size, color, stroke, strokeColor });
      label.centred = prefab.centred ?? false;
      return label;
    }
    case 'bar':
      return new Bar(prefab.width, prefab.height, prefab.color, prefab.ground);
    case 'animation': {
      const animation = new FrameAnimation();
      // Without an interval in the data, the animation keeps its own default.
      animation.interval = prefab.interval ?? animation.interval;
      void animation.load(prefab.src);
      return animation;
    }
  }
}
