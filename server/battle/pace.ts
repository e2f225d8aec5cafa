import { tables } from '../../content/tables/tables';
import { clips, gathering, running } from '../../content/tables/timing';

const knockback = 300;
const dying = 1200;
const breath = 100;

/** How many milliseconds the client plays a step at speed 1, until everybody is back in place and the fallen lie. */
export function lengthOf(skill: number, isHero: boolean, someoneDies: boolean): number {
  const { WholeDelay, CastPosition, ActionID, InjureDelay, InjureInterval } = tables.skillJson[skill];
  const way = CastPosition > 1 ? 2 * running : 0;
  const attack = (isHero ? gathering : 0) + way + clips[ActionID].ends;
  const lastBlow = InjureInterval.split('+').reduce((sum, ms) => sum + Number(ms), InjureDelay);
  return WholeDelay + Math.max(attack, lastBlow + knockback + (someoneDies ? dying : 0)) + breath;
}
