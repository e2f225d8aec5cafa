import { GameEventType } from '../constants/events';
import { BaseData, model } from '../framework/data';
import { raise } from '../framework/events';
import { SoundMgr } from '../framework/sound';
import { ClientData } from './clientData';
import { DataPlayer } from './player/player';

export enum SettingId {
  sound = 1,
  music = 2,
}

/** The sound switches, 1 for on. The server keeps them for each role. */
export class DataSetting extends BaseData {
  playerCommonSettingStr = '';
  private readonly settings = new Map<number, number>();
  /** Answers still to come. Only the last one counts, or an older one would undo what the player has switched since. */
  private awaited = 0;

  getSettingData() {
    this.awaited++;
    this.playerCommonSettingStr = this.key();
    ClientData.read(this.playerCommonSettingStr);
  }

  settingDataRet(text: string) {
    if (--this.awaited > 0) return;
    if (text) {
      for (const piece of text.split('-')) {
        const parts = piece.split('+');
        if (parts.length === 2) this.settings.set(Number(parts[0]), Number(parts[1]));
      }
    } else {
      this.settings.set(SettingId.sound, 1).set(SettingId.music, 1);
    }
    const muted = (id: SettingId) => this.settings.has(id) && this.settings.get(id) !== 1;
    SoundMgr.Instance.muteSound(muted(SettingId.sound));
    SoundMgr.Instance.muteMusic(muted(SettingId.music));
    raise(GameEventType.settingDataInfo);
  }

  setData(settings: ReadonlyMap<number, number>) {
    this.settings.clear();
    for (const [id, value] of settings) this.settings.set(id, value);
    this.playerCommonSettingStr = this.key();
    ClientData.write(this.playerCommonSettingStr, [...settings].map(([id, value]) => `-${id}+${value}`).join(''));
  }

  getAllSettingDic(): ReadonlyMap<number, number> {
    return this.settings;
  }

  getSettingBuSettingId(id: SettingId) {
    return this.settings.get(id) !== 0;
  }

  /** Unlike the other keys, this one has the sex before the job. */
  private key() {
    const { roleName, sex, job } = model(DataPlayer);
    return `${roleName}_${sex}_${job}commonSetting`;
  }

  clear() {
    this.awaited = 0;
  }
}
