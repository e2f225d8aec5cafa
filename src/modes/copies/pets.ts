import { SceneType } from '../../constants/battles';
import { CopyRequest } from '../../constants/modes';
import { BaseDialog } from '../../framework/dialog';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import type { Control } from '../../ui/control';
import { createFromUrl } from '../../ui/packages';
import { CopyBoard, showResult } from './board';

/** The screen's controls. */
const part = {
  close: 'n4',
  companion: 'n40',
  openingTitle: 'n41',
} as const;

const fbtype = SceneType.petCopy;
const tabs = ['n46', 'n47', 'n48'] as const;

/** The companions' trials, each behind a tab. */
export class DialogPetCopy extends BaseDialog<'yinglingfuben.DialogyinglingFB'> {
  private board!: CopyBoard;
  /** The tab that is shown, which may not be the last one tapped. */
  private order = 1;
  /** The companion's picture for each tab that was opened. */
  private readonly movies = new Map<number, Control | undefined>();

  onInit() {
    super.onInit();
    this.board = new CopyBoard(this.root!, this.requestFor.bind(this));
    this.getControl(part.close).onClick(this.close, this);
    this.getControl(part.openingTitle).visible = false;
    tabs.forEach((tab, i) => this.getControl(tab).onClick(() => this.onClickChangeTab(i + 1), this));
  }

  onResume(data?: { result: Msg.ylfbret_result }) {
    super.onResume(data);
    this.hear('ylfbret_panel', this.onPetCopyRet);
    this.onClickChangeTab(1);
    showResult(data);
  }

  private onClickChangeTab(order: number) {
    ask(new Msg.ylfbday({ type: CopyRequest.look, order, fbtype }), 'ylfbret_panel', this.board.list);
  }

  private requestFor(type: CopyRequest, fbid: number) {
    const { order } = this;
    return new Msg.ylfbday({ type, fbid, fbtype, ...(type !== CopyRequest.buy && { order }) });
  }

  private onPetCopyRet({ order, num, shengyucishu, data_tab }: Msg.ylfbret_panel) {
    if (isAwaited('ylfbret_panel')) return;
    this.order = order;
    const tab = tabs[order - 1];
    if (tab) this.getControl(tab).selected = true;
    this.showCompanion(order);
    this.board.refresh(data_tab, num, shengyucishu);
  }

  private showCompanion(order: number) {
    if (!this.movies.has(order)) this.movies.set(order, this.createMovie(order));
    for (const [of, movie] of this.movies) if (movie) movie.visible = of === order;
  }

  private createMovie(order: number) {
    const movie = createFromUrl(`ui://yinglingfuben/Movie${order}`);
    if (!movie) return undefined;
    const { x, y } = this.getControl(part.companion);
    movie.setPivot(0.5, 0.5);
    movie.setPosition(x, y);
    movie.touchable = false;
    return this.root!.addChild(movie);
  }
}
