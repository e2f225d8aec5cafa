import type { GuaiGuaiSendMsgType } from '../../constants/companions';
import { DataGuaiGuai } from '../../data/pets/companions';
import { model } from '../../framework/data';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';

interface Wish {
  oid?: string;
  id?: number;
  num?: number;
  oidtab?: string[];
}

/** A request about companions or ovens. The server answers with all of them; until then a second tap is ignored. */
export function wish(type: GuaiGuaiSendMsgType, wish: Wish = {}) {
  ask(new Msg.guaiguai({ type, ...wish }), 'guaiguaidakaimianban');
}

/** The same for the monster that is chosen in the companions' screen. Does nothing without one. */
export function wishForChosen(type: GuaiGuaiSendMsgType, more: Wish = {}) {
  const chosen = model(DataGuaiGuai).currentSelectMonster;
  if (chosen) wish(type, { oid: chosen.oid, ...more });
}
