import * as common from '../common/screens';
import { loadCode } from '../engine/code';
import { DialogSetting, type ScreenClass } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import * as framework from '../framework/loading';
import * as login from '../login/screens';
import { screens } from './screens';

/** What the `screens.ts` of a room exports: its screens' classes by name. */
type RoomScreens = Readonly<Record<string, ScreenClass>>;

/** Rooms whose code has loaded. These three belong to the start, as alerts must also work without a network. */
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

/** Loads the code of all rooms in advance, so that screens open faster. */
export async function loadAllRooms(): Promise<void> {
  await Promise.all(Object.keys(screens).map(loadRoom));
}

async function loadRoom(room: string): Promise<RoomScreens | undefined> {
  const load = lists[`../${room}/screens.ts`] ?? (async () => ({}));
  const classes = rooms[room] ?? (await loadCode(load));
  if (classes) rooms[room] = classes;
  return classes;
}
