import type { Files, Job } from '../../jobs';
import { job } from '../job';
import { busts } from '../portraits';
import { heroStills } from '../showpieces';
import { campaignNames, campaignStills } from './campaign';
import { faceStills } from './faces';
import { paintings } from './paintings';
import { campfire, resourcePoint, resourceStills } from './resources';
import { signs } from './signs';
import { skillIcons } from './skills';
import { paintStill, type Still } from './still';
import { storyScenes } from './story/scenes';
import { movingTitle, titleStills } from './titles';

/** Whatever stands still. A painting takes as long as many small pictures. */
export function pictureJobs(): Job[] {
  const sources = ['content/art', 'content/maps', 'content/tables/world.ts'];
  const paint = (id: string, pictures: Still[]) =>
    job(id, sources, async () => Object.assign({}, ...(await Promise.all(pictures.map(paintStill)))) as Files);
  return [
    ...paintings.map((painting) => paint(`painting-${painting.address}`, [painting])),
    paint('story', storyScenes),
    paint('busts', busts),
    paint('heroes', heroStills),
    paint('campaign', campaignStills),
    paint('campaign-names', campaignNames),
    paint('resources', resourceStills),
    job('campfire', sources, campfire),
    job('resource-point', sources, async () => ({ 'prefab/ResPrefab.json': JSON.stringify(resourcePoint) })),
    paint('signs', signs),
    paint('titles', titleStills),
    job('moving-title', sources, movingTitle),
    paint('faces', faceStills),
    paint('skill-icons', skillIcons),
  ];
}
