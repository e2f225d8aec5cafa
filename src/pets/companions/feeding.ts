import { showItem } from '../../common/itemCell';
import { canStarUpLevel, companionFoods, GuaiGuaiSendMsgType, mostOvens } from '../../constants/companions';
import { GameEventType } from '../../constants/events';
import { DataGuaiGuai } from '../../data/pets/companions';
import { GameDBCfg } from '../../data/tables';
import { plainClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import { TipsManager } from '../../framework/tips';
import type { Msg } from '../../net/messages';
import { CompanionFigures } from './figures';
import { OvenItem } from './ovens';
import { wishForChosen } from './request';
import { shareOf, showName } from './views';

const foodButtons = ['n41', 'n42', 'n43'] as const;
const noFood = -1;

/** Something good out of the ovens, for whoever is hungry. */
export class PanelGuaiGuaiFeeding extends BasePanel<'Guaiguai.Comweiyang'> {
  private readonly companions = model(DataGuaiGuai);
  private readonly figures = new CompanionFigures({ width: 300, height: 196 });
  private monster?: Msg.guaiguaidb;
  private food = noFood;
  /** It has grown as far as its stars let it. */
  private needsStar = false;
  private ovens: OvenItem[] = [];
  /** The server's last word about the ovens, and when it came. */
  private told?: Msg.guaiguaidakaimianban;
  private toldAt = 0;

  onInit() {
    for (const [i, name] of foodButtons.entries()) this.getControl(name).onClick(() => this.chooseFood(i), this);
    this.getControl('n44').onClick(this.feed, this);
    this.getControl('n40').text = '虚位以待';
    this.getControl('n56').text = '—';
    this.getControl('n54').getChild('n3').text = '';
  }

  onResume() {
    this.on(GameEventType.refreshSingleGuaiguai, this.showMonster);
    this.on(GameEventType.refreshMonsterList, this.onMonsterList);
    this.showOvens();
    this.showFoods();
    this.showMonster(this.companions.currentSelectMonster);
  }

  private onMonsterList() {
    this.showOvens();
    this.showFoods();
  }

  private showMonster(monster?: Msg.guaiguaidb) {
    if (!monster) return;
    this.monster = monster;
    this.figures.show([{ id: monster.id, at: this.getControl('n45') }]);
    const row = GameDBCfg.Instance.getGuaiGuaiCfg(monster.id);
    if (row) {
      const { lv, xlv, exp, maxexp } = monster;
      showName(this.getControl('n40'), row);
      this.getControl('n56').text = lv;
      const bar = this.getControl('n54');
      bar.getChild('n4').fillAmount = shareOf(exp, maxexp);
      bar.getChild('n3').text = `${exp}/${maxexp}`;
      this.needsStar = lv === canStarUpLevel[xlv];
      this.getControl('n44').title = this.needsStar ? '升星' : '喂养';
    }
    this.showFoods();
  }

  private showFoods() {
    for (const [i, name] of foodButtons.entries()) {
      const { id } = companionFoods[i];
      const button = this.getControl(name);
      const count = this.companions.dataMain?.item.findLast((item) => item.id === id)?.n ?? 0;
      showItem(button, { id }, { count: String(count) });
      button.enabled = count > 0;
      if (i === this.food && count === 0) {
        this.food = noFood;
        this.getControl('n54').getChild('n5').fillAmount = 0;
      }
    }
    this.showChoice();
  }

  private chooseFood(index: number) {
    this.food = index;
    this.showChoice();
  }

  private showChoice() {
    for (const [i, name] of foodButtons.entries()) this.getControl(name).getChild('n10').visible = i === this.food;
    const { monster } = this;
    if (this.food === noFood || !monster) return;
    const fed = monster.exp + companionFoods[this.food].exp;
    this.getControl('n54').getChild('n5').fillAmount = shareOf(fed, monster.maxexp);
  }

  private feed() {
    if (this.needsStar) void show('DialogGuaiGuaiStarUp');
    else if (this.food === noFood) TipsManager.Instance.addTips('请选择喂养物品');
    else wishForChosen(GuaiGuaiSendMsgType.LevelUpGuaiGuai, { id: companionFoods[this.food].id, num: 1 });
  }

  /** Those at work have gone on baking while another tab was shown. */
  private showOvens() {
    const { dataMain } = this.companions;
    if (!dataMain) return;
    if (dataMain !== this.told) {
      this.told = dataMain;
      this.toldAt = plainClock.now;
    }
    const since = Math.floor((plainClock.now - this.toldAt) / 1000);
    const list = this.getControl('n53');
    this.ovens = [];
    list.itemRenderer = (place, cell) => {
      cell.data ??= new OvenItem(cell);
      const oven = cell.data as OvenItem;
      oven.refreshUI(dataMain.kaolu[place], since);
      this.ovens.push(oven);
    };
    list.numItems = mostOvens;
  }

  onPause() {
    for (const oven of this.ovens) oven.stop();
  }

  onDestroy() {
    this.onPause();
    this.figures.destroy();
  }
}
