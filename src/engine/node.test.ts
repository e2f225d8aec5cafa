import { WebGLRenderer } from 'pixi.js';
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { grayMatrix } from './colorMatrix';
import { giveFiles, squares } from './fixtures';
import { loader } from './loader';
import { Node } from './node';
import { Picture } from './picture';

const size = 100;
const renderer = new WebGLRenderer();
let root: Node;

beforeAll(async () => {
  await giveFiles({ 'squares.png': await squares('#ff8000', '#0000ff') });
  await loader.load('squares.png');
  await renderer.init({ width: size, height: size, preserveDrawingBuffer: true });
  document.body.append(renderer.canvas);
});

beforeEach(() => {
  root = new Node();
});

/** A real press and release where the point lies on the screen. */
function tap(x: number, y: number) {
  renderer.render(root);
  const { left, top } = renderer.canvas.getBoundingClientRect();
  const options = { clientX: left + x, clientY: top + y, pointerId: 1, pointerType: 'touch', isPrimary: true };
  for (const type of ['pointerdown', 'pointerup']) {
    renderer.canvas.dispatchEvent(new PointerEvent(type, { ...options, bubbles: true, cancelable: true }));
  }
}

function colorAt(x: number, y: number) {
  renderer.render(root);
  const pen = new OffscreenCanvas(size, size).getContext('2d')!;
  pen.drawImage(renderer.canvas, 0, 0);
  return [...pen.getImageData(x, y, 1, 1).data].slice(0, 3);
}

test('under a moved camera a tap lands where the player sees it', () => {
  const taps: unknown[] = [];
  const scene = root.addChild(new Node()).onDown(({ x, y }) => taps.push(['ground', x, y]), taps);
  const box = scene.addChild(new Picture('squares.png')).onTap(({ x, y }) => taps.push(['box', x, y]), taps);
  box.position.set(530, 340);
  scene.scrollRect = { x: 500, y: 300, width: size, height: size };
  tap(35, 45);
  tap(90, 5);
  scene.scrollRect = { x: 520, y: 330, width: size, height: size };
  tap(15, 15);
  tap(35, 45);
  expect(taps).toEqual([
    ['ground', 35, 45],
    ['box', 35, 45],
    ['ground', 90, 5],
    ['ground', 15, 15],
    ['box', 15, 15],
    ['ground', 35, 45],
  ]);
});

test('a tap falls through whatever does not listen, and stops at what does', () => {
  const taps: string[] = [];
  const add = (name: string, width: number) => {
    const node = root.addChild(new Node()).onTap(() => taps.push(name), taps);
    node.width = node.height = width;
    return node;
  };
  add('scene', size);
  const screen = root.addChild(new Node());
  screen.width = screen.height = size;
  const button = screen.addChild(add('button', 20));
  tap(50, 50);
  tap(10, 10);
  button.touchable = false;
  tap(10, 10);
  expect(taps).toEqual(['scene', 'button', 'scene']);
});

test('a view smaller than the stage shows its part of the content and nothing beyond', () => {
  const view = root.addChild(new Node());
  view.addChild(new Picture('squares.png'));
  view.position.set(50, 50);
  view.scrollRect = { x: 5, y: 0, width: 10, height: 5 };
  expect([colorAt(52, 52), colorAt(57, 52), colorAt(62, 52), colorAt(47, 52), colorAt(52, 57)]).toEqual([
    [255, 128, 0],
    [0, 0, 255],
    [0, 0, 0],
    [0, 0, 0],
    [0, 0, 0],
  ]);
});

test.each([
  ['multiplies', [0.4, 0, 0, 0, 0, 0, 0.4, 0, 0, 0, 0, 0, 0.4, 0, 0, 0, 0, 0, 1, 0], [102, 51, 0]],
  ['adds', [1, 0, 0, 0.2, 0, 0, 1, 0, 0.2, 0, 0, 0, 1, 0.2, 0, 0, 0, 0, 1, 0], [255, 179, 51]],
  ['greys', grayMatrix, [157, 157, 157]],
  ['does nothing', null, [255, 128, 0]],
])('a colour matrix that %s replaces the one before, on a group as on a picture', (_, matrix, color) => {
  const group = new Node();
  group.addChild(new Picture('squares.png'));
  for (const target of [group, new Picture('squares.png')]) {
    root.removeChildren();
    root.addChild(target);
    for (const now of [[...grayMatrix], matrix]) {
      target.colorMatrix = now;
      renderer.render(root);
    }
    const shown = colorAt(5, 5);
    expect(Math.max(...shown.map((value, i) => Math.abs(value - color[i])))).toBeLessThanOrEqual(1);
  }
});

test('a node draws a picture itself where it is to lie, also after it was seen without', () => {
  const texture = new Picture('squares.png').texture;
  const node = root.addChild(new Node());
  const seen = () => [colorAt(22, 12), colorAt(38, 12), colorAt(12, 12)];
  const [orange, blue, nothing] = [
    [255, 128, 0],
    [0, 0, 255],
    [0, 0, 0],
  ];
  expect(seen()).toEqual([nothing, nothing, nothing]);
  node.drawPicture(texture, { x: 20, y: 10, width: 20, height: 10 });
  expect(seen()).toEqual([orange, blue, nothing]);
  node.drawPicture(texture, { x: 10, y: 10, width: 20, height: 10 });
  expect(seen()).toEqual([blue, nothing, orange]);
  node.drawNothing();
  expect(seen()).toEqual([nothing, nothing, nothing]);
});

test('what comes into a grey holder is grey, and leaves it in its own colours', () => {
  const holder = root.addChild(new Node());
  holder.addChild(new Node());
  holder.colorMatrix = grayMatrix;
  colorAt(5, 5);
  const picture = holder.addChild(new Picture('squares.png'));
  expect(colorAt(5, 5)).toEqual([157, 157, 157]);
  root.addChild(picture);
  expect(colorAt(5, 5)).toEqual([255, 128, 0]);
});

test('a picture that fails in a grey holder leaves later ones their colours', () => {
  const holder = root.addChild(new Node());
  holder.colorMatrix = grayMatrix;
  const broken = holder.addChild(new Picture('squares.png'));
  broken.collectRenderables = () => {
    throw new Error('broken');
  };
  expect(() => renderer.render(root)).toThrow('broken');
  root = new Node();
  root.addChild(new Picture('squares.png'));
  expect(colorAt(5, 5)).toEqual([255, 128, 0]);
});

test('what has faded away costs no drawing, still takes taps, and comes back', () => {
  const taps: number[] = [];
  const box = root.addChild(new Picture('squares.png')).onTap(({ x }) => taps.push(x), taps);
  const draw = vi.spyOn(WebGL2RenderingContext.prototype, 'drawElements');
  onTestFinished(() => draw.mockRestore());
  renderer.render(root);
  expect(draw).toHaveBeenCalledOnce();
  box.alpha = 0;
  tap(5, 5);
  expect(draw).toHaveBeenCalledOnce();
  expect(taps).toEqual([5]);
  box.alpha = 1;
  expect(colorAt(5, 5)).toEqual([255, 128, 0]);
});

test('when the graphics card has been away, all pictures of a crowded screen come back', async () => {
  const names = Array.from({ length: 20 }, (_, i) => `crowd${i}.png`);
  await giveFiles(Object.fromEntries(await Promise.all(names.map(async (name) => [name, await squares('#ff8000')]))));
  await Promise.all(names.map((name) => loader.load(name)));
  for (const [i, name] of names.entries()) root.addChild(new Picture(name)).position.set(5 * i, 0);
  const seen = () => names.map((_, i) => colorAt(5 * i + 2, 5));
  const before = seen();
  const card = renderer.gl.getExtension('WEBGL_lose_context')!;
  const isBack = new Promise((done) => renderer.canvas.addEventListener('webglcontextrestored', done));
  card.loseContext();
  await new Promise((done) => setTimeout(done));
  card.restoreContext();
  await isBack;
  expect(seen()).toEqual(before);
});
