import { showFace } from '../../common/itemCell';
import { GameDBCfg } from '../../data/tables';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const closed = -1;
export const empty = 0;
/** The last socket is for fine pieces. */
const fineSocket = 4;
const fineQuality = 2;

interface Socket {
  readonly n: number;
  /** Of the piece. */
  readonly quality: number;
  /** Closed, empty, or the jewel in it. */
  readonly value?: number;
  readonly waiting?: Msg.itemdb;
  readonly isOpened: boolean;
}

export function drawSocket(
  view: Component<'Duanzao.Socket'>,
  { n, quality, value = closed, waiting, isOpened }: Socket,
) {
  const isClosed = value === closed;
  const isForbidden = isClosed && n === fineSocket && quality < fineQuality;
  const id = waiting?.id ?? value;
  const jewel = id > empty ? GameDBCfg.Instance.getItemCfg(id) : undefined;
  view.getChild('lock').url = `ui://Duanzao/${n === fineSocket ? 'icon-ss' : 'icon-dk'}`;
  view.getChild('lock').visible = isClosed;
  view.getChild('open').visible = !isClosed;
  view.getChild('icon').visible = !!jewel;
  showFace(view.getChild('icon'), view.getChild('frame'), jewel?.ID);
  const text = view.getChild('text');
  text.getChild('name').text = isForbidden ? '史诗装备开启' : (jewel?.name ?? '');
  text.getChild('name').color = isForbidden ? '#de1616' : '#FFFFFF';
  text.getChild('words').text = jewel?.Discribe ?? '';
  text.getChild('words').visible = !!jewel;
  view.getChild('chosen').visible = !!waiting;
  view.getChild('punch').visible = isClosed && !isForbidden;
  view.getChild('remove').visible = isOpened && !waiting && !!jewel;
}
