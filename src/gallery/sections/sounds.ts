/*
 * Offers the mp3 files of the content as a gallery section and plays the chosen one in an audio
 * element with the browser's controls.
 */
import { byFolder, contentFiles, type Section } from '../section';

const sounds: Section = {
  title: 'Sounds',
  entries: async () => (await contentFiles(/\.mp3$/)).map(byFolder),
  show: ({ id }, { sheet }) => {
    const player = new Audio(`resources/${id}`);
    player.controls = true;
    player.autoplay = true;
    sheet.append(player);
  },
};
export default sounds;
