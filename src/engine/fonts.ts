import { loader } from './loader';

/** Milliseconds for the files that a text needs. After that the browser is asked for them once more. */
const filesTimeout = 10_000;
const tries = 3;

/** The source of each face, which `FontFace` does not tell. */
const sources = new Map<FontFace, string>();

/** Adds the fonts of a style sheet. The browser fetches a font file only when a text needs it. */
export async function addFonts(address: string): Promise<void> {
  const folder = loader.urlOf(address).replace(/[^/]*$/, '');
  const rules = await loader.load<string>(address, { type: 'text' });
  const sheet = new CSSStyleSheet();
  sheet.replaceSync(rules?.replaceAll('url(', `url(${folder}`) ?? '');
  for (const { style } of sheet.cssRules as Iterable<CSSFontFaceRule>) {
    const read = (property: string) => style.getPropertyValue(property);
    const descriptors = { weight: read('font-weight'), unicodeRange: read('unicode-range') };
    addFace(read('font-family'), read('src'), descriptors);
  }
}

function addFace(family: string, source: string, descriptors: FontFaceDescriptors): void {
  // Style sheets and other faces return the name in quotes, which `FontFace` would take for a part of it.
  const face = new FontFace(family.replaceAll('"', ''), source, descriptors);
  document.fonts.add(face);
  sources.set(face, source);
}

/** Resolves when the font's files for that text have loaded, or can't be. `font` is written as in CSS. */
export async function loadFont(font: string, text: string): Promise<void> {
  for (let i = 0; i < tries; i++) {
    const tooLong = new Promise<boolean>((done) => setTimeout(done, filesTimeout, false));
    const loaded = document.fonts.load(font, text).then(
      () => true,
      () => false,
    );
    if (await Promise.race([loaded, tooLong])) return;
    for (const face of [...sources.keys()]) if (face.status === 'error' || face.status === 'loading') renew(face);
  }
}

/** Replaces a face, as one that has failed never loads its file again. */
function renew(face: FontFace): void {
  const { family, weight, unicodeRange } = face;
  document.fonts.delete(face);
  addFace(family, sources.get(face)!, { weight, unicodeRange });
  sources.delete(face);
}
