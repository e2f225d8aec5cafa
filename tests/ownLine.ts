import type { Page } from 'playwright-core';

/** Before the page opens: it plays on the game's server at that port, not on everybody's. */
export const playOn = (page: Page, port: number) =>
  page.addInitScript((port) => {
    globalThis.WebSocket = class extends WebSocket {
      constructor(url: string | URL, protocols?: string | string[]) {
        super(String(url).endsWith('/game') ? `ws://127.0.0.1:${port}/game` : url, protocols);
      }
    };
  }, port);
