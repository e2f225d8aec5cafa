/*
 * Walks one hero through the main quests in order and checks that what a quest opens is pointed
 * out and that its pointers lead to the expected place. The content tables supply the ways, a
 * Follower does the tapping, and endOf names the place that is handed to Doors. The hero and his
 * shares are the server's own objects, so the test fulfils a quest by changing them directly while
 * the browser plays on. Faults gather in doors.faults and are judged once at the end.
 */
import { expect, test } from 'vitest';
import { type FirstUse, firstUses, waysToUses } from '../content/tables/firstUses';
import { mainQuests } from '../content/tables/quests';
import { tables } from '../content/tables/tables';
import { expOfLevel, gainExp } from '../server/data/hero';
import { inBag, takeItem } from '../server/data/items';
import type { Player as Hero } from '../server/framework/game';
import { FuncOpenByDay } from '../src/constants/functions';
import type { DialogMgr } from '../src/framework/dialogs';
import type { SceneMgr } from '../src/framework/scenes';
import { entrances } from '../src/main/entrances';
import { Doors, type Place } from './doors/doors';
import { placeOf, placeOfFunction, town } from './doors/places';
import { Follower } from './follower';
import { enter, fight, makeHero, openGame, player, server, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr; SceneMgr: typeof SceneMgr };

type Quest = (typeof mainQuests)[number];

const hour = 3_600_000;
const timeToBuild = 300_000;
/** Followed in a fight: tests/functions.test.ts. */
const isElsewhere = ({ screen }: FirstUse) => screen === 'DialogFight';
/**
 * Turns the step ids of each way into their entries in firstUses, so an id that is missing there
 * would break the filter or a later step. A way is dropped as a whole if its first step lies in a
 * fight.
 */
const ways = waysToUses
  .map((way) => way.map((step) => firstUses.find(({ id }) => id === step)!))
  .filter(([first]) => !isElsewhere(first));

/**
 * Decides whether the follower may go on by his quest: he may not when the way starts on the main
 * screen, since the pointer must then turn up there by itself.
 */
const isOnTheWay = ({ screen }: FirstUse) => screen === 'DialogMain';

/** Where the last tap leads on a screen of the way's own. */
const ends: Partial<Record<FirstUse['screen'], Place>> = {
  DialogInnerCity: { scene: town },
  DialogHome: { scene: town, screen: 'DialogCatHome' },
  DialogMaze: { scene: town, screen: 'DialogAlert' },
  DialogPub: { scene: town, screen: 'Dialogjiuguan' },
  DIalogzhandouMian: { screen: 'DIalogzhandouMian' },
  DialogDuanzaoMian: { screen: 'DialogDuanzaoMian' },
  DialogBag: { screen: 'DialogBag' },
  DialogAstrolog: { screen: 'DialogAstrolog' },
  Dialogwabao: { scene: 'MainCityScene' },
  Dialogbabieta: { scene: 'BattleScene' },
  DialogGuaiGuaiForest: { scene: 'MonsterForestScene' },
  DialogSkyAdventureEnter: { scene: 'SkyAdventureScene' },
  DialogEnterResBattle: { scene: 'ResBattleScene' },
};

/**
 * The last step of the way decides. An entrance with the same path comes first, then the table
 * above, then the quest tracker, and at last the function whose number is the id without its final
 * digit: 123 would give function 12.
 */
function endOf(way: FirstUse[]): Place {
  const { id, quest, screen, path } = way.at(-1)!;
  const entrance = entrances.find((one) => one.path === path);
  // He belongs to no guild.
  if (entrance) return { screen: entrance.dialog === 'DialogGuild' ? 'DialogJoinGuild' : entrance.dialog };
  // Behind the last quest this is undefined; it is read just for a way that ends on the tracker.
  const next = mainQuests[mainQuests.findIndex((one) => one.id === quest) + 1];
  return ends[screen] ?? (path === 'n5.tracker.go' ? placeOf(next.does) : placeOfFunction(Math.floor(id / 10)));
}

/** All that he has to do for it is done. */
function fulfil(hero: Hero, { does, lv, npc, times }: Quest) {
  while (hero.role.lv < lv) gainExp(hero, expOfLevel(hero.role.lv));
  const progress = share('progress');
  // The larger number stays, so a hero at stage 25 is not set back by a quest that asks for 20.
  if (does === 'clearStage') progress.stage = Math.max(progress.stage, times);
  else hero.did(does, times, npc);
  // This runs for cleared stages too, whose progress was written above without any call of did.
  hero.did(does, 0, npc);
  // A full bag takes no reward, and who still builds can begin nothing new.
  server.control.do('advance', timeToBuild);
  for (const item of inBag(hero).filter(({ id }) => tables.itemJson[id].position)) takeItem(hero, item, item.num);
}

test('whatever a quest opens is pointed out, one after the other, and each pointer leads to its first use', {
  timeout: 900_000,
}, async () => {
  await openGame();
  // The table is laid.
  server.control.do('advance', 3.5 * hour);
  // At run time a numeric enum lists its names among its values, and the filter leaves the
  // numbers.
  const abilities = Object.values(FuncOpenByDay).filter((id) => typeof id === 'number');
  const role = await makeHero('anna', {
    lv: 4,
    isEquipped: true,
    shares: { unlocking: { since: 1, byDay: abilities } },
  });
  // Makes him a little over eight days old, as 200 hours are 8.3 days.
  role.created -= 200 * hour;
  const guide = share<{ done: number[] }>('guide');
  // A step that was still marked as done would end the following below before any pointer was
  // seen.
  guide.done = guide.done.filter((step) => !firstUses.some(({ id }) => id === step));
  await enter('anna');
  const [hero] = server.players.values();
  const doors = new Doors();
  const progress = share<{ quests: number[] }>('progress');

  for (const quest of mainQuests.filter(({ id }) => !progress.quests.includes(id))) {
    const opened = ways.filter(([first]) => first.quest === quest.id);
    if (opened.length === 0) {
      // A quest that opens none of the ways is marked as finished without being played, which
      // leaves the time for those that do.
      progress.quests = [...progress.quests, quest.id];
      continue;
    }
    fulfil(hero, quest);
    await new Follower().follow(() => progress.quests.includes(quest.id));
    for (const way of opened) {
      // Another pointer that shows at the same time as the first one of this way counts as a
      // fault.
      const tellOthers = (others: string[]) => doors.faults.push(...others.map((words) => `${way[0].text} + ${words}`));
      // His quest leads him to what is on another tab.
      const follower = new Follower(tellOthers, !isOnTheWay(way[0]));
      const [{ text, again, screen, path, panel }] = way;
      // A pointer that comes again is followed up to its words and then tapped here, as the end of
      // the way is not a finished step. Other ways are followed until the guide holds all their
      // steps.
      const follow = async () => {
        await follower.follow(again ? text : () => way.every(({ id }) => guide.done.includes(id)));
        if (again) await player.tap(screen, path, panel);
      };
      await doors.lead(`"${text}"`, follow, endOf(way));
      if (again) await doors.lead(`"${text}" again`, follow, endOf(way));
      await comeBack();
    }
  }
  expect(doors.faults).toEqual([]);
});

/** From wherever the way has led out of the cities. */
async function comeBack() {
  const scene = await player.page.evaluate(() => GF.SceneMgr.Instance.curSceneName);
  // From these scenes the next quest can be followed at once; from elsewhere he is put back into
  // the town.
  if (['InnerScene', 'MainCityScene', 'AutoFightScene'].includes(scene)) return;
  if (scene === 'BattleScene') await fight(false);
  await player.page.evaluate(() => GF.SceneMgr.Instance.changeScene('InnerScene'));
  await player.isIn(town);
}
