import * as common from '../common/screens';
import { loadCode } from '../engine/code';
import { DialogSetting, type ScreenClass } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import * as framework from '../framework/loading';
import * as login from '../login/screens';
import { screens } from './screens';

/** The list that each room keeps in its `screens.ts`: the classes by their names. */
type RoomScreens = Readonly<Record<string, ScreenClass>>;

/** Rooms whose code is there. These come with the start-up: an alert must not need the network. */
const rooms: Record<string, RoomScreens> = { framework, common, login };

const lists = import.meta.glob<RoomScreens>(['../*/screens.ts', '!./screens.ts', '!../{common,login}/screens.ts']);

export function registerScreens(): void {
  for (const [room, entries] of Object.entries(screens)) {
    for (const [name, entry] of Object.entries(entries)) {
      const { component, layer = 30, veil = true } = typeof entry === 'string' ? { component: entry } : entry;
      const [packageName, comName] = component.split('.');
      const dlgCls = () => (rooms[room] ? rooms[room][name] : loadRoom(room).then((classes) => classes?.[name]));
      const address = `res/ui/${packageName}`;
      DialogMgr.Instance.registerUI(new DialogSetting(address, packageName, comName, name, dlgCls, layer, veil));
    }
  }
}

/** Fetches the code of all rooms, so that later the first show of a screen waits for nothing but its package. */
export async function loadAllRooms(): Promise<void> {
  await Promise.all(Object.keys(screens).map(loadRoom));
}

async function loadRoom(room: string): Promise<RoomScreens | undefined> {
  const load = lists[`../${room}/screens.ts`] ?? (async () => ({}));
  const classes = rooms[room] ?? (await loadCode(load));
  if (classes) rooms[room] = classes;
  return classes;
}
