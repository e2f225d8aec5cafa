import { DialogMgr, type ScreenName, type ShownWith, show } from '../framework/dialogs';
import { TipsManager } from '../framework/tips';

/** Opens a feature's screen. One that is still to come says so, and the player goes on. */
export async function openFeature<N extends ScreenName>(name: N, ...data: ShownWith<N>) {
  await show(name, ...data);
  if (!DialogMgr.Instance.dialogVisiable(name)) TipsManager.Instance.addTips('这里还在筹备，敬请期待');
}
