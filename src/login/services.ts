import { settings } from '../constants/settings';
import { getText } from '../engine/http';
import { SDKHelper } from '../shell/sdk';

/** One notice of the publisher. */
export interface Title {
  title: string;
  context: string;
}

export interface ServerInfo {
  /** The group of servers that it belongs to. */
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

/** None when the service can't be reached or has nothing to tell. */
export async function fetchNotices(): Promise<Title[]> {
  try {
    const { ErrorCode, Data } = (await ask('getNotices.php')) as { ErrorCode: number; Data: Title[] };
    return ErrorCode === 0 ? (Data ?? []) : [];
  } catch {
    return [];
  }
}

/** In the service's order, the newest last; the list comes as text within the answer. */
export async function fetchServers(): Promise<ServerInfo[]> {
  try {
    const { Data } = (await ask('getServerList.php')) as { Data: string };
    return (JSON.parse(Data) as { server_list: ServerInfo[] }).server_list ?? [];
  } catch {
    return [];
  }
}
