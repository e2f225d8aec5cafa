/*
 * Follows a companion from the forest to the battle: it is caught, fed, given a star, trained and
 * sent out to fight, and a second test breaks the connection in the middle of a hunt. The tests
 * work on both sides at once. Taps go to the page, while levels and spare companions are set
 * directly on the server's objects, which are also what the polls look at. Functions handed to the
 * page get what they need as arguments.
 */
import { expect, test } from 'vitest';
import { companionKinds } from '../content/tables/companions';
import type { Companion } from '../server/pets/companions/kept';
import { tame } from '../server/pets/companions/kept';
import { BattleSlot } from '../src/constants/companions';
import { ItemId } from '../src/constants/items';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Entity } from '../src/framework/entity';
import type { EventSystem } from '../src/framework/events';
import type { SceneMgr } from '../src/framework/scenes';
import { begin, enter, fight, player, server, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr; EventSystem: typeof EventSystem; SceneMgr: typeof SceneMgr };

/** What the page knows of the forest in which the player is. */
interface Forest {
  companions: { dataForest?: { weizhua: { id: number; oid: string }[] } };
  monsters: Map<string, { entity: Entity }>;
  bags: { picture: { x: number; y: number } }[];
  camera: { rect: { x: number; y: number } };
}

const companions = () => share<{ list: Companion[] }>('companions').list;
/** They never struggle free. */
const tameable = companionKinds.filter(({ quality }) => quality === 2).map(({ id }) => id);

async function enterForest() {
  // With stage 60 behind him the hero is offered 61 at the end of the first test.
  await begin({
    lv: 45,
    things: [{ id: ItemId.herb, num: 3 }],
    shares: { unlocking: { byDay: [2] }, progress: { stage: 60 } },
  });
  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
  await player.visit('怪怪森林');
  await player.reads('DialogGuaiGuaiForest', 'n18', '2');
  await player.tap('DialogGuaiGuaiForest', 'n13');
  await player.isIn('MonsterForestScene');
}

/** Goes there at once, and taps it. */
async function tapInForest(what: 'monster' | 'bag') {
  // This runs in the page, where the list of tameable kinds doesn't exist unless it is passed in.
  // As long as no such monster or no bag is there, the answer is undefined.
  const placeOf = ([what, tameable]: [string, number[]]) => {
    const { companions, monsters, bags } = GF.SceneMgr.Instance.curScene as unknown as Forest;
    const oid = companions.dataForest?.weizhua.find(({ id }) => tameable.includes(id))?.oid;
    const thing = what === 'bag' ? bags[0]?.picture : monsters.get(oid!)?.entity.gameObject;
    // Picks out two plain numbers, since the object itself can't be carried over from the page to
    // the test.
    return thing && { x: thing.x, y: thing.y };
  };
  const { x, y } = await player.until(`a ${what}`, placeOf, [what, tameable]);
  const place = await player.page.evaluate(
    ([x, y]) => {
      // Puts the hero two cells to the right of the thing and not on top of it: for a thing at
      // 1000, 400 that is column 18 + 2 = 20 and row 10.
      const cell = { gridX: Math.round(x / 56) + 2, gridY: Math.round(y / 40) };
      GF.EventSystem.Instance.GameEvent.dispatch('warpTOPositon', cell);
      const { camera } = GF.SceneMgr.Instance.curScene as unknown as Forest;
      // The camera is read after the warp, because the tap needs the place on the screen as it is
      // then.
      return { x: x - camera.rect.x, y: y - camera.rect.y };
    },
    [x, y],
  );
  await player.tapAt(place);
}

test('a monster is caught before the lamp goes out, fed, trained and raised, and fights beside the hero', async () => {
  await enterForest();
  await tapInForest('bag');
  await player.tapAway('Dialogtongyonghuode');
  await tapInForest('monster');
  await player.sees('DialogAlertRichText');
  // The question is already open when time moves on, and the answer comes only afterwards. The
  // catch still has to count.
  server.control.do('advance', 120_000);
  await player.tap('DialogAlertRichText', 'n8');
  await expect.poll(() => companions()?.length).toBe(1);
  await player.isIn('MainCityScene');
  await player.tapAway('DialogGuaiGuaiHuode');

  const [hero] = server.players.values();
  // This is the server's own object and no copy: what is set on it holds in the game, and the
  // later polls see what the game has made of it.
  const [friend] = companions();
  // One level short of 40, so that a single feeding gets there and the same button turns into the
  // one for the star.
  Object.assign(friend, { lv: 39, exp: 0 });
  // Three more of the same kind to be used up: two cells are chosen for the star and one for the
  // skill.
  const others = Array.from({ length: 3 }, () => tame(hero, friend.id));
  const screen = 'DialogGuaiGuaiMain';
  await player.tap('DialogMain', 'n9.n27.n24');
  // Looks the friend up by oid, as the others share its id and would match as well.
  const place = [...companions()].findIndex(({ oid }) => oid === friend.oid);
  await player.tap(screen, `n9.n0[${place}]`);

  await player.tap(screen, 'n4');
  await player.tap(screen, 'n43', 'PanelGuaiGuaiFeeding');
  await player.tap(screen, 'n44', 'PanelGuaiGuaiFeeding');
  await expect.poll(() => friend.lv).toBe(40);
  await player.reads(screen, 'n44', '升星', 'PanelGuaiGuaiFeeding');
  await player.tap(screen, 'n44', 'PanelGuaiGuaiFeeding');
  for (const cell of [0, 1]) await player.tap('DialogGuaiGuaiStarUp', `n19[${cell}]`);
  await player.tap('DialogGuaiGuaiStarUp', 'n38.n7');
  await expect.poll(() => friend.stars).toBe(2);
  // The next tap is meant for the screen below, so this dialog must be gone first.
  await player.until('the star-up end', (name) => !GF.DialogMgr.Instance.dialogVisiable(name), 'DialogGuaiGuaiStarUp');

  await player.tap(screen, 'n5');
  await player.tap(screen, 'n33[0].n9', 'PanelGuaiGuaiSkill');
  await player.tap('DialogSkillTransform', 'n19[0]');
  await player.tap('DialogSkillTransform', 'n24');
  await expect.poll(() => friend.skills[0].exp).toBeGreaterThan(0);
  expect(companions().map(({ oid }) => oid)).not.toContain(others[0].oid);
  await player.tap('DialogSkillTransform', 'n1');

  await player.tap(screen, 'n3');
  await player.tap(screen, 'n27', 'PanelGuaiGuaiAttribute');
  await expect.poll(() => friend.slot).toBe(BattleSlot.main);
  await player.tap(screen, 'n1');
  await player.tap('DialogMain', 'n12.n1');
  await player.isOffered(61);
  await player.challengeStage();
  // Looks in the page for the fighter with the key 5 and asks each of its parts that can play a
  // clip for the name of the current one. A scene without fighters simply gives false.
  const strikes = () => {
    const { dicEntities } = GF.SceneMgr.Instance.curScene as unknown as { dicEntities?: Map<number, unknown> };
    const friend = dicEntities?.get(5) as { coms: Map<unknown, { getNowClip?(): string }> } | undefined;
    return [...(friend?.coms.values() ?? [])].some((com) => /attack|skill/.test(com.getNowClip?.() ?? ''));
  };
  await player.until('the companion strike', strikes, undefined);
  await fight(false);
});

test('who loses the line in the forest is out of it when he comes back, with all that he had caught', async () => {
  await enterForest();
  // Then nothing but what was in it answers the opening of a bag.
  server.control.do('terse', 1);
  for (let i = 0; i < 2; i++) {
    await tapInForest('bag');
    await player.tapAway('Dialogtongyonghuode');
  }
  await tapInForest('monster');
  await player.tap('DialogAlertRichText', 'n8');
  // The catch must have reached the server before the line is cut, or there would be nothing to
  // keep.
  await expect.poll(() => companions()?.length).toBe(1);
  server.control.do('drop');
  await player.tap('DialogAlert', 'n8');
  await player.sees('DialogLogin');
  await enter('anna');
  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
  await player.tap('DialogMain', 'n9.n27.n24');
  // The one monster is still his, though he never left the forest in the usual way.
  await player.reads('DialogGuaiGuaiMain', 'n9.n2', '1/50');
});
