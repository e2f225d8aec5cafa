import { GameCommonFunc } from '../common/game';
import { settings, socketScheme } from '../constants/settings';
import { DataLogin, DataThirdLogin } from '../data/login/login';
import { gameClock } from '../engine/clock';
import { storage } from '../engine/storage';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { show } from '../framework/dialogs';
import { Log } from '../framework/log';
import { TipsManager } from '../framework/tips';
import { NetEngine, send } from '../net/engine';
import { Msg } from '../net/messages';
import { SDKHelper } from '../shell/sdk';
import { breathe } from './air';
import { answered, awaitAnswer, enterGame, isSuccess, sendPreLogin } from './exchange';
import { keepLastLogin, ServerSelector, stateOf } from './serverSelector';
import { fetchNotices, fetchServers, type ServerInfo, type Title } from './services';

/** The player may have closed the shell's login, or the publisher may be out of reach: then a button asks again. */
const retryOfferDelay = 8000;

/** Login through the publisher's account: notices, choice of a server, consent, and the way into the game. */
export class DialogThirdLogin extends BaseDialog<'denglu.Dialogdenglu'> {
  private readonly dataThirdLogin = model(DataThirdLogin);
  private notices: Title[] = [];
  private selector!: ServerSelector;
  private nowSelectServer?: ServerInfo;
  /** The account that has led on. A retry makes the shell answer twice, but another account is a new login. */
  private account?: string;
  /** What the last request for the servers will bring, unless the player has made a choice since. */
  private newServers?: Promise<ServerInfo[]>;

  onInit() {
    super.onInit();
    this.getControl('panel').visible = false;
    this.getControl('notice').visible = false;
    this.getControl('plate').text = SDKHelper.Instance.getPlateNumber();
    this.getControl('logo').url = `${settings.loginLogos}${readAppInfo()?.pkName}.png`;
    breathe(this.getControl('logo'));
    this.getControl('retry').onClick(this.askShell, this);
    this.initPanel();
    this.initConsent();
    this.initNotices();
    this.selector = new ServerSelector(this.getControl('selector'), (server) => this.choose(server));
  }

  private initPanel() {
    this.getControl('tip').onClick(() => show('DialogLoginTip'), this);
    this.getControlByPath('panel.enter').onClick(this.onBtnEnterGameClick, this);
    this.getControlByPath('panel.change').onClick(() => this.selector.open(), this);
    this.getControlByPath('panel.notices').onClick(this.onBtnNoticeClick, this);
  }

  /** iOS players have agreed in the store already. */
  private initConsent() {
    const consent = this.getControlByPath('panel.consent');
    const box = this.getControlByPath('panel.consent.box');
    consent.visible = !SDKHelper.Instance.isIOS;
    box.selected = storage.get('agreement') === '1';
    box.onClick(() => {
      if (box.selected) storage.set('agreement', '1');
    }, this);
    const page = (path: 'panel.consent.agreement' | 'panel.consent.privacy', address: string) =>
      this.getControlByPath(path).onClick(() => openPage(address), this);
    page('panel.consent.agreement', settings.userAgreement);
    page('panel.consent.privacy', settings.privacyPolicy);
  }

  private initNotices() {
    const titles = this.getControlByPath('notice.titles');
    titles.itemRenderer = (index, cell) => {
      cell.title = this.notices[index].title;
    };
    titles.onItemClick(({ index }) => this.showNoticeText(index), this);
    this.getControlByPath('notice.close').onClick(this.onBtnCloseNoticeClick, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('PreLoginRet', this.s2cPreloginRet);
    this.hear('CheckLoginRet', this.onCheckLoginRet);
    this.on(DataThirdLogin.thirdLoginSucess, this.onLoginSucess, this.dataThirdLogin.event);
    gameClock.once(retryOfferDelay, this, this.offerRetry);
  }

  private offerRetry() {
    this.account = undefined;
    this.getControl('retry').visible = true;
  }

  private dropRetry() {
    gameClock.clear(this, this.offerRetry);
    this.getControl('retry').visible = false;
  }

  private askShell() {
    this.dropRetry();
    gameClock.once(retryOfferDelay, this, this.offerRetry);
    SDKHelper.Instance.Login();
  }

  private onLoginSucess() {
    const { account } = this.dataThirdLogin;
    if (account === this.account) return;
    this.account = account;
    this.dropRetry();
    void this.showNotice();
  }

  private async showNotice() {
    this.getControl('notice').visible = true;
    this.notices = await fetchNotices();
    if (!this.root) return;
    this.getControlByPath('notice.titles').numItems = this.notices.length;
    this.getControlByPath('notice.titles').selectedIndex = 0;
    this.showNoticeText(0);
  }

  private showNoticeText(index: number) {
    const text = this.getControlByPath('notice.text');
    text.itemRenderer = (_, cell) => {
      cell.getChild('text').text = this.notices[index]?.context ?? '';
    };
    text.numItems = 1;
    text.scrollToTop();
  }

  private onBtnNoticeClick() {
    this.getControl('notice').visible = true;
  }

  private onBtnCloseNoticeClick() {
    this.getControl('notice').visible = false;
    void this.showServer();
  }

  private async showServer() {
    const panel = this.getControl('panel');
    if (!panel.visible) gameClock.once(retryOfferDelay, this, this.offerRetry);
    const request = fetchServers();
    this.newServers = request;
    const list = await request;
    // The first list that comes is welcome, even if the player has tried again meanwhile. Until then, only his last try can fail.
    if (!this.root || (this.newServers !== request && (panel.visible || list.length === 0))) return;
    if (!panel.visible) {
      this.dropRetry();
      this.account = this.dataThirdLogin.account;
    }
    if (list.length === 0) {
      // Closing the notices again repeats the request.
      TipsManager.Instance.addTips('获取服务器列表失败，请重试');
      if (!panel.visible) this.getControl('notice').visible = true;
      return;
    }
    this.selector.setServers(list);
    panel.visible = true;
  }

  private choose(server: ServerInfo) {
    this.newServers = undefined;
    this.nowSelectServer = server;
    this.getControlByPath('panel.server').text = server.server_name;
    this.getControlByPath('panel.lamp').color = stateOf(server)[1];
  }

  private onBtnEnterGameClick() {
    if (!SDKHelper.Instance.isIOS && !this.getControlByPath('panel.consent.box').selected) {
      TipsManager.Instance.addTips('请同意用户协议和隐私政策');
      return;
    }
    this.newServers = undefined;
    this.lock(true);
    void this.connect(this.nowSelectServer!);
  }

  private lock(isBusy: boolean) {
    this.getControl('panel').touchable = !isBusy;
    this.getControlByPath('panel.enter').grayed = isBusy;
  }

  private async connect(server: ServerInfo) {
    const { server_address } = server;
    const address = /^\w+:\/\//.test(server_address) ? server_address : `${socketScheme}${server_address}`;
    const connected = await NetEngine.Instance.connectByURLAsync(address);
    if (!this.root) return;
    if (!connected) {
      this.giveUp('连接服务器失败');
      return;
    }
    keepLastLogin(server);
    awaitAnswer(this, this.loginFail);
    sendPreLogin();
  }

  private s2cPreloginRet({ ret }: Msg.PreLoginRet) {
    const request = isSuccess(ret) ? this.identify() : undefined;
    if (!request) {
      this.loginFail();
      return;
    }
    awaitAnswer(this, this.loginFail);
    send(request);
  }

  /** Returns nothing if the publisher's key or the shell's data are missing. */
  private identify() {
    const { account, token, now } = this.dataThirdLogin;
    const app = readAppInfo();
    if (now === undefined || !app) return undefined;
    const machineid = app.deviceID;
    const loginchannel = `${app.pkName}-${app.versionName}`;
    return new Msg.tokenCheckLogin({ account, token, now: String(now), machineid, loginchannel });
  }

  private async onCheckLoginRet(msg: Msg.CheckLoginRet) {
    if (!isSuccess(msg.ret)) {
      this.loginFail();
      return;
    }
    GameCommonFunc.registerHeartBeat();
    const login = model(DataLogin);
    login.serverName = this.nowSelectServer!.server_name;
    login.serverID = String(this.nowSelectServer!.server_id);
    this.close();
    const role = await enterGame(msg.jiaose);
    if (role) SDKHelper.Instance.selectRole(role.name, role.lv, role.oid);
  }

  /** Also offers a new login at the publisher, as its key may have expired. */
  private readonly loginFail = () => {
    NetEngine.Instance.close();
    this.offerRetry();
    this.giveUp('登录失败,请重新登录');
  };

  private giveUp(reason: string) {
    answered(this, this.loginFail);
    TipsManager.Instance.addTips(reason);
    this.lock(false);
  }

  onPause() {
    super.onPause();
    gameClock.clear(this, this.offerRetry);
    answered(this, this.loginFail);
  }
}

/** Returns nothing if the shell's answer is invalid. The next call asks again. */
function readAppInfo() {
  try {
    return SDKHelper.Instance.getAppInfo();
  } catch (error) {
    Log.error(error);
    return undefined;
  }
}

function openPage(address: string) {
  if (SDKHelper.Instance.onMobileDevices) SDKHelper.Instance.openURL(address);
  else window.open(address, '_blank', 'noopener');
}
