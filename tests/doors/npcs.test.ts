/*
 * Walks the hero up to people in the city, taps on them and lets Doors check which screen opens.
 * One test goes through everybody with a trade or an errand, the other through those whom the main
 * quests name. Both start from a new hero who already stands in the city, and both find the person
 * by warping next to him and asking the page where he is drawn.
 */
import { beforeEach, expect, test } from 'vitest';
import { npcRows } from '../../content/tables/npcs';
import { mainQuests, quests } from '../../content/tables/quests';
import { ringQuests } from '../../content/tables/ringQuests';
import type { ScreenName } from '../../src/framework/dialogs';
import type { EventSystem } from '../../src/framework/events';
import type { SceneMgr } from '../../src/framework/scenes';
import { Msg } from '../../src/net/messages';
import { begin, player, server } from '../journey';
import { Doors, setOn } from './doors';

declare const GF: { EventSystem: typeof EventSystem; SceneMgr: typeof SceneMgr };

/**
 * From the Function of a row in npcRows to its screen. A trade without a line here gives no screen
 * to check, so a new one has to be added.
 */
const trades: Record<string, ScreenName> = {
  战役: 'DialogZhanyi',
  悬赏: 'DialogReward',
  环任务: 'Dialogjieshourenwu',
  英灵试炼: 'DialogPetCopy',
  竞技场: 'DialogSoloArenaMain',
  通天塔: 'Dialogbabieta',
  每日副本: 'DialogDailyCopy',
  女神试炼: 'DialogNvShenFuBen',
  寻宝: 'Dialogwabao',
  怪怪森林: 'DialogGuaiGuaiForest',
  天阶探险: 'DialogSkyAdventureEnter',
};
/**
 * A string, since it is compared with the keys of npcRows.
 */
const gatherer = '10032';

let doors: Doors;

beforeEach(async () => {
  await begin({ lv: 66 });
  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
  await player.find('DialogMain', 'n13.n0');
  // New for each test, so that the faults of one don't turn up in the other.
  doors = new Doors();
});

test('everybody in the city has something for the hero, or an errand that ends with him', async () => {
  // It leads to nobody.
  setOn(mainQuests.find(({ does }) => does === 'wear')!);
  for (const [id, { Name, Function: trade }] of Object.entries(npcRows)) {
    const errand = Object.values(ringQuests).find(({ proceed }) => proceed === id);
    if (!trade && !errand) continue;
    const [hero] = server.players.values();
    // A trade goes before an errand. Then id 0 is sent instead of a quest, which also takes the
    // place of the errand sent for the person before.
    hero.send(new Msg.questhuanrenwu({ id: trade ? 0 : errand!.ID, num: 0, maxnum: 1 }));
    const screen = trade ? trades[trade] : id === gatherer ? 'Dialogcaijiloding' : 'DialogNPCduihua';
    await doors.lead(Name, () => tapOn(id), { screen });
  }
  expect(doors.faults).toEqual([]);
});

test('whoever is named by a main quest has something to say, or the trade that it is about', async () => {
  for (const quest of mainQuests.filter(({ npc }) => npc)) {
    const { Name, Function: trade } = npcRows[quest.npc];
    // Comes before the tap, because what the person answers depends on the quest the hero is on.
    setOn(quest);
    // With a dialogID there is something to say, otherwise the person's trade opens.
    const screen = quests[quest.id].dialogID ? 'DialogNpcDuihua' : trades[trade];
    await doors.lead(`${Name} for "${quest.name}"`, () => tapOn(quest.npc), { screen });
  }
  expect(doors.faults).toEqual([]);
});

async function tapOn(id: number | string) {
  const { Name, PositionX, PositionY } = npcRows[id];
  // The scene's dictionary has numbers as keys, so a string id is turned into one first.
  const { x, y } = await player.until(Name, stepBeside, [Number(id), PositionX, PositionY]);
  await player.tapAt({ x, y });
}

/** Where his boots are to be seen, with the hero next to him. */
async function stepBeside([id, x, y]: number[]) {
  // One field to the left and one further in y: for somebody at 10, 20 the hero goes to 9, 21, and
  // doesn't cover him.
  GF.EventSystem.Instance.GameEvent.dispatch('warpTOPositon', { gridX: x - 1, gridY: y + 1 });
  // The position is read after two frames, when the scene has been drawn with the hero in his new
  // place.
  await new Promise(requestAnimationFrame);
  await new Promise(requestAnimationFrame);
  const { npcDictionary } = GF.SceneMgr.Instance.curScene as unknown as {
    npcDictionary: Map<number, { gameObject: { getGlobalPosition(): { x: number; y: number } } }>;
  };
  const place = npcDictionary.get(id)!.gameObject.getGlobalPosition();
  // y grows downwards, so this is 25 above the point where he stands: 400 becomes 375.
  return { x: place.x, y: place.y - 25 };
}
