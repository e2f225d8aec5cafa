import { byFolder, contentFiles, type Section } from '../section';
import { showClips } from './figures';

const effects: Section = {
  title: 'Effects',
  entries: async () => (await contentFiles(/\.ani$/)).map(byFolder),
  show: ({ id }, place) => showClips(id, place, [id]),
};
export default effects;
