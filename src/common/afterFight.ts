import { DataBattle } from '../data/battle';
import { gameClock } from '../engine/clock';
import { BaseData, model } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';

/** What fights have brought, while the player still watches how they end. A relogin drops it. */
class PendingResults extends BaseData {
  clear() {
    gameClock.clearAll(this);
  }
}

/**
 * Closes the battle screen some time after a result has come, and goes on to what the fight has brought. Whoever is in
 * another fight by then is not disturbed.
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
