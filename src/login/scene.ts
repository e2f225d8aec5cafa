import { CommonCfg } from '../constants/config';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { Picture } from '../engine/picture';
import { DialogMgr, show } from '../framework/dialogs';
import { Log } from '../framework/log';
import { BaseScene } from '../framework/scenes';
import { SoundMgr } from '../framework/sound';
import { SDKHelper } from '../shell/sdk';
import { Blossom, Glow } from './air';

const loginMusic = 1;
/** The music is larger than everything that the player sees, which therefore loads first. */
const musicDelay = 500;

/** The login. Players also come back here when the connection is lost. */
export class LoginScene extends BaseScene {
  private readonly screen = CommonCfg.thirdPlatform ? 'DialogThirdLogin' : 'DialogLogin';

  async preload() {
    this.paint();
    if (CommonCfg.thirdPlatform) Log.info('显示第三方登录');
    await show(this.screen);
    // After the screen has opened, which waits for the shell's answer.
    if (CommonCfg.thirdPlatform) SDKHelper.Instance.Login();
    gameClock.once(musicDelay, this, this.playMusic);
  }

  private playMusic() {
    const track = GameDBCfg.Instance.getMusicCfg(loginMusic);
    if (track) SoundMgr.Instance.playMusic(track.Path);
  }

  private paint() {
    const painting = new Picture('res/login/background.jpg');
    painting.anchorX = 0.5;
    painting.x = CommonCfg.halfScreenWidth;
    painting.onLoad = () => painting.scale.set((2 * CommonCfg.halfScreenHeight) / painting.height);
    const sun = new Glow(0xfff0c0, 1000, 460).pulse(0.5);
    sun.position.set(CommonCfg.halfScreenWidth, 200);
    this.addChild(painting, sun, new Blossom());
  }

  onExit() {
    super.onExit();
    DialogMgr.Instance.destroyDialog(this.screen);
    DialogMgr.Instance.destroyDialog('DialogCreate');
  }
}
