/*
 * Shows the state of the fight against the world boss and passes the player's wishes on. The data
 * model keeps the last panel message; its events make this screen redraw the health, the ranking
 * and the countdown. The two automatic wishes are stored in the same model, where the scene reads
 * them. Walking to the boss is only requested by an event, since the scene knows the hero and the
 * place.
 */
import { GameCommonFunc } from '../../common/game';
import { goToCityCentre } from '../../common/travel';
import { GameEventType } from '../../constants/events';
import { priceOfRelive } from '../../constants/modes';
import { DataMain } from '../../data/functions/cityNews';
import { DataBoss } from '../../data/modes/boss';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr, show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';

/**
 * Indexed by the level of inspiration: entry 0 tells how to reach level 1, entries 1 to 3 tell
 * what a level gives. For a level beyond them the text stays empty.
 */
const inspirations = [
  '玩家累计造成100万伤害会为所有人附加1级鼓舞效果',
  '所有玩家获得1级鼓舞效果，对boss增加1000点攻击力',
  '所有玩家获得2级鼓舞效果，对boss增加3000点攻击力',
  '所有玩家获得3级鼓舞效果，对boss增加10000点攻击力',
];
const rules = [
  '1.每次对Boss造成伤害即可获得黄金和战魂奖励，伤害越高奖励越多。',
  '2.玩家在战斗中不会损耗血量和士兵。',
  '3.世界Boss被击杀后将发放以下奖励：',
  '幸运大奖：对Boss造成最后一击的玩家；',
  '幸运公会大奖：获得幸运大奖的玩家所在公会（若无公会则不发放）',
  '战神大奖：各职业累计伤害排名前十的玩家；',
  '4.现在世界Boss的血量会根据玩家在前五分钟的伤害进行变化。',
].join('\n');
/**
 * The value of worldBossOpen at which the invincible sign is shown; any other value shows the
 * killable one.
 */
const invincible = 2;

/** The boss's health, the damage ranking, and the buttons for the fight. */
export class DialogWorldBoss extends BaseDialog<'WorldBoss.DialogWorldBoss'> {
  private readonly boss = model(DataBoss);
  private readonly main = model(DataMain);
  /**
   * What the list's renderer reads, so it must be replaced before the number of rows is set.
   */
  private ranking: Msg.shijiebosspaihangdb[] = [];

  onInit() {
    super.onInit();
    this.getControl('autoFight').selected = this.boss.autoFight;
    this.getControl('autoFight').onClick(this.onAutoFightChecked, this);
    this.getControl('autoRelive').onClick(this.onAutoReliveChecked, this);
    this.showAutoRelive();
    this.getControl('killable').visible = false;
    this.getControl('invincible').visible = false;
    this.getControl('countdown').text = '';
    this.getControl('damage').text = '0';
    this.getControl('ranking').itemRenderer = (index, row) => {
      const { name, shanghai } = this.ranking[index];
      row.getChild('rank').text = `${index + 1}.`;
      row.getChild('name').text = name;
      row.getChild('damage').text = String(shanghai);
    };
    // Both tabs share one handler, which looks at their selected state to find out which ranking
    // is wanted.
    this.getControl('world').onClick(this.showRanking, this);
    this.getControl('job').onClick(this.showRanking, this);
    this.getControl('fight').onClick(() => raise(GameEventType.moveToBoss), this);
    this.getControl('rules').onClick(this.onBtnDescClick, this);
    this.getControl('skills').onClick(() => show('DIalogzhandouMian'), this);
    this.getControl('bag').onClick(() => show('DialogBag'), this);
    this.getControl('back').onClick(this.onBtnBackClick, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataBoss.bossDataRefreshed, this.onDataBossRefreshed, this.boss.event);
    this.on(DataMain.onWorldBossOpen, this.onWorldBossOpen, this.main.event);
    this.onDataBossRefreshed();
  }

  private onDataBossRefreshed() {
    const { msg } = this.boss;
    // The screen may open before the first panel message has come. It then keeps the initial texts
    // from onInit until the model reports data.
    if (!msg) return;
    const { bossxuetiao, maxbossxuetiao } = msg;
    // The bar takes a percentage: 50 of 200 gives 25. A maximum of 0 would otherwise lead to a
    // division by zero.
    this.getControl('health').value = maxbossxuetiao > 0 ? (100 * bossxuetiao) / maxbossxuetiao : 0;
    this.getControl('healthText').text = `${bossxuetiao}/${maxbossxuetiao}`;
    this.getControl('name').text = GameDBCfg.Instance.getActorCfg(msg.bossid)?.Name ?? '';
    this.getControl('damage').text = msg.wudi === 1 ? '∞/∞' : String(msg.shanghai);
    this.getControl('inspiration').text = inspirations[msg.guwulv] ?? '';
    this.onWorldBossOpen();
    this.showRanking();
    this.refreshUI();
  }

  private onWorldBossOpen() {
    const isInvincible = this.main.worldBossOpen === invincible;
    this.getControl('invincible').visible = isInvincible;
    this.getControl('killable').visible = !isInvincible;
  }

  private showRanking() {
    const { msg } = this.boss;
    if (!msg) return;
    // With neither tab selected the former ranking stays.
    if (this.getControl('world').selected) this.ranking = msg.sj;
    else if (this.getControl('job').selected) this.ranking = msg.sjb;
    this.getControl('ranking').numItems = this.ranking.length;
  }

  private refreshUI() {
    this.showCountdown();
    gameClock.loop(1000, this, this.onChanllegeTimeCutDown);
  }

  private onChanllegeTimeCutDown() {
    const { msg } = this.boss;
    if (!msg || msg.cd <= 0) return;
    // Counts down in the model's own message, so the rest of the time survives closing and
    // reopening the screen. A cd of 2 goes to 1 and 0 and then stays, until a new message brings
    // another value.
    msg.cd--;
    this.showCountdown();
  }

  private showCountdown() {
    // Both callers have made sure that there is a message.
    this.getControl('countdown').text = CommonFunc.getTimeLeft2BySecond(this.boss.msg!.cd);
  }

  /** Whoever rests after a defeat fights as soon as the rest is over. */
  private onAutoFightChecked() {
    this.boss.autoFight = this.getControl('autoFight').selected;
    // While the revival screen is open, only the wish is stored. The end of its countdown
    // dispatches cdZero, upon which the scene reads the wish and sends the hero off.
    if (this.boss.autoFight && !DialogMgr.Instance.dialogVisiable('DialogRelive')) raise(GameEventType.moveToBoss);
  }

  /** Turning it on needs a confirmation, because each revival costs diamonds. */
  private onAutoReliveChecked() {
    if (this.boss.autoRelive) this.setAutoRelive(false);
    else {
      GameCommonFunc.showDialogAlert({
        alertContent: `启用自动复活\n每次复活消耗${priceOfRelive}钻石`,
        // The wish changes only in this callback, and the tick is drawn from the model, so without
        // a confirmation both remain off.
        callBack: () => this.setAutoRelive(true),
      });
    }
  }

  private setAutoRelive(on: boolean) {
    this.boss.autoRelive = on;
    this.showAutoRelive();
  }

  private showAutoRelive() {
    this.getControlByPath('autoRelive.tick').visible = this.boss.autoRelive;
  }

  private onBtnDescClick() {
    show('DialogConfrimAlert', rules);
  }

  /** The screen closes with the scene, not here: without an answer the player can tap again. */
  private onBtnBackClick() {
    goToCityCentre();
  }

  onPause() {
    super.onPause();
    // Stops the countdown's timer; resuming starts it again as soon as there is a message.
    gameClock.clearAll(this);
  }
}
