/*
 * Components that hang labels and pictures on an entity's game object, one for players and one for
 * NPCs. A player's name goes on stage in onAwake and serves as the anchor: guild and still title
 * are inserted right after it when there is something to show, and taken off when there isn't. The
 * NPC's plate keeps both parts on stage and hides the sign instead.
 */
import type { FrameAnimation } from '../engine/animation';
import { Label } from '../engine/label';
import type { Node } from '../engine/node';
import { Picture } from '../engine/picture';
import { Com } from '../framework/entity';
import { createMovingTitle, movingTitle } from './titles';

/** How far below its given place a title is drawn, so that it hangs just above the name. */
const titleDrop = 56;
const campColors = { own: '#05a1db', other: '#de1616' };

const plate = (color: string) => {
  const label = new Label('', { size: 16, color, stroke: 2, strokeColor: '#000000' });
  label.centred = true;
  return label;
};

/** Name, guild and title over a player. */
export class HudCom extends Com {
  private readonly labPlayerName = plate('#ffffff');
  private readonly labGangName = plate('#1bd103');
  private readonly titleImg = new Picture();
  private titleAni?: FrameAnimation;

  onAwake() {
    this.titleImg.anchorX = 0.5;
    this.entity.gameObject.addChild(this.labPlayerName);
  }

  setPosition(x: number, y: number) {
    this.labPlayerName.position.set(x, y);
  }

  setPlayerName(name: string) {
    this.labPlayerName.text = name;
  }

  /**
   * Camp 1 gets the first colour, any other camp the second. With 0 or no camp the colour stays as
   * it was.
   */
  setzhanchangPlayerName(name: string, zhanchangzy?: number) {
    this.setPlayerName(name);
    if (zhanchangzy) this.labPlayerName.color = zhanchangzy === 1 ? campColors.own : campColors.other;
  }

  setGangName(name: string, x: number, y: number) {
    this.show(this.labGangName, !!name);
    this.labGangName.text = name && `<${name}>`;
    this.labGangName.position.set(x, y);
  }

  /** Takes hidden parts off the stage, as most players have neither guild nor title. */
  private show(part: Node, visible: boolean) {
    // A part already on stage keeps its place. One that returns goes directly after the name, so
    // the guild or title that came last is drawn nearer to it.
    if (!visible) part.removeFromParent();
    else if (!part.parent)
      this.entity.gameObject.addChildAt(part, this.entity.gameObject.getChildIndex(this.labPlayerName) + 1);
  }

  /**
   * A hidden guild label or title has no parent, so nothing done to the game object's children
   * would reach it.
   */
  onDestroy() {
    super.onDestroy();
    this.labGangName.destroy();
    this.titleImg.destroy();
  }

  /** One title shows at a time, over the middle of the walker. */
  setPlayerTitle(_x: number, y: number, id: number) {
    // Three cases: 0 hides both kinds, 88001 shows the animation, and any other id loads its still
    // picture. For a y of -150 the title is drawn at -94.
    const moving = id === movingTitle;
    this.show(this.titleImg, id !== 0 && !moving);
    if (this.titleAni) this.titleAni.visible = moving;
    if (moving) this.showMovingTitle(y);
    else if (id !== 0) {
      this.titleImg.position.set(0, y + titleDrop);
      this.titleImg.src = `actor/chenghao/ch_${id}.png`;
    }
  }

  /**
   * The animation is created at first need and then stays a child; later changes of title only
   * switch its visibility.
   */
  private showMovingTitle(y: number) {
    if (!this.titleAni) {
      this.titleAni = createMovingTitle();
      this.entity.gameObject.addChild(this.titleAni);
    }
    this.titleAni.position.set(-100, y + titleDrop);
  }
}

/** Name and sign of what an NPC offers. */
export class NpcHUDCom extends Com {
  private readonly labPlayerName = plate('#ffffff');
  private readonly imgFunc = new Picture();

  onAwake() {
    this.imgFunc.pivot.set(42, 74);
    this.entity.gameObject.addChild(this.labPlayerName, this.imgFunc);
  }

  setPosition(x: number, y: number) {
    this.labPlayerName.position.set(x, y);
  }

  setPlayerName(name: string) {
    this.labPlayerName.text = name;
  }

  setImgFunc(x: number, y: number, icon: string | number) {
    // Both 0 and '0' mean no sign; the old picture and place are then left alone.
    this.imgFunc.visible = Number(icon) !== 0;
    if (!this.imgFunc.visible) return;
    this.imgFunc.position.set(x, y);
    this.imgFunc.src = `sprites/Hud/${icon}.png`;
  }
}
