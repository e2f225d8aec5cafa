/*
 * Measures a frame of the main city with a crowd in one corner, which has to be gathered before
 * the measurement is set up.
 */
import { gather } from '../../tools/bench/crowd';
import { bench } from '../../tools/bench/page';
import { MapId } from '../constants/maps';
import { MainCityScene } from './city';

/** Outside the town, where nobody else stands. */
const corner = { x: 92, y: 118 };
const crowd = await gather(new MainCityScene(), { id: MapId.mainCity, people: 60, corner, ride: true });
bench('a frame of the city with 60 players on foot and on horseback', { limit: 1.3, ...crowd });
