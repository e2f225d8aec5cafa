import { settings } from '../constants/settings';

const address = (index: number) => settings.gameServers[index] ?? settings.gameServers[0];

/** The servers of the developers' login. */
export const ServerCfg = {
  wsAddressDev1: address(0),
  wsAddressDev2: address(1),
  wsAddressDev3: address(2),
  wsAddressDev4: address(3),
  outAddress: address(4),
  zoneOneAddress: address(5),
  /** The `ret` of successful answers. */
  SERVER_RET_SUCESS: '1',
  /** Servers that players reach, too. */
  OutServerList: [
    { ip: address(4), name: '外网' },
    { ip: address(0), name: '晨曦湾' },
  ],
  /** The chosen address. */
  serverAdderss: '',
};

/** The entries of the list. */
export const serverChoice: [name: string, address: string][] = [
  ['晨曦湾', ServerCfg.wsAddressDev1],
  ['星灯港', ServerCfg.wsAddressDev2],
  ['雾尾礁', ServerCfg.wsAddressDev3],
  ['归帆岛', ServerCfg.wsAddressDev4],
  ['外网', ServerCfg.outAddress],
  ['1区', ServerCfg.zoneOneAddress],
];
