/*
 * Turns the painters into the list of stills for the opening tale and its three battlefields. The
 * painters are passed on without being run; paintStill calls them later, and the .jpg ending of
 * the address is what makes it choose JPEG.
 */
import { battleView, view } from '../landscape';
import type { Still } from '../still';
import { paintBeach } from './beach';
import { paintDawn } from './dawn';
import { paintHeadland, paintLampRoom, paintShore } from './fields';
import { paintLamp } from './lamp';
import { paintSteps } from './steps';
import { paintStorm } from './storm';

const scene = (name: string, draw: () => string): Still => ({ address: `sprites/Story/${name}.jpg`, ...view, draw });

const field = (id: number, draw: () => string): Still => ({ address: `sprites/BG/${id}.jpg`, ...battleView, draw });

/** Of the opening tale: a lamp goes out over the bay, and is kindled again. */
export const storyScenes = [
  scene('storm', paintStorm),
  scene('beach', paintBeach),
  scene('cliff', paintSteps),
  scene('lamp', paintLamp),
  scene('dawn', paintDawn),
  field(21, paintShore),
  field(22, paintHeadland),
  field(23, paintLampRoom),
];
