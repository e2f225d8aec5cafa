import { settings } from '../constants/settings';

const address = (index: number) => settings.gameServers[index] ?? settings.gameServers[0];

/** The game servers that a developer can choose from. */
export const ServerCfg = {
  wsAddressDev1: address(0),
  wsAddressDev2: address(1),
  wsAddressDev3: address(2),
  wsAddressDev4: address(3),
  outAddress: address(4),
  zoneOneAddress: address(5),
  /** `ret` of an answer that says yes. */
  SERVER_RET_SUCESS: '1',
  /** The address chosen last. */
  serverAdderss: '',
};

/** The list as it is shown. */
export const serverChoice: [name: string, address: string][] = [
  ['晨曦湾', ServerCfg.wsAddressDev1],
  ['星灯港', ServerCfg.wsAddressDev2],
  ['雾尾礁', ServerCfg.wsAddressDev3],
  ['归帆岛', ServerCfg.wsAddressDev4],
  ['外网', ServerCfg.outAddress],
  ['1区', ServerCfg.zoneOneAddress],
];
