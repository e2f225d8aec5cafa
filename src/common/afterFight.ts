import { DataBattle } from '../data/battle';
import { gameClock } from '../engine/clock';
import { BaseData, model } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';

/** Owns the timers below, so that a relogin cancels them. */
class PendingResults extends BaseData {
  clear() {
    gameClock.clearAll(this);
  }
}

/**
 * To be called when a fight's result has come: `ms` later it closes the battle screen and runs `goOn`. If the player is
 * in another fight by then, nothing happens.
 */
export function afterFight(ms: number, goOn: () => void): void {
  const battle = model(DataBattle);
  const fight = battle.getFightData();
  gameClock.once(ms, model(PendingResults), () => {
    const current = battle.getFightData();
    if (current && current !== fight) return;
    DialogMgr.Instance.destroyDialog('DialogFight');
    goOn();
  });
}
