import type { Doing } from '../../content/tables/doings';
import { mainQuests } from '../../content/tables/quests';
import type { DialogMgr, ScreenName } from '../../src/framework/dialogs';
import type { SceneMgr, SceneName } from '../../src/framework/scenes';
import type { Component } from '../../src/ui/component';
import type { Label } from '../../src/ui/label';
import type { List } from '../../src/ui/list';
import type { uiRoot } from '../../src/ui/root';
import { player, server, share } from '../journey';
import { look } from '../player';

declare const GF: { DialogMgr: typeof DialogMgr; SceneMgr: typeof SceneMgr; uiRoot: typeof uiRoot };

/** Where a way ends: in a scene, with a screen over it, or both. */
export interface Place {
  scene?: SceneName;
  screen?: ScreenName;
}

/** The guide tells what it does in the same way as errors. */
const told = /^(任务完成，触发引导|弹出引导|单步引导完成)/;
/** Only what never comes takes so long, also on a busy machine. */
const patience = 60_000;

/** Goes one way after the other, and writes down those that end elsewhere, or with an error in the console. */
export class Doors {
  readonly faults: string[] = [];
  private way = 'on the way in';

  constructor() {
    player.page.on('console', (message) => {
      const [, error] = message.text().match(/error {2}: {2}(.*)/s) ?? [];
      if (error && !told.test(error)) this.faults.push(`${this.way}: ${error}`);
    });
  }

  async lead(way: string, go: () => Promise<unknown>, { scene, screen }: Place): Promise<void> {
    this.way = way;
    try {
      await go();
      if (!(await this.isThere(scene, screen))) this.faults.push(`${way} leads to ${await player.page.evaluate(look)}`);
    } catch (error) {
      this.faults.push(`${way}: ${error}`);
    }
    await player.page.evaluate(clear);
  }

  private async isThere(scene?: string, screen?: string) {
    for (const start = Date.now(); Date.now() - start < patience; ) {
      if (await player.page.evaluate(stands, [scene, screen])) return true;
      await player.wait();
    }
    return false;
  }
}

/** The hero is on that main quest, and has done nothing for it yet. */
export function setOn({ id, does }: (typeof mainQuests)[number]) {
  const progress = share<{ stage: number; quests: number[] }>('progress');
  progress.quests = mainQuests.filter((quest) => quest.id !== id).map((quest) => quest.id);
  if (does === 'clearStage') progress.stage = 0;
  if (does === 'openAbility') share<{ byDay: number[] }>('unlocking').byDay = [];
  tellAnew(does);
}

/** The server tells again how far he is with whatever counts this. */
export function tellAnew(does: Doing) {
  for (const hero of server.players.values()) hero.did(does, 0);
}

interface Row {
  dialog: string;
  /** The panel that has the list, if it isn't the screen itself. */
  tab?: string;
  list: string;
  label: string;
  button: string;
}

/** The button in the row that reads this text. */
export async function tapRow(text: string, row: Row) {
  const index = await player.until(`the row "${text}" of ${row.tab ?? row.dialog}`, rowWith, { ...row, text });
  await player.tap(row.dialog, `${row.list}[${index}].${row.button}`, row.tab);
}

function rowWith({ dialog, tab, list, label, text }: Row & { text: string }) {
  const rows = (GF.DialogMgr.Instance.getElemenmt(dialog, tab, list) as List<string> | null)?.controls ?? [];
  const index = rows.findIndex((row) => ((row as Component).getChildByPath(label) as Label).text === text);
  return index < 0 ? undefined : String(index);
}

function stands([scene, screen]: (string | undefined)[]) {
  const [{ Instance: dialogs }, { Instance: scenes }] = [GF.DialogMgr, GF.SceneMgr];
  const isOnTheWay =
    scenes.loading || dialogs.dialogVisiable('DialogLoadingDlg') || dialogs.dialogVisiable('DialogLoading');
  if (isOnTheWay || (scene && scenes.curSceneName !== scene)) return false;
  return !screen || dialogs.dialogVisiable(screen);
}

/** One of each kind: what goes the same way needs no second look. */
export const kindsOf = <T>(all: Iterable<T>, kind: (one: T) => unknown) => [
  ...new Map([...all].map((one) => [String(kind(one)), one])).values(),
];

/** Going elsewhere takes longer than all else, so he sees to one scene after the other; the first row of each brings him there. */
export const sceneByScene = <T>(all: readonly T[], sceneOf: (one: T) => string | undefined) => {
  const order = ['', 'MainCityScene', 'InnerScene', 'AutoFightScene'];
  const rank = (one: T) => order.indexOf(sceneOf(one) ?? '');
  return [...all].sort((a, b) => rank(a) - rank(b));
};

/** Only the main screen stays, or that of a fight, and what covers the way elsewhere: the server may lead him there a moment later. */
export function clear() {
  // biome-ignore format: what belongs together stands in a line
  const stays = [
    'DialogMain', 'DialogFight', 'DialogPlayerInfo', 'DialogMainChat', 'DialogInnerCity',
    'DialogTransition', 'DialogLoading', 'DialogLoadingDlg', 'TipsRoot',
  ];
  for (const { name } of [...GF.uiRoot.controls]) {
    if (!stays.includes(name)) GF.DialogMgr.Instance.destroyDialog(name);
  }
}
