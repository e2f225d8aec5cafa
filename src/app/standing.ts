import type { Handlers } from '../net/dispatch';

interface Room {
  handlers: Handlers;
}

/**
 * Who hears a message whatever screen is open: each room, and each feature of `data/`, lists its own in a `handlers.ts`.
 * A screen's own replies are heard while it shows.
 */
const rooms = import.meta.glob<Room>(['../*/handlers.ts', '../data/*/handlers.ts', '!./handlers.ts'], { eager: true });

export const lists = Object.values(rooms).map(({ handlers }) => handlers);
