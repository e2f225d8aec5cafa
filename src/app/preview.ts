import { FrameAnimation } from '../engine/animation';
import { ByteReader } from '../engine/bytes';
import { gameClock } from '../engine/clock';
import { loader } from '../engine/loader';
import { Node, type PointerInfo } from '../engine/node';
import { Picture } from '../engine/picture';
import { stage } from '../engine/stage';
import { clearTweens, tween } from '../engine/tween';

const cell = { width: 56, height: 40 };
const tileSize = 256;
const speed = 0.15;
const directions = ['_you', '_youxia', '_xia', '_zuoxia', '_zuo', '_zuoshang', '_shang', '_youshang'];
const outfits = ['zhanshi', 'sheshou', 'fashi'];

/** A hero who strolls about the town until the game itself starts here. A tap sends him elsewhere. */
export async function showPreview(): Promise<void> {
  const bytes = await loader.load<Uint8Array>('map/1000/1000.bin');
  if (bytes) stage.root.addChildAt(new TownWalk(bytes), 0);
}

class TownWalk extends Node {
  private readonly tiles = this.addChild(new Node());
  private readonly actors = this.addChild(Object.assign(new Node(), { sortableChildren: true }));
  private readonly shown = new Set<string>();
  private readonly cells: boolean[][];
  private readonly hero: Walker;

  constructor(bytes: Uint8Array) {
    super();
    this.cells = readCells(bytes);
    this.hero = this.addWalker(1, 'zhanshi', 4480, 3480);
    for (let i = 0; i < 12; i++) this.addStranger(i);
    this.onDown(this.sendHero, this);
    gameClock.frameLoop(1, this, this.follow);
  }

  private addStranger(i: number): void {
    const x = this.hero.x + (Math.random() - 0.5) * 1000;
    const y = this.hero.y + (Math.random() - 0.5) * 600;
    if (this.isOpen(x, y)) this.addWalker(1 + (i % 2), outfits[i % 3], x, y);
  }

  private addWalker(sex: number, outfit: string, x: number, y: number): Walker {
    const walker = this.actors.addChild(new Walker(sex, outfit));
    walker.position.set(x, y);
    this.stroll(walker);
    return walker;
  }

  private async stroll(walker: Walker): Promise<void> {
    while (!walker.destroyed) {
      await gameClock.wait(500 + Math.random() * 2500, walker);
      if (!walker.walking) this.walkTowards(walker, Math.random() * 2 * Math.PI, 100 + Math.random() * 500);
    }
  }

  private sendHero({ x, y }: PointerInfo): void {
    const { x: left, y: top } = this.pivot;
    const [dx, dy] = [left + x - this.hero.x, top + y - this.hero.y];
    this.walkTowards(this.hero, Math.atan2(dy, dx), Math.hypot(dx, dy));
  }

  /** Straight on, as far as the ground is open. */
  private walkTowards(walker: Walker, angle: number, distance: number): void {
    let free = 0;
    const at = (way: number) => [walker.x + Math.cos(angle) * way, walker.y + Math.sin(angle) * way] as const;
    while (free + 10 <= distance && this.isOpen(...at(free + 10))) free += 10;
    if (free > 0) walker.walk(...at(free), angle);
  }

  private isOpen(x: number, y: number): boolean {
    return this.cells[Math.ceil(x / cell.width)]?.[Math.ceil(y / cell.height)] ?? false;
  }

  private follow(): void {
    const width = this.cells.length * cell.width;
    const height = this.cells[0].length * cell.height;
    const x = Math.min(Math.max(this.hero.x - stage.width / 2, 0), width - stage.width);
    const y = Math.min(Math.max(this.hero.y - stage.height / 2, 0), height - stage.height);
    this.scrollRect = { x, y, width: stage.width, height: stage.height };
    this.showTiles(x, y);
    for (const actor of this.actors.children) actor.zIndex = actor.y;
  }

  private showTiles(left: number, top: number): void {
    for (let column = Math.floor(left / tileSize); column * tileSize < left + stage.width; column++)
      for (let row = Math.floor(top / tileSize); row * tileSize < top + stage.height; row++) this.showTile(column, row);
  }

  private showTile(column: number, row: number): void {
    const address = `map/1000/${column + 1}-${row + 1}.jpg`;
    if (this.shown.has(address)) return;
    this.shown.add(address);
    const tile = this.tiles.addChild(new Picture(address));
    tile.position.set(column * tileSize, row * tileSize);
    tile.scale = 1.6;
  }
}

class Walker extends Node {
  walking = false;
  private readonly layers: FrameAnimation[];
  private direction = '_xia';

  constructor(sex: number, outfit: string) {
    super();
    const shadow = this.addChild(new Picture('sprites/Public/shadow.png'));
    shadow.anchorX = shadow.anchorY = 0.5;
    this.layers = [`${outfit}_yifu1`, `${outfit}_wuqi1`].map((name) => {
      const layer = this.addChild(new FrameAnimation());
      void layer.load(`sceneactor/${sex}/${name}/${name}.json`).then(() => this.play());
      return layer;
    });
  }

  walk(x: number, y: number, angle: number): void {
    clearTweens(this);
    this.direction = directions[(Math.round(angle / (Math.PI / 4)) + 8) % 8];
    this.walking = true;
    this.play();
    const onEnd = () => {
      this.walking = false;
      this.play();
    };
    tween(this, { x, y }, Math.hypot(x - this.x, y - this.y) / speed, { onEnd });
  }

  private play(): void {
    for (const layer of this.layers) {
      layer.mirrored = this.direction.startsWith('_zuo');
      layer.play((this.walking ? 'run' : 'stand') + this.direction);
    }
  }
}

/** Word 0 of a cell's flags tells whether one may walk there; the file lists them column by column. */
function readCells(bytes: Uint8Array): boolean[][] {
  const reader = new ByteReader(bytes);
  reader.position = 42;
  const [columns, rows] = [reader.uint16(), reader.uint16()];
  reader.position = 48;
  return Array.from({ length: columns }, () => Array.from({ length: rows }, () => (reader.uint16() & 1) === 1));
}
