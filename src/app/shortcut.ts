import { isUnderWay } from '../common/travel';
import { DialogMgr } from '../framework/dialogs';
import { Log } from '../framework/log';
import { SceneMgr, type SceneName } from '../framework/scenes';
import type { Button } from '../ui/button';
import type { TextInput } from '../ui/textInput';

/** What a word of the address does once the hero is in the game. It may read the other words too. */
type Word = (value: string, words: URLSearchParams) => unknown;

/** A room adds its own by exporting them from its `words.ts`: `export const fight = (stage: string) => …`. */
const rooms = import.meta.glob<Record<string, Word>>('../*/words.ts');

const covers = ['DialogLoading', 'DialogTransition'];

const general: Record<string, Word> = {
  scene: (name) => SceneMgr.Instance.changeScene(name as SceneName),
  show: (name, words) =>
    DialogMgr.Instance.showDialog(name, undefined, JSON.parse(words.get('data') ?? 'null') ?? undefined),
};

/**
 * In development an address leads straight to what is being built, with a hero of the wanted level:
 * "/?as=anna&lv=30&show=DialogBag", and with `&data={"id":3}` the screen is shown with that. It does so at every reload.
 */
export async function takeShortcut(): Promise<void> {
  const words = new URLSearchParams(location.search);
  const account = words.get('as');
  if (!account) return;
  await letTimePass(words);
  await fetch(`/ready-hero?${words}`);
  logIn(account);
  await entered();
  const known = Object.assign({}, general, ...(await Promise.all(Object.values(rooms).map((load) => load()))));
  for (const [word, value] of words) {
    try {
      await known[word]?.(value, words);
    } catch (error) {
      Log.error(error);
    }
  }
  if (!covers.includes(words.get('show') ?? '')) await entered();
  document.body.dataset.ready = 'yes';
}

/** "&days=3" or "&hours=8": the hero has been away so long. Only once: a reload finds him at the same time. */
async function letTimePass(words: URLSearchParams): Promise<void> {
  const units = ['days', 'hours'].filter((unit) => words.has(unit));
  if (units.length === 0) return;
  await fetch(`/later?${words}`);
  for (const unit of units) words.delete(unit);
  history.replaceState(null, '', `?${words}`);
}

function logIn(account: string): void {
  const control = (name: string) => DialogMgr.Instance.getElemenmt('DialogLogin', undefined, name);
  (control('account') as TextInput).text = account;
  (control('pwd') as TextInput).text = 'secret';
  (control('btnLogin') as Button).click();
}

/** A scene of the game is there, and nothing covers it any more. */
async function entered(): Promise<void> {
  const scenes = SceneMgr.Instance;
  const isCovered = () => covers.some((name) => DialogMgr.Instance.dialogVisiable(name));
  while (scenes.curSceneName === 'LoginScene' || scenes.loading || isUnderWay() || isCovered()) {
    await new Promise((done) => setTimeout(done, 50));
  }
}
