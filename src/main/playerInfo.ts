import { GameCommonFunc } from '../common/game';
import { GameEventType } from '../constants/events';
import { DataMoney } from '../data/player/money';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { show } from '../framework/dialogs';
import { BasePanel } from '../framework/panel';
import { uiRoot } from '../ui/root';

const fullStamina = 200;
const buffPanel = 'PanelUnBattleBuff';

/** The player's name, level, strength and money, on top of every map. */
export class DialogPlayerInfo extends BaseDialog<'Main.Comrenwuxingxi'> {
  private readonly player = model(DataPlayer);
  private readonly money = model(DataMoney);

  onInit() {
    super.onInit();
    const recharge = this.getControl('recharge');
    recharge.visible = !!this.player.shifoukaichongzhi;
    recharge.onClick(() => void show('Dialogchongzhi'), this);
    this.getControl('settings').onClick(() => void show('DialogGameCommonSetting'), this);
    this.getControl('buff').onClick(this.onClickBuff, this);
    this.registerPanel(buffPanel, 'ui://Main/ComtanchuBUFF', PanelUnBattleBuff, this.getControl('buffPlace'));
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataPlayer.refreshPower, this.refreshPower, this.player.event);
    this.on(DataPlayer.refreshLv, this.refreshLv, this.player.event);
    this.on(DataPlayer.refreshAttribute, this.refreshFightNum, this.player.event);
    const { goldChange, diamondChange, woodChange, stoneChange } = GameEventType;
    for (const event of [goldChange, diamondChange, woodChange, stoneChange]) this.on(event, this.refreshMoney);
    this.on(GameEventType.unBattleBuffRefresh, this.refreshBuff);
    this.refreshBaseInfo();
    this.refreshPower();
    this.refreshLv();
    this.refreshMoney();
    this.refreshBuff();
    this.refreshFightNum();
  }

  private refreshBaseInfo() {
    const { roleName, job, sex } = this.player;
    this.getControl('name').text = roleName;
    if (job >= 1 && job <= 3) this.getControl('head').url = `ui://Common/touxiang_${job}_${sex === 1 ? 1 : 2}`;
  }

  private refreshPower() {
    this.getControl('stamina').text = String(this.player.power);
    this.getControl('staminaBar').fillAmount = this.player.power / fullStamina;
  }

  private refreshLv() {
    this.getControl('level').text = String(this.player.lv);
  }

  private refreshFightNum() {
    this.getControl('fight').text = String(this.player.fightNumber);
  }

  private refreshMoney() {
    for (const kind of ['gold', 'diamond', 'wood', 'stone'] as const) {
      this.getControl(kind).text = GameCommonFunc.getShowNumber(this.money[kind]);
    }
  }

  private refreshBuff() {
    const { buffData } = this.player;
    if (!buffData) return;
    const list = this.getControl('buffs');
    list.removeChildrenToPool();
    for (const { id } of buffData.buff) {
      const row = GameDBCfg.Instance.getBuff(id);
      const cell = row && list.addItemFromPool();
      if (cell) cell.getChild('icon').url = GameCommonFunc.getItemIconURL(row.ICON);
    }
  }

  private onClickBuff() {
    if (!this.player.buffData?.buff.length) return;
    // The main screen was opened later, so its buttons would cover the panel.
    uiRoot.addChild(this.root!);
    this.showPanel(buffPanel);
  }
}

/** What helps the player outside battles, and for how long. */
export class PanelUnBattleBuff extends BasePanel<'Main.ComtanchuBUFF'> {
  private readonly player = model(DataPlayer);

  onInit() {
    this.getControl('close').onClick(this.hide, this);
    this.getControl('list').itemRenderer = (index, cell) => {
      const { id, cd } = this.player.buffData!.buff[index];
      const row = GameDBCfg.Instance.getBuff(id);
      cell.getChild('icon').url = row ? GameCommonFunc.getItemIconURL(row.ICON) : '';
      cell.getChild('text').text = row?.Discription ?? '';
      cell.getChild('text').color = row?.Type === 1 ? '#66FF00' : '#F49111';
      cell.getChild('time').text = `${Math.round(cd / 60)}分`;
    };
  }

  onResume() {
    this.on(GameEventType.unBattleBuffRefresh, this.refreshBuff);
    this.refreshBuff();
  }

  private refreshBuff() {
    this.getControl('list').numItems = this.player.buffData?.buff.length ?? 0;
  }
}
