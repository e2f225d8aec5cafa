import type { ArtifactRequest } from '../../constants/collections';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

/** Everything about artifacts is one request. */
export function askRelics(type: ArtifactRequest, fields: { id?: number; num?: number; lv?: number } = {}) {
  send(new Msg.shenqimianban({ type, ...fields }));
}

/** What a site is called by where its panel opens, and where the digging is shown. */
export interface DigSite {
  /** Scrolls that lead there. */
  iditem: number;
  id: number;
  /** Its row in the showcase table. */
  index: number;
}

export const scrollsADig = 40;
/** A site's number is its scroll's and this. */
export const siteOffset = 7000;

export const countIn = (bag: readonly Msg.jichudb[] | undefined, id: number) =>
  bag?.find((entry) => entry.id === id)?.n ?? 0;
