import { settings } from '../constants/settings';
import { getText } from '../engine/http';
import { SDKHelper } from '../shell/sdk';

/** A notice of the publisher. */
export interface Title {
  title: string;
  context: string;
}

export interface ServerInfo {
  /** Name of the server's group. */
  labelName: string;
  server_name: string;
  server_status: number;
  server_address: string;
  server_id: number | string;
}

async function ask(service: string): Promise<unknown> {
  const { pkName, versionCode } = SDKHelper.Instance.getAppInfo();
  const query = new URLSearchParams({ appid: pkName, appver: versionCode });
  return JSON.parse(await getText(`${settings.loginService}${service}?${query}`));
}

/** Returns an empty list if the service can't be reached. */
export async function fetchNotices(): Promise<Title[]> {
  try {
    const { ErrorCode, Data } = (await ask('getNotices.php')) as { ErrorCode: number; Data: Title[] };
    return ErrorCode === 0 ? (Data ?? []) : [];
  } catch {
    return [];
  }
}

/** Returns the servers with the newest last, or an empty list if the service can't be reached. */
export async function fetchServers(): Promise<ServerInfo[]> {
  try {
    const { Data } = (await ask('getServerList.php')) as { Data: string };
    return (JSON.parse(Data) as { server_list: ServerInfo[] }).server_list ?? [];
  } catch {
    return [];
  }
}
