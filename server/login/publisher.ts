import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { type Clock, day } from '../framework/clock';
import type { Cashier } from '../shop/payment';

const keyLifetime = day;

const notices = [
  {
    title: '欢迎来到破晓之湾',
    context: '勇士，你终于来了！\n\n城外的史莱姆又开始不安分，铁匠铺的炉火也已烧旺。\n创建你的英雄，开始冒险吧。',
  },
  {
    title: '新手指引',
    context: '· 英雄会自动战斗，离线也有收获\n· 打开背包，换上更好的装备\n· 不知道做什么？看看左侧的任务',
  },
  { title: '防沉迷提示', context: '适度游戏益脑，沉迷游戏伤身。\n合理安排时间，享受健康生活。' },
];

/** The publisher's web services, which know the players and list the game's servers. */
export class Publisher {
  /** Signs the keys for the game's server. It is new at each start, so older keys don't hold. */
  private readonly secret = randomBytes(32);

  constructor(
    private readonly clock: Clock,
    private readonly cashier: Cashier,
  ) {}

  /** Answers a request to a service, perhaps by a promise. Returns nothing if there is no such service. */
  answer(service: string, query: URLSearchParams, host: string): unknown {
    if (service === 'checklogin_0.php') return this.checkLogin(query);
    if (service === 'getNotices.php') return { ErrorCode: 0, Data: notices };
    if (service === 'getServerList.php') return { Data: JSON.stringify({ server_list: serversAt(host) }) };
    if (service === 'InitOrder.php') return this.cashier.order(query.get('userName'));
    if (service === 'OrderPaid.php') return this.cashier.credit(query);
    return undefined;
  }

  /** Exchanges what the phone's shell got at its login for a key to the game's server. */
  private checkLogin(query: URLSearchParams) {
    const user = query.get('vore_userid');
    if (!user || !query.get('vore_token')) return { error: '登录信息无效' };
    const now = this.clock.now();
    return { data: { account: user, token: this.sign(user, now).toString('hex'), now } };
  }

  isKey(account: string, token: string, now: string): boolean {
    const given = Buffer.from(token, 'hex');
    const right = this.sign(account, Number(now));
    const isYoung = Math.abs(this.clock.now() - Number(now)) < keyLifetime;
    return isYoung && given.length === right.length && timingSafeEqual(given, right);
  }

  private sign(account: string, now: number): Buffer {
    return createHmac('sha256', this.secret).update(`${now} ${account}`).digest();
  }
}

/** All lead to the same game. The last is the newest. */
function serversAt(host: string) {
  const names: [label: string, name: string, status: number][] = [
    ['晨曦一区', '初晓', 102],
    ['晨曦一区', '微风', 103],
    ['晨曦二区', '星河', 102],
    ['晨曦二区', '云海', 101],
  ];
  return names.map(([labelName, server_name, server_status], i) => {
    return { labelName, server_name, server_status, server_address: `${host}/game`, server_id: i + 1 };
  });
}
