import { Msg } from '../../src/net/messages';
import type { Message } from '../../src/net/schema';
import { buildUsual } from '../data/buildings';
import { catchUp } from '../data/progress';
import { give, type Reward } from '../data/rewards';
import { learnUsual } from '../data/skills';
import { townspeople } from '../data/townspeople';
import { openAbilities } from '../data/unlocking';
import { type Account, type Accounts, isPassword, type Role, setPassword } from '../framework/accounts';
import { hour } from '../framework/clock';
import { type Game, Player } from '../framework/game';
import { finishGuide } from '../guide/guide';
import type { Connection } from '../net/connection';
import { equipUsual } from './means';
import type { Publisher } from './publisher';
import { outfit } from './veteran';

const success = '1';
const preLoginCode = Number(process.env.VITE_PRE_LOGIN_CODE ?? 52013);
const longestName = 12;
/**
 * Characters that take no room or look like a blank, except the blank itself: with them, two names could look the same.
 */
const unseen = /[\p{C}\p{DI}\u2800]|(?! )\p{Z}/u;
/** The password of accounts that `makeHero` makes. */
const readyPassword = 'secret';

/** What all connections share. */
export interface Services {
  game: Game;
  accounts: Accounts;
  publisher: Publisher;
}

/** What a ready hero should be. `job` is only for new ones. */
export interface Wanted {
  lv?: number;
  job?: number;
  /** Things that the hero gets in addition. */
  things?: readonly Reward[];
  /** Gives the hero the equipment and strength that are usual at that level. */
  isEquipped?: boolean;
  /** Gives the hero whatever comes together in a long life. */
  isVeteran?: boolean;
}

/**
 * Makes an account with a hero ready to play, to look at screens or for tests. A hero who is there already is changed.
 */
export async function makeHero(
  services: Services,
  name: string,
  { lv, job = 2, things = [], isEquipped = false, isVeteran = false }: Wanted = {},
): Promise<Role> {
  const { accounts } = services;
  const account = accounts.find(`developer:${name}`) ?? accounts.add(`developer:${name}`);
  if (!account.password) await setPassword(account, readyPassword);
  const role = account.role ?? (await bear(services, account, { name, job, sex: 2 }));
  finishGuide(role);
  if (lv) {
    const isLifted = role.lv !== lv;
    role.lv = lv;
    role.created = Math.min(role.created, services.game.clock.now() - lv * timeALevel);
    catchUp(role);
    if (isLifted) buildUsual(role);
    openAbilities(role, services.game);
    if (isLifted) learnUsual(role);
    if (isEquipped && isLifted && !isVeteran) equipUsual(services.game.heroOf(role));
    if (isVeteran) outfit(services.game, services.game.heroOf(role));
  }
  give(services.game.heroOf(role), things);
  return role;
}

async function bear({ accounts, game }: Services, account: Account, looks: Pick<Role, 'name' | 'job' | 'sex'>) {
  account.role = { oid: accounts.nextRoleId(), ...looks, lv: 1, created: game.clock.now(), shares: {} };
  await accounts.save(account);
  return account.role;
}

/** About how long others take for a level. */
const timeALevel = 12 * hour;

/** One connection: the check of the client's version, the login, the making of a hero, and then the game. */
export class Session {
  private isGreeted = false;
  private account?: Account;
  private player?: Player;

  constructor(
    private readonly services: Services,
    private readonly connection: Connection,
  ) {}

  async answer(message: Message): Promise<void> {
    if (this.player && !this.services.game.has(this.player)) return;
    if (message instanceof Msg.gamepulse) {
      if (this.player) this.services.game.look(this.player);
    } else if (this.player) await this.play(this.player, message);
    else if (message instanceof Msg.PreLogin) this.greet(message);
    else if (!this.isGreeted) this.connection.close();
    else if (message instanceof Msg.CheckLogin) await this.logInByPassword(message);
    else if (message instanceof Msg.tokenCheckLogin) this.logInByKey(message);
    else if (this.account && message instanceof Msg.createPlayer) await this.createRole(this.account, message);
    else if (this.account && message instanceof Msg.gameready) this.enter(this.account);
  }

  private greet({ preCheckCode }: Msg.PreLogin): void {
    this.isGreeted = preCheckCode === preLoginCode;
    this.connection.send(new Msg.PreLoginRet({ ret: this.isGreeted ? success : '客户端版本过旧，请更新' }));
  }

  /** For developers. An unknown name becomes a new account with that password. */
  private async logInByPassword({ account: name, password }: Msg.CheckLogin): Promise<void> {
    const { accounts } = this.services;
    this.account = undefined;
    const known = accounts.find(`developer:${name}`);
    if (!name || !password || (known && !(await isPassword(known, password)))) {
      this.connection.send(new Msg.CheckLoginRet({ ret: '账号或密码错误' }));
      return;
    }
    const account = known ?? accounts.add(`developer:${name}`);
    if (!known) {
      await setPassword(account, password);
      await accounts.save(account);
    }
    this.welcome(account);
  }

  /** For players of the publisher, with the key that its login check gave out. */
  private logInByKey({ account: name, token, now }: Msg.tokenCheckLogin): void {
    const { accounts, publisher } = this.services;
    this.account = undefined;
    if (publisher.isKey(name, token, now)) {
      this.welcome(accounts.find(`publisher:${name}`) ?? accounts.add(`publisher:${name}`));
    } else this.connection.send(new Msg.CheckLoginRet({ ret: '登录已过期，请重新登录' }));
  }

  private welcome(account: Account): void {
    this.account = account;
    this.connection.send(new Msg.CheckLoginRet({ ret: success, jiaose: account.role ? [account.role] : [] }));
  }

  private async createRole(account: Account, { name, job, sex }: Msg.createPlayer): Promise<void> {
    const refusal = this.objectionTo(account, name, job, sex);
    if (refusal) {
      this.connection.send(new Msg.cuowutishi({ text: refusal }));
      this.connection.send(new Msg.createPlayerRet({ ret: '0' }));
      return;
    }
    const { oid } = await bear(this.services, account, { name, job, sex });
    this.connection.send(new Msg.createPlayerRet({ ret: success, oid }));
  }

  private objectionTo({ role }: Account, name: string, job: number, sex: number): string | undefined {
    if (role) return '你已经有一位英雄了';
    if (!name.trim()) return '请给你的英雄起个名字';
    if (unseen.test(name)) return '名字里不能有看不见的字符';
    if (name !== name.trim() || [...name].length > longestName) return `名字不能超过${longestName}个字，首尾不能有空格`;
    if (![1, 2, 3].includes(job) || ![1, 2].includes(sex)) return '没有这样的英雄';
    const others = [...townspeople, ...this.services.accounts.roles()];
    return others.some((other) => other.name === name) ? '这个名字已经有人用了，掷骰子换一个吧' : undefined;
  }

  private enter({ role }: Account): void {
    if (!role) return;
    this.player = new Player(role, this.connection.send, this.connection.close);
    this.services.game.enter(this.player);
    this.connection.send(new Msg.gamereadyRet());
  }

  private async play(player: Player, message: Message): Promise<void> {
    await this.services.game.answer(player, message);
    // The next request doesn't wait for the disk.
    void this.save();
  }

  private async save(): Promise<void> {
    try {
      await this.services.accounts.save(this.account!);
    } catch (error) {
      console.error('An account could not be saved', error);
    }
  }

  async end(): Promise<void> {
    if (!this.player) return;
    try {
      this.services.game.leave(this.player);
    } catch (error) {
      // The hero has to be saved, even if a feature has a mistake in its farewell.
      console.error(error);
    }
    await this.save();
  }
}
