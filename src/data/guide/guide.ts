import type { Msg } from '../../net/messages';

/** The newbie guide's memory: the steps that the player has done. */
export class GuideMgr {
  private static instance?: GuideMgr;

  static get Instance() {
    GuideMgr.instance ??= new GuideMgr();
    return GuideMgr.instance;
  }

  private completeGuide: number[] = [];

  /** Features call `checkGuide` when their data has arrived, without knowing the guide. */
  init() {
    globalThis.checkGuide = () => this.triggerGudide();
  }

  /** Shows the next step whose time has come; no steps are written yet. */
  triggerGudide() {}

  onGuideSaveRet(msg: Msg.yindaowanchengRet) {
    this.completeGuide.push(...msg.yiwancheng);
  }

  guideComplete(id: number) {
    return this.completeGuide.includes(id);
  }

  clear() {
    this.completeGuide = [];
  }
}

declare global {
  var checkGuide: (() => void) | undefined;
}
