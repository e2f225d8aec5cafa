/*
 * Fills the SDK helper's `game` with functions that ask the data manager anew at each call, so the
 * shell gets whatever is current then. In the other direction, `onLoginKey` passes a login to
 * `refreshData` before it dispatches the event.
 */
import { DataLogin, DataThirdLogin } from '../data/login/login';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { DataMgr } from '../framework/data';
import { SDKHelper } from '../shell/sdk';

/** Gives the shell access to the player's data. */
export function connectShell(): void {
  const models = DataMgr.Instance;
  SDKHelper.Instance.game = {
    server: () => models.getData(DataLogin),
    role: () => models.getData(DataPlayer),
    account: () => models.getData(DataThirdLogin).account,
    product: (id) => GameDBCfg.Instance.getProduct(id),
    onLoginKey(account, token, now) {
      const login = models.getData(DataThirdLogin);
      login.refreshData(account, token, now);
      login.event.dispatch(DataThirdLogin.thirdLoginSucess);
    },
  };
}
