import { showItems } from '../../common/itemCell';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import type { Control } from '../../ui/control';

enum Request {
  state = 1,
  cleared = 2,
  best = 3,
}

/** What a whole chapter brings: once when all its levels are cleared, and once more for the best grade in each. */
export class ChapterRewards {
  private chapterId = 0;
  private state?: Msg.zhanyitongguanjiangliret;

  constructor(
    private readonly root: Component<'zhanyi.Rewards'>,
    /** Shows once both are taken. */
    private readonly stamp: Control,
  ) {
    root.visible = stamp.visible = false;
    root.getChild('n14').onClick(this.close, this);
    root.getChild('n17').onClick(() => this.send(Request.cleared), this);
    root.getChild('n18').onClick(() => this.send(Request.best), this);
  }

  ask(chapterId: number) {
    this.chapterId = chapterId;
    this.send(Request.state);
  }

  private send(type: Request) {
    send(new Msg.zhanyitongguanjiangli({ type, zhangjie: this.chapterId }));
  }

  refresh(state: Msg.zhanyitongguanjiangliret) {
    if (state.zhangjie !== this.chapterId) return;
    this.state = state;
    this.stamp.visible = state.ptlingqu === 1 && state.sanslingqu === 1;
    if (this.root.visible) this.show(state);
  }

  open() {
    if (this.state?.zhangjie !== this.chapterId) return;
    this.root.visible = true;
    this.show(this.state);
  }

  private close() {
    this.root.visible = false;
  }

  private show({ ptlingqu, sanslingqu, ptjl, ssjl }: Msg.zhanyitongguanjiangliret) {
    showItems(this.root.getChild('n15'), ptjl, { tip: true });
    showItems(this.root.getChild('n16'), ssjl, { tip: true });
    this.root.getChild('n16').visible = ssjl.length > 0;
    this.root.getChild('n13').visible = ssjl.length === 0;
    this.root.getChild('n17').enabled = ptlingqu !== 1;
    this.root.getChild('n18').enabled = sanslingqu !== 1;
  }
}
