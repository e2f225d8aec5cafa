import { GuaiGuaiSendMsgType } from '../../constants/companions';
import { DataGuaiGuai } from '../../data/pets/companions';
import { model } from '../../framework/data';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Waiting } from '../../net/requests';

interface Wish {
  oid?: string;
  id?: number;
  num?: number;
  oidtab?: string[];
}

/** A request about companions or ovens. The server answers with all of them; until then a second tap is ignored. */
export function wish(type: GuaiGuaiSendMsgType, wish: Wish = {}, button?: Waiting) {
  ask(new Msg.guaiguai({ type, ...wish }), 'guaiguaidakaimianban', button);
}

/**
 * The same for the monster that is chosen in the companions' screen. Does nothing without one. `view` shows what the wish
 * changes about it, so it takes no taps until the monster's own record has come, too.
 */
export function wishForChosen(type: GuaiGuaiSendMsgType, more: Wish = {}, view?: Waiting) {
  const { oid } = model(DataGuaiGuai).currentSelectMonster ?? {};
  if (!oid) return;
  wish(type, { oid, ...more });
  if (view) ask(new Msg.guaiguai({ type: GuaiGuaiSendMsgType.getSingleAttribute, oid }), 'guaiguaidb', view);
}
