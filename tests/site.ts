import { createServer, preview } from 'vite';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  interface ProvidedContext {
    client: string;
  }
}

/** The client that the journeys play: the built one in a full check, else the sources. Editing them disturbs no journey. */
export default async function startClient(project: TestProject) {
  const host = process.env.BUILT_CLIENT
    ? await preview({ preview: { port: 0 } })
    : await (await createServer({ server: { port: 0, hmr: false, watch: null } })).listen();
  project.provide('client', host.resolvedUrls!.local[0]);
  return () => host.close();
}
