/*
 * Drives the pet screens by taps and checks the outcome on the server's own hero object, which
 * lives in the same process as the test. The steps build on one another and use up the things
 * handed out beforehand: the pet must be won before it can be raised, taught and dressed, and sent
 * out before the stage is tried again.
 */
import { beforeEach, expect, test } from 'vitest';
import { petKinds } from '../content/art/pets';
import { contractOf } from '../content/tables/petGoods';
import { tables } from '../content/tables/tables';
import { inBag } from '../server/data/items';
import { deployedPet, deployPet, petsOf } from '../server/data/pets';
import type { Player as Hero } from '../server/framework/game';
import { ItemId } from '../src/constants/items';
import { none } from '../src/constants/pets';
import { begin, player, server } from './journey';

const screen = 'DialogYingLingMian';
const [dragon] = petKinds[7];
const earring = 5601;
/** Makes its master bolder, only by being there. */
const courage = 830001;

let hero: Hero;

beforeEach(async () => {
  const things = [contractOf(7), earring, ItemId.spiritBook].map((id) => ({ id, num: 1 }));
  const food = [
    { id: ItemId.spiritBead, num: 350 },
    { id: ItemId.beastFruit, num: 150 },
  ];
  await begin({ lv: 20, things: [...things, ...food], shares: { progress: { stage: 39 } } });
  // Taking the first entry is right only while a single player is on the server.
  [hero] = server.players.values();
});

async function spend(panel: string, count: string) {
  await player.tap(screen, 'n30', panel);
  // Selecting all first makes the typed count replace the one that stands there.
  await player.page.keyboard.press('ControlOrMeta+a');
  await player.page.keyboard.type(count);
  await player.page.keyboard.press('Enter');
  await player.tap(screen, 'n31', panel);
}

/** From the box that says whether it fights or rests; its list opens upwards. */
async function choose(entry: number) {
  const { x, y } = await player.find(screen, 'n51', 'PanelPetAttribute');
  await player.tapAt({ x, y });
  const [row, half] = [46, 24];
  // Rows are 46 high and the box reaches 24 above its middle, so entry 0 is tapped at y - 93 and
  // entry 1 at y - 47.
  await player.tapAt({ x, y: y - half - row * (1.5 - entry) });
}

/**
 * Looked up anew at each call; before the pet is won it gives undefined in spite of the `!`.
 */
const pet = () => petsOf(hero).find(({ id }) => id === dragon.id)!;

test('a pet is won, raised, taught, dressed and sent out, and wins a stage that was lost without it', async () => {
  deployPet(hero, none);
  await player.isOffered(40);
  await player.challengeStage();
  await player.isOffered(40);

  await player.tap('DialogMain', 'n9.n27.n3');
  // `pos` counts from 1 and the cells of the grid from 0, so position 3 is `grid[2]`.
  await player.tap('DialogBag', `grid[${inBag(hero).find(({ id }) => id === contractOf(7))!.pos - 1}]`);
  await player.tap('DialogItemTip', 'buttons.use');
  // The tap reaches the server by way of the line, so its state has to be polled.
  await expect.poll(() => pet()?.stars).toBe(0);
  await player.tap('DialogBag', 'close');

  await player.tap('DialogMain', 'n9.n27.n9');
  await player.tap(screen, `n17[${petsOf(hero).indexOf(pet())}]`);
  await player.tap(screen, 'n10');
  await spend('PanelPetEnterGrade', '345');
  await expect.poll(() => pet().stars).toBe(5);

  const strength = () => pet().aptitudes.reduce((sum, aptitude) => sum + aptitude);
  const before = strength();
  await player.tap(screen, 'n11');
  await spend('PanelPetStrength', '150');
  await expect.poll(strength).toBeGreaterThan(before + 400);

  await player.tap(screen, 'n12');
  const gift = tables.petJson[dragon.id].Skillstolearn.split(',').indexOf(String(courage));
  await player.tap(screen, `n17[${gift}]`, 'PanelPetSkill');
  await player.tap('DialogPetSkillTip', 'n28');
  await expect.poll(() => pet().skills).toContain(courage);

  await player.tap(screen, 'n9');
  await player.tap(screen, 'n28', 'PanelPetAttribute');
  await player.tap(screen, 'Cyinglingzhuangbei.n58[0]', 'PanelPetAttribute');
  await player.tap('DialogEquipTips', 'card.buttons.act');
  await expect.poll(() => pet().worn.map(({ id, pos }) => [id, pos])).toEqual([[earring, 1]]);

  await choose(0);
  await expect.poll(() => deployedPet(hero)).toBe(pet());
  await player.tap(screen, 'n1');
  await player.challengeStage();
  await player.isOffered(41);
});
