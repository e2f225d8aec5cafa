/*
 * Looks at the running game from inside the page, for a player that taps by itself. `look` walks
 * the open screens and the scene, notes what is willing to take a tap and any text that reads
 * broken, then asks the renderer what a tap at each place would really hit. `count` adds up nodes,
 * textures, timers and listeners, so that two moments can be compared. Both run in the page, so
 * they can use only their arguments, the browser and the global GF; the imports are types and are
 * gone by then.
 */
import type { Container, WebGLRenderer } from 'pixi.js';
import type { Clock } from '../src/engine/clock';
import type { Node } from '../src/engine/node';
import type { stage } from '../src/engine/stage';
import type { DialogMgr } from '../src/framework/dialogs';
import type { EventSystem } from '../src/framework/events';
import type { SceneMgr } from '../src/framework/scenes';
import type { Component } from '../src/ui/component';
import type { Control } from '../src/ui/control';

declare const GF: {
  DialogMgr: typeof DialogMgr;
  SceneMgr: typeof SceneMgr;
  EventSystem: typeof EventSystem;
  gameClock: Clock;
  plainClock: Clock;
  stage: typeof stage;
  uiRoot: Component;
};

/** Something that takes a tap, and where on the page. */
export interface Spot {
  /** Or the scene, for whatever stands in it. */
  screen: string;
  /**
   * Names joined by dots, with [i] for the row of a list; in the scene, names or positions joined
   * by slashes.
   */
  path: string;
  /**
   * The sorting order of the whole screen, and 0 for the scene.
   */
  layer: number;
  /** What it reads. */
  title?: string;
  isInput: boolean;
  /**
   * In pixels of the page, not of the stage, so the mouse can go straight there.
   */
  x: number;
  y: number;
}

export type View = ReturnType<typeof look>;

/** What a player sees, and what he can tap, the topmost first. Runs in the page; `typed` are texts that he wrote himself. */
export function look(typed: readonly string[]) {
  const { stage, uiRoot, SceneMgr, DialogMgr } = GF;
  const { curScene, curSceneName, loading } = SceneMgr.Instance;
  const nonsense = new Set<string>();
  const known = new Map<Container, Omit<Spot, 'x' | 'y'>>();
  const places: { x: number; y: number }[] = [];
  const isOn = ({ x, y }: { x: number; y: number }) => x >= 0 && y >= 0 && x < stage.width && y < stage.height;

  const read = (control: Control, where: string) => {
    if (!('piecesOf' in control)) return;
    const label = control as unknown as { text: string; piecesOf(text: string): { text: string }[] };
    // Joined from the pieces that are drawn: markup that was understood is gone by now, and a tag
    // that is left is one the player would read.
    const text = label.piecesOf(label.text).reduce((sum, piece) => sum + piece.text, '');
    const isBroken =
      /NaN|undefined|\bnull\b|Infinity|\[object|\[\/?(color|size|b)\b|<\/?(a|img|br|font)\b|[×x:：]\s*-\d/;
    // What he typed himself may look broken. Its first eight characters are enough, so a text that
    // was cut short still counts as his; single characters would excuse too much.
    if (isBroken.test(text) && !typed.some((own) => own.length > 1 && text.includes(own.slice(0, 8)))) {
      nonsense.add(`${where} reads ${text.slice(0, 80)}`);
    }
  };
  const walk = (control: Control, screen: string, path: string, layer: number, takesTaps: boolean) => {
    if (!control.node.visible) return;
    read(control, `${screen} ${path}`);
    // Deafness passes down to all children. They are still walked, because their texts have to be
    // read too.
    const isDeaf = !takesTaps || !control.touchable;
    if (!isDeaf && control.node.eventMode === 'static') {
      const { title, text } = control as Control & { title?: string; text?: string };
      // Noted even if its middle is off the stage, as a tap on another place may still reach it.
      known.set(control.node, { screen, path, layer, title: String(title || text || ''), isInput: 'edit' in control });
      const { x, y } = control.localToStage(control.width / 2, control.height / 2);
      if (isOn({ x, y })) places.push({ x, y });
    }
    if (!('controls' in control)) return;
    const isList = 'scrollToTop' in control;
    for (const [i, child] of (control as Component).controls.entries()) {
      walk(child, screen, isList ? `${path}[${i}]` : `${path}.${child.name}`, layer, !isDeaf);
    }
  };
  // Filter makes a new array, so reversing it leaves the order of the real screens alone.
  const screens = uiRoot.controls.filter(({ visible }) => visible).reverse();
  for (const screen of screens) walk(screen, screen.name, '', screen.sortingOrder, true);

  const walkScene = (node: Node, path: string) => {
    if (!node.visible) return;
    if (node.eventMode === 'static') {
      known.set(node, { screen: curSceneName, path, layer: 0, isInput: false });
      const { x, y, width, height } = node.getBounds();
      const middle = { x: x + width / 2, y: y + height / 2 };
      if (isOn(middle)) places.push(middle);
    }
    node.children.forEach((child, i) => {
      const name = (child as Node).name || String(i);
      // Whatever has 300 children or more is noted itself, but not entered.
      if (node.children.length < 300) walkScene(child as Node, `${path}/${name}`);
    });
  };
  if (curScene && !loading) walkScene(curScene, '');

  // What lies on top takes the tap.
  const { rootBoundary } = (stage as unknown as { renderer: WebGLRenderer }).renderer.events;
  const { left, top, height } = document.querySelector('canvas')!.getBoundingClientRect();
  const scale = height / stage.height;
  const spots = new Map<Container, Spot>();
  // Without a root target there is nothing to test against, so no spots are found.
  for (const { x, y } of rootBoundary.rootTarget ? places : []) {
    let node: Container | null = rootBoundary.hitTest(x, y) ?? null;
    // The hit may be a picture deep inside a button: climbs to the nearest parent that was noted,
    // or to none.
    while (node && !known.has(node)) node = node.parent;
    // The first place that reaches a node is kept. With the canvas at 10 and a scale of 0.5, 200
    // on the stage becomes 10 + 200 * 0.5 = 110 on the page.
    if (node && !spots.has(node)) spots.set(node, { ...known.get(node)!, x: left + x * scale, y: top + y * scale });
  }
  return {
    scene: curSceneName,
    screens: screens.map(({ name }) => name),
    nonsense: [...nonsense],
    /** Logged out, or about to be. */
    isOut:
      ['', 'LoginScene'].includes(curSceneName) ||
      (DialogMgr.Instance.getDlg('DialogAlert')?.root?.sortingOrder ?? 0) > 1000,
    spots: [...spots.values()].sort((a, b) => b.layer - a.layer),
  };
}

/** How much of everything there is. Runs in the page. */
export function count() {
  // Counts the node itself too: one with two bare children makes 3.
  const sizeOf = (node: Container): number => node.children.reduce((sum, child) => sum + sizeOf(child), 1);
  const timersOf = (clock: Clock) => {
    const { timers, frames } = clock as unknown as Record<'timers' | 'frames', { entries: unknown[] }>;
    return timers.entries.length + frames.entries.length + clock.runners.length;
  };
  const listenersOf = (channel: object) => {
    const { registrations } = channel as { registrations: Map<string, unknown[]> };
    return [...registrations.values()].reduce((sum, known) => sum + known.length, 0);
  };
  const { renderer } = GF.stage as unknown as { renderer: WebGLRenderer };
  return {
    // Some places hold more than others.
    scene: GF.SceneMgr.Instance.curSceneName,
    nodes: sizeOf(GF.stage.root),
    textures: renderer.texture.managedTextures.filter(Boolean).length,
    timers: timersOf(GF.gameClock) + timersOf(GF.plainClock),
    listeners: Object.values(GF.EventSystem.Instance).reduce((sum, channel) => sum + listenersOf(channel), 0),
  };
}
