/*
 * Checks which offer the quick battle dialog shows as answers of the server come in. The screen is
 * opened with test helpers, two answers are passed to it by hand, and the visibility of its two
 * buttons is compared.
 */
import { expect, test } from 'vitest';
import { SceneCMD } from '../../common/sceneCommands';
import { goToIdleMap } from '../../common/travel';
import { DialogMgr } from '../../framework/dialogs';
import { control, hear, registerHandlers, registerScreen } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { DialogQuickBattle } from './quickBattle';

test('what an earlier answer calls free is not offered when it costs diamonds by now', async () => {
  registerHandlers({ kuaisuzhaodouRet: SceneCMD.kuaisuzhaodouRet });
  registerScreen('DialogQuickBattle', 'Main.Dialoliguaji_kuaisuzhandou', DialogQuickBattle);
  const offers = () => ['n9', 'n23'].map((button) => control('DialogQuickBattle', button).visible);
  goToIdleMap();
  await DialogMgr.Instance.showDialog('DialogQuickBattle');
  hear(new Msg.kuaisuzhaodouRet({ maxnum: 5 }));
  // Without a cost this answer would show n9, but a request is still awaited, so both buttons stay
  // hidden.
  expect(offers()).toEqual([false, false]);
  hear(new Msg.kuaisuzhaodouRet({ maxnum: 5, num: 1, xiaohao: 20 }));
  expect(offers()).toEqual([false, true]);
});
