/*
 * Feeds the selected monster and shows the ovens. It draws from the shared model on resume and
 * again whenever the dialog announces a new list or new details. The chosen food is kept as an
 * index into the food buttons, and choosing one previews the experience it would add. Feeding only
 * sends a wish; the figures on screen change once the server's answer arrives as an event.
 */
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
import { driverOf } from '../../ui/driver';
import { CompanionFigures } from './figures';
import { OvenItem } from './ovens';
import { wishForChosen } from './request';
import { shareOf, showName } from './views';

/** The panel's controls. */
const part = {
  figure: 'n45',
  name: 'n40',
  level: 'n56',
  experience: 'n54.n4',
  experienceFed: 'n54.n5',
  experienceText: 'n54.n3',
  feed: 'n44',
  ovens: 'n53',
} as const;
const foodButtons = ['n41', 'n42', 'n43'] as const;
/** The frame of the chosen food. */
const chosen = 'n10';
/**
 * Lies outside the button indexes 0 to 2, so no frame matches it.
 */
const noFood = -1;

/** Feeds the chosen monster, and shows the ovens that bake its food. */
export class PanelGuaiGuaiFeeding extends BasePanel<'Guaiguai.Comweiyang'> {
  private readonly companions = model(DataGuaiGuai);
  private readonly figures = new CompanionFigures({ width: 300, height: 196 });
  private monster?: Msg.guaiguaidb;
  private food = noFood;
  /** The monster has reached the highest level that its stars allow. */
  private needsStar = false;
  private ovens: OvenItem[] = [];
  /** The last message about the ovens, and when it came. */
  private told?: Msg.guaiguaidakaimianban;
  private toldAt = 0;

  onInit() {
    for (const [i, name] of foodButtons.entries()) this.getControl(name).onClick(() => this.chooseFood(i), this);
    this.getControl(part.feed).onClick(this.feed, this);
    this.getControl(part.name).text = '虚位以待';
    this.getControl(part.level).text = '—';
    this.getControlByPath(part.experienceText).text = '';
  }

  onResume() {
    this.on(GameEventType.refreshSingleGuaiguai, this.showMonster);
    this.on(GameEventType.refreshMonsterList, this.onMonsterList);
    this.showOvens();
    this.showFoods();
    // There may be no selection yet; the placeholders from onInit then stay until the details
    // come.
    this.showMonster(this.companions.currentSelectMonster);
  }

  private onMonsterList() {
    this.showOvens();
    this.showFoods();
  }

  private showMonster(monster?: Msg.guaiguaidb) {
    if (!monster) return;
    this.monster = monster;
    this.figures.show([{ id: monster.id, at: this.getControl(part.figure) }]);
    const row = GameDBCfg.Instance.getGuaiGuaiCfg(monster.id);
    if (row) {
      const { lv, xlv, exp, maxexp } = monster;
      showName(this.getControl(part.name), row);
      this.getControl(part.level).text = lv;
      this.getControlByPath(part.experience).fillAmount = shareOf(exp, maxexp);
      this.getControlByPath(part.experienceText).text = `${exp}/${maxexp}`;
      // The limit is looked up by the number of stars. If one star allows level 40, a monster at
      // 40 turns the button from feeding to the next star.
      this.needsStar = lv === canStarUpLevel[xlv];
      this.getControl(part.feed).title = this.needsStar ? '升星' : '喂养';
    }
    // The preview adds to the monster's own experience, so it has to be worked out again for the
    // new values.
    this.showFoods();
  }

  private showFoods() {
    for (const [i, name] of foodButtons.entries()) {
      const { id } = companionFoods[i];
      const button = this.getControl(name);
      // If an item is listed twice, the last entry counts; one that is missing counts as 0.
      const count = this.companions.dataMain?.item.findLast((item) => item.id === id)?.n ?? 0;
      showItem(button, { id }, { count: String(count) });
      button.enabled = count > 0;
      // The last piece of the chosen food is gone, so the choice is dropped; otherwise the feed
      // button would go on asking for it.
      if (i === this.food && count === 0) {
        this.food = noFood;
        this.getControlByPath(part.experienceFed).fillAmount = 0;
      }
    }
    this.showChoice();
  }

  private chooseFood(index: number) {
    this.food = index;
    this.showChoice();
  }

  private showChoice() {
    for (const [i, name] of foodButtons.entries()) this.getControl(name).getChild(chosen).visible = i === this.food;
    const { monster } = this;
    if (this.food === noFood || !monster) return;
    // A monster with 50 of 200 experience and a food worth 100 gives a preview of 150 out of 200.
    const fed = monster.exp + companionFoods[this.food].exp;
    this.getControlByPath(part.experienceFed).fillAmount = shareOf(fed, monster.maxexp);
  }

  private feed() {
    // The star is checked first, so a monster at its limit needs no chosen food to get on.
    if (this.needsStar) void show('DialogGuaiGuaiStarUp');
    else if (this.food === noFood) TipsManager.Instance.addTips('请选择喂养物品');
    else wishForChosen(GuaiGuaiSendMsgType.LevelUpGuaiGuai, { id: companionFoods[this.food].id, num: 1 });
  }

  /** The ovens have gone on baking since the message came, also while another tab was shown. */
  private showOvens() {
    const { dataMain } = this.companions;
    if (!dataMain) return;
    // Compared by identity: showing the same message again keeps its arrival time, and only a new
    // object restarts the count.
    if (dataMain !== this.told) {
      this.told = dataMain;
      this.toldAt = plainClock.now;
    }
    // Rounded down to whole seconds: 2999 milliseconds count as 2.
    const since = Math.floor((plainClock.now - this.toldAt) / 1000);
    const list = this.getControl(part.ovens);
    this.ovens = [];
    list.itemRenderer = (place, cell) => {
      const oven = driverOf(cell, () => new OvenItem(cell));
      oven.refreshUI(dataMain.kaolu[place], since);
      this.ovens.push(oven);
    };
    // Setting the number draws the places, which refills the emptied array. A place beyond the
    // ovens received gets undefined and is drawn as locked.
    list.numItems = mostOvens;
  }

  onPause() {
    // Nothing is lost by stopping: onResume starts the countdowns again with the elapsed time
    // taken off.
    for (const oven of this.ovens) oven.stop();
  }

  onDestroy() {
    this.onPause();
    this.figures.destroy();
  }
}
