import { FrameAnimation } from '../../engine/animation';
import { Node } from '../../engine/node';
import { Picture } from '../../engine/picture';
import type { Point } from '../../engine/point';
import { TipsManager } from '../../framework/tips';
import { NetEngine, send } from '../../net/engine';
import { Msg } from '../../net/messages';

const square = 64;
const pictures: Record<number, string> = {
  1: 'res/suijibaoxiang/xiaobaoxiang_1.png',
  2: 'res/suijibaoxiang/dabaoxiang_1.png',
};

/** The treasure boxes on an idle map. The server sends them, the map knows their places, and a tap claims one. */
export class TreasureBoxes {
  private readonly boxes = new Map<string, Node>();

  constructor(
    private readonly layer: Node,
    private readonly freePos: Point[],
  ) {}

  enter() {
    NetEngine.Instance.dispatcher.registerAction('guajibaoxiangnum', this.onBoxMsgBack, this);
    this.tellServer(1);
  }

  leave() {
    NetEngine.Instance.dispatcher.unregisterAction('guajibaoxiangnum', this);
    this.tellServer(2);
  }

  private tellServer(type: number) {
    send(new Msg.guajibaoxiangditujinru({ type }));
  }

  onBoxMsgBack(msg: Msg.guajibaoxiangnum) {
    for (const oid of msg.oid) this.createBox(msg.type, oid);
  }

  private createBox(type: number, oid: string) {
    if (this.boxes.has(oid)) return;
    const spot = this.freePos.shift();
    if (!spot) {
      TipsManager.Instance.addTips('宝箱点数量不够');
      return;
    }
    const box = new Node();
    box.width = 120;
    box.height = 140;
    box.pivot.set(60, 70);
    box.position.set(spot.x * square, spot.y * square);
    box.addChild(glow(), new Picture(pictures[type]));
    box.onTap(() => this.claim(oid, spot), this);
    this.boxes.set(oid, box);
    this.layer.addChild(box);
  }

  private claim(oid: string, spot: Point) {
    send(new Msg.guajibaoxianglingqu({ oid }));
    this.freePos.push(spot);
    this.boxes.get(oid)?.destroy();
    this.boxes.delete(oid);
  }
}

function glow() {
  const light = new FrameAnimation();
  light.interval = 150;
  light.position.set(4, -17);
  void light.load('res/suijibaoxiang/faguang-0.atlas');
  light.play('', 0, true);
  return light;
}
