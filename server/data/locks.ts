import type { Msg } from '../../src/net/messages';
import type { Fields } from '../../src/net/schema';
import type { Player } from '../framework/game';
import { share } from '../framework/shares';

export type Attribute = Fields<Msg.xilianxingji>;

const firstLocks = 3;

/** The locks that a hero holds, and what the last wash of a piece brought, until he takes it or washes again. */
export const washing = share('washing', () => ({ locks: firstLocks, rolled: {} as Record<string, Attribute[]> }));

export const locksOf = (player: Player) => washing(player).locks;
