import { ArtifactRequest } from '../../constants/collections';
import { DialogMgr } from '../../framework/dialogs';
import type { MessageName } from '../../net/dispatch';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Control } from '../../ui/control';

/** After a deed the server tells which fragments are left. */
const answers: Record<ArtifactRequest, MessageName> = {
  [ArtifactRequest.dig]: 'shenqidancichoujiang',
  [ArtifactRequest.fragments]: 'shenqisuipianbaoguoret',
  [ArtifactRequest.all]: 'shengqisuoyoushujuret',
  [ArtifactRequest.detail]: 'shengqishujudange',
  [ArtifactRequest.upgrade]: 'shenqisuipianbaoguoret',
  [ArtifactRequest.awaken]: 'shenqisuipianbaoguoret',
  [ArtifactRequest.preview]: 'shengqizuizhongshuxing',
};

/** The artifacts in the hall, if it is open. A tap on an old one could raise it unasked. */
const artifactsInHall = () => DialogMgr.Instance.getElemenmt('DialogZhanShi', undefined, 'n13') ?? undefined;

/** Sends any request about artifacts. What the answer will change takes no taps until then. */
export function askRelics(
  type: ArtifactRequest,
  fields: { id?: number; num?: number; lv?: number } = {},
  changing: Control | undefined = artifactsInHall(),
) {
  const message = new Msg.shenqimianban({ type, ...fields });
  if (changing) ask(message, answers[type], changing);
  else send(message, answers[type]);
}

/** What the panel of a site is opened with. */
export interface DigSite {
  /** How many of the site's scrolls the player holds. */
  iditem: number;
  id: number;
  /** The site's row in the showcase table. */
  index: number;
}

export const scrollsADig = 40;
/** A site's id is that of its scroll plus this. */
export const siteOffset = 7000;

export const countIn = (bag: readonly Msg.jichudb[] | undefined, id: number) =>
  bag?.find((entry) => entry.id === id)?.n ?? 0;
