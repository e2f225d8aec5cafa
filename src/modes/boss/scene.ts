/*
 * Runs the camp of the world boss: it shows the boss, takes the hero to him and sends the
 * challenge. Panel messages go into the data model, which the fight's screens read. The first
 * panel after the hero's arrival also brings the boss onto the map and starts the automatic
 * behaviour. From then on, refused challenges and the end of a rest decide whether the hero
 * revives, waits or fights again.
 */
import { GameAnimation } from '../../actors/animation';
import { shadowPicture } from '../../actors/avatar';
import { cellAt } from '../../actors/ground/cells';
import { WalkableScene } from '../../actors/walkableScene';
import { goToFight } from '../../common/travel';
import { GameEventType } from '../../constants/events';
import { priceOfRelive } from '../../constants/modes';
import { DataBoss } from '../../data/modes/boss';
import { DataMoney } from '../../data/player/money';
import { GameDBCfg } from '../../data/tables';
import { Node } from '../../engine/node';
import { Picture } from '../../engine/picture';
import type { Point } from '../../engine/point';
import { model } from '../../framework/data';
import { DialogMgr, show } from '../../framework/dialogs';
import type { Entity } from '../../framework/entity';
import { EventSystem } from '../../framework/events';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import { relive } from './relive';

/**
 * The middle of the boss's lower edge. The area for taps reaches 300 to either side and 400
 * upwards from here.
 */
const lair = { x: 1232, y: 952 };
const reach = { side: 300, height: 400 };
/** Where the hero stands to challenge the boss. */
const challenger = { x: 1552, y: 971 };

/** How far a visit has come. */
enum Visit {
  /**
   * Panels are stored in the model, but the boss isn't shown yet.
   */
  begun,
  /** The player's hero is on the map, and the panel was requested again. */
  arrived,
  /** The boss has been shown. */
  met,
}

/** The camp where players gather around the world boss. */
export class BossScene extends WalkableScene {
  protected readonly hud = 'DialogWorldBoss';
  private readonly dataBoss = model(DataBoss);
  private requestTag = Visit.begun;
  private bossAnim?: GameAnimation;

  protected onEnter() {
    // The handlers are registered before the request goes out, so its answer finds them in place.
    this.hear('shijiebossmapmianban', this.onRefreshBossData);
    this.hear('shijiebosssiwangcd', this.onChallengeCD);
    this.listen(EventSystem.Instance.GameEvent, GameEventType.moveToBoss, this.onMoveToBoss);
    this.listen(this.dataBoss.event, DataBoss.cdZero, this.fightAgain);
    super.onEnter();
    send(new Msg.shijiebossdandufasong());
    void show('DialogTransition', 'MainCityScene');
  }

  protected follow(walker: Entity) {
    super.follow(walker);
    this.requestTag = Visit.arrived;
    // The panel that answers the request from onEnter may come before the hero does and is then
    // only stored. This second request makes sure that one follows the arrival.
    send(new Msg.shijiebossdandufasong());
  }

  /** A tap challenges the boss from any distance. */
  protected tapThing({ x, y }: Point) {
    // Hits lie between x 932 and 1532 and between y 552 and 952.
    const isHit = Math.abs(x - lair.x) <= reach.side && y <= lair.y && y >= lair.y - reach.height;
    if (!this.bossAnim || !isHit) return false;
    this.challenge();
    return true;
  }

  private challenge() {
    goToFight(new Msg.shijiebossjinruzhnadou(), 'shijiebosssiwangcd');
  }

  private onMoveToBoss() {
    if (!this.player) return;
    // Cells are compared, not exact positions: a hero anywhere in the goal's cell has no way to go
    // and challenges at once.
    const [own, goal] = [this.ownCell(), cellAt(challenger)];
    if (own.x === goal.x && own.y === goal.y) this.challenge();
    else this.move(challenger.x, challenger.y, () => this.challenge());
  }

  private onRefreshBossData(msg: Msg.shijiebossmapmianban) {
    // The model is updated for each panel, whatever the visit's stage, because the fight's screen
    // depends on it.
    this.dataBoss.updateData(msg);
    if (this.requestTag !== Visit.arrived) return;
    this.requestTag = Visit.met;
    void this.loadBoss(msg.bossid);
    this.triggerAI();
  }

  private async loadBoss(bossid: number) {
    const boss = new GameAnimation();
    // Set before anything is loaded, so the boss can be challenged while his pictures are still on
    // their way.
    this.bossAnim = boss;
    const place = new Node();
    place.position.copyFrom(lair);
    place.addChild(shadow(), boss);
    this.actorLayer.addChild(place);
    const tables = GameDBCfg.Instance;
    const folder = tables.getFeatureCfg(tables.getActorCfg(bossid)?.FeatureID ?? 0)?.dirres;
    // A boss without an entry in the tables leaves just the shadow on the ground. The folder's
    // name is also that of the file in it.
    if (folder) await boss.loadAnimAsync(`sceneactor/guaiwu/${folder}/${folder}.json`);
    boss.playAnimation('stand_youxia');
  }

  /** Revives and fights automatically, as far as the player has asked for it and can pay. */
  private triggerAI() {
    // Needs a panel message in the model; both callers see to that.
    if (this.dataBoss.msg!.fhcd > 0) {
      if (this.dataBoss.autoRelive && model(DataMoney).diamond >= priceOfRelive) relive();
      else void show('DialogRelive');
    } else this.fightAgain();
  }

  private onChallengeCD({ cd }: Msg.shijiebosssiwangcd) {
    if (!this.dataBoss.msg) return;
    // The revival screen starts its countdown from this field, so the new rest must be stored
    // before triggerAI can open it.
    this.dataBoss.msg.fhcd = cd;
    // The hero may be alive again by now.
    if (!isAwaited('shijiebosssiwangcd')) this.triggerAI();
  }

  private fightAgain() {
    // Reached when there is no rest left, either at once or through cdZero from the revival
    // screen.
    if (this.dataBoss.autoFight) this.onMoveToBoss();
  }

  onExit() {
    super.onExit();
    // These two are opened from the fight's screen and would otherwise stay open over the next
    // scene.
    DialogMgr.Instance.hideDialog('DialogBag');
    DialogMgr.Instance.hideDialog('DIalogzhandouMian');
  }
}

function shadow() {
  const picture = new Picture(shadowPicture);
  picture.anchor.set(0.5);
  picture.scale.set(2.6);
  return picture;
}
