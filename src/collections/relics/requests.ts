import type { ArtifactRequest } from '../../constants/collections';
import type { MessageName } from '../../net/dispatch';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Control } from '../../ui/control';

/** Sends any request about artifacts. With an `answer`, equal ones are not sent again until it has come. */
export function askRelics(
  type: ArtifactRequest,
  fields: { id?: number; num?: number; lv?: number } = {},
  answer?: MessageName | MessageName[],
  button?: Control,
) {
  const message = new Msg.shenqimianban({ type, ...fields });
  if (answer) ask(message, answer, button);
  else send(message);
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
