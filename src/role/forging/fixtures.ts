/*
 * Sets the stage for tests of the forge: it registers the real dialog, but replaces sending and
 * tips with spies. Outgoing messages are collected in `sent`, answers are played in through
 * `hear`, and `carry` fills the bag. `openForge` must run first in each test, since it resets the
 * state these helpers share and returns the lookup for controls.
 */
import { vi } from 'vitest';
import { DataBag } from '../../data/bag/bag';
import { BagCMD } from '../../data/bag/commands';
import { DataManufacture } from '../../data/bag/manufacture';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { DialogSetting } from '../../framework/dialog';
import { DialogMgr } from '../../framework/dialogs';
import { TipsManager } from '../../framework/tips';
import { NetEngine } from '../../net/engine';
import { Msg } from '../../net/messages';
import { forget } from '../../net/requests';
import type { Message } from '../../net/schema';
import { loadPackage } from '../../ui/packages';
import { DialogDuanzaoMian } from './dialog';

const name = 'DialogDuanzaoMian';
const panels = ['DialogTiejiangpu', 'DialogHecheng', 'DialogZhuanyi', 'DialogFenjie'];
const dialogs = DialogMgr.Instance;
dialogs.registerUI(new DialogSetting('res/ui/Duanzao', 'Duanzao', name, name, () => DialogDuanzaoMian, 30, false));

// biome-ignore lint/suspicious/noExplicitAny: messages of every kind
export const sent: any[] = [];
// A shallow copy is kept, so giving a field of the message a new value later doesn't alter what
// was recorded.
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => void sent.push({ ...message }));
export const tips = vi.spyOn(TipsManager.Instance, 'addTips').mockImplementation(() => {});

// These three answers bring a changed piece. With the action registered, a test sees the bag
// change as well as the panel.
for (const name of ['qianghuaRet', 'baoshiRet', 'xilianitemRet'] as const) {
  NetEngine.Instance.dispatcher.registerAction(name, BagCMD.changePiece);
}

export const hear = (message: Message) => NetEngine.Instance.dispatcher.dispatch(message);

export function carry(...items: object[]) {
  // `num` can be overridden by the item, `pos` can't: `carry(sword, axe)` gives places 1 and 2.
  const itemtab = items.map((item, i) => ({ num: 1, ...item, pos: i + 1 }));
  model(DataBag).refreshBagData(new Msg.huoqusuoyouwupinRet({ itemtab }));
}

/** The forge on that tab, with the things of the bag; answers with a way to its controls. */
export async function openForge(tab: number, kinds: { [id: number]: object }, ...things: object[]) {
  await loadPackage('res/ui/Common');
  dialogs.destroyAll();
  forget();
  model(DataManufacture).clear();
  const row = { Quality: 2, Icon: 1, NeedLevel: 10, name: '', Job: '1' };
  // The kind comes last and wins over the defaults: `{ Type: 3, NeedLevel: 9 }` keeps Quality 2
  // but needs level 9.
  const itemJson = Object.fromEntries(
    Object.entries(kinds).map(([id, kind]) => [id, { ...row, ID: Number(id), ...kind }]),
  );
  Object.assign(GameDBCfg.Instance, { itemJson });
  carry(...things);
  await dialogs.showDialog(name, null, tab);
  // Whatever opening has sent or tipped is dropped, so a test counts its own messages only.
  sent.length = 0;
  tips.mockClear();
  // biome-ignore lint/suspicious/noExplicitAny: controls of every kind
  return (path: string): any => dialogs.getElemenmt(name, panels[tab], path);
}

/** How many cells have something to pick up. */
export const filled = (list: { controls: { touchable: boolean }[] }) =>
  list.controls.filter(({ touchable }) => touchable).length;
