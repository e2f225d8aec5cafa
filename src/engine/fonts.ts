import { loader } from './loader';

/** Adds the fonts that a style sheet names. The browser fetches a file of theirs once a text needs it. */
export async function addFonts(address: string): Promise<void> {
  const rules = await loader.load<string>(address, { type: 'text' });
  const folder = loader.urlOf(address).replace(/[^/]*$/, '');
  const style = document.createElement('style');
  style.textContent = rules?.replaceAll('url(', `url(${folder}`) ?? '';
  document.head.append(style);
}
