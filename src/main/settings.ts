/*
 * Connects two switches with the stored settings and with the sound that is playing. Opening the
 * window locks the switches and requests the values; `settingDataInfo` unlocks them and shows what
 * has come. A tap changes the sound at once, but both values are stored together when the window
 * closes.
 */
import { GameEventType } from '../constants/events';
import { DataSetting, SettingId } from '../data/settings';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { show } from '../framework/dialogs';
import { SoundMgr } from '../framework/sound';

const music = 'n5';
const sound = 'n6';
type Switch = typeof music | typeof sound;

/** Switches for music and sound, which the server keeps. */
export class DialogGameCommonSetting extends BaseDialog<'shezhi.Dialogshezhi'> {
  private readonly stored = model(DataSetting);
  private known = false;

  onInit() {
    super.onInit();
    this.getControl(music).onClick(() => this.onSwitch(music, (on) => SoundMgr.Instance.muteMusic(!on)), this);
    this.getControl(sound).onClick(() => this.onSwitch(sound, (on) => SoundMgr.Instance.muteSound(!on)), this);
    this.getControl('n7').onClick(this.onBtnGiftCode, this);
    this.getControl('n1').onClick(this.onBtnClose, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.settingDataInfo, this.showSettings);
    // Locks before asking. The other way round, an answer that came at once would be undone and
    // the switches would stay locked.
    this.setKnown(false);
    this.stored.getSettingData();
  }

  /** Until the stored values have arrived the switches take no taps, and closing saves nothing. */
  private setKnown(known: boolean) {
    this.known = known;
    this.getControl(music).touchable = known;
    this.getControl(sound).touchable = known;
  }

  private showSettings() {
    this.setKnown(true);
    const settings = this.stored.getAllSettingDic();
    this.show(music, settings.get(SettingId.music));
    this.show(sound, settings.get(SettingId.sound));
  }

  private show(name: Switch, value?: number) {
    // A setting without a stored value leaves its button as it is, and closing then saves that
    // state. A stored value other than 1 counts as off.
    if (value === undefined) return;
    const button = this.getControl(name);
    button.selected = value === 1;
    button.title = value === 1 ? '开' : '关';
  }

  private onSwitch(name: Switch, apply: (on: boolean) => void) {
    // `selected` is taken as the state after the tap, so it is applied as it stands.
    const { selected } = this.getControl(name);
    this.getControl(name).title = selected ? '开' : '关';
    apply(selected);
  }

  private onBtnClose() {
    const value = (name: Switch) => (this.getControl(name).selected ? 1 : 0);
    const settings = new Map([
      [SettingId.music, value(music)],
      [SettingId.sound, value(sound)],
    ]);
    // Without this check, closing early would overwrite the stored values with whatever the
    // buttons happen to show.
    if (this.known) this.stored.setData(settings);
    this.close();
  }

  /** Only closing the window saves: behind the gift codes the switches show the stored values again. */
  private onBtnGiftCode() {
    this.hide();
    void show('DialogCDK');
  }
}
