import { DataCampaign } from '../../data/modes/campaign';
import { gameClock } from '../../engine/clock';
import { tween } from '../../engine/tween';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';

const fadeTime = 500;
const turnTime = 18000;
const betweenRows = 500;
const untilCards = 5000;
const met = '#1bd103';
const missed = '#de1616';
const grades = ['', 's', 'ss', 'sss'];
/** Condition, its grade, and its mark. Each asks for a better grade than the one before. */
const rows = [
  ['n9', 'n15', 'n17'],
  ['n10', 'n16', 'n18'],
  ['n34', 'n35', 'n36'],
] as const;

/** How well a dungeon was cleared. Then the player may turn a card. */
export class Dialogtongguan extends BaseDialog<'guanka.Dialogtongguan'> {
  private summary?: Msg.zhanyijiesuanmianban;
  private rowsShown = 0;

  onInit() {
    super.onInit();
    this.root!.alpha = 0;
    this.getControl('n3').visible = false;
    this.getControl('n3').setPivot(0.5, 0.5);
    for (const control of rows.flat()) this.getControl(control).alpha = 0;
    const light = this.getControl('n1');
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
    this.getControl('n3').url = `ui://guanka/${grades[grade]}`;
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
    this.getControl('n3').visible = true;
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
