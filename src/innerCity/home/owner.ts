/*
 * Fills the owner's badge on a home screen in two steps: `showHead` sets the portrait and empties
 * the bar before anything is known from the server, and `showOwner` adds name, level and progress
 * from a message.
 */
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import type { Created } from '../../ui/types';

type Owner = Created<'Common.HomeOwner'>;
interface Standing {
  nongchanglv: number;
  nongchangexp: number;
  nongchangmaxexp: number;
}

export function showHead(owner: Owner) {
  const { job, sex } = model(DataPlayer);
  owner.value = 0;
  owner.getChild('n5').url = `ui://Common/touxiang_${job}_${sex}`;
}

/** Shows the owner's name and the farm's level. */
export function showOwner(owner: Owner, { nongchanglv, nongchangexp, nongchangmaxexp }: Standing) {
  owner.max = nongchangmaxexp;
  owner.value = nongchangexp;
  owner.getChild('n4').text = nongchanglv;
  owner.getChild('n3').text = model(DataPlayer).roleName;
}
