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

/** Whatever is wished for, the server answers with all companions and ovens; a second tap meanwhile counts no more. */
export function wish(type: GuaiGuaiSendMsgType, wish: Wish = {}) {
  ask(new Msg.guaiguai({ type, ...wish }), 'guaiguaidakaimianban');
}

/** The same about the monster that is chosen in the companions' screen; without one nothing happens. */
export function wishForChosen(type: GuaiGuaiSendMsgType, more: Wish = {}) {
  const chosen = model(DataGuaiGuai).currentSelectMonster;
  if (chosen) wish(type, { oid: chosen.oid, ...more });
}
