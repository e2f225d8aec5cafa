import { createHash, randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { mkdir, readdir, readFile, rename } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { replaceFile } from './store';

/** A player's hero, with what each feature has saved about it. */
export interface Role {
  oid: string;
  name: string;
  job: number;
  sex: number;
  lv: number;
  /** When it was made, in milliseconds since 1970. */
  created: number;
  shares: Record<string, object>;
}

export interface Account {
  /** The server's time of the last save, in milliseconds since 1970. */
  savedAt?: number;
  /** The kind of login and the name, such as "developer:anna". */
  id: string;
  /** Salt and hash, for accounts with a password. */
  password?: string;
  role?: Role;
}

const derive = promisify(scrypt) as (password: string, salt: string, length: number) => Promise<Buffer>;
const hashLength = 32;

const lastRoleFile = 'last-role';

/** Keeps each account in a file of its own. */
export class Accounts {
  /** Tells the time for `savedAt`. */
  now = Date.now;
  /** The latest `savedAt` of all accounts. */
  latest = 0;

  private readonly accounts = new Map<string, Account>();
  private readonly written = new Map<string, string>();
  private readonly writing = new Map<string, Promise<void>>();
  /** Saves that have not begun yet. They will include all changes until then. */
  private readonly waiting = new Map<string, Promise<void>>();
  private lastRole = 100_000;
  /** The last write of `lastRole`. */
  private counted = Promise.resolve();

  private constructor(private readonly folder: string) {}

  static async open(folder: string): Promise<Accounts> {
    await mkdir(folder, { recursive: true });
    const accounts = new Accounts(folder);
    for (const name of await readdir(folder)) {
      if (name.endsWith('.json')) await accounts.read(join(folder, name));
    }
    const last = await readFile(join(folder, lastRoleFile), 'utf8').catch(() => '0');
    accounts.lastRole = Math.max(accounts.lastRole, Number(last));
    return accounts;
  }

  /** A broken file is set aside, so that all others can play. */
  private async read(path: string): Promise<void> {
    try {
      const account: Account = JSON.parse(await readFile(path, 'utf8'));
      if (typeof account.id !== 'string') throw new Error('It names no account');
      if (account.role && !account.role.shares) throw new Error('Its hero has nothing that he could go on with');
      this.accounts.set(account.id, account);
      this.latest = Math.max(this.latest, account.savedAt ?? 0);
      this.lastRole = Math.max(this.lastRole, Number(account.role?.oid ?? 0));
    } catch (error) {
      await rename(path, `${path}.broken`);
      console.warn(`The account in ${path} can't be read and was set aside as ${path}.broken: ${error}`);
    }
  }

  /** Never gives the same id twice, even if a hero's file is lost. */
  nextRoleId(): string {
    const id = String(++this.lastRole);
    this.counted = this.counted.catch(() => {}).then(() => this.writeLastRole());
    // The save that waits for it reports the error.
    this.counted.catch(() => {});
    return id;
  }

  private writeLastRole(): Promise<void> {
    return replaceFile(join(this.folder, lastRoleFile), String(this.lastRole));
  }

  find(id: string): Account | undefined {
    return this.accounts.get(id);
  }

  add(id: string): Account {
    const account: Account = { id };
    this.accounts.set(id, account);
    return account;
  }

  /** Finds an account by its hero. */
  ownerOf(isWanted: (role: Role) => boolean): (Account & { role: Role }) | undefined {
    for (const account of this.accounts.values()) if (hasRole(account) && isWanted(account.role)) return account;
    return undefined;
  }

  *roles(): Iterable<Role> {
    for (const { role } of this.accounts.values()) if (role) yield role;
  }

  /** Resolves when the account's present state is on disk. Changes during a write are saved by the next one. */
  save(account: Account): Promise<void> {
    const { id } = account;
    const known = this.waiting.get(id);
    if (known) return known;
    const former = this.writing.get(id) ?? Promise.resolve();
    const save = former
      .catch(() => {})
      .then(() => {
        this.waiting.delete(id);
        const writing = this.write(account);
        this.writing.set(id, writing);
        return writing;
      });
    this.waiting.set(id, save);
    return save;
  }

  /** Resolves when nothing is left to be written. */
  async settle(): Promise<void> {
    await Promise.allSettled([...this.waiting.values(), ...this.writing.values()]);
  }

  private async write(account: Account): Promise<void> {
    const { id } = account;
    const text = JSON.stringify(account);
    if (this.written.get(id) === text) return;
    // No hero is saved before its id is known to be taken. If writing that failed, each save tries again.
    this.counted = this.counted.catch(() => this.writeLastRole());
    await this.counted;
    const name = createHash('sha256').update(id).digest('hex').slice(0, 32);
    await replaceFile(join(this.folder, `${name}.json`), JSON.stringify({ ...account, savedAt: this.now() }));
    this.written.set(id, text);
  }
}

const hasRole = (account: Account): account is Account & { role: Role } => !!account.role;

export async function setPassword(account: Account, password: string): Promise<void> {
  const salt = randomBytes(16).toString('hex');
  account.password = `${salt}:${(await derive(password, salt, hashLength)).toString('hex')}`;
}

export async function isPassword(account: Account, password: string): Promise<boolean> {
  const [salt, hash] = (account.password ?? ':').split(':');
  const given = await derive(password, salt, hashLength);
  return hash.length === 2 * hashLength && timingSafeEqual(given, Buffer.from(hash, 'hex'));
}
