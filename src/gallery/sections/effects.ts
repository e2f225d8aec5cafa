/*
 * Lists the content files that end in `.ani` and plays the chosen one's clips through `showClips`.
 */
import { byFolder, contentFiles, type Section } from '../section';
import { showClips } from './figures';

const effects: Section = {
  title: 'Effects',
  entries: async () => (await contentFiles(/\.ani$/)).map(byFolder),
  show: ({ id }, place) => showClips([id], place, { ground: 0.5, room: 1 }),
};
export default effects;
