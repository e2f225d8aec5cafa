/*
 * Shows a small picture of the main city, with a marker for the player and a list of people. Taps
 * don't move the hero here: they raise an event with an NPC's ID or a place, and whoever listens
 * does the walking. Places travel in both directions as shares of the picture's width and height,
 * so the screen needs no knowledge of the city's real size. The marker is refreshed by a timer
 * that runs from resuming to pausing.
 */
import { GameEventType } from '../constants/events';
import { DataMain } from '../data/functions/cityNews';
import type { NpcRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { raise } from '../framework/events';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import type { ClickEvent } from '../ui/control';
import { MainCityScene } from './city';

/** The screen's controls. */
const part = { close: 'n2', people: 'n142', map: 'n137', marker: 'n137.n1' } as const;

/** The main city at a glance: a tap leads to its people, or to any place in it. */
export class DialogMap extends BaseDialog<'xiaoditu.Dialogditu'> {
  private npcConfigs: NpcRow[] = [];

  onInit() {
    super.onInit();
    // The rows of the list are filled from this array in the same order, and a tap is resolved by
    // its index, so the array must not be reordered after filling.
    this.npcConfigs = Object.values(GameDBCfg.Instance.npcJson).filter(({ Minimap }) => Minimap === 1);
    this.getControl(part.close).onClick(this.close, this);
    this.getControl(part.people).onItemClick(this.goToPerson, this);
    this.getControl(part.map).onClick(this.goToPlace, this);
    // The marker's position is that of its lower tip.
    this.getControlByPath(part.marker).setPivot(0.5, 1, true);
  }

  onResume() {
    super.onResume();
    send(new Msg.clickMapBtn());
    this.on(DataMain.onNPCRedPointsRefresh, this.showPeople, model(DataMain).event);
    this.showPeople();
    this.showPlayer();
    gameClock.loop(200, this, this.showPlayer);
  }

  private showPeople() {
    const tables = GameDBCfg.Instance;
    // A red point without an entry in the table gives undefined here, which equals no ID and so
    // marks nobody.
    const calling = model(DataMain).npcRedPoints.map((id) => tables.getSmallMapNPCIDByRedPointID(id)?.npcID);
    this.getControl(part.people).fill(this.npcConfigs, (row, { ID, Name, Function: trade }) => {
      // The guide finds the row by this name.
      row.name = `${ID}`;
      row.getChild('title').text = Name;
      row.getChild('title1').text = trade;
      row.getChild('n5').visible = calling.includes(ID);
    });
  }

  private showPlayer() {
    const { width, height } = this.getControl(part.map);
    this.getControlByPath(part.marker).setPosition(MainCityScene.playerPerX * width, MainCityScene.playerPerY * height);
  }

  private goToPerson({ index }: { index: number }) {
    raise(GameEventType.moveToNPC, { npcID: this.npcConfigs[index].ID });
    this.close();
  }

  private goToPlace({ x, y }: ClickEvent) {
    const picture = this.getControl(part.map);
    // The event carries stage coordinates. On a picture 400 wide, a tap at local x 100 becomes
    // perX 0.25.
    const place = picture.stageToLocal(x, y);
    raise(GameEventType.moveToPos, { perX: place.x / picture.width, perY: place.y / picture.height });
  }

  onPause() {
    super.onPause();
    gameClock.clearAll(this);
  }
}
