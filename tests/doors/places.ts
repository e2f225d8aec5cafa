/*
 * Holds the common answer to where a deed is done, so that quests, tasks, bounties and the like
 * are measured by the same table. A test asks by the deed, or by the function that a deed belongs
 * to, and gets a Place that Doors can check. Where many rows share a way, one row for each way is
 * picked, after a check that all rows of that way belong in the same place. A deed that isn't in
 * the table stops the test with an error instead of passing unseen.
 */
import { expect } from 'vitest';
import { type Doing, functionFor } from '../../content/tables/doings';
import type { FuncOpen } from '../../src/constants/functions';
import type { ScreenName } from '../../src/framework/dialogs';
import { kindsOf, type Place, sceneByScene } from './doors';

/**
 * Named, because tests also use it for ways that end in the town with no screen of their own.
 */
export const town = 'InnerScene';
const inCity = (screen: ScreenName): Place => ({ scene: 'MainCityScene', screen });
const inTown = (screen: ScreenName): Place => ({ scene: town, screen });
/**
 * For screens that open over whatever scene the hero is in: without a scene, Doors looks at the
 * screen alone.
 */
const at = (screen: ScreenName): Place => ({ screen });

/** Where each thing is done. Whatever asks for it has to lead there. */
const places: Partial<Record<Doing, Place>> = {
  talk: inCity('DialogNpcDuihua'),
  chat: at('DialogChat'),
  giveGift: at('DialogFriend'),
  buy: at('DialogShop'),
  wear: at('DialogBag'),
  refine: at('DialogBag'),
  tattoo: at('DialogBag'),
  strengthen: at('DialogDuanzaoMian'),
  punch: at('DialogDuanzaoMian'),
  setJewel: at('DialogDuanzaoMian'),
  wash: at('DialogDuanzaoMian'),
  compose: at('DialogDuanzaoMian'),
  decompose: at('DialogDuanzaoMian'),
  learnSkill: at('DIalogzhandouMian'),
  deployTroop: at('DIalogzhandouMian'),
  lineUp: at('DIalogzhandouMian'),
  learnRune: at('DIalogzhandouMian'),
  wearRune: at('DIalogzhandouMian'),
  recruit: at('Diaglogbingying'),
  trainTroop: at('Diaglogbingying'),
  openAbility: inTown('DialogFuncOpenByDays'),
  clearStage: { scene: 'AutoFightScene' },
  openIdleBox: { scene: 'AutoFightScene' },
  quickBattle: at('DialogQuickBattle'),
  campaignLevel: inCity('DialogZhanyi'),
  mazeFloor: inTown('DialogMaze'),
  dailyCopy: inCity('DialogDailyCopy'),
  petCopy: inCity('DialogPetCopy'),
  towerFloor: inCity('Dialogbabieta'),
  dig: inCity('Dialogwabao'),
  skyRoll: inCity('DialogSkyAdventureEnter'),
  strikeBoss: at('DialogWorldBossInfo'),
  bounty: inCity('DialogReward'),
  ringQuest: inCity('Dialogjieshourenwu'),
  plant: inTown('DialogFarm'),
  harvest: inTown('DialogFarm'),
  welcomeCat: { scene: town },
  gift: { scene: town },
  upgradeCard: { scene: town },
  wearStar: at('DialogAstrolog'),
  drawStar: at('DialogAstrolog'),
  build: { scene: town },
  collectTax: inTown('DialogOffice'),
  research: inTown('DialogSeminary'),
  guestTalk: { scene: town },
  harvestLab: inTown('DialogShiYanShi'),
  feedCompanion: at('DialogGuaiGuaiMain'),
  catchCompanion: inCity('DialogGuaiGuaiForest'),
  duel: inCity('DialogSoloArenaMain'),
  ladderFight: at('Dialogqianrendi'),
  ladderWin: at('Dialogqianrendi'),
  dragonBox: at('DialogMolong'),
  transport: at('DialogResourcesTransport'),
  goddessTrial: inCity('DialogNvShenFuBen'),
  /** He belongs to none. */
  pray: at('DialogJoinGuild'),
  strikeGuildBoss: at('DialogJoinGuild'),
};

/**
 * The table is partial, so a new deed compiles without a place and throws here as soon as a row
 * asks for it.
 */
export const placeOf = (does: Doing): Place => {
  const place = places[does];
  if (!place) throw new Error(`Nobody has written down where "${does}" is done`);
  return place;
};

/** Where one of the things that it opens is done. */
export const placeOfFunction = (func: FuncOpen): Place =>
  placeOf((Object.keys(places) as Doing[]).find((does) => functionFor(does) === func)!);

/** One for each way, by its number, scene by scene. Whatever else goes there has to be done in the same place. */
export function oneOfEach<T extends { does: Doing }>(all: readonly T[], wayOf: (one: T) => number): T[] {
  // Keyed by the way's number. The last row of each way is the one that is kept.
  const ways = new Map(kindsOf(all, wayOf).map((one) => [wayOf(one), one]));
  // Each row is compared with the one kept for its way. If strengthen and punch share a way, both
  // give DialogDuanzaoMian and pass; if talk and dig share one, the screens differ and the test
  // stops, with the deed's name as message. Without this, the rows left out would never be looked
  // at.
  for (const one of all) expect(placeOf(one.does), one.does).toEqual(placeOf(ways.get(wayOf(one))!.does));
  return sceneByScene([...ways.values()], ({ does }) => placeOf(does).scene);
}
