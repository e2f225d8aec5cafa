import { loader } from './loader';

/** Milliseconds for the files that a text needs. After that the browser is asked for them once more. */
const filesTimeout = 10_000;
const tries = 3;

/** Faces keep to themselves where their files are. */
const sources = new Map<FontFace, string>();

/** Adds the fonts that a style sheet names. The browser fetches a file of theirs once a text needs it. */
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
  // Style sheets and other faces give it in quotes, which would count as a part of the name.
  const face = new FontFace(family.replaceAll('"', ''), source, descriptors);
  document.fonts.add(face);
  sources.set(face, source);
}

/** Returns when the text can be drawn as well as it will ever be. `font` is written as in a style sheet. */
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

/** A face that has failed never asks again. */
function renew(face: FontFace): void {
  const { family, weight, unicodeRange } = face;
  document.fonts.delete(face);
  addFace(family, sources.get(face)!, { weight, unicodeRange });
  sources.delete(face);
}
