/*
 * Makes the same hero twice at level 66 and checks his items and wealth, so that a second
 * outfitting would show.
 */
import { expect, test } from 'vitest';
import { openServer } from '../testing/testServer';

test('a veteran is outfitted once, for both his roles, and his bag is full', async ({ onTestFinished }) => {
  const server = await openServer();
  onTestFinished(() => server.close());
  const veteran = { lv: 66, isVeteran: true };
  await server.makeHero('anna', veteran);
  const { shares } = await server.makeHero('anna', veteran);
  const { bag, worn, left, openCells } = shares.items as Record<'bag' | 'worn' | 'left', object[]> & {
    openCells: number;
  };
  expect([worn.length, bag.length, left.length]).toEqual([16, openCells, 0]);
  // The precision of -4 allows a difference below 5,000; a second purse would double the gold.
  expect(shares.wealth).toMatchObject({ 2: expect.closeTo(123_466_789, -4) });
});
