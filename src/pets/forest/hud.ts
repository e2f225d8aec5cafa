import { travel } from '../../common/travel';
import { MapId } from '../../constants/maps';
import { DataGuaiGuai } from '../../data/pets/companions';
import { GameDBCfg } from '../../data/tables';
import { CommonFunc } from '../../framework/common';
import { Countdown } from '../../framework/countdown';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';

/** The screen's controls. */
const part = { remaining: 'n16', time: 'n20', warning: 'n21', goHome: 'n6' } as const;
/** One for each monster that can be caught. */
const cells = ['n11', 'n12', 'n13', 'n14', 'n15'] as const;
const inCell = { monster: 'n1', empty: 'n2' } as const;
/** The person in the city who lets players into the forest. */
const guide = 10022;
const besideGuide = { PositionX: 62, PositionY: 48 };
const warnFrom = 10;

/** Lies over the forest: the monsters caught, how many more can be, and the time that is left. */
export class DialogGuaiGuaiCatch extends BaseDialog<'Guaiguaisenlin.Dialogguaiguaisenlin'> {
  private readonly companions = model(DataGuaiGuai);
  private readonly countdown = new Countdown(
    (left) => this.showTime(left),
    () => this.goHome(),
  );

  onInit() {
    super.onInit();
    this.getControl(part.goHome).onClick(this.goHome, this);
    for (const name of [part.remaining, part.time, part.warning] as const) this.getControl(name).text = '';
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
    this.getControl(part.remaining).text = dataForest.syshuliang;
    for (const [i, name] of cells.entries()) {
      const caught = dataForest.yizhua[i];
      const row = caught && GameDBCfg.Instance.getGuaiGuaiCfg(caught.id);
      if (!row) continue;
      this.getControl(name).getChild(inCell.monster).url = `${row.touxiangwupin}.png`;
      this.getControl(name).getChild(inCell.empty).visible = false;
    }
    this.countdown.start(dataForest.cd);
  }

  private showTime(left: number) {
    this.getControl(part.time).text = `倒计时：${CommonFunc.getTimeMinutesBySecond(left)}`;
    const hasBegun = left < (this.companions.dataForest?.cd ?? 0);
    if (left > warnFrom || !hasBegun) return;
    this.getControl(part.warning).text = left;
    const warning = this.root!.getTransition('t0');
    if (!warning.playing) warning.play();
  }

  private calmDown() {
    this.root!.getTransition('t0').stop();
    this.getControl(part.warning).text = '';
  }

  /** The scene closes this screen when it is left. Until then the player can tap again, in case the answer is lost. */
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
