import { GameCommonFunc } from './game';

const colour = '#dbbe84';

/**
 * One line an attribute, the last one on top; of two entries for the same attribute the later counts. `write` puts a name
 * that is coloured already beside its value.
 */
export function attributeLines(
  entries: Iterable<readonly [id: number, value: number]>,
  write: (name: string, value: number) => string = (name, value) => `${name}+ ${value}`,
  colon = ':',
): string {
  const lines = [...new Map(entries)].map(([id, value]) =>
    write(`[color=${colour}]${GameCommonFunc.getAttributeDisplayName(id)}${colon}[/color]`, value),
  );
  return lines.reverse().join('<br/>');
}
