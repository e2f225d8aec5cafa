import { BaseData } from '../../framework/data';
import type { Msg } from '../../net/messages';

/** The server that was entered, and the account's roles there. */
export class DataLogin extends BaseData {
  serverName = '';
  serverID = '';
  rolesInfo: Msg.jiaosexingxi[] = [];

  setData(list: Msg.jiaosexingxi[]) {
    this.rolesInfo = [...list];
  }

  clear() {
    this.rolesInfo = [];
  }
}

/** What the publisher's login check answered last. It is never logged and never stored. */
export class DataThirdLogin extends BaseData {
  static readonly thirdLoginSucess = 'sucess';

  account = '';
  token = '';
  now?: string | number;

  refreshData(account: string, token: string, now: string | number) {
    this.account = account;
    this.token = token;
    this.now = now;
  }

  /** A relogin may use it again. */
  clear() {}
}
