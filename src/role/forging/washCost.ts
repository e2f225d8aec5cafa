import type { Msg } from '../../net/messages';

interface Choice {
  readonly autoBuy: boolean;
  /** Uses up the player's own stones before any are bought. */
  readonly ownFirst: boolean;
}

/** What one wash takes: diamonds for locks that are missing, and for stones if the player lets them be bought. */
export function washCost(
  { sdnum, xiliansuojiage, xhnum: need, goumaijiage }: Msg.xilianfangrufanhui,
  held: { readonly stones: number; readonly locks: number },
  { autoBuy, ownFirst }: Choice,
) {
  const locks = Math.max(sdnum - held.locks, 0) * xiliansuojiage;
  const missing = ownFirst ? Math.max(need - held.stones, 0) : need;
  return {
    diamonds: locks + (autoBuy ? missing * goumaijiage : 0),
    stones: autoBuy && !ownFirst ? `${need}/--` : `${need}/${held.stones}`,
    isShort: need > held.stones,
  };
}
