/** By the name of a track or of an effect. */
export const soundAddress = (name: string) => `res/sound/${name}.mp3`;
