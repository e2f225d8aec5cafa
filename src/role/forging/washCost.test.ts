import { expect, test } from 'vitest';
import { Msg } from '../../net/messages';
import { washCost } from './washCost';

test.each([
  ['locks that are missing', { sdnum: 3 }, { locks: 2, stones: 9 }, [false, true], 10, '4/9', false],
  ['nothing when all is there', { sdnum: 3 }, { locks: 3, stones: 9 }, [true, true], 0, '4/9', false],
  ['no stones unless they may be bought', {}, { locks: 0, stones: 1 }, [false, false], 0, '4/1', true],
  ['the missing stones', {}, { locks: 0, stones: 1 }, [true, true], 15, '4/1', true],
  ['all stones to keep the own ones', {}, { locks: 0, stones: 9 }, [true, false], 20, '4/--', false],
] as const)('a wash costs %s', (_, needs, held, [autoBuy, ownFirst], diamonds, stones, isShort) => {
  const costs = new Msg.xilianfangrufanhui({ xhnum: 4, xiliansuojiage: 10, goumaijiage: 5, ...needs });
  expect(washCost(costs, held, { autoBuy, ownFirst })).toEqual({ diamonds, stones, isShort });
});
