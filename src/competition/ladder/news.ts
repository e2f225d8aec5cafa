import { afterFight } from '../../common/afterFight';
import { GameCommonFunc } from '../../common/game';
import { LadderNews } from '../../constants/ladder';
import { DialogMgr, show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';

/** Milliseconds until the fight's end has been seen and the town is there again. */
const untilBack = 5000;

/** Shows the preview (above its ladder only) or the content of the ranks' box, or the spoils of a victory. */
export function tellLadderNews(news: Msg.QRZlibaoRet) {
  const { type, libaoTab } = news;
  if (type === LadderNews.preview) {
    if (DialogMgr.Instance.dialogVisiable('Dialogqianrendi')) show('Dialogbyulantips', news);
  } else if (type === LadderNews.box) GameCommonFunc.showRewardEffect(libaoTab);
  else if (type === LadderNews.spoils) afterFight(untilBack, () => show('Dialogqianrendi', libaoTab));
}
