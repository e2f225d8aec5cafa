import { sound } from '../engine/sound';

/** The music of the place, and short effects. Each has a switch of its own in the player's settings. */
export class SoundMgr {
  static readonly Instance = new SoundMgr();
  static lastMusic = '';

  /** Without rounds it repeats for ever. Another address ends the current music at once. */
  playMusic(url: string, loops = 0): void {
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
