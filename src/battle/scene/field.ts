/** Places of the line-up are counted on a field of this middle. On a wider stage the whole field moves. */
export const fieldCentre = { x: 568, y: 320 };
