import { gather } from '../../../tools/bench/crowd';
import { bench } from '../../../tools/bench/page';
import { MapId } from '../../constants/maps';
import { ZhanchangScene } from './scene';

/** Between a camp and the pit. */
const corner = { x: 20, y: 33 };
const crowd = await gather(new ZhanchangScene(), { id: MapId.battleground, people: 30, corner });
bench('a frame with 30 players on the battlefield', { limit: 1.3, ...crowd });
