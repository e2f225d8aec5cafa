import type { DialogMgr } from '../src/framework/dialogs';
import type { SceneMgr } from '../src/framework/scenes';
import type { AnyComponent } from '../src/ui/component';
import type { Control } from '../src/ui/control';
import { openGame, player } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr; SceneMgr: typeof SceneMgr };

/** Looks at a screen on which nothing points anywhere, before he puts it away or goes on by his quest. */
const patience = 4;

/** Told to whoever knows his way. */
export const lastTalk = '史莱姆国王';

/** Begins a journey with a hero who is still to be made. */
export async function setOut(): Promise<void> {
  await openGame();
  await player.logIn('newcomer');
  await player.tap('DialogCreate', 'job3');
  await player.tap('DialogCreate', 'random');
  await player.tap('DialogCreate', 'create');
}

/** Knows nothing of the game: taps on whoever talks to him, on whatever a pointer lies on, or else on his quest. */
export class Follower {
  /** The scenes through which he came, and the words that he read. */
  readonly seen: string[] = [];

  constructor(
    /** Called once for each thing that a pointer says, before he follows it, with what others say at the same time. */
    private readonly whenPointed?: (others: string[]) => unknown,
    /** Else he goes nowhere of his own accord. */
    private readonly goesOn = true,
  ) {}

  /** Until a pointer or a talk shows these words, or the scene of that name is there; or until it is over. */
  async follow(end: string | (() => boolean), seconds = 200): Promise<void> {
    const { page } = player;
    let idle = 0;
    let former = { x: 0, y: 0 };
    for (const start = Date.now(); Date.now() - start < seconds * 1000; ) {
      await player.wait();
      if (typeof end === 'function' && end()) return;
      const { scene, words, others = [], isPointer, lead, wayOn } = await page.evaluate(look);
      const isNew = isPointer && !this.seen.includes(words);
      for (const what of [scene, words, wayOn?.name]) if (what && this.seen.at(-1) !== what) this.seen.push(what);
      if (typeof end === 'string' && (scene === end || words?.includes(end))) return;
      if (isNew && this.whenPointed) {
        await this.whenPointed(others);
        continue;
      }
      idle = lead ? 0 : idle + 1;
      const isAtRest = wayOn?.name.startsWith('DialogMain ') && !this.goesOn;
      // A window that still slides in lets his tap fall on what lies beneath.
      const stands = wayOn && Math.hypot(wayOn.x - former.x, wayOn.y - former.y) < 1;
      former = wayOn ?? former;
      const place = lead ?? (idle > patience && stands && !isAtRest ? wayOn : undefined);
      if (place) await player.tapBlindly(place);
      if (idle > patience && stands) idle = 0;
    }
    throw new Error(
      `Nothing led ${typeof end === 'string' ? `to ${end}` : 'on'}. The last things that the player saw: ${this.seen.slice(-8).join(' / ')}`,
    );
  }
}

/** What he sees: the topmost screen that asks something of him. */
function look() {
  const { Instance: dialogs } = GF.DialogMgr;
  const { curSceneName, loading } = GF.SceneMgr.Instance;
  const scene = loading ? undefined : curSceneName;
  const aside = ['DialogPlayerInfo', 'DialogMainChat', 'DialogTransition', 'DialogFightValue', 'DialogAbilityUnlock'];
  const talks = ['DialogPlot', 'DialogNpcDuihua'];
  /** What leads on from screens without a control called "close". */
  const exits: Record<string, string | undefined> = {
    Dialogtongyonghuode: 'n10',
    DialogRewardUp: 'panel.close',
    DialogNewFuncAni: 'n4',
    DialogQuickBattleResult: 'n18.n5',
    DialogQuickBattle: 'n11',
    DialogChallenge: 'n22',
    DialogFuncOpenByDays: 'n15',
    DialogTiaozhanLibao: 'n38',
    DialogEquipTips: 'card.head.close',
    DialogBetterEquip: 'wear',
    DialogAlert: 'n8',
    DialogGuaiGuaiMain: 'n1',
  };
  const stage = ['DialogMain', 'DialogFight', 'DialogGuidePlot', 'DialogGuideInner', 'DialogLoading']
    .map((name) => dialogs.getDlg(name)?.root as AnyComponent | undefined)
    .find((root) => root?.parent)?.parent;
  const isCovered = ['DialogLoading', 'DialogLoadingDlg'].some((veil) => dialogs.dialogVisiable(veil));
  for (const child of isCovered ? [] : (stage?.controls.reverse() ?? [])) {
    const screen = child as AnyComponent;
    if (!screen.visible || aside.includes(screen.name)) continue;
    if (talks.includes(screen.name)) {
      return { scene, words: screen.getChild('n4').text as string, lead: middleOf(screen.getChild('n6')) };
    }
    const pointers = [screen, screen.name === 'DialogMain' && ground()].flatMap(pointersIn);
    if (pointers.length > 0) {
      const [words, ...others] = pointers.map((pointer) => pointer.getChildByPath('n11.n2').text as string);
      return { scene, words, others, isPointer: true, lead: middleOf(pointers[0].getChild('n12')) };
    }
    const tracker = ['n5.tracker.finish', 'n5.tracker.go'].map((path) => screen.getChildByPath(path));
    const way =
      screen.name === 'DialogMain'
        ? tracker.find((button) => button.visible)
        : screen.getChildByPath(exits[screen.name] ?? 'close');
    if (way) return { scene, wayOn: { ...middleOf(way), name: `${screen.name} ${way.title ?? ''}` } };
  }
  return { scene };

  /** The town lies under the main screen. */
  function ground() {
    return dialogs.dialogVisiable('DialogInnerCity') && dialogs.getDlg('DialogInnerCity')?.root;
  }

  function pointersIn(holder: AnyComponent | false | undefined): AnyComponent[] {
    if (!holder) return [];
    if (holder.getChild('n12') && holder.getChildByPath('n11.n2')?.text) {
      // It waits while something is celebrated.
      return holder.getChild('n11').visible ? [holder] : [];
    }
    const children = holder.controls.reverse().filter((child) => child.visible && 'controls' in child);
    return children.flatMap((child) => pointersIn(child as AnyComponent));
  }

  function middleOf(control: Control) {
    const { x, y } = control.localToStage(control.width / 2, control.height / 2);
    const picture = document.querySelector('canvas')!.getBoundingClientRect();
    const scale = picture.height / 640;
    return { x: picture.left + x * scale, y: picture.top + y * scale };
  }
}
