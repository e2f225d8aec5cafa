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

/** The head of somebody whom the player has met. For anybody else it is `stranger`. */
export function faceOf(name: string, stranger = slimeFor(name)): string {
  const player = model(DataPlayer);
  const known = name === player.roleName ? player : model(DataFaces).of(name);
  return known ? headOf(known) : stranger;
}

/** The same name always gets the same slime. */
function slimeFor(name: string): string {
  const slimes = GameDBCfg.Instance.getAllFaceKeys();
  const letters = [...name].reduce((sum, letter) => sum + letter.codePointAt(0)!, 0);
  return `sprites/Emoji/${slimes[letters % slimes.length]}.png`;
}

/** A hero down to the waist, dressed as now, for talks. */
export function bustOf({ job, sex, clothes }: Person & { readonly clothes: number }): string {
  const worn = clothes ? GameDBCfg.Instance.getFeatureCfg(clothes)?.bust : undefined;
  return worn?.replace('{s}', String(sex)) ?? `sprites/Bust/bust_${job}_${sex}.png`;
}

/** An NPC down to the waist. */
export const bustOfNpc = (id: number): string => `sprites/Bust/bust_${id}.png`;
