import type { Msg } from '../net/messages';
import type { Component } from '../ui/component';

/** Shows the player's VIP level, and what is missing for the next. */
export function showStanding(standing: Component<'vip.Standing'>, { lv, rmb, maxrmb }: Msg.vipmianbanret): void {
  const isTop = maxrmb <= 0;
  standing.getChild('level').text = lv;
  standing.getChild('way').visible = !isTop;
  standing.getChild('top').visible = isTop;
  standing.getChildByPath('way.rest').text = maxrmb - rmb;
  standing.getChildByPath('way.next').text = `VIP${lv + 1}`;
  const bar = standing.getChild('bar');
  bar.value = isTop ? 100 : (rmb / maxrmb) * 100;
  bar.getChild('title').text = isTop ? rmb : `${rmb}/${maxrmb}`;
}
