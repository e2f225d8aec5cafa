import type { Msg } from '../../src/net/messages';
import type { Fields } from '../../src/net/schema';
import type { Player } from '../framework/game';
import { share } from '../framework/shares';

export type Attribute = Fields<Msg.xilianxingji>;

const firstLocks = 3;

/** The hero's locks, and the result of each piece's last wash until it is accepted or replaced. */
export const washing = share('washing', () => ({ locks: firstLocks, rolled: {} as Record<string, Attribute[]> }));

export const locksOf = (player: Player) => washing(player).locks;
