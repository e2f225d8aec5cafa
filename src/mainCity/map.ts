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

/** The main city at a glance: a tap leads to its people, or to any place in it. */
export class DialogMap extends BaseDialog<'xiaoditu.Dialogditu'> {
  private npcConfigs: NpcRow[] = [];

  onInit() {
    super.onInit();
    this.npcConfigs = Object.values(GameDBCfg.Instance.npcJson).filter(({ Minimap }) => Minimap === 1);
    this.getControl('n2').onClick(this.close, this);
    this.getControl('n142').onItemClick(this.goToPerson, this);
    this.getControl('n137').onClick(this.goToPlace, this);
    // The place of the marker is that of its tip.
    this.getControlByPath('n137.n1').setPivot(0.5, 1, true);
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
    const calling = model(DataMain).npcRedPoints.map((id) => tables.getSmallMapNPCIDByRedPointID(id)?.npcID);
    this.getControl('n142').fill(this.npcConfigs, (row, { ID, Name, Function: trade }) => {
      // By this the guide points at him.
      row.name = `${ID}`;
      row.getChild('title').text = Name;
      row.getChild('title1').text = trade;
      row.getChild('n5').visible = calling.includes(ID);
    });
  }

  private showPlayer() {
    const { width, height } = this.getControl('n137');
    this.getControlByPath('n137.n1').setPosition(MainCityScene.playerPerX * width, MainCityScene.playerPerY * height);
  }

  private goToPerson({ index }: { index: number }) {
    raise(GameEventType.moveToNPC, { npcID: this.npcConfigs[index].ID });
    this.close();
  }

  private goToPlace({ x, y }: ClickEvent) {
    const picture = this.getControl('n137');
    const place = picture.stageToLocal(x, y);
    raise(GameEventType.moveToPos, { perX: place.x / picture.width, perY: place.y / picture.height });
  }

  onPause() {
    super.onPause();
    gameClock.clearAll(this);
  }
}
