/*
 * Rewrites the element tree before sizes and layout matter: templates are replaced by their parts
 * and grids by a column of rows. One element can become several, so `expand` returns a list and
 * callers flatten it. The results are new objects, which leaves the templates fit for the next
 * use.
 */
import type { Element } from './parse';

/** Parameters with their defaults, and what is put in place of the element. */
export type Templates = ReadonlyMap<string, Element>;

/** Copies templates in and turns grids into rows, so that only boxes and controls are left. */
export function expand(element: Element, templates: Templates): Element[] {
  const template = templates.get(element.tag);
  // The parts are expanded again, since a template may use other templates or hold a grid.
  if (template) return copyIn(element, template).flatMap((part) => expand(part, templates));
  // Children come before the grid is cut into rows, so a template that yields two parts fills two
  // cells.
  const children = element.children.flatMap((child) => expand(child, templates));
  return [element.tag === 'grid' ? gridOf({ ...element, children }) : { ...element, children }];
}

/** Attributes that are no parameters go to the last element of the template, which is its main one. */
function copyIn(use: Element, template: Element): Element[] {
  const { name: _, ...defaults } = template.attributes;
  const values = { ...defaults, ...use.attributes };
  const fill = (part: Element): Element[] => {
    if (part.tag === 'slot') {
      // A slot without a name takes the children that name no slot, as both sides are undefined.
      return use.children
        .filter((child) => child.attributes.slot === part.attributes.name)
        .map((child) => ({ ...child, attributes: without(child.attributes, 'slot') }));
    }
    const attributes: Record<string, string> = {};
    for (const [key, text] of Object.entries(part.attributes)) {
      const value = text.replace(/\{(\w+)\}/g, (_, parameter: string) => values[parameter] ?? '');
      // Empty attributes are dropped, but an empty `if` must stay, or the check below could not
      // tell it from a missing one.
      if (value !== '' || key === 'if') attributes[key] = value;
    }
    if (attributes.if === '') return [];
    // Parts get the place of the use, so problems point to the screen and not to the template.
    return [
      { ...part, attributes: without(attributes, 'if'), children: part.children.flatMap(fill), place: use.place },
    ];
  };
  const parts = template.children.flatMap(fill);
  const main = parts[parts.length - 1];
  // `main` is a copy made by `fill`, so writing into it does not change the template.
  for (const [key, value] of Object.entries(use.attributes)) if (!(key in defaults)) main.attributes[key] = value;
  return parts;
}

function gridOf({ attributes, children, place }: Element): Element {
  const { cols, align, justify, gap = '0', ...rest } = attributes;
  // "4 10" puts 4 between cells and 10 between rows; a single number serves for both.
  const [across, along = across] = gap.split(' ');
  // Missing, zero or unreadable `cols` count as 1. With 3, seven children make rows of 3, 3 and 1.
  const count = Number(cols) || 1;
  const rows = Array.from({ length: Math.ceil(children.length / count) }, (_, i) => ({
    tag: 'row',
    attributes: { gap: across, align: align ?? 'stretch', justify: justify ?? 'start' },
    children: children.slice(i * count, (i + 1) * count),
    place,
  }));
  return { tag: 'col', attributes: { ...rest, gap: along }, children: rows, place };
}

function without(attributes: Record<string, string>, name: string) {
  const { [name]: _, ...rest } = attributes;
  return rest;
}
