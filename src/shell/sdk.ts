import { CommonCfg } from '../constants/config';
import { settings } from '../constants/settings';
import { plainClock } from '../engine/clock';
import { getText } from '../engine/http';
import { Log } from '../framework/log';
import { TipsManager } from '../framework/tips';
import { Bridge } from './bridge';

/** The shell's data about the package and the device. */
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

/** What this folder needs from the game, which sets it at the start. */
export interface Game {
  server(): { serverName: string; serverID: string };
  role(): { roleName: string; lv: number; onlyID: string };
  /** The name of the publisher's account that has logged in. */
  account(): string;
  product(id: number): Product | undefined;
  /** Called when the publisher has accepted the login. The token is the key for the game servers. */
  onLoginKey(account: string, token: string, now: string | number): void;
}

/** Milliseconds in which two taps are one wish. */
const doubleTap = 1000;

const development: AppInfo = { pkName: 'com.torvane.velmor', versionCode: '100', versionName: '1.0.0', deviceID: '1' };

/** Access to the phone's shell and to the publisher's services. */
export class SDKHelper {
  static readonly Instance = new SDKHelper();

  game!: Game;

  private readonly bridge = new Bridge();
  /** Products that are being ordered, or were a moment ago. */
  private readonly ordered = new Set<number>();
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

  /** The shell answers later with a message of the type "login". */
  Login(): void {
    if (!this.onMobileDevices) return;
    Log.info('登录');
    this.bridge.call('Login');
  }

  /** Called by the shell. */
  static OnNativeMsg(text: string): void {
    const msg = readJson(text);
    if (!msg) return;
    // Only the type, as the rest may contain a token.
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

  /** The address before the file names of resource updates. Empty without a shell. */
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

  /** Exchanges the shell's login for a key to the game servers. */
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
   * Orders a product and lets the shell take the payment. The game server delivers what was bought. A second call for the same
   * product before the shell has taken over, or within a second after that, does nothing: it would cost the player twice the
   * money.
   */
  async pay(id: number): Promise<void> {
    if (this.ordered.has(id)) return;
    const product = this.game.product(id);
    if (!product) {
      TipsManager.Instance.addTips('商品信息不存在');
      return;
    }
    this.ordered.add(id);
    try {
      await this.order(product);
    } finally {
      plainClock.once(doubleTap, product, () => this.ordered.delete(id));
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
    // Nobody pays over another hero's game for the former one.
    if (answer === undefined || this.game.role().onlyID !== payment.roleId) return;
    const order = readJson(answer);
    if (String(order?.code) !== '1' || !order.orderId) {
      TipsManager.Instance.addTips('获取订单失败');
      return;
    }
    Log.info('获取订单成功');
    if (!this.onMobileDevices) TipsManager.Instance.addTips('请在手机客户端中充值');
    this.bridge.call('pay', JSON.stringify({ ...payment, cpOrderId: String(order.orderId) }));
  }

  /** Read before the order is sent, as another hero may be playing when its answer comes. */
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

/** Returns nothing if the request fails, and writes that to the log. */
async function ask(service: string, file: string, query: Record<string, string>, failed: string) {
  const values = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
  try {
    return await getText(`${service}${file}?${values.join('&')}`);
  } catch (error) {
    Log.error(`${failed}${error}`);
    return undefined;
  }
}

/** Returns nothing for invalid text. The parser's own error would quote the text, which may contain a token. */
function readJson(text: string) {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

globalThis.SDKHelper = SDKHelper;
