import { GameCommonFunc } from '../../common/game';
import { showCost } from '../../common/spending';
import { GameEventType } from '../../constants/events';
import { traitLevel } from '../../constants/troops';
import type { SkillRow, TroopsRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { DataBuDui } from '../../data/troops/troops';
import { type Tween, tweenValue } from '../../engine/tween';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { TipsManager } from '../../framework/tips';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';

/** Tips, by `er` of the answer. */
const results = ['已满级', '升级成功', '战魂不足', '兵营等级不足', '玩家等级不足'];
const done = 1;
const fade = 800;
const gainParts = ['arrow1', 'arrow2', 'arrow3', 'arrow4', 'gains'] as const;

/** Raises the level of a troop, which costs battle souls. */
export class Dialogshengji extends BaseDialog<'budui.Dialogshengji'> {
  private readonly data = model(DataBuDui);
  private readonly rows: TroopsRow[] = [...GameDBCfg.Instance.getAllTroopsCfg().values()];
  private troop?: Msg.buduiDB;
  private skill?: SkillRow;
  private fading?: Tween;

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('up').onClick(this.levelUp, this);
    this.getControl('skill').onClick(this.showSkill, this);
    this.getControlByPath('trait.tip').onClick(() => void show('TroopCharacterTips', this.troop!.texingid), this);
    this.getControlByPath('trait.comprehend').onClick(() => void show('Dialogtexing', this.troop!), this);
    this.getControlByPath('trait.transfer').onClick(() => void show('DialogtexingZhuanHuan', this.troop!), this);
    this.getControl('trait').visible = false;
    this.hideGains();
    this.fillTabs();
  }

  private fillTabs() {
    const tabs = this.getControl('tabs');
    tabs.fill(this.rows, (tab, { ID, name, openLevel }) => {
      tab.title = name;
      tab.icon = `ui://budui/${ID}`;
      tab.enabled = openLevel <= (this.data.bingyingLevel ?? 0);
    });
    tabs.onItemClick(({ index }) => this.choose(this.rows[index].ID), this);
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.buduiTypeChanged, this.showTroop);
    this.on(GameEventType.refreshBuduiCharacter, this.refresh);
    this.on(GameEventType.transformCharacter, this.refresh);
    this.hear('buduishengjiRet', this.onLevelUpRet);
    const { currentZhaoMuMsg } = this.data;
    this.getControl('tabs').selectedIndex = this.rows.findIndex(({ ID }) => ID === currentZhaoMuMsg?.id);
    if (currentZhaoMuMsg) this.choose(currentZhaoMuMsg.id);
    this.data.holdOrders(this.getControl('up'));
  }

  private choose(id: number) {
    const troop = this.data.buduiDB.get(id);
    if (!troop) return;
    this.data.currentZhaoMuMsg = troop;
    raise(GameEventType.buduiTypeChanged, troop);
  }

  /** The news may be about another troop. */
  private refresh() {
    this.showTroop(this.troop && this.data.buduiDB.get(this.troop.id));
  }

  private showTroop(troop?: Msg.buduiDB | null) {
    const row = this.rows.find(({ ID }) => ID === troop?.id);
    if (!troop || !row) return;
    this.troop = troop;
    this.skill = GameDBCfg.Instance.getSkillCfg(row.skillID);
    if (this.skill) {
      this.getControlByPath('skill.skillName').text = this.skill.Name;
      this.getControlByPath('skill.skillIcon').url = `res/Skillicon/budui/${this.skill.ICON}.png`;
    }
    const { zhanHunNum = 0 } = this.data;
    this.getControl('level').text = troop.lv;
    this.getControl('cost').text = troop.shengjinum;
    showCost(this.getControl('souls'), zhanHunNum, zhanHunNum >= troop.shengjinum);
    this.getControl('attributes').text = shownOf(troop)
      .map(([id, value]) => `${GameCommonFunc.getAttributeDisplayName(id)}：[color=#ffffff]${value}[/color]`)
      .join('<br/>');
    this.getControl('figure').url = `ui://budui/${troop.id}_idle`;
    this.getControl('figure').color = this.data.getBuiDuiColor(troop.id);
    this.hideGains();
    this.showTrait(troop);
  }

  private showTrait({ lv, texingid }: Msg.buduiDB) {
    const trait = lv >= traitLevel && texingid ? GameDBCfg.Instance.getTroopsCharacterCfg(texingid) : undefined;
    this.getControl('trait').visible = !!trait;
    this.getControl('hint').visible = !trait;
    if (!trait) return;
    this.getControlByPath('trait.tip.traitIcon').url = trait.Icon;
    this.getControlByPath('trait.tip.traitText').text = `${trait.Name}LV.${trait.lv}`;
    this.getControlByPath('trait.about').text = trait.describe;
  }

  private levelUp() {
    if (this.troop) ask(new Msg.buduishengji({ buduiid: this.troop.id }), 'buduishengjiRet', this.getControl('up'));
  }

  private onLevelUpRet({ er, db }: Msg.buduishengjiRet) {
    if (results[er]) TipsManager.Instance.addTips(results[er]);
    const before = this.troop;
    this.refresh();
    // Another troop may have been chosen meanwhile. It has only fewer souls to draw on.
    if (!before || db?.id !== before.id) return;
    this.data.currentZhaoMuMsg = db;
    if (er === done) this.celebrate(db, before);
  }

  private celebrate(troop: Msg.buduiDB, before: Msg.buduiDB) {
    this.getControl('effect').flash();
    const now = new Map(shownOf(troop));
    const gains = shownOf(before).flatMap(([id, value]) => (now.has(id) ? [now.get(id)! - value] : []));
    this.getControl('gains').text = gains.join('\n');
    this.fadeGains(0);
    this.fading = tweenValue(0, 1, fade, (alpha) => this.fadeGains(alpha), {
      ease: 'circInOut',
      yoyo: true,
      onEnd: () => this.hideGains(),
    });
  }

  private fadeGains(alpha: number) {
    for (const name of gainParts) {
      this.getControl(name).visible = true;
      this.getControl(name).alpha = alpha;
    }
  }

  private hideGains() {
    this.fading?.stop();
    for (const name of gainParts) this.getControl(name).visible = false;
  }

  private showSkill() {
    if (this.skill) void show('DialogbuduiJNtips', this.skill.id);
    else TipsManager.Instance.addTips('未找到该技能');
  }

  onPause() {
    super.onPause();
    this.hideGains();
  }
}

/** The attributes that are shown for this kind of troop. */
function shownOf({ id, sx }: Msg.buduiDB): [attribute: number, value: number][] {
  const shown = GameDBCfg.Instance.getTroopsCfg(id)?.arrayAttributeId.split(',').map(Number) ?? [];
  return sx.flatMap(({ shuxingid, shuxingnum }) => (shown.includes(shuxingid) ? [[shuxingid, shuxingnum]] : []));
}

declare module '../../framework/events' {
  interface Payloads {
    [GameEventType.buduiTypeChanged]: Msg.buduiDB;
  }
}
