// biome-ignore-all format: points belong in pairs

/** Hats that look much the same from all sides. The origin is the middle of the head, which measures 35 points. */
import { fill, lighter, outlineColor, oval, stroke } from '../draw';
import { Ink } from '../ink';

/**
 * The keys are the names a townsman may give as what he wears, and a hat is drawn only when its
 * function is called. The width of a hat has to cover the head's.
 */
export const headwear = {
  straw: () => {
    const weave = stroke('M-40-8L0-44 40-8M-20-6L0-44 20-6M0-4V-44M-46-14q46 12 92 0M-30-24q30 8 60 0', '#c99a48', 1.8);
    return new Ink().at(0).shape('M-54-10Q-20-26 -8-50Q0-56 8-50Q20-26 54-10Q0 10 -54-10z', '#efcf84', { line: 2, shade: [-4, -4], inside: weave }).svg(4);
  },
  // The band is added after the crown and straddles its lower edge: at the sides it spans -16 to
  // -8, the crown ends at -12.
  cap: () =>
    new Ink().at(0).shape('M-37-12q-2-36 37-36t37 36q-37 12-74 0z', '#3f4a64', { line: 2, shade: [-4, -4] })
      .shape('M-38-16q38 14 76 0v8q-38 14-76 0z', '#c9a04a', { line: 1.6, shade: 0 }).shape(oval(0, -50, 5), '#c9a04a', { line: 1.6, shade: 0 }).svg(4),
  fur: () =>
    new Ink().at(0).shape('M-36-14q-2-40 36-40t36 40z', '#7a94b8', { line: 2, shade: [-4, -4] })
      .shape('M-42-10q-4-16 12-16 30-8 60 0 16 0 12 16-4 8-12 4-30-8-60 0-8 4-12-4z', '#fffaf2', { line: 2, shade: [-2, -4] }).svg(4),
  beret: () =>
    new Ink().at(0).shape('M-42-18q-10-30 34-34 44-4 50 20 0 12-12 12-36-4-72 2z', '#d9503f', { line: 2, shade: [-4, -4] }).shape('M-2-52l4-9 5 8z', '#d9503f', { line: 1.6, shade: 0 }).svg(4),
  tricorne: () => {
    const badge = fill(oval(0, -30, 6), '#f0c86a') + stroke(oval(0, -30, 6), outlineColor, 1.6) + fill(oval(-1.5, -31.5, 2), lighter('#f0c86a', 0.7));
    // The golden line repeats the first part of the brim's path, its upper edge. Change both
    // together, or the trimming leaves the brim.
    return new Ink().at(0).shape('M-30-14q-2-38 30-38t30 38z', '#2f3f64', { line: 2, shade: [-4, -4] })
      .shape('M-52-30q18 4 52-16 34 20 52 16-8 22-24 24-28-8-56 0-16-2-24-24z', '#34486f', { line: 2, shade: [-2, -4], inside: stroke('M-52-30q18 4 52-16 34 20 52 16', '#f0c86a', 5) }).detail(badge).svg(4);
  },
};

export type Headwear = keyof typeof headwear;
