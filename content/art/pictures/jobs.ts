/*
 * Gathers the art's pictures into jobs that can be run one by one. A list of stills becomes a job
 * through `paint`, which takes the addresses from the very pictures it will paint, so that what is
 * announced and what is made stay together. The campfire, the moving title and the resource prefab
 * pass a maker of their own to `job` instead, with the address written out.
 */
import type { Files, Job } from '../../jobs';
import { job } from '../job';
import { busts, companionPictures } from '../portraits';
import { heroStills } from '../showpieces';
import { campaignNames, campaignStills } from './campaign';
import { faceStills } from './faces';
import { paintings } from './paintings';
import { campfire, resourcePoint, resourceStills } from './resources';
import { ruinStills } from './ruins';
import { signs } from './signs';
import { skillIcons } from './skills';
import { paintStill, type Still } from './still';
import { storyScenes } from './story/scenes';
import { movingTitle, titleStills } from './titles';

/** Pictures of one module of the art. */
const paint = (id: string, module: string, pictures: Still[]): Job => ({
  id: `art/${id}`,
  addresses: pictures.map(({ address }) => address),
  sources: ['content/art/pictures/still.ts', `content/art/${module}.ts`],
  // Stills are painted side by side and their files merged into one object. If one fails, the
  // whole job fails; if two return the same address, the later in the list wins; an empty list
  // gives no files.
  make: async () => Object.assign({}, ...(await Promise.all(pictures.map(paintStill)))) as Files,
});

/** Whatever stands still. A painting takes as long as many small pictures. */
export const pictureJobs = (): Job[] => [
  ...paintings.map((painting) => paint(`painting-${painting.address}`, 'pictures/paintings', [painting])),
  paint('story', 'pictures/story/scenes', storyScenes),
  paint('busts', 'portraits', busts),
  paint('companions', 'portraits', companionPictures),
  paint('heroes', 'showpieces', heroStills),
  paint('campaign', 'pictures/campaign', campaignStills),
  paint('campaign-names', 'pictures/campaign', campaignNames),
  paint('resources', 'pictures/resources', resourceStills),
  job('res/atlas/sprites/gouhuo.atlas', 'pictures/resources', campfire),
  job('prefab/ResPrefab.json', 'pictures/resources', async (address) => ({ [address]: JSON.stringify(resourcePoint) })),
  paint('ruins', 'pictures/ruins', ruinStills),
  paint('signs', 'pictures/signs', signs),
  paint('titles', 'pictures/titles', titleStills),
  job('actor/chenghao/ch_88001-0.atlas', 'pictures/titles', movingTitle),
  paint('faces', 'pictures/faces', faceStills),
  paint('skill-icons', 'pictures/skills', skillIcons),
];
