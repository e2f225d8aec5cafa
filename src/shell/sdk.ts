import { CommonCfg } from '../constants/config';
import { settings } from '../constants/settings';
import { getText } from '../engine/http';
import { Log } from '../framework/log';
import { TipsManager } from '../framework/tips';
import { Bridge } from './bridge';

/** The package and the device, as the shell tells them. */
export interface AppInfo {
  pkName: string;
  versionCode: string;
  versionName: string;
  deviceID: string;
}

/** A row of the product table. */
interface Product {
  Key: number | string;
  ProductName: string;
  ProductDesc: string;
  ProductPrice: number | string;
  ProductCount: number | string;
}

/** What the publisher wants to know about the game. The game itself hands it in when it starts. */
export interface Game {
  server(): { serverName: string; serverID: string };
  role(): { roleName: string; lv: number; onlyID: string };
  /** The publisher's account that has logged in. */
  account(): string;
  product(id: number): Product | undefined;
  /** The publisher knows the player; with this key he may enter a server. */
  onLoginKey(account: string, token: string, now: string | number): void;
}

const development: AppInfo = { pkName: 'com.torvane.velmor', versionCode: '100', versionName: '1.0.0', deviceID: '1' };

/** The way to the phone's shell and to the publisher's services behind it. Where there is no shell its calls do nothing. */
export class SDKHelper {
  static readonly Instance = new SDKHelper();

  game!: Game;

  private readonly bridge = new Bridge();
  private isOrdering = false;
  private appInfo?: AppInfo;
  private plateNumber = '';
  private logo = '';

  get onMobileDevices(): boolean {
    return this.bridge.exists;
  }

  get isIOS(): boolean {
    return this.bridge.isIOS;
  }

  Init(): void {
    if (this.onMobileDevices) Log.info('初始化SDK');
    this.bridge.open();
  }

  /** The answer comes later, as a message of the type "login". */
  Login(): void {
    if (!this.onMobileDevices) return;
    Log.info('登录');
    this.bridge.call('Login');
  }

  /** Called by the shell. */
  static OnNativeMsg(text: string): void {
    const msg = readJson(text);
    if (!msg) return;
    // The type only: the rest may hold a token.
    Log.info(`收到SDK消息  ${msg.type}`);
    if (msg.type === 'login') void SDKHelper.Instance.getGameLoginKey(msg.uid, msg.token, msg.channeluid);
    if (msg.type === 'logout') SDKHelper.onLogout();
    if (msg.type === 'init') Log.info(msg.result ? '初始化成功' : 'sdk初始化失败');
  }

  private static onLogout(): void {
    Log.info('登出');
    if (!globalThis.relogin) return;
    Log.info('重新登录');
    globalThis.relogin();
  }

  /** Followed directly by file names; empty where there is no shell. */
  getCDN(): string {
    if (this.isIOS) return globalThis.cdn ?? '';
    return String(this.bridge.call('getCDN') ?? '');
  }

  getAppInfo(): AppInfo {
    if (!this.hasPublisher) return { ...development };
    this.appInfo ??= this.askAppInfo();
    return this.appInfo;
  }

  private askAppInfo(): AppInfo {
    const answer = String(this.bridge.call('getAppInfo'));
    Log.info(`appinfo  ${answer}`);
    return JSON.parse(answer);
  }

  /** The licence line of the login screen. */
  getPlateNumber(): string {
    if (!this.hasPublisher) return settings.plateNumber;
    this.plateNumber ||= String(this.bridge.call('getPlateNumber') ?? '');
    return this.plateNumber;
  }

  getLogoName(): string {
    if (!this.hasPublisher) return 'com.vl.ceshi';
    this.logo ||= String(this.bridge.call('getLogo') ?? '');
    return this.logo;
  }

  createRole(roleName: string, onlyID: string): void {
    this.reportRole('createRole', roleName, 1, onlyID);
  }

  selectRole(roleName: string, lv: number, onlyID: string): void {
    this.reportRole('selectRole', roleName, lv, onlyID);
  }

  roleLvUp(roleName: string, lv: number, onlyID: string): void {
    this.reportRole('roleLvUp', roleName, lv, onlyID);
  }

  openURL(url: string): void {
    this.bridge.call('openURL', url);
  }

  postCrash(text: string): void {
    this.bridge.call('report', text);
  }

  /** Turns the shell's login into a key for the game servers. */
  async getGameLoginKey(uid: string, token: string, channeluid: string): Promise<void> {
    const query = { vore_userid: uid, vore_token: token, channel_userid: channeluid };
    const answer = await ask(settings.loginCheckService, 'checklogin_0.php', query, '登录平台失败   ');
    if (answer === undefined) return;
    const data = readJson(answer)?.data;
    if (!data) {
      TipsManager.Instance.addTips('登录平台失败   答复无法读取');
      return;
    }
    this.game.onLoginKey(data.account, data.token, data.now);
    TipsManager.Instance.addTips('登录平台成功   ');
  }

  /**
   * Orders a product and leaves the payment to the shell. The game server brings what was bought. Taps that come before
   * the order is there mean the same wish.
   */
  async pay(id: number): Promise<void> {
    if (this.isOrdering) return;
    const product = this.game.product(id);
    if (!product) {
      TipsManager.Instance.addTips('商品信息不存在');
      return;
    }
    this.isOrdering = true;
    try {
      await this.order(product);
    } finally {
      this.isOrdering = false;
    }
  }

  private async order(product: Product): Promise<void> {
    const { pkName, versionCode, deviceID } = this.getAppInfo();
    const payment = this.paymentFor(product);
    const query = {
      userId: this.game.account(),
      userName: payment.roleName,
      zoneId: payment.serverId,
      appId: pkName,
      appVer: versionCode,
      idfa: deviceID,
    };
    const answer = await ask(settings.orderService, 'InitOrder.php', query, '获取订单失败   ');
    if (answer === undefined) return;
    const order = readJson(answer);
    if (String(order?.code) !== '1' || !order.orderId) {
      TipsManager.Instance.addTips('获取订单失败');
      return;
    }
    Log.info('获取订单成功');
    if (!this.onMobileDevices) TipsManager.Instance.addTips('请在手机客户端中充值');
    this.bridge.call('pay', JSON.stringify({ ...payment, cpOrderId: String(order.orderId) }));
  }

  /** It is for whoever ordered, although another hero may play before the order's number has come. */
  private paymentFor(product: Product) {
    const { roleName, lv, onlyID } = this.game.role();
    const { serverName, serverID } = this.game.server();
    return {
      extra: '0',
      productId: String(product.Key),
      productName: String(product.ProductName),
      cpOrderId: '',
      productDesc: product.ProductDesc,
      productPrice: String(product.ProductPrice),
      productNumber: String(product.ProductCount),
      roleId: onlyID,
      roleName,
      roleLevel: String(lv),
      serverId: serverID,
      serverName,
    };
  }

  private reportRole(method: string, roleName: string, lv: number, onlyID: string): void {
    if (!this.hasPublisher) return;
    const { serverName, serverID } = this.game.server();
    this.bridge.call(method, JSON.stringify({ roleName, lv: String(lv), onlyID, serverName, serverID }));
  }

  private get hasPublisher(): boolean {
    return CommonCfg.thirdPlatform && this.onMobileDevices;
  }
}

/** Without an answer it only tells the log: the player can try again. */
async function ask(service: string, file: string, query: Record<string, string>, failed: string) {
  const values = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
  try {
    return await getText(`${service}${file}?${values.join('&')}`);
  } catch (error) {
    Log.error(`${failed}${error}`);
    return undefined;
  }
}

/** Nothing when it is none; the parser's own complaint would quote the text, and with it perhaps a token. */
function readJson(text: string) {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

globalThis.SDKHelper = SDKHelper;
