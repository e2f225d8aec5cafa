import type { DialogMgr } from '../src/framework/dialogs';
import type { SceneMgr } from '../src/framework/scenes';
import type { AnyComponent } from '../src/ui/component';
import type { startOwnServer } from './ownServer';
import type { Player } from './player';

declare const GF: { DialogMgr: typeof DialogMgr; SceneMgr: typeof SceneMgr; gameClock: { advance(ms: number): void } };

/** How much faster time passes for somebody who only waits, in milliseconds a look. */
const haste = 400;

/** Knows nothing of the game: taps on whoever talks to him, and on whatever a pointer lies on. */
export class Follower {
  /** The scenes through which he came, and the steps that he saw. */
  readonly seen: string[] = [];

  constructor(
    private readonly player: Player,
    private readonly server: Awaited<ReturnType<typeof startOwnServer>>,
  ) {}

  /** Until a pointer or a talk shows these words, or the scene of that name is there. */
  async follow(end: string, seconds = 200): Promise<void> {
    const { page } = this.player;
    for (const start = Date.now(); Date.now() - start < seconds * 1000; ) {
      const { scene, words, place } = await page.evaluate(look, haste);
      this.server.control.do('advance', haste);
      for (const what of [scene, words]) if (what && !this.seen.includes(what)) this.seen.push(what);
      if (scene === end || words?.includes(end)) return;
      if (place) await page.mouse.click(place.x, place.y, { delay: 50 });
      else await page.waitForTimeout(100);
    }
    throw new Error(`Nothing led to ${end}. The last things that the player saw: ${this.seen.slice(-5).join(' / ')}`);
  }
}

function look(haste: number) {
  const { Instance: dialogs } = GF.DialogMgr;
  GF.gameClock.advance(haste);
  const { curSceneName, loading } = GF.SceneMgr.Instance;
  const scene = loading ? undefined : curSceneName;
  const shown = ['DialogFight', 'DialogMain'].map((name) => dialogs.getDlg(name)?.root as AnyComponent | undefined);
  const layers = shown.find((root) => root?.parent)?.parent;
  const isCovered = ['DialogLoading', 'DialogLoadingDlg'].some((veil) => dialogs.dialogVisiable(veil));
  const talks = ['DialogPlot', 'DialogNpcDuihua'].filter((name) => dialogs.dialogVisiable(name));
  const talk = talks.map((name) => dialogs.getDlg(name)!.root as AnyComponent)[0];
  const pointer = talk ? undefined : findPointer(layers);
  const target = isCovered ? undefined : (talk?.getChild('n6') ?? pointer?.getChild('n12'));
  const words = talk?.getChild('n4')?.text ?? pointer?.getChildByPath('n11.n2')?.text;
  return { scene, words: words as string | undefined, place: target && middleOf(target) };

  function findPointer(holder?: AnyComponent): AnyComponent | undefined {
    // The topmost first: a screen may lie over a pointer.
    for (const child of holder?.controls.reverse() ?? []) {
      const component = child as AnyComponent;
      if (!component.visible || !component.controls) continue;
      const isPointer = component.getChild('n12') && component.getChildByPath('n11.n2');
      const found = isPointer ? component : findPointer(component);
      if (found) return found;
    }
    return undefined;
  }

  function middleOf(control: AnyComponent) {
    const { x, y } = control.localToStage(control.width / 2, control.height / 2);
    const picture = document.querySelector('canvas')!.getBoundingClientRect();
    const scale = picture.height / 640;
    return { x: picture.left + x * scale, y: picture.top + y * scale };
  }
}
