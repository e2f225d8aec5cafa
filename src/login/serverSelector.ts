import { storage } from '../engine/storage';
import type { Component } from '../ui/component';
import type { ServerInfo } from './services';

/** The last server, as stored on the device. */
interface LastLogin {
  labelName: string;
  serverName: string;
}

const green = '#7ddc5a';
const amber = '#ffb833';
const red = '#ff6b57';
const gray = '#b5b0a8';

/** Text and colour for each state of a server. Players can enter in any state. */
const states: Record<number, [text: string, lamp: string]> = {
  101: ['(刚开一秒)', green],
  102: ['(畅通)', green],
  103: ['(拥挤)', amber],
  104: ['(繁忙)', red],
  111: ['(例行维护)', gray],
  112: ['(临时维护)', gray],
  113: ['(数据互通)', gray],
  201: ['(内部测试服)', gray],
  202: ['(待开放新区)', gray],
};
export const stateOf = ({ server_status }: ServerInfo) => states[server_status] ?? ['', gray];

/** The window with all servers. Each group has a tab. */
export class ServerSelector {
  private dicServers = new Map<string, ServerInfo[]>();
  private nowSelectServerTabName = '';
  private lastLogin?: ServerInfo;

  constructor(
    private readonly root: Component<'denglu.Dialogdenglu.selector'>,
    private readonly onChoice: (server: ServerInfo) => void,
  ) {
    root.visible = false;
    const tabs = root.getChild('tabs');
    tabs.itemRenderer = (index, cell) => {
      cell.title = this.labels[index];
    };
    tabs.onItemClick(({ index }) => this.showTab(this.labels[index]), this);
    const servers = root.getChild('servers');
    servers.itemRenderer = (index, cell) => {
      const server = this.tab[index];
      const [state, lamp] = stateOf(server);
      cell.getChild('name').text = server.server_name;
      cell.getChild('state').text = state;
      cell.getChild('lamp').color = lamp;
    };
    servers.onItemClick(({ index }) => this.choose(this.tab[index]), this);
    root.getChild('last').onClick(() => this.choose(this.lastLogin!), this);
    root.getChild('close').onClick(this.close, this);
  }

  /** Selects the player's last server, or the newest if that is gone. */
  setServers(list: readonly ServerInfo[]) {
    this.dicServers = byLabel(list);
    const tabs = this.root.getChild('tabs');
    tabs.numItems = this.dicServers.size;
    tabs.selectedIndex = 0;
    this.showTab(this.labels[0]);

    this.lastLogin = this.findLastLogin();
    const last = this.root.getChild('last');
    last.visible = !!this.lastLogin;
    if (this.lastLogin) last.title = this.lastLogin.server_name;
    this.choose(this.lastLogin ?? list[list.length - 1]);
  }

  open() {
    this.root.visible = true;
  }

  private close() {
    this.root.visible = false;
  }

  private choose(server: ServerInfo) {
    this.close();
    this.onChoice(server);
  }

  private showTab(label: string) {
    this.nowSelectServerTabName = label;
    this.root.getChild('servers').numItems = this.tab.length;
  }

  private get labels() {
    return [...this.dicServers.keys()];
  }

  private get tab() {
    return this.dicServers.get(this.nowSelectServerTabName) ?? [];
  }

  private findLastLogin() {
    try {
      const { labelName, serverName } = JSON.parse(storage.get('lastlogin') ?? '') as LastLogin;
      return this.dicServers.get(labelName)?.find(({ server_name }) => server_name === serverName);
    } catch {
      return undefined;
    }
  }
}

export function keepLastLogin({ labelName, server_name: serverName }: ServerInfo) {
  storage.set('lastlogin', JSON.stringify({ labelName, serverName } satisfies LastLogin));
}

/** Groups the servers by label, in the order in which the labels appear. */
function byLabel(list: readonly ServerInfo[]) {
  const labels = new Map<string, ServerInfo[]>();
  for (const server of list) labels.set(server.labelName, [...(labels.get(server.labelName) ?? []), server]);
  return labels;
}
