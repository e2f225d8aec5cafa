// biome-ignore-all format: one look a line
import { fill, oval, round, stroke } from '../draw';
import { hats } from '../human/hats';
import type { Look } from '../human/look';
import { heroes, type JobName, type Sex, underHat } from '../human/people';
import { all, batWings, bell, blossom, bowTie, ears, featherWings, flowerCrown, foxMask, furCap, lightRing, type Piece, sailorCap, scarf, star, strawHat, tail, topHat, tricorne } from './pieces';
import { buttons, dungarees, grin, printed, ring, sailorCollar, scattered, shirtFront, skirt } from './prints';

/** All but the person: a fashion fits every calling. */
type Design = Omit<Look, 'skin' | 'hair' | 'eyes' | 'style' | 'lashes'> & { hasHat?: boolean };

/**
 * Cuts to start a design from. They are spread first, so whatever a design names after them wins:
 * the captain's coat replaces all three numbers. Of these five, only his designs use this one.
 */
const shirt = { hem: -9, flare: 18, sleeve: 15 };
const coat = { hem: -16, flare: 22, sleeve: 16 };
/**
 * The hem is repeated by hand in prints that reach down to it, such as skirt(-19) on the sailor
 * dress or the ring that ends at -21 on her winter dress. Whoever changes a hem here or in a
 * design must change those too.
 */
const dress = { hem: -19, flare: 27, sleeve: 16 };
const robe = { hem: -27, flare: 24, sleeve: 27 };
/**
 * Nearly as long as the robe, but with a wider flare and narrower sleeves; her blossom and fox
 * designs widen the sleeves to 28 again.
 */
const gown = { hem: -28, flare: 28, sleeve: 22 };

/**
 * Takes the colour first and gives back the function that scattered calls with a place and a
 * running number. Even numbers give a large blossom, odd ones a small one.
 */
const petals = (color: string) => (x: number, y: number, i: number) => fill(blossom(x, y, i % 2 ? 3.2 : 4.6), color) + fill(oval(x, y, 1.1), '#ffd75a');
/**
 * Numbers 0, 3, 6 and so on become stars, the two between them mere dots, so that the cloth
 * doesn't look crowded.
 */
const stars = (color: string) => (x: number, y: number, i: number) => fill(i % 3 ? oval(x, y, 1.2) : star(x, y, 4), color);
/**
 * The stem is one bent line: from x - 2 up to x + 1 and down again to x + 3. The cherries are
 * drawn after it and cover both its ends.
 */
const cherries = (x: number, y: number) =>
  stroke(`M${round(x - 2)} ${round(y)}l3-5 2 5`, '#4f8a4a', 1) + fill(oval(x - 2.4, y + 1.6, 2.2), '#e0403a') + fill(oval(x + 2.8, y + 1.6, 2.2), '#e0403a');
const flakes = (x: number, y: number) => {
  const [cx, cy] = [round(x), round(y)];
  // Three strokes through one middle make six arms. The level one is 6.8 long and the slanting
  // ones, 3.4 across and 6 down, about 6.9, so the arms look equal.
  return stroke(`M${cx - 3.4} ${cy}h6.800M${cx - 1.700} ${cy - 3}l3.400 6M${cx + 1.700} ${cy - 3}l-3.400 6`, '#ffffff', 1.2);
};

/**
 * The hats expect the colours of a whole look, so they get this set in place of the design's own.
 * A new robe colour in a design therefore doesn't reach its hat.
 */
const colours = { robe: '#4a3a6f', trim: '#ffe27a', accent: '#ffd25a' };
/**
 * A piece gets only ink and skull, while the hat wants its colours between them; this wrapper puts
 * them in. The trim stays that of the set above, whatever colours are given.
 */
const witchHat = (color: string, accent: string): Piece => (ink, skull) => hats.wizard(ink, { ...colours, robe: color, accent }, skull);
/**
 * Takes the set as it is. The design that wears it leaves out hasHat, so her hair keeps its usual
 * style beneath it.
 */
const tiara: Piece = (ink, skull) => hats.crown(ink, colours, skull);

/**
 * Made once and worn by both him and her. The tails in the designs repeat this first colour by
 * hand, so ears and tail have to be recoloured together.
 */
const catEars = ears('#3d3550', '#f4a8c0');
/**
 * The same holds here: the fox tails repeat the orange.
 */
const foxEars = ears('#f0a04a', '#fff2dc', 1.68);

/** For him and for her, in the order of the fashions' numbers. */
const designs: Record<Sex, Design>[] = [
  {
    1: { ...shirt, robe: '#fdfbf4', trim: '#2f4f8f', accent: '#2f4f8f', legs: '#3f62a8', boots: '#6a4636', plain: true, print: sailorCollar('#2f4f8f'), hasHat: true, adorn: all(sailorCap('#ffffff', '#2f4f8f'), bowTie('#e0483f')) },
    2: { ...dress, robe: '#fdfbf4', trim: '#ffffff', accent: '#e0483f', legs: '#fff0e0', boots: '#2f3f6f', plain: true, print: printed(skirt(-19, '#3f62a8'), ring(-12, -14.5, '#ffffff'), sailorCollar('#2f4f8f')), hasHat: true, adorn: all(sailorCap('#ffffff', '#2f4f8f'), bowTie('#e0483f', 1)) },
  },
  {
    1: { ...shirt, robe: '#fff3d8', trim: '#5f86b8', accent: '#a8693a', legs: '#5f86b8', boots: '#8a5a3a', plain: true, print: dungarees(-9, '#5f86b8'), hasHat: true, adorn: strawHat('#e0583f') },
    2: { ...dress, robe: '#ffe27f', trim: '#ffffff', accent: '#7fb85a', legs: '#fff0e0', boots: '#c9783f', plain: true, print: scattered([28, 2, -9], cherries, 45), hasHat: true, adorn: strawHat('#f08aa0') },
  },
  {
    1: { ...coat, robe: '#4a4266', trim: '#c9b4f0', accent: '#e8586a', legs: '#38324a', boots: '#2f2a3c', print: scattered([-4, -11], stars('#ffe27a')), adorn: all(catEars, tail([8, 9, 9, 9, 7], '#3d3550'), bell) },
    2: { ...dress, robe: '#4d3f63', trim: '#f7b4cc', accent: '#f08ab0', legs: '#f4e4ee', boots: '#38304a', print: scattered([-2, -11], stars('#ffe27a')), adorn: all(catEars, tail([8, 9, 9, 9, 7], '#3d3550'), bell) },
  },
  {
    1: { ...coat, hem: -20, robe: '#5c93c8', trim: '#ffffff', accent: '#a8603f', legs: '#46597c', boots: '#8a5a40', plain: true, print: printed(scattered([26, 2, -8], flakes, 45), ring(-14, -20, '#ffffff')), hasHat: true, adorn: all(furCap('#5c93c8'), scarf('#d9483f', '#ffe9c0')) },
    2: { ...dress, hem: -21, robe: '#f3a4b4', trim: '#ffffff', accent: '#ffffff', legs: '#fff4ee', boots: '#b8705a', plain: true, print: printed(scattered([26, 2, -8], flakes, 45), ring(-14, -21, '#ffffff')), hasHat: true, adorn: all(furCap('#f3a4b4'), scarf('#fff6ea', '#f08a9c')) },
  },
  {
    1: { ...robe, robe: '#bfe0d2', trim: '#fffaf2', accent: '#f08aa4', legs: '#8fb8a8', boots: '#6a7a70', print: scattered([-4, -15, -22], petals('#f79ab4')), adorn: flowerCrown(['#ffffff', '#f7a0b8', '#bfe6a0']) },
    2: { ...gown, sleeve: 28, robe: '#fbc4d2', trim: '#fffaf4', accent: '#8fcfa8', legs: '#fff0e8', boots: '#d98a9c', print: scattered([-4, -15, -23], petals('#ffffff')), adorn: flowerCrown(['#f77a9c', '#ffffff', '#ffb46a']) },
  },
  {
    1: { ...coat, hem: -22, flare: 24, sleeve: 18, robe: '#a8323c', trim: '#f2c65a', accent: '#3a3040', legs: '#4a4048', boots: '#3a2c30', plain: true, shoulderPads: true, print: printed(shirtFront('#fff6e4', '#f2c65a'), buttons([24, 17]), buttons([2, -6, -14], '#ffd75a', 24)), hasHat: true, adorn: tricorne('#3a3040', '#fff3d6') },
    2: { ...dress, hem: -21, sleeve: 18, robe: '#2f6a78', trim: '#f2c65a', accent: '#8a3a3f', legs: '#fff0e0', boots: '#4a3034', plain: true, shoulderPads: true, print: printed(shirtFront('#fff6e4', '#f2c65a'), buttons([2, -6, -14], '#ffd75a', 24)), hasHat: true, adorn: tricorne('#2b4a58', '#f7889c') },
  },
  {
    1: { ...coat, hem: -17, flare: 28, sleeve: 17, robe: '#f08f36', trim: '#6a4a9a', accent: '#6fa84a', legs: '#5a3f7f', boots: '#3f3050', plain: true, print: grin, hasHat: true, adorn: all(witchHat('#5d4290', '#f08f36'), batWings('#5d4290')) },
    2: { ...dress, hem: -20, flare: 30, robe: '#6a4a9a', trim: '#f7a040', accent: '#f7a040', legs: '#fff0e0', boots: '#3f3050', plain: true, print: printed(skirt(-20, '#f08f36', 10), grin), hasHat: true, adorn: all(witchHat('#5d4290', '#f7a040'), batWings('#7f5ab8')) },
  },
  {
    1: { ...robe, sleeve: 24, robe: '#fffaf0', trim: '#d9483c', accent: '#f2b84a', legs: '#c03a34', boots: '#f4ece0', print: skirt(-27, '#d9483c', 10), adorn: all(foxEars, foxMask, tail([9, 18, 27, 27, 8], '#f0a04a', '#fffaf0')) },
    2: { ...gown, hem: -24, sleeve: 28, robe: '#fffaf0', trim: '#d9483c', accent: '#f2b84a', legs: '#fff0e0', boots: '#c03a34', print: skirt(-24, '#d9483c', 12), adorn: all(foxEars, foxMask, tail([9, 18, 27, 27, 8], '#f0a04a', '#fffaf0')) },
  },
  {
    1: { ...coat, hem: -21, robe: '#2e3a72', trim: '#c9d4ff', accent: '#8f7ae0', legs: '#242c50', boots: '#1f2440', plain: true, cape: true, print: printed(scattered([2, -7, -15], stars('#ffe9a0')), shirtFront('#ffffff', '#c9d4ff')), hasHat: true, adorn: all(topHat('#2a3360', '#8f7ae0'), bowTie('#8f7ae0', 0.9)) },
    2: { ...gown, hem: -29, flare: 31, robe: '#39418c', trim: '#dfe6ff', accent: '#b49af0', legs: '#dfe6ff', boots: '#8f7ae0', plain: true, print: scattered([28, 3, -6, -15, -22], stars('#ffe9a0'), 36), adorn: all(tiara, bowTie('#b49af0', 0.9)) },
  },
  {
    1: { ...robe, hem: -25, sleeve: 22, robe: '#fffdf6', trim: '#f2c65a', accent: '#f2c65a', legs: '#f4e6c4', boots: '#d9a23a', shoulderPads: true, hasHat: true, adorn: all(lightRing, featherWings('#ffffff', '#ffd98a')) },
    2: { ...gown, robe: '#fffaf6', trim: '#f7b48a', accent: '#f7c65a', legs: '#fff0e0', boots: '#f0a878', print: scattered([-8, -18], stars('#ffd98a')), hasHat: true, adorn: all(lightRing, featherWings('#ffffff', '#ffc0a8')) },
  },
];

/** A hero of that calling in the fashion of that number. */
export function fashionLook(fashion: number, job: JobName, sex: Sex): Look {
  // Fashions count from 1, so number 1 is row 0; a number without a row throws here. The rows must
  // keep the order of fashionNames, or a name would get another's clothes. Taking hasHat out keeps
  // it from ending up in the look.
  const [person, { hasHat, ...design }] = [heroes[job][sex], designs[fashion - 1][sex]];
  // Later spreads win: first the hero, then the style for under a hat, then the clothes. A style
  // that underHat doesn't list stays as it is, and without a hat nothing is spread. An optional
  // field that a design leaves out, such as a print, keeps the hero's own value if there is one,
  // so a design has to name whatever it wants replaced.
  return { ...person, ...(hasHat && { style: underHat[person.style] ?? person.style }), ...design };
}
