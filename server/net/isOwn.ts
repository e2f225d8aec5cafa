import type { IncomingMessage } from 'node:http';

/**
 * Any page on the web can send requests to a server on this machine; only those of pages from this machine are answered.
 * A picture's or a link's request carries no origin, but the browser says whether it comes from another site.
 */
export function isOwn({ headers }: IncomingMessage): boolean {
  const { host, origin, 'sec-fetch-site': site } = headers;
  const isLocal = (address: string) => /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(address);
  return isLocal(`http://${host}`) && (origin ? isLocal(origin) : site !== 'cross-site');
}
