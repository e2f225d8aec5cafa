import { cellAt, type Point } from '../actors/ground/cells';
import { WalkableScene } from '../actors/walkableScene';
import { GameCommonFunc } from '../common/game';
import { openFeature } from '../common/open';
import { FuncOpen } from '../constants/functions';
import { MapId } from '../constants/maps';
import { DataFunctionOpen } from '../data/functions/functions';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { show } from '../framework/dialogs';
import type { Entity } from '../framework/entity';
import { TipsManager } from '../framework/tips';
import { createNpc } from '../mainCity/townspeople';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

const start = { x: 84, y: 70 };
/** Until the maze has its building, whoever looks like this keeps its door. */
const keeper = 10015;
const doorOfMaze = { PositionX: 80, PositionY: 67 };

/** Until it has its buildings, the hero strolls about here by himself. */
export class InnerScene extends WalkableScene {
  protected readonly needSync = false;
  private maze?: Entity;

  preload() {
    send(new Msg.mapmove({ mapid: MapId.none }));
    return super.preload(new Msg.mapmoveRet({ oid: model(DataPlayer).onlyID, mapid: MapId.mainCity }));
  }

  protected furnish() {
    this.createActor(this.ownRecord(start));
    const look = GameDBCfg.Instance.getNpcCfg(keeper);
    if (!look) return;
    this.maze = createNpc({ ...look, ...doorOfMaze, Name: '地下迷宫' });
    this.actorLayer.addChild(this.maze.gameObject);
  }

  protected tapThing({ x, y }: Point) {
    const door = this.maze?.gameObject;
    if (!door || Math.abs(x - door.x) > door.width / 2 || y > door.y || y < door.y - door.height) return false;
    this.moveToForward(cellAt(door), enterMaze);
    return true;
  }

  protected showScreens() {
    return GameCommonFunc.showDialogMain();
  }

  protected hideScreens() {
    GameCommonFunc.hideDialogMain();
  }

  protected onEnter() {
    super.onEnter();
    void show('DialogTransition');
  }

  onExit() {
    super.onExit();
    this.maze?.destroy();
  }
}

function enterMaze() {
  const row = GameDBCfg.Instance.getFuncOpenCfg(FuncOpen.undergroundMaze);
  if (model(DataFunctionOpen).isFuncOpen(FuncOpen.undergroundMaze)) void openFeature('DialogMaze');
  else TipsManager.Instance.addTips(`${row?.name}${row?.tiaojian}`);
}
