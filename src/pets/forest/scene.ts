import { type Called, callCompanion } from '../../actors/companions';
import { cellAt, placeOfCell } from '../../actors/ground/cells';
import { MonsterRenderCom } from '../../actors/monster';
import { HudCom } from '../../actors/plates';
import { MonsterForestPointCom } from '../../actors/points';
import { WalkableScene } from '../../actors/walkableScene';
import { GameCommonFunc } from '../../common/game';
import { GuaiGuaiSendMsgType } from '../../constants/companions';
import { Dir } from '../../constants/figures';
import { DataGuaiGuai } from '../../data/pets/companions';
import { DataPlayer } from '../../data/player/player';
import { Label } from '../../engine/label';
import { loader } from '../../engine/loader';
import { Node } from '../../engine/node';
import { Picture } from '../../engine/picture';
import type { Point } from '../../engine/point';
import { tween } from '../../engine/tween';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import type { Entity } from '../../framework/entity';
import { ResMgr } from '../../framework/resources';
import { TipsManager } from '../../framework/tips';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';

/** A place where something may turn up: its cell, and the side to which a monster looks there. */
interface Spot extends Point {
  dir: number;
}

interface PathFile {
  guaiguai: Spot[];
}

interface Monster {
  entity: Entity;
  name: Label;
  width: number;
  height: number;
}

interface Bag {
  picture: Picture;
  spot: Spot;
}

const entrance = { x: 438, y: 533 };
const titleHeight = -260;
const bagSize = { width: 90, height: 52 };
const vanishing = 1800;
const answer = 'guaiguaisenlinjinruret';

/** The forest where the player, alone, catches monsters and opens treasure bags. */
export class MonsterForestScene extends WalkableScene {
  protected readonly hud = 'DialogGuaiGuaiCatch';
  protected readonly needSync = false;

  private readonly companions = model(DataGuaiGuai);
  /** Monsters and bags, behind the player. */
  private readonly monsterLayer = new Node();
  private spots: Spot[] = [];
  private readonly monsters = new Map<string, Monster>();
  private readonly leaving = new Set<string>();
  private readonly bags: Bag[] = [];

  protected layers() {
    return [this.bgLayer, this.monsterLayer, this.actorLayer, this.topLayer];
  }

  /** The visit's time begins when the scene opens, so the ground and the player's figure come first. */
  protected async furnish() {
    const player = this.createActor(this.ownRecord(cellAt(entrance)));
    player.getCom(HudCom)!.setPlayerTitle(0, titleHeight, model(DataPlayer).title);
    player.setPosition(entrance.x, entrance.y);
    const folder = `map/${this.map.mapID}/${this.map.mapID}`;
    const file = await ResMgr.Instance.loadResAsync<PathFile>(this, `${folder}_path.json`);
    this.spots = [...(file?.guaiguai ?? [])];
    await Promise.all(['map/', 'sceneactor/'].map((pictures) => loader.picturesCame(pictures)));
  }

  protected onEnter() {
    super.onEnter();
    this.listen(this.companions.event, DataGuaiGuai.dataMonsterForestRefresh, this.onEnterGuaiGuaiForest);
    this.onEnterGuaiGuaiForest();
  }

  private onEnterGuaiGuaiForest() {
    const { dataForest } = this.companions;
    if (!dataForest) return;
    // While an answer is due, an earlier one may still count the bag that was just opened.
    if (!isAwaited(answer)) this.countBags(dataForest.baoxiangshuliang);
    for (const record of dataForest.weizhua) if (!this.monsters.has(record.oid)) this.createMonster(record);
    for (const { oid } of dataForest.yizhua) this.bidFarewell(oid);
  }

  private countBags(count: number) {
    while (this.bags.length > count) this.removeBag(this.bags[this.bags.length - 1]);
    for (let missing = count - this.bags.length; missing > 0; missing--) this.createBag();
  }

  private createBag() {
    const spot = this.takeSpot();
    if (!spot) {
      TipsManager.Instance.addTips('暂时没有刷新点');
      return;
    }
    const picture = new Picture('sprites/guaiguaisenlin/icon-dz.png');
    picture.pivot.set(bagSize.width / 2, bagSize.height / 2);
    const { x, y } = placeOfCell(spot);
    picture.position.set(x, y);
    this.monsterLayer.addChild(picture);
    this.bags.push({ picture, spot });
  }

  private removeBag(bag: Bag) {
    this.bags.splice(this.bags.indexOf(bag), 1);
    this.spots.push(bag.spot);
    bag.picture.destroy();
  }

  /** Takes a random free spot, so that no two things are at one place. */
  private takeSpot(): Spot | undefined {
    return this.spots.splice(CommonFunc.randomInt(0, this.spots.length - 1), 1)[0];
  }

  private createMonster(record: Msg.guaiguaisenlindb) {
    const called = this.spots.length > 0 ? callCompanion(record.id) : undefined;
    if (!called) return;
    const spot = this.takeSpot()!;
    const { entity, row } = called;
    const { x, y } = placeOfCell(spot);
    entity.setPosition(x, y);
    entity.getCom(MonsterRenderCom)!.setDir(spot.dir === Dir.Right ? Dir.Right : Dir.Left);
    entity.getCom(MonsterForestPointCom)!.refreshData(record);
    const name = plateOf(called);
    name.position.set(x, y - row.TouchRangeHeight);
    this.monsterLayer.addChild(entity.gameObject, name);
    this.monsters.set(record.oid, { entity, name, width: row.TouchRangeWidth, height: row.TouchRangeHeight });
  }

  /** Announces a caught monster, once, and fades it out. */
  private bidFarewell(oid: string) {
    const monster = this.monsters.get(oid);
    if (!monster || this.leaving.has(oid)) return;
    this.leaving.add(oid);
    TipsManager.Instance.addTips('捕捉成功');
    const { entity, name } = monster;
    entity.getCom(MonsterForestPointCom)!.refreshData();
    tween(name, { alpha: 0 }, vanishing);
    const onEnd = () => {
      entity.destroy();
      name.destroy();
      this.monsters.delete(oid);
    };
    tween(entity.gameObject, { alpha: 0 }, vanishing, { onEnd });
  }

  /** A bag opens from anywhere; to a monster the player walks first. */
  protected tapThing(place: Point) {
    const bag = this.bags.find(
      ({ picture }) =>
        Math.abs(place.x - picture.x) <= bagSize.width / 2 && Math.abs(place.y - picture.y) <= bagSize.height / 2,
    );
    if (bag) {
      send(new Msg.guaiguai({ type: GuaiGuaiSendMsgType.GetBagReward }), answer);
      this.removeBag(bag);
      return true;
    }
    for (const { entity, width, height } of this.monsters.values()) {
      const { x, y } = entity.gameObject;
      if (Math.abs(place.x - x) > width / 2 || Math.abs(place.y - y) > height) continue;
      this.moveToForward(cellAt({ x, y }), () => entity.getCom(MonsterForestPointCom)?.onMonsterClick());
      return true;
    }
    return false;
  }

  onExit() {
    super.onExit();
    for (const { entity } of this.monsters.values()) entity.destroy();
  }
}

function plateOf({ row }: Called) {
  const color = GameCommonFunc.getQualityColorStr(row.Quality);
  const label = new Label(row.Name, { size: 16, color, stroke: 2, strokeColor: '#000000' });
  label.centred = true;
  return label;
}
