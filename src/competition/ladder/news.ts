import { afterFight } from '../../common/afterFight';
import { LadderNews } from '../../constants/ladder';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';

/** When a fight's end has been seen and the town is there again. */
const untilBack = 5000;

/** The box of the military ranks, before it opens and when it does, and what a victory has brought. */
export function tellLadderNews(news: Msg.QRZlibaoRet) {
  const { type, libaoTab } = news;
  if (type === LadderNews.preview) show('Dialogbyulantips', news);
  else if (type === LadderNews.box) show('Dialogtongyonghuode', libaoTab);
  else if (type === LadderNews.spoils) afterFight(untilBack, () => show('Dialogqianrendi', libaoTab));
}
