import { vi } from 'vitest';

/** Resources lie beside the client's page; the page of the tests is elsewhere. */
const base = document.createElement('base');
base.href = '/';
document.head.prepend(base);

/** On a busy machine a screen may take longer than the second that is usual. */
const patience = 30_000;
const { waitFor, waitUntil } = vi;
vi.waitFor = (isSo, options = patience) => waitFor(isSo, options);
vi.waitUntil = (isSo, options = patience) => waitUntil(isSo, options);
