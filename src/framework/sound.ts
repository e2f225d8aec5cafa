import { loader } from '../engine/loader';
import { sound } from '../engine/sound';

/** Music and sound effects. The player's settings can mute each of them. */
export class SoundMgr {
  static readonly Instance = new SoundMgr();
  static lastMusic = '';

  /** Replaces the current music. Repeats for ever unless `loops` is given. */
  playMusic(url: string, loops = 0): void {
    if (url !== SoundMgr.lastMusic) loader.drop(SoundMgr.lastMusic);
    SoundMgr.lastMusic = url;
    void sound.playMusic(url, loops);
  }

  stopMusic(): void {
    sound.stopMusic();
  }

  playSound(url: string, loops = 1): void {
    void sound.playSound(url, loops);
  }

  muteMusic(on: boolean): void {
    sound.musicMuted = on;
  }

  muteSound(on: boolean): void {
    sound.soundMuted = on;
  }

  stopAll(): void {
    sound.stopAll();
  }
}
