/*
 * Puts one inline script in place of the module tags of the built `index.html`. The chunks are
 * sorted into those needed first and the rest, and this list precedes the boot code, which a
 * nested build compiles.
 */
import { build, type Plugin, type Rollup } from 'vite';

type Bundle = Rollup.OutputBundle;

/** Replaces the script tags of the built page by `src/boot.ts` and a list of all code files. */
export function sturdyStart(): Plugin {
  return {
    name: 'sturdy-start',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      async handler(html, { path, bundle, chunk }) {
        if (path !== '/index.html' || !bundle || !chunk) return html;
        const script = `codeFiles=${JSON.stringify(listCode(bundle, chunk))};${await compile('src/boot.ts')}`;
        const page = html.replace(/\s*<(script type="module"|link rel="modulepreload")[^>]*>(<\/script>)?/g, '');
        // A function, as a replacement string would expand patterns such as `$&`. Escaping `</`
        // keeps a `</script>` in the code from ending the tag.
        return page.replace('</body>', () => `<script>${script.replaceAll('</', '<\\/')}</script></body>`);
      },
    },
  };
}

/** The start needs all files that the entry imports, and those that packages load dynamically. */
function listCode(bundle: Bundle, entry: Rollup.OutputChunk) {
  const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
  const first = new Set([entry.fileName]);
  for (const { facadeModuleId, fileName } of chunks) if (facadeModuleId?.includes('node_modules')) first.add(fileName);
  // The loop also visits names added meanwhile: if a imports b and b imports c, a brings in both.
  // Cycles end, as a set holds each name once.
  for (const name of first) for (const needed of (bundle[name] as Rollup.OutputChunk).imports) first.add(needed);
  const rest = chunks.map(({ fileName }) => fileName).filter((name) => !first.has(name));
  return { first: [...first], rest };
}

async function compile(entry: string) {
  const lib = { entry, formats: ['iife' as const], name: 'boot' };
  const made = await build({ configFile: false, publicDir: false, logLevel: 'warn', build: { write: false, lib } });
  return ((made as Rollup.RolldownOutput[])[0].output[0] as Rollup.OutputChunk).code.trim();
}
