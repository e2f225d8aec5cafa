import type { Page } from 'playwright-core';

/** Before the page opens: it plays on the game's server at that port, not on everybody's, and finds its services there. */
export async function playOn(page: Page, port: number): Promise<void> {
  // With `page.route` the browser would stop to ask at each of the hundreds of other files, too.
  const tools = await page.context().newCDPSession(page);
  tools.on('Fetch.requestPaused', ({ requestId, request }) => {
    const url = request.url.replace(/\/\/[^/]+/, `//127.0.0.1:${port}`);
    // Whoever leaves takes his requests along.
    tools.send('Fetch.continueRequest', { requestId, url }).catch(() => {});
  });
  await tools.send('Fetch.enable', { patterns: [{ urlPattern: '*/publisher/*' }] });
  await page.addInitScript((port) => {
    globalThis.WebSocket = class extends WebSocket {
      constructor(url: string | URL, protocols?: string | string[]) {
        super(String(url).endsWith('/game') ? `ws://127.0.0.1:${port}/game` : url, protocols);
      }
    };
  }, port);
}
