/*
 * Lists the maps that have an overview picture and lays the tiles of the chosen one in a grid,
 * with the overview as its background. A tile's place comes from its file name, so the order of
 * the files doesn't matter.
 */
import { contentFiles, type Section } from '../section';

/** Shows all tiles of a map. */
const maps: Section = {
  title: 'Maps',
  entries: async () => {
    const overviews = await contentFiles(/^map\/[^/]+\/overview\.jpg$/);
    return overviews.map((address) => ({ id: address.split('/')[1], label: address.split('/')[1] }));
  },
  show: async ({ id }, { sheet }) => {
    const tiles = await contentFiles(new RegExp(`^map/${id}/\\d+-\\d+\\.jpg$`));
    const grid = document.createElement('div');
    grid.className = 'tiles';
    grid.style.backgroundImage = `url(resources/map/${id}/overview.jpg)`;
    grid.append(...tiles.map(tile));
    sheet.append(grid);
  },
};
export default maps;

function tile(address: string) {
  const [column, row] = address.match(/(\d+)-(\d+)\.jpg$/)!.slice(1);
  const picture = new Image();
  picture.loading = 'lazy';
  picture.src = `resources/${address}`;
  // `gridArea` wants the row first, the file name has the column first: `3-2.jpg` goes to row 2,
  // column 3.
  picture.style.gridArea = `${row} / ${column}`;
  return picture;
}
