import { CommonFunc } from '../framework/common';

const day = 24 * 60 * 60;

/** "04:30:05", and from a day on "12天 04:30:05", as the clock alone knows no more than 99 hours. */
export function timeLeft(seconds: number): string {
  const days = Math.floor(seconds / day);
  const clock = CommonFunc.getTimeLeft2BySecond(seconds % day);
  return days > 0 ? `${days}天 ${clock}` : clock;
}
