import { cellAt, placeOfCell } from '../../actors/ground/cells';
import { HudCom } from '../../actors/plates';
import { WalkableScene } from '../../actors/walkableScene';
import { MainCityPlayerRenderCom } from '../../actors/walker';
import { BattlegroundRequest, mines } from '../../constants/battleground';
import { CommonCfg } from '../../constants/config';
import { DataZhanchang } from '../../data/mainCity/battlefield';
import { Node } from '../../engine/node';
import { Picture } from '../../engine/picture';
import type { Point } from '../../engine/point';
import { model } from '../../framework/data';
import type { Entity } from '../../framework/entity';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

/** The type of a broadcast that only this scene knows: it puts the own player on a cell. */
const place = 4;
const side = { own: 1, other: 2 };
/** Players with a cart walk at this share of their usual speed. */
const withCart = 0.8;

/** The battlefield: two camps that fetch ore from the mines between them. */
export class ZhanchangScene extends WalkableScene {
  protected readonly hud = 'DialogZhanchangMian';

  /** Lies below the actors, who walk in front of the mines. */
  private readonly mineLayer = new Node();
  private readonly kuangwuDic: Picture[] = [];
  private readonly records = new Map<Entity, Msg.fanweimubiao>();
  private hasCart = false;

  protected layers() {
    return [this.bgLayer, this.mineLayer, this.actorLayer, this.topLayer];
  }

  async preload(data: Msg.mapmoveRet) {
    model(DataZhanchang).forgetMainData();
    await super.preload(data);
  }

  protected furnish() {
    for (const cell of mines) {
      const mine = new Picture('actor/Zhanchang/kuangshan.png');
      mine.anchor.set(0.5);
      mine.position.copyFrom(placeOfCell(cell));
      this.kuangwuDic.push(mine);
      this.mineLayer.addChild(mine);
    }
  }

  protected onActorBroadcast(news: Msg.playmoveRet) {
    const { leixing, mubiao } = news;
    if (leixing !== place) super.onActorBroadcast(news);
    else if (this.player && mubiao?.oid === this.playerID) this.jump(this.player, mubiao);
  }

  protected createActor(info: Msg.fanweimubiao) {
    const isKnown = this.palyerDictionary.has(info.oid);
    const walker = super.createActor(info);
    if (isKnown) return walker;
    this.records.set(walker, info);
    // Nobody's side can be shown before the own player is known.
    const strangers = walker === this.player ? this.palyerDictionary.values() : [walker];
    for (const one of strangers) this.showSide(one);
    return walker;
  }

  private showSide(walker: Entity) {
    if (!this.player) return;
    const [own, { name, zcZY }] = [this.player, walker].map((one) => this.records.get(one)!);
    walker.getCom(HudCom)!.setzhanchangPlayerName(name, zcZY === own.zcZY ? side.own : side.other);
  }

  protected dress(walker: Entity, info: Msg.fanweimubiao) {
    super.dress(walker, info);
    const hasCart = info.zcCar !== 0;
    void walker.getCom(MainCityPlayerRenderCom)!.changeKuangcheFeature('actor/Zhanchang/kuangche.json', hasCart);
    if (walker === this.player) this.hasCart = hasCart;
  }

  protected ownSpeed() {
    return CommonCfg.moveSpeed * (this.hasCart ? withCart : 1);
  }

  /** The mines' areas overlap, so the nearest mine counts. */
  protected tapThing({ x, y }: Point) {
    const far = (mine: Picture) => Math.hypot(mine.x - x, mine.y - y);
    const [mine] = this.kuangwuDic
      .filter((one) => Math.abs(one.x - x) <= one.width / 2 && Math.abs(one.y - y) <= one.height)
      .sort((a, b) => far(a) - far(b));
    if (mine) this.moveToForward(cellAt(mine), dig, CommonCfg.moveSpeed);
    return !!mine;
  }
}

const dig = () => send(new Msg.ZC_click({ type: BattlegroundRequest.dig }));
