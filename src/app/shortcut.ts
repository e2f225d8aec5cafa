import { isUnderWay } from '../common/travel';
import { DialogMgr } from '../framework/dialogs';
import { Log } from '../framework/log';
import { SceneMgr, type SceneName } from '../framework/scenes';
import type { Button } from '../ui/button';
import type { TextInput } from '../ui/textInput';

/** What a parameter of the page's address does once the hero is in the game. `words` are all parameters. */
type Word = (value: string, words: URLSearchParams) => unknown;

/** Rooms add their own parameters in a `words.ts`: `export const fight = (stage: string) => …`. */
const rooms = import.meta.glob<Record<string, Word>>('../*/words.ts');

const covers = ['DialogLoading', 'DialogTransition'];

const general: Record<string, Word> = {
  scene: (name) => SceneMgr.Instance.changeScene(name as SceneName),
  show: (name, words) =>
    DialogMgr.Instance.showDialog(name, undefined, JSON.parse(words.get('data') ?? 'null') ?? undefined),
};

/**
 * For development: "/?as=anna&lv=30&show=DialogBag" logs in with a hero of that level and opens a screen, again at every
 * reload. `&data={"id":3}` is the data for the screen.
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

/** "&days=3" or "&hours=8" moves the server's clock on. Then removes it from the address, so that a reload doesn't repeat it. */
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

/** Waits until a scene of the game is ready and visible. */
async function entered(): Promise<void> {
  const scenes = SceneMgr.Instance;
  const isCovered = () => covers.some((name) => DialogMgr.Instance.dialogVisiable(name));
  while (scenes.curSceneName === 'LoginScene' || scenes.loading || isUnderWay() || isCovered()) {
    await new Promise((done) => setTimeout(done, 50));
  }
}
