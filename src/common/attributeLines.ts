import { GameDBCfg } from '../data/tables';
import type { Msg } from '../net/messages';
import { GameCommonFunc } from './game';

export const attributeName = (id: number, colon = ''): string =>
  `[color=#dbbe84]${GameCommonFunc.getAttributeDisplayName(id)}${colon}[/color]`;

/**
 * One line for each attribute, in reverse order. Of two entries for the same attribute the later counts. `write` joins
 * a name, which has its colour already, and its value.
 */
export function attributeLines(
  attributes: readonly Pick<Msg.shxuingDB, 'shuxingid' | 'shuxingnum'>[],
  write: (name: string, value: number) => string = (name, value) => `${name}+ ${value}`,
  colon = ':',
): string {
  const values = new Map(attributes.map(({ shuxingid, shuxingnum }) => [shuxingid, shuxingnum]));
  const lines = [...values].map(([id, value]) => write(attributeName(id, colon), value));
  return lines.reverse().join('<br/>');
}

/** What washing gave a piece of equipment, with its stars; nothing for a place that is still empty. */
export function washedLine({ sxid, sxnum, sxlv }: Msg.xilianxingji): string {
  const row = sxid ? GameDBCfg.Instance.getPurifyCfg(sxid) : undefined;
  return row ? `${row.Name}+${sxnum}(${sxlv}星)` : '';
}
