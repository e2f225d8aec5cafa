import { darker, lighter, newId, outlineColor, type Point, stroke } from './draw';

interface Part {
  depth: number;
  silhouette: string;
  body: string;
}

export interface ShapeOptions {
  /** Width of the line round the shape, 0 for none. */
  line?: number;
  /** How far the light part is shifted off the shade, 0 for a flat shape. */
  shade?: Point | 0;
  /** Drawn on the shape and cut off at its edge. */
  inside?: string;
}

interface MassOptions {
  shade?: Point;
  inside?: string;
  /** How light its upper edge is. */
  rim?: number;
}

/** Draws a figure part by part: a thick dark outline lies under all of it, thin lines run between the parts. */
export class Ink {
  private readonly parts: Part[] = [];

  /** Starts a part; a greater depth is nearer to the viewer. */
  at(depth: number) {
    this.parts.push({ depth, silhouette: '', body: '' });
    return this;
  }

  private get part() {
    if (this.parts.length === 0) this.at(0);
    return this.parts[this.parts.length - 1];
  }

  shape(path: string, color: string, { line = 1.6, shade = [-3, -4], inside = '' }: ShapeOptions = {}) {
    this.part.silhouette += `<path d="${path}"/>`;
    let body = `<path d="${path}" fill="${shade ? darker(color) : color}"/>`;
    if (shade || inside) {
      const id = newId();
      const lit = shade ? `<path d="${path}" fill="${color}" transform="translate(${shade})"/>` : '';
      // The light comes from the upper left: it catches the edges there.
      const edge =
        shade && line ? `<g transform="translate(1.5 2)">${stroke(path, lighter(color, 0.6), 2, 0.75)}</g>` : '';
      body += `<clipPath id="${id}"><path d="${path}"/></clipPath><g clip-path="url(#${id})">${lit}${edge}${inside}</g>`;
    }
    this.part.body += line ? body + stroke(path, outlineColor, line) : body;
    return this;
  }

  /** Flesh that goes over into its neighbours without a line, with the light along its upper edge. */
  mass(path: string, color: string, { shade = [-3, -5], inside = '', rim = 0.6 }: MassOptions = {}) {
    this.part.silhouette += `<path d="${path}"/>`;
    const [whole, rest] = [newId(), newId()];
    const clips =
      `<clipPath id="${whole}"><path d="${path}"/></clipPath>` +
      `<clipPath id="${rest}" clip-path="url(#${whole})"><path d="${path}" transform="translate(1.3 1.8)"/></clipPath>`;
    const dark = `<path d="${path}" fill="${darker(color)}"/>`;
    const edge = `<path d="${path}" fill="${lighter(color, rim)}" transform="translate(-1.5 -2)"/>`;
    const lit = `<path d="${path}" fill="${color}" transform="translate(${shade})"/>`;
    this.part.body += `${clips}${dark}<g clip-path="url(#${whole})">${edge}</g><g clip-path="url(#${rest})">${dark}${lit}${inside}</g>`;
    return this;
  }

  /** Adds what needs no outline of its own. */
  detail(svg: string) {
    this.part.body += svg;
    return this;
  }

  svg(outline = 4.5) {
    const parts = [...this.parts].sort((a, b) => a.depth - b.depth);
    const under = parts.map((part) => part.silhouette).join('');
    const look = `fill="${outlineColor}" stroke="${outlineColor}" stroke-width="${outline}" stroke-linejoin="round"`;
    return `<g ${look}>${under}</g>${parts.map((part) => part.body).join('')}`;
  }

  /** What lies nearer than a depth, in black: a mask that hides things behind the figure. */
  cover(depth: number) {
    const near = this.parts.filter((part) => part.depth > depth).map((part) => part.silhouette);
    return `<g fill="#000" stroke="#000" stroke-width="2">${near.join('')}</g>`;
  }
}
