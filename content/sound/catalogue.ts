import { effects } from './effects';
import { tracks } from './tracks';

const addressOf = (name: string) => `res/sound/${name}.mp3`;

/** Addresses of the music that plays on and on, and of the short sounds. */
export const music = Object.keys(tracks).map(addressOf);
export const sounds = Object.keys(effects).map(addressOf);
