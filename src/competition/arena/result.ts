import { headOf } from '../../common/portraits';
import { travel } from '../../common/travel';
import { MapId } from '../../constants/maps';
import { DataSoloRank } from '../../data/competition/arena';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';

const herald = 10007;
const lasts = 2000;

/** Shows what a fight in the arena has changed, then brings the player back there. */
export class DialogSoloResult extends BaseDialog<'JJCDanren.Dialogbifen'> {
  onInit() {
    super.onInit();
    this.getControl('other').visible = this.getControl('score').visible = false;
  }

  onResume(result?: Msg.jingjichangzijipaihang) {
    super.onResume(result);
    const player = model(DataPlayer);
    this.getControlByPath('own.head').url = headOf(player);
    this.getControlByPath('own.name').text = player.roleName;
    if (result) this.compare(result);
    gameClock.once(lasts, this, this.goBack);
  }

  private compare({ zijimingci, zongjifen }: Msg.jingjichangzijipaihang) {
    const { mySoloRank = zijimingci, mySoloScore = zongjifen } = model(DataSoloRank);
    this.getControlByPath('own.rank').text = zijimingci - mySoloRank;
    this.getControlByPath('own.points').text = zongjifen - mySoloScore;
    this.getControlByPath('own.arrow').url = `ui://JJCDanren/${mySoloRank <= zijimingci ? 'jt2' : 'jt1'}`;
  }

  private goBack() {
    const row = GameDBCfg.Instance.getNpcCfg(herald);
    travel({ mapid: MapId.mainCity, ...(row && { x: row.PositionX, y: row.PositionY - 1 }) });
    this.close();
    void show('DialogSoloArenaMain');
  }

  onPause() {
    super.onPause();
    gameClock.clearAll(this);
  }
}
