import { DataFaces } from '../data/people/faces';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';

interface Person {
  readonly job: number;
  readonly sex: number;
}

/** The small picture of a hero's head, for lists. */
export const headOf = ({ job, sex }: Person): string => `ui://Common/touxiangxiao_${job}_${sex}`;

/** The face of somebody whom the player has met, and for anybody else that of a stranger. */
export function faceOf(name: string, stranger = slimeFor(name)): string {
  const player = model(DataPlayer);
  const known = name === player.roleName ? player : model(DataFaces).of(name);
  return known ? headOf(known) : stranger;
}

/** Always the same one for the same name. */
function slimeFor(name: string): string {
  const slimes = GameDBCfg.Instance.getAllFaceKeys();
  const letters = [...name].reduce((sum, letter) => sum + letter.codePointAt(0)!, 0);
  return `sprites/Emoji/${slimes[letters % slimes.length]}.png`;
}

/** A hero down to his waist, for talks, in what he wears. */
export function bustOf({ job, sex, clothes }: Person & { readonly clothes: number }): string {
  const worn = clothes ? GameDBCfg.Instance.getFeatureCfg(clothes)?.bust : undefined;
  return worn?.replace('{s}', String(sex)) ?? `sprites/Bust/bust_${job}_${sex}.png`;
}

/** One of the townspeople, down to the waist. */
export const bustOfNpc = (id: number): string => `sprites/Bust/bust_${id}.png`;
