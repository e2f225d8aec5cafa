import { createHash, randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { mkdir, open, readdir, readFile, rename } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';

/** A player's hero, with what each feature keeps about him. */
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
  /** The way in and the name there, such as "developer:anna". */
  id: string;
  /** Of accounts that log in by one: salt and hash. */
  password?: string;
  role?: Role;
}

const derive = promisify(scrypt) as (password: string, salt: string, length: number) => Promise<Buffer>;
const hashLength = 32;

/** Keeps each account in a file of its own. */
export class Accounts {
  private readonly accounts = new Map<string, Account>();
  private readonly written = new Map<string, string>();
  private readonly writing = new Map<string, Promise<void>>();

  private constructor(private readonly folder: string) {}

  static async open(folder: string): Promise<Accounts> {
    await mkdir(folder, { recursive: true });
    const accounts = new Accounts(folder);
    for (const name of await readdir(folder)) {
      if (!name.endsWith('.json')) continue;
      const account: Account = JSON.parse(await readFile(join(folder, name), 'utf8'));
      accounts.accounts.set(account.id, account);
    }
    return accounts;
  }

  find(id: string): Account | undefined {
    return this.accounts.get(id);
  }

  add(id: string): Account {
    const account: Account = { id };
    this.accounts.set(id, account);
    return account;
  }

  *roles(): Iterable<Role> {
    for (const { role } of this.accounts.values()) if (role) yield role;
  }

  /** Returns when the account's present state is safe. Changes that come while it is written are written next. */
  async save(account: Account): Promise<void> {
    await this.writing.get(account.id);
    if (this.writing.has(account.id)) return this.save(account);
    const text = JSON.stringify(account);
    if (this.written.get(account.id) === text) return;
    const writing = this.write(account.id, text).finally(() => this.writing.delete(account.id));
    this.writing.set(account.id, writing);
    await writing;
  }

  /** Whole or not at all: a crash on the way leaves the former file as it was. */
  private async write(id: string, text: string): Promise<void> {
    const path = join(this.folder, `${createHash('sha256').update(id).digest('hex').slice(0, 32)}.json`);
    const file = await open(`${path}.new`, 'w', 0o600);
    try {
      await file.writeFile(text);
      await file.sync();
    } finally {
      await file.close();
    }
    await rename(`${path}.new`, path);
    this.written.set(id, text);
  }
}

export async function setPassword(account: Account, password: string): Promise<void> {
  const salt = randomBytes(16).toString('hex');
  account.password = `${salt}:${(await derive(password, salt, hashLength)).toString('hex')}`;
}

export async function isPassword(account: Account, password: string): Promise<boolean> {
  const [salt, hash] = (account.password ?? ':').split(':');
  const given = await derive(password, salt, hashLength);
  return hash.length === 2 * hashLength && timingSafeEqual(given, Buffer.from(hash, 'hex'));
}
