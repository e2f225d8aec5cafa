import type { Handlers } from '../net/dispatch';

interface Room {
  handlers: Handlers;
}

/**
 * Handlers that don't depend on an open screen. Each room, and each feature of `data/`, lists its own in a `handlers.ts`.
 */
const rooms = import.meta.glob<Room>(['../*/handlers.ts', '../data/*/handlers.ts', '!./handlers.ts'], { eager: true });

export const lists = Object.values(rooms).map(({ handlers }) => handlers);
