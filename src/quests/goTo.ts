import { GameCommonFunc } from '../common/game';
import { openGuild } from '../common/guild';
import { goToSquare, isUnderWay } from '../common/travel';
import { GameEventType } from '../constants/events';
import { ringGiver } from '../constants/quests';
import { DataZhuXianRenWu } from '../data/quests/quests';
import type { RingQuestRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { type ScreenName, show } from '../framework/dialogs';
import { raise } from '../framework/events';
import { SceneMgr } from '../framework/scenes';
import { TipsManager } from '../framework/tips';

type Cell = readonly [x: number, y: number];

/**
 * The lists with a button that leads to the task. A weekly task without a way of its own takes the daily one, and the main
 * screen's tracker takes that of the main quest in the task book.
 */
type List = 'daily' | 'weekly' | 'main' | 'tracker' | 'chest' | 'bounty' | 'second' | 'ring';
const sameAs: { readonly [L in List]?: List } = { weekly: 'daily', tracker: 'main' };

/** A place where tasks are done, and the numbers by which each list names it. */
interface Way extends Partial<Record<List, number | readonly number[]>> {
  /** For all other numbers of that list. */
  rest?: List;
  /** A cell of the main city, and another one for a player who is there already. */
  city?: Cell;
  warp?: Cell;
  scene?: 'InnerScene' | 'AutoFightScene';
  open?: ScreenName;
  /** The screen opens only if the player is in the scene already. */
  there?: true;
  with?(): unknown;
  tip?: string;
  run?(): void;
}

const town = 'InnerScene';
const idle = 'AutoFightScene';
const greetings = ['欢迎来到Velmor的世界', '诸神之战,谁与争锋'];

const ways: Way[] = [
  { daily: 0, tip: '需要登陆游戏' },
  { daily: 1, main: 18, chest: 11, ring: 2, open: 'DialogAstrolog' },
  { daily: 2, chest: 12, city: [71, 23], open: 'DialogReward' },
  { daily: 3, main: 10, chest: 3, bounty: 2, open: 'DialogDuanzaoMian' },
  { daily: 4, scene: town, open: 'DialogHome' },
  { daily: 5, main: 2, chest: 10, bounty: 1, city: [64, 41], open: 'DialogZhanyi' },
  { daily: 6, main: 6, chest: 2, second: 1, scene: town, open: 'DialogMaze' },
  { daily: 7, tracker: 4, scene: idle, open: 'DialogQuickBattle' },
  { weekly: 12, main: 4, chest: 14, open: 'DialogQuickBattle' },
  { daily: 8, chest: 4, scene: town, open: 'DialogPub' },
  { daily: 9, chest: 9, scene: town, open: 'DialogShiYanShi' },
  { daily: 10, main: 5, chest: [1, 7], scene: town, open: 'Diaglogbingying' },
  { tracker: 5, bounty: 3, ring: 3, open: 'Diaglogbingying' },
  { daily: 11, main: [8, 12], chest: 13, scene: town, open: 'DialogOffice' },
  { daily: 12, chest: 0, open: 'DialogFriend' },
  { daily: 13, open: 'DialogWorldBossInfo' },
  { daily: 14, city: [79, 63], open: 'Dialogwabao' },
  { daily: 15, open: 'DialogChat', with: () => greetings[Math.random() < 0.6 ? 0 : 1] },
  { daily: 16, main: 17, city: [67, 64], open: 'DialogSoloArenaMain' },
  { daily: 17, open: 'DialogMolong' },
  { daily: 18, city: [85, 89], open: 'DialogDailyCopy' },
  { main: 16, city: [85, 88], open: 'DialogDailyCopy' },
  { daily: 19, city: [152, 58], open: 'DialogPetCopy' },
  { daily: 20, city: [107, 73], open: 'Dialogbabieta' },
  { daily: 21, open: 'Dialogqianrendi' },
  { daily: 22, scene: idle },
  { daily: 23, run: openGuild },
  { daily: 24, open: 'DialogGuaiGuaiMain' },
  { daily: 25, city: [36, 56], open: 'DialogGuaiGuaiForest' },
  { daily: 26, city: [110, 84], open: 'DialogNvShenFuBen' },
  { daily: 27, open: 'DialogResourcesTransport' },
  { daily: 28, city: [54, 30], open: 'DialogSkyAdventureEnter' },
  { main: [3, 19], open: 'DialogBag' },
  { main: 1, open: 'DialogChallenge' },
  { tracker: 1, scene: idle, there: true, open: 'DialogChallenge' },
  { main: 7, chest: 5, scene: town, open: 'DialogFarm' },
  { main: 9, chest: 8, scene: town, open: 'DialogSeminary' },
  { main: 11, scene: town },
  { main: 13, run: goToTalk },
  { main: 14, open: 'DIalogzhandouMian' },
  { main: 20, scene: town, open: 'DialogFuncOpenByDays' },
  { chest: 6, open: 'DialogShop' },
  { rest: 'second', city: [64, 35], warp: [63, 35], open: 'DialogZhanyi' },
];

const leadsTo = (list: List | undefined, kind: number) => (way: Way) => list && [way[list]].flat().includes(kind);

const wayOf = (list: List, kind: number) =>
  ways.find(leadsTo(list, kind)) ?? ways.find(leadsTo(sameAs[list], kind)) ?? ways.find(({ rest }) => rest === list);

/**
 * Takes the player to where a task is done. `kind` is the number in the task's row or message; one without a way does
 * nothing. `data` goes to the screen there. Resolves when that screen has been requested; returns nothing if the player is on
 * the way to another place.
 */
export function goTo(list: List, kind: number, data?: unknown): Promise<void> | undefined {
  const way = wayOf(list, kind);
  if (!way) return Promise.resolve();
  const isThere = !way.scene || SceneMgr.Instance.curSceneName === way.scene;
  return isThere || !isUnderWay() ? follow(way, isThere, data) : undefined;
}

async function follow(way: Way, isThere: boolean, data?: unknown) {
  const { city, warp = city, scene, open, there, tip, run } = way;
  TipsManager.Instance.addTips(tip);
  run?.();
  if (city && warp) enterCity(city, warp);
  if (scene && !isThere) await enter(scene);
  if (open && (isThere || !there)) void show(open, data ?? way.with?.());
}

function enterCity([x, y]: Cell, [gridX, gridY]: Cell) {
  if (SceneMgr.Instance.curSceneName === 'MainCityScene') raise(GameEventType.wrapTOPositon, { gridX, gridY });
  else GameCommonFunc.goToMainCity(x, y);
}

/** Returns when the town is there, also behind another change of scene. The idle map comes when the server answers. */
async function enter(scene: typeof town | typeof idle) {
  if (scene === idle) GameCommonFunc.enterAutoFight();
  else await new Promise<void>((done) => void SceneMgr.Instance.changeScene(scene, undefined, done));
}

/** Walks to the NPC of the main quest. From elsewhere it enters the city first, which then continues the walk. */
export function goToTalk(): void {
  const quests = model(DataZhuXianRenWu);
  const [step] = quests.getData()?.sj ?? [];
  const quest = step && GameDBCfg.Instance.getQuestCfg(step.id);
  if (quest && SceneMgr.Instance.curSceneName === 'MainCityScene') {
    raise(GameEventType.moveToNPC, { npcID: Number(quest.proceed) });
  } else if (quest) {
    quests.isDoQuestEnterMainCity = true;
    goToSquare();
  }
}

enum ErrandKind {
  parcel = 1,
  fight = 4,
  end = 10,
}

/** Leads to the next errand of the ring quest: an NPC in the city, or a task elsewhere. */
export function goOnErrand({ type, proceed }: RingQuestRow): void {
  if (type === ErrandKind.end) raise(GameEventType.moveToNPC, { npcID: ringGiver });
  else if (type in ErrandKind) raise(GameEventType.moveToNPC, { npcID: Number(proceed) });
  else void goTo('ring', type);
}
