/*
 * Derives folders from the picture files and uses each folder's path, with its closing slash, as
 * the entry's id. The chosen folder's pictures are shown with name and size.
 */
import { contentFiles, type Section } from '../section';

/**
 * The lookahead leaves out everything under `map/`.
 */
const single = /^(?!map\/).*\.(png|jpg|webp)$/;

/** Shows all pictures of a folder on one sheet. */
const pictures: Section = {
  title: 'Pictures',
  entries: async () => {
    const folders = (await contentFiles(single)).map((address) => address.replace(/[^/]*$/, ''));
    return [...new Set(folders)].map((folder) => ({ id: folder, label: folder }));
  },
  show: async ({ id }, { sheet }) => {
    // Compares the whole folder, so pictures in subfolders aren't included.
    const files = (await contentFiles(single)).filter((address) => address.replace(/[^/]*$/, '') === id);
    sheet.append(...files.map((address) => framed(address, address.slice(id.length))));
  },
};
export default pictures;

function framed(address: string, caption: string) {
  const figure = document.createElement('figure');
  const picture = new Image();
  picture.src = `resources/${address}`;
  const text = document.createElement('figcaption');
  text.textContent = caption;
  // The natural size is known after loading.
  picture.onload = () => {
    text.textContent += `  ${picture.naturalWidth} × ${picture.naturalHeight}`;
  };
  figure.append(picture, text);
  return figure;
}
