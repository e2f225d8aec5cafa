import type { Page } from 'playwright-core';

/** Before the page opens: it plays on the game's server at that port, not on everybody's, and finds its services there. */
export async function playOn(page: Page, port: number): Promise<void> {
  await page.route('**/publisher/**', (route) => {
    const url = route.request().url();
    return route.continue({ url: url.replace(/\/\/[^/]+/, `//127.0.0.1:${port}`) });
  });
  await page.addInitScript((port) => {
    globalThis.WebSocket = class extends WebSocket {
      constructor(url: string | URL, protocols?: string | string[]) {
        super(String(url).endsWith('/game') ? `ws://127.0.0.1:${port}/game` : url, protocols);
      }
    };
  }, port);
}
