/*
 * Answers `/content-index.json` with a sorted JSON array of paths, reading the folder anew for
 * each request, so that files added later appear without a restart.
 */
import { readdirSync } from 'node:fs';
import { join, relative, sep } from 'node:path';
import type { Plugin } from 'vite';

/** Serves the list of all content files to the gallery. */
export function contentIndex(): Plugin {
  return {
    name: 'content-index',
    configureServer({ middlewares, config }) {
      middlewares.use('/content-index.json', (_request, answer) => {
        answer.setHeader('Content-Type', 'application/json').end(JSON.stringify(listFiles(config.publicDir)));
      });
    },
  };
}

function listFiles(publicDir: string) {
  const root = join(publicDir, 'resources');
  const entries = readdirSync(root, { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile());
  const addresses = entries.map(({ parentPath, name }) => relative(root, join(parentPath, name)).replaceAll(sep, '/'));
  // Compares digits as numbers, so that `a2.png` comes before `a10.png`.
  return addresses.sort(new Intl.Collator('en', { numeric: true }).compare);
}
