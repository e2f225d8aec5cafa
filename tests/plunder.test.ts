/*
 * Plays the taking and giving up of places through the game's own screens and compares them with
 * the server's record. The hero starts with three busy teams, wins a fourth place in a fight,
 * gives one up, goes to the city and comes back to fewer than three. `saysOf` and `placeOf` look
 * into the running game through the global GF and give undefined while there is nothing to see, so
 * `player.until` can go on asking.
 */
import { expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Entity } from '../src/framework/entity';
import type { SceneMgr } from '../src/framework/scenes';
import type { Component } from '../src/ui/component';
import type { List } from '../src/ui/list';
import { enter, fight, makeHero, openGame, player, server, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr; SceneMgr: typeof SceneMgr };

const minute = 60_000;
const hud = 'DialogResBattle';
/** A quarry that can be seen from the camp, and three places that the hero holds already. */
const near = '13';
const held = ['2', '7', '12'];

const teams = () => share<{ teams: { site: string }[] }>('plunder').teams.map(({ site }) => site);

test('a fourth place is taken, one is given up, and those that are left are kept until somebody takes one', async () => {
  await openGame();
  const now = server.clock.now();
  const team = { type: 1, since: now - minute, until: now + 14 * minute, hasLoaded: true };
  // Stays at 0 until the exact count of three has been checked. Once it is 30, a place can be lost
  // meanwhile, and only an upper bound can be expected.
  server.control.do('crowd', 0);
  await makeHero('anna', {
    lv: 70,
    isEquipped: true,
    shares: { plunder: { teams: held.map((site) => ({ ...team, site })) } },
  });
  await enter('anna');
  await player.tap('DialogMain', 'n14.n7');
  await player.tap('DialogEnterResBattle', 'enter');
  await player.isIn('ResBattleScene');
  await player.until('a busy team', saysOf, [2, '00:1']);

  await tapPoint(near);
  await fight();
  await player.isIn('ResBattleScene');
  await expect.poll(teams).toContain(near);
  await player.tap(hud, 'giveUp', 'PanelGiveUpOneRes');
  await player.tapAway('Dialogtongyonghuode');
  // Three held and one won make four, less the one given up. The new place has to be among those
  // left.
  expect([teams().length, teams().includes(near)]).toEqual([3, true]);

  await player.tap(hud, 'back');
  await player.isIn('MainCityScene');
  server.control.do('crowd', 30);
  await player.tap('DialogMain', 'n12.n6');
  await player.tap('DialogEnterResBattle', 'enter');
  await player.isIn('ResBattleScene');
  await player.until('a team that has come home', saysOf, [2, '空闲中']);
  // Meanwhile somebody may have taken another.
  expect(teams().length).toBeLessThan(3);
});

/** What the strip over the plain says of a team. */
function saysOf([team, wanted]: [team: number, wanted: string]) {
  const list = GF.DialogMgr.Instance.getElemenmt('DialogResBattle', undefined, 'teams') as List | null;
  const row = list?.controls[team] as Component<'PlunderResources.TeamRow'> | undefined;
  return row?.getChild('time').text.startsWith(wanted);
}

/** Walks there, and wants to have it. */
async function tapPoint(oid: string) {
  const { x, y } = await player.until(`the point ${oid}`, placeOf, oid);
  await player.tapAt({ x, y });
}

function placeOf(oid: string) {
  const scene = GF.SceneMgr.Instance.curScene as unknown as {
    camera: { rect: { x: number; y: number } };
    player?: Entity;
    resources: Map<string, Entity>;
  };
  const point = scene.resources.get(oid)?.gameObject;
  if (!scene.player || !point) return;
  const picture = document.querySelector('canvas')!.getBoundingClientRect();
  // The stage is 640 high. On a canvas of 320 the scale is 0.5, so a point at 300 with the camera
  // at 100 lies (300 - 100) * 0.5 = 100 from the edge of the canvas.
  const scale = picture.height / 640;
  const { rect } = scene.camera;
  return { x: picture.left + (point.x - rect.x) * scale, y: picture.top + (point.y - rect.y) * scale };
}
