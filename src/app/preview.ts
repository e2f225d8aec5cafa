/*
 * Shows a town with a hero and up to twelve strangers who wander by themselves. `TownWalk` decides
 * where each one goes and checks the ground on the way, while `Walker` moves there by a tween and
 * picks the clip. In each frame the camera follows the hero, then the map gets the camera's place,
 * and the actors are sorted by depth.
 */
import { GameCamera } from '../actors/ground/camera';
import { TileMap } from '../actors/ground/tileMap';
import { FrameAnimation } from '../engine/animation';
import { gameClock } from '../engine/clock';
import { Node, type PointerInfo } from '../engine/node';
import { Picture } from '../engine/picture';
import { stage } from '../engine/stage';
import { clearTweens, tween } from '../engine/tween';

const cell = { width: 56, height: 40 };
/**
 * Pixels per millisecond: the longest stroll, just under 600 pixels, takes about 4 seconds.
 */
const speed = 0.15;
/**
 * Clockwise from the right in steps of 45 degrees, as y grows downwards. `walk` finds its entry by
 * the angle, so the order matters.
 */
const directions = ['_you', '_youxia', '_xia', '_zuoxia', '_zuo', '_zuoshang', '_shang', '_youshang'];
const outfits = ['zhanshi', 'sheshou', 'fashi'];

/** A hero who strolls about the town until the game itself starts here. A tap sends him elsewhere. */
export async function showPreview(): Promise<void> {
  const ground = new Node();
  const map = new TileMap(1000, ground);
  await map.loadMapSetting();
  stage.root.addChildAt(new TownWalk(ground, map), 0);
}

class TownWalk extends Node {
  private readonly actors = new Node();
  private readonly camera: GameCamera;
  private readonly hero: Walker;

  constructor(
    ground: Node,
    private readonly map: TileMap,
  ) {
    super();
    this.addChild(ground, this.actors);
    this.actors.sortableChildren = true;
    this.camera = new GameCamera(this, map.mapPixelWidth, map.mapPixelHeight);
    // Has to exist before the strangers, who are placed around the hero.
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
    void this.stroll(walker);
    return walker;
  }

  private async stroll(walker: Walker): Promise<void> {
    while (!walker.destroyed) {
      await gameClock.wait(500 + Math.random() * 2500, walker);
      // A walk may outlast the pause of 0.5 to 3 seconds, and a tap may have sent the hero off
      // meanwhile. Such a walk is left to finish.
      if (!walker.walking) this.walkTowards(walker, Math.random() * 2 * Math.PI, 100 + Math.random() * 500);
    }
  }

  private sendHero({ x, y }: PointerInfo): void {
    const [dx, dy] = [this.camera.rect.x + x - this.hero.x, this.camera.rect.y + y - this.hero.y];
    this.walkTowards(this.hero, Math.atan2(dy, dx), Math.hypot(dx, dy));
  }

  /** Straight on, as far as the ground is open. */
  private walkTowards(walker: Walker, angle: number, distance: number): void {
    let free = 0;
    const at = (way: number) => [walker.x + Math.cos(angle) * way, walker.y + Math.sin(angle) * way] as const;
    // Tries the way in steps of 10 pixels and stops before the first closed one. With 47 pixels of
    // open ground ahead it goes 40; below 10 the walker stays as he is.
    while (free + 10 <= distance && this.isOpen(...at(free + 10))) free += 10;
    if (free > 0) walker.walk(...at(free), angle);
  }

  private isOpen(x: number, y: number): boolean {
    // Columns come first, and a cell includes its right and lower edge: x 4480 is in column 80,
    // 4481 in 81. Places outside the table count as flag 0.
    const flag = this.map.flag[Math.ceil(x / cell.width)]?.[Math.ceil(y / cell.height)] ?? 0;
    return this.map.checkCanWalk(flag);
  }

  private follow(): void {
    this.camera.setTarget(this.hero.x, this.hero.y);
    this.map.refreshMap(this.camera.getCameraPos());
    for (const actor of this.actors.children) actor.zIndex = actor.y;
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
    // Otherwise the end of the former walk would stop the running clip in the middle of this one.
    clearTweens(this);
    // Adding 8 keeps the index from being negative: straight up is -90 degrees, so -2 + 8 = 6,
    // `_shang`.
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
