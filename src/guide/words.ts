import { storyEnd } from '../constants/guide';
import { GuideMgr } from '../data/guide/guide';
import { GameDBCfg } from '../data/tables';
import { DialogMgr, show } from '../framework/dialogs';
import { SceneMgr } from '../framework/scenes';
import { Msg } from '../net/messages';

const inTower = [14, 15];

/** "/?as=anna&guide=7": the newbie guide from that step on. */
export async function guide(from: string) {
  const step = Number(from);
  GuideMgr.Instance.clear();
  const yiwancheng = GameDBCfg.Instance.getAllGuideKeys()
    .map(Number)
    .filter((id) => id < step);
  GuideMgr.Instance.onGuideSaveRet(new Msg.yindaowanchengRet({ yiwancheng }));
  await SceneMgr.Instance.changeScene(step <= storyEnd ? 'PlotScene' : 'AutoFightScene');
  if (!inTower.includes(step)) return;
  DialogMgr.Instance.hideDialog('DialogGuidePlot');
  await show('DialogGuideInner');
}
