import { type Container, Sprite, Container as Stage, Texture } from 'pixi.js';

const framesAPicture = 4;

/** Copies all visible sprites of a scene to plain PixiJS. Returns a function that moves and draws them. */
export function moveAlike(original: Container, render: (stage: Container) => void): () => void {
  const stage = new Stage();
  const sprites = spritesOf(original).map((sprite) => {
    const copy = stage.addChild(new Sprite({ texture: sprite.texture, anchor: sprite.anchor }));
    copy.setFromMatrix(sprite.worldTransform);
    return copy;
  });
  const figures = sprites.filter(({ texture }) => texture.source.width > 256);
  let frame = 0;
  return () => {
    for (const sprite of sprites) sprite.x += frame % 2 ? 0.5 : -0.5;
    if (++frame % framesAPicture === 0) {
      const [first] = figures;
      const before = first.texture;
      figures.forEach((figure, i) => {
        figure.texture = figures[i + 1]?.texture ?? before;
      });
    }
    render(stage);
  };
}

/** Returns all visible sprites in a node. */
export function spritesOf(node: Container): Sprite[] {
  if (!node.visible) return [];
  const own = node instanceof Sprite && node.texture !== Texture.EMPTY ? [node] : [];
  return [...own, ...node.children.flatMap(spritesOf)];
}
