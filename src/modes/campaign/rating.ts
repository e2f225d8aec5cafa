import { DataCampaign } from '../../data/modes/campaign';
import { gameClock } from '../../engine/clock';
import { tween } from '../../engine/tween';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';

/** The screen's controls. */
const part = {
  light: 'n1',
  grade: 'n3',
} as const;

const fadeTime = 500;
const turnTime = 18000;
const betweenRows = 500;
const untilCards = 5000;
const met = '#1bd103';
const missed = '#de1616';
const grades = ['', 's', 'ss', 'sss'];
/** The conditions, each with the grade that it stands for and its star. */
const rows = [
  ['n9', 'n15', 'n17'],
  ['n10', 'n16', 'n18'],
  ['n34', 'n35', 'n36'],
] as const;

/** How well a dungeon was cleared. The card screen follows. */
export class Dialogtongguan extends BaseDialog<'guanka.Dialogtongguan'> {
  private summary?: Msg.zhanyijiesuanmianban;
  private rowsShown = 0;

  onInit() {
    super.onInit();
    this.root!.alpha = 0;
    this.getControl(part.grade).visible = false;
    this.getControl(part.grade).setPivot(0.5, 0.5);
    for (const control of rows.flat()) this.getControl(control).alpha = 0;
    const light = this.getControl(part.light);
    light.setPivot(0.5, 0.5);
    tween(light, { rotation: 360 }, turnTime, { loop: true });
  }

  onResume(summary: Msg.zhanyijiesuanmianban) {
    super.onResume(summary);
    this.summary = summary;
    this.rowsShown = 0;
    tween(this.root!, { alpha: 1 }, fadeTime, { replace: true, onEnd: () => this.refreshUI(summary.pingji) });
  }

  private refreshUI(seconds: number) {
    const grade = model(DataCampaign).getPassLevel(seconds);
    for (const [i, [condition, tip, mark]] of rows.entries()) {
      const isMet = i < grade;
      this.getControl(condition).color = this.getControl(tip).color = isMet ? met : missed;
      this.getControl(mark).url = `ui://Common/${isMet ? 'star' : 'star-off'}`;
    }
    this.getControl(part.grade).url = `ui://guanka/${grades[grade]}`;
    gameClock.loop(betweenRows, this, this.dealPassLevelAni);
    gameClock.once(untilCards, this, this.leave);
  }

  private dealPassLevelAni() {
    this.rowsShown++;
    if (this.rowsShown <= rows.length) {
      this.root!.getTransition(`row${this.rowsShown}`).play();
      return;
    }
    gameClock.clear(this, this.dealPassLevelAni);
    this.getControl(part.grade).visible = true;
    this.root!.getTransition('grade').play();
  }

  private leave() {
    tween(this.root!, { alpha: 0 }, fadeTime, { replace: true, onEnd: () => this.goOn() });
  }

  private goOn() {
    show('Dialogfanpai', this.summary!.guanka);
    this.close();
  }

  onPause() {
    gameClock.clearAll(this);
    super.onPause();
  }
}
