import { DataBattle } from '../data/battle';
import { gameClock } from '../engine/clock';
import { BaseData, model } from '../framework/data';

/** Owns the timers below, so that a relogin cancels them. */
class PendingResults extends BaseData {
  clear() {
    gameClock.clearAll(this);
  }
}

/**
 * To be called when a fight's result has come: runs `goOn` `ms` later, unless the player is in another fight by then. The
 * battle screen leads out of the fight by itself, which takes longer if the result came before the field had opened.
 */
export function afterFight(ms: number, goOn: () => void): void {
  const battle = model(DataBattle);
  const fight = battle.getFightData();
  gameClock.once(ms, model(PendingResults), () => {
    const current = battle.getFightData();
    if (current && current !== fight) return;
    goOn();
  });
}
