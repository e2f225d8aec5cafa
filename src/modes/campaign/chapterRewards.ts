/*
 * Handles the two rewards of the chapter on display, from asking for their state to claiming them.
 * `ask` notes the chapter and requests its state, `refresh` accepts the answer if it is for that
 * chapter, and `open` shows the panel once such a state is there. Claims are answered by the same
 * message, so the buttons and the stamp are updated along the same path.
 */
import { showItems } from '../../common/itemCell';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import type { Control } from '../../ui/control';

/** The panel's controls. */
const part = {
  close: 'n14',
  cleared: 'n15',
  claimCleared: 'n17',
  best: 'n16',
  claimBest: 'n18',
  noBest: 'n13',
} as const;

/**
 * These numbers are sent to the server as the request's `type`.
 */
enum Request {
  state = 1,
  cleared = 2,
  best = 3,
}

/** The two rewards of a chapter: for clearing all its levels, and for the best grade in each. */
export class ChapterRewards {
  private chapterId = 0;
  private state?: Msg.zhanyitongguanjiangliret;

  constructor(
    private readonly root: Component<'zhanyi.Rewards'>,
    /** Shown once both are taken. */
    private readonly stamp: Control,
  ) {
    root.visible = stamp.visible = false;
    root.getChild(part.close).onClick(this.close, this);
    root.getChild(part.claimCleared).onClick(() => this.claim(Request.cleared, part.claimCleared), this);
    root.getChild(part.claimBest).onClick(() => this.claim(Request.best, part.claimBest), this);
  }

  ask(chapterId: number) {
    this.chapterId = chapterId;
    ask(new Msg.zhanyitongguanjiangli({ type: Request.state, zhangjie: chapterId }), 'zhanyitongguanjiangliret');
  }

  /** Of the chapter whose rewards are shown: another one may be on its way. */
  private claim(type: Request, button: 'n17' | 'n18') {
    // `state` is set whenever this runs, since the claim buttons lie in the panel and `open`
    // doesn't show it without a state.
    const request = new Msg.zhanyitongguanjiangli({ type, zhangjie: this.state!.zhangjie });
    ask(request, 'zhanyitongguanjiangliret', this.root.getChild(button));
  }

  refresh(state: Msg.zhanyitongguanjiangliret) {
    // Drops late answers: after a move from 101 to 102, the state of 101 must not appear on the
    // new chapter.
    if (state.zhangjie !== this.chapterId) return;
    this.state = state;
    this.stamp.visible = state.ptlingqu === 1 && state.sanslingqu === 1;
    if (this.root.visible) this.show(state);
  }

  open() {
    // Until the current chapter's state has arrived, a tap on the chest does nothing, so the
    // former chapter's rewards aren't opened by mistake.
    if (this.state?.zhangjie !== this.chapterId) return;
    this.root.visible = true;
    this.show(this.state);
  }

  private close() {
    this.root.visible = false;
  }

  private show({ ptlingqu, sanslingqu, ptjl, ssjl }: Msg.zhanyitongguanjiangliret) {
    showItems(this.root.getChild(part.cleared), ptjl, { tip: true });
    showItems(this.root.getChild(part.best), ssjl, { tip: true });
    this.root.getChild(part.best).visible = ssjl.length > 0;
    this.root.getChild(part.noBest).visible = ssjl.length === 0;
    // The value 1 means taken. Any other value leaves the button enabled.
    this.root.getChild(part.claimCleared).enabled = ptlingqu !== 1;
    this.root.getChild(part.claimBest).enabled = sanslingqu !== 1;
  }
}
