import { GameCommonFunc } from '../../common/game';
import { showItem } from '../../common/itemCell';
import { GameEventType } from '../../constants/events';
import { LotteryRequest } from '../../constants/quests';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { BaseDialog } from '../../framework/dialog';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';

const { look, draw } = LotteryRequest;
const odds = 9;
const rounds = 2;
const firstStep = 50;
const slower = 20;

/** The controls. */
const part = { prizes: 'n6', odds: 'n7', tries: 'n12', draw: 'n13' } as const;

/** A light runs round the prizes and stops at the one that is won. */
export class Dialoghuanchoujiang extends BaseDialog<'Huanrenwu.Dialoghuanchoujiang'> {
  private prizes: readonly Msg.itemjianlgi[] = [];
  private lit = 0;
  /** The prize at which the light will stop. Its reward shows once, also when the run is cut short. */
  private won?: Msg.itemjianlgi;

  onInit() {
    super.onInit();
    this.getControl('n3').onClick(this.close, this);
    const button = this.getControl(part.draw);
    button.onClick(() => ask(new Msg.hrwchoujiangdb({ type: draw }), 'hrwchoujiang', button), this);
    const chances = this.getControl(part.odds);
    chances.itemRenderer = (i, row) => {
      const { itemid, jilv } = GameDBCfg.Instance.getHuanrenwuchoujiangCfg(i + 1) ?? { itemid: '', jilv: 0 };
      row.getChild('n0').text = itemid;
      row.getChild('n1').text = `${jilv}%`;
    };
    chances.numItems = odds;
    this.getControl(part.prizes).itemRenderer = (i, cell) => {
      showItem(cell.getChild('n2'), this.prizes[i], { tip: true });
      cell.getChild('n1').visible = i === this.lit;
    };
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.huanrenwuChoujiang, this.fill);
    this.on(GameEventType.huanrenwuChoujiangClick, this.run);
    send(new Msg.hrwchoujiangdb({ type: look }));
  }

  private fill({ cjnum, hq }: Msg.hrwchoujiangret) {
    this.end();
    this.prizes = hq;
    this.getControl(part.tries).text = cjnum;
    this.light(0);
  }

  private run({ bq }: Msg.hrwchoujiang) {
    this.end();
    this.won = this.prizes[bq];
    if (!this.won) return;
    this.light(0);
    this.step(bq + rounds * this.prizes.length, firstStep);
  }

  private step(left: number, ms: number) {
    gameClock.once(ms, this, () => {
      if (left === 0) return this.end();
      this.light((this.lit + 1) % this.prizes.length);
      this.step(left - 1, ms + slower);
    });
  }

  private light(at: number) {
    this.lit = at;
    this.getControl(part.prizes).numItems = this.prizes.length;
  }

  private end() {
    gameClock.clearAll(this);
    const { won } = this;
    this.won = undefined;
    if (won) GameCommonFunc.showRewardEffect([won]);
  }

  onPause() {
    super.onPause();
    this.end();
  }
}
