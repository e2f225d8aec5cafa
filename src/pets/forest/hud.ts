import { travel } from '../../common/travel';
import { MapId } from '../../constants/maps';
import { DataGuaiGuai } from '../../data/pets/companions';
import { GameDBCfg } from '../../data/tables';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';

const cells = ['n11', 'n12', 'n13', 'n14', 'n15'] as const;
const guide = 10022;
const besideGuide = { PositionX: 62, PositionY: 48 };
const warnFrom = 10;

/** Lies over the forest: who has come along, how many more may, and how long the lamp still burns. */
export class DialogGuaiGuaiCatch extends BaseDialog<'Guaiguaisenlin.Dialogguaiguaisenlin'> {
  private readonly companions = model(DataGuaiGuai);
  private readonly countdown = new Countdown(
    (left) => this.showTime(left),
    () => this.goHome(),
  );

  onInit() {
    super.onInit();
    this.getControl('n6').onClick(this.goHome, this);
    for (const name of ['n16', 'n20', 'n21'] as const) this.getControl(name).text = '';
    for (const name of cells) this.getControl(name).touchable = false;
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataGuaiGuai.dataMonsterForestRefresh, this.refresh, this.companions.event);
    this.refresh();
  }

  private refresh() {
    const { dataForest } = this.companions;
    if (!dataForest) return;
    this.getControl('n16').text = dataForest.syshuliang;
    for (const [i, name] of cells.entries()) {
      const caught = dataForest.yizhua[i];
      const row = caught && GameDBCfg.Instance.getGuaiGuaiCfg(caught.id);
      if (!row) continue;
      this.getControl(name).getChild('n1').url = `${row.touxiangwupin}.png`;
      this.getControl(name).getChild('n2').visible = false;
    }
    this.countdown.start(dataForest.cd);
  }

  private showTime(left: number) {
    this.getControl('n20').text = `倒计时：${CommonFunc.getTimeMinutesBySecond(left)}`;
    const hasBegun = left < (this.companions.dataForest?.cd ?? 0);
    if (left > warnFrom || !hasBegun) return;
    this.getControl('n21').text = left;
    const warning = this.root!.getTransition('t0');
    if (!warning.playing) warning.play();
  }

  private calmDown() {
    this.root!.getTransition('t0').stop();
    this.getControl('n21').text = '';
  }

  /** The forest closes this screen when it is left: an answer that is lost leaves the way open. */
  private goHome() {
    this.calmDown();
    const { PositionX: x, PositionY: y } = GameDBCfg.Instance.getNpcCfg(guide) ?? besideGuide;
    travel({ mapid: MapId.mainCity, x, y });
  }

  onPause() {
    super.onPause();
    this.countdown.stop();
    this.calmDown();
  }
}
