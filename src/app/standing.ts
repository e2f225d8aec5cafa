import type { Handlers } from '../net/dispatch';

/**
 * Who hears a message whatever screen is open: each room, and each feature of `data/`, lists its own in a `handlers.ts`.
 * A screen's own replies are heard while it shows.
 */
const files = import.meta.glob<{ handlers: Handlers }>(
  ['../*/handlers.ts', '../data/*/handlers.ts', '!../{app,ui}/handlers.ts'],
  {
    eager: true,
  },
);

export const lists = Object.values(files).map(({ handlers }) => handlers);
