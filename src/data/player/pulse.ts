import { Msg } from '../../net/messages';
import { SDKHelper } from '../../shell/sdk';

/** Tells the server that the player is still there, and from which package and device. */
export function newPulse() {
  const { pkName, versionName, deviceID } = SDKHelper.Instance.getAppInfo();
  return new Msg.gamepulse({ loginchannel: `${pkName}-${versionName}`, machineid: deviceID });
}
