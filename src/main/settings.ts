import { GameEventType } from '../constants/events';
import { DataSetting, SettingId } from '../data/settings';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { show } from '../framework/dialogs';
import { SoundMgr } from '../framework/sound';

/** Switches for music and sound, which the server keeps. */
export class DialogGameCommonSetting extends BaseDialog<'shezhi.Dialogshezhi'> {
  private readonly stored = model(DataSetting);
  private known = false;

  onInit() {
    super.onInit();
    this.getControl('n5').onClick(() => this.onSwitch('n5', (on) => SoundMgr.Instance.muteMusic(!on)), this);
    this.getControl('n6').onClick(() => this.onSwitch('n6', (on) => SoundMgr.Instance.muteSound(!on)), this);
    this.getControl('n7').onClick(this.onBtnGiftCode, this);
    this.getControl('n1').onClick(this.onBtnClose, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.settingDataInfo, this.showSettings);
    this.setKnown(false);
    this.stored.getSettingData();
  }

  /** The switches wait for the stored values: a tap before would save what was never read. */
  private setKnown(known: boolean) {
    this.known = known;
    this.getControl('n5').touchable = known;
    this.getControl('n6').touchable = known;
  }

  private showSettings() {
    this.setKnown(true);
    const settings = this.stored.getAllSettingDic();
    this.show('n5', settings.get(SettingId.music));
    this.show('n6', settings.get(SettingId.sound));
  }

  private show(name: 'n5' | 'n6', value?: number) {
    if (value === undefined) return;
    const button = this.getControl(name);
    button.selected = value === 1;
    button.title = value === 1 ? '开' : '关';
  }

  private onSwitch(name: 'n5' | 'n6', apply: (on: boolean) => void) {
    const { selected } = this.getControl(name);
    this.getControl(name).title = selected ? '开' : '关';
    apply(selected);
  }

  private onBtnClose() {
    const value = (name: 'n5' | 'n6') => (this.getControl(name).selected ? 1 : 0);
    const settings = new Map([
      [SettingId.music, value('n5')],
      [SettingId.sound, value('n6')],
    ]);
    if (this.known) this.stored.setData(settings);
    this.close();
  }

  private onBtnGiftCode() {
    this.hide();
    void show('DialogCDK');
  }
}
