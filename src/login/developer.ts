import { GameCommonFunc } from '../common/game';
import { storage } from '../engine/storage';
import { BaseDialog } from '../framework/dialog';
import { Log } from '../framework/log';
import { TipsManager } from '../framework/tips';
import { NetEngine, send } from '../net/engine';
import { Msg } from '../net/messages';
import { breathe } from './air';
import { answered, awaitAnswer, enterGame, isSuccess, sendPreLogin } from './exchange';
import { ServerCfg, serverChoice } from './servers';

/** Login without the publisher: an account and a password on one of the known servers. */
export class DialogLogin extends BaseDialog<'Login.DialogLogin'> {
  /** What the player has confirmed. The fields may change before the server asks for it. */
  private login = new Msg.CheckLogin();

  onInit() {
    super.onInit();
    breathe(this.getControl('logo'));
    const choice = this.getControl('server');
    choice.items = serverChoice.map(([name]) => name);
    choice.onChange(this.onChanged, this);
    ServerCfg.serverAdderss = '';
    const button = this.getControl('btnLogin').onClick(this.onBtnLoginClick, this);
    this.getControl('account').onEnter(() => this.getControl('pwd').edit(), this);
    this.getControl('pwd').onEnter(() => button.enabled && this.onBtnLoginClick(), this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('PreLoginRet', this.s2cPreloginRet);
    this.hear('CheckLoginRet', this.s2cCheckLoginRet);
    this.getLastLoginInfo();
  }

  private getLastLoginInfo() {
    this.getControl('account').text = storage.get('account') ?? '';
    this.getControl('pwd').text = '';
    const index = Number(storage.get('serverIndex') ?? 0);
    this.getControl('server').selectedIndex = index in serverChoice ? index : 0;
    this.onChanged();
  }

  private onChanged() {
    ServerCfg.serverAdderss = serverChoice[this.getControl('server').selectedIndex][1];
  }

  private onBtnLoginClick() {
    const account = this.getControl('account').text;
    const password = this.getControl('pwd').text;
    if (!account || !password) {
      Log.error('用户名或者密码为空');
      TipsManager.Instance.addTips('请输入账号和密码');
      return;
    }
    this.login = new Msg.CheckLogin({ account, password, machineid: account, loginchannel: `com.${account}` });
    this.getControl('btnLogin').enabled = false;
    void this.sendLogin();
    this.saveLastLoginInfo();
  }

  private saveLastLoginInfo() {
    storage.set('account', this.getControl('account').text);
    storage.set('serverIndex', String(this.getControl('server').selectedIndex));
  }

  private async sendLogin() {
    const connected = await NetEngine.Instance.connectByURLAsync(ServerCfg.serverAdderss);
    if (!this.root) return;
    if (!connected) {
      Log.error('连接服务器失败');
      this.giveUp('连接服务器失败');
      return;
    }
    GameCommonFunc.registerHeartBeat();
    awaitAnswer(this, this.onSilence);
    sendPreLogin();
  }

  private s2cPreloginRet(msg: Msg.PreLoginRet) {
    if (!isSuccess(msg.ret)) {
      this.refused(msg.ret);
      return;
    }
    awaitAnswer(this, this.onSilence);
    send(this.login);
  }

  private s2cCheckLoginRet(msg: Msg.CheckLoginRet) {
    if (!isSuccess(msg.ret)) {
      this.refused(msg.ret);
      return;
    }
    this.close();
    void enterGame(msg.jiaose);
  }

  private refused(reason: string | number) {
    Log.error('登录错误!!');
    NetEngine.Instance.close();
    this.giveUp(String(reason));
  }

  private readonly onSilence = () => {
    NetEngine.Instance.close();
    this.giveUp('服务器没有回应，请重试');
  };

  /** Tells the reason and lets the player try again. */
  private giveUp(reason: string) {
    answered(this, this.onSilence);
    TipsManager.Instance.addTips(reason);
    this.getControl('btnLogin').enabled = true;
  }

  onPause() {
    super.onPause();
    answered(this, this.onSilence);
  }
}
