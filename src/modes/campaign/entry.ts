/*
 * Presents the selected level with its place, last monster and possible rewards, and turns taps
 * into a request to enter or into the sweep screen. `setData` must run before the panel is used,
 * because the entering and sweeping handlers work on the level stored there. The chosen difficulty
 * is the second piece of state: it decides which result permits a sweep, and it is sent along when
 * the dungeon is entered.
 */
import { GameCommonFunc } from '../../common/game';
import { showItem } from '../../common/itemCell';
import { Difficulty } from '../../constants/modes';
import { GameDBCfg } from '../../data/tables';
import { show } from '../../framework/dialogs';
import { TipsManager } from '../../framework/tips';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Waiting } from '../../net/requests';
import type { AnyComponent } from '../../ui/component';
import { createComponent } from '../../ui/packages';
import { Foe } from '../foe';
import type { CampaignLevelItem } from './levelNode';

/** The panel's controls. */
const part = {
  normal: 'n2',
  hero: 'n3',
  chapter: 'n14',
  level: 'n16',
  enter: 'n11',
  sweep: 'n12',
  close: 'n10',
} as const;

/** The first chapter has no hero difficulty. */
const easyChapter = 101;
/**
 * Five rewards fit. Further ids in the level's `Item` list aren't shown.
 */
const cells = ['n5', 'n6', 'n7', 'n8', 'n9'] as const;

/** Lies over the chapter's map: shows the chosen level, which can be entered or swept from here. */
export class EnterCampaignLevel {
  private readonly root = createComponent('zhanyi', 'jinruguanka');
  /**
   * Relies on `root` being declared first, as fields are initialised in the order they are
   * written.
   */
  private readonly foe = new Foe(this.root.getChild('foe'));
  private levelData?: Msg.zhanyizhengjieDB;
  private currentDifficulty = Difficulty.normal;

  /** `map` waits while the player is on the way into a dungeon. */
  constructor(
    screen: AnyComponent,
    private readonly map: Waiting,
  ) {
    // Paths such as 'jinruguanka.n11' find the panel by this name.
    this.root.name = 'jinruguanka';
    screen.addChild(this.root);
    this.root.setPosition((screen.width - this.root.width) / 2, (screen.height - this.root.height) / 2);
    this.root.grow = [0.5, 0.5, 0, 0];
    this.root.getChild(part.normal).onClick(() => this.onClickDifficulty(Difficulty.normal), this);
    this.root.getChild(part.hero).onClick(() => this.onClickDifficulty(Difficulty.hero), this);
    this.root.getChild(part.close).onClick(() => this.showEnter(false), this);
    this.root.getChild(part.enter).onClick(this.onClickEnter, this);
    this.root.getChild(part.sweep).onClick(this.onClickMopUp, this);
  }

  setData({ data, cfg }: CampaignLevelItem) {
    // Without data or a row the panel keeps the level it had.
    if (!data || !cfg) return;
    this.levelData = data;
    const [normal, hero] = [this.root.getChild(part.normal), this.root.getChild(part.hero)];
    // A newly chosen level starts on normal, even if hero was chosen for the one before.
    this.currentDifficulty = Difficulty.normal;
    normal.selected = true;
    hero.selected = false;
    // Needs the new level and the reset difficulty, both of which `isCanMopUp` reads.
    this.offerMopUp();
    normal.getChild('n2').visible = data.pingjipt > 0;
    hero.getChild('n2').visible = data.pingjiyx > 0;
    // Hero opens once the level has a result on normal: 90 and 0 points allow choosing hero,
    // though not sweeping on it.
    hero.enabled = data.pingjipt > 0 && cfg.DungeonId !== easyChapter;

    const words = (name: string) => GameCommonFunc.getCampaignIconURL('GKmingziicon', name);
    this.root.getChild(part.level).url = words(cfg.JinruIcon);
    this.root.getChild(part.chapter).url = words(`zhangjie_${cfg.DungeonId}`);
    this.showPlace(cfg.ID);
    this.showRewards(cfg.Item.split(',').map(Number));
  }

  /** Shows the dungeon's last monster, which is its strongest. */
  private showPlace(level: number) {
    const tables = GameDBCfg.Instance;
    const dungeon = tables.getCampaignDataCfg(level);
    // Takes the first id of a comma-separated list, so '11,12,13' gives 11, while the monster
    // below is the last one, 13.
    const stage = Number(dungeon?.NlevelSequence.split(',')[0]);
    this.root.getChild('land').url = `sprites/BG/${tables.getLvCfg(stage)?.featureID}.jpg`;
    // Not awaited: the rest of the panel is filled in without waiting for the monster.
    void this.foe.show(Number(dungeon?.MonsterID.split(',').at(-1)));
  }

  private showRewards(items: number[]) {
    for (const [i, name] of cells.entries()) {
      const cell = this.root.getChild(name);
      // Hides cells left over from a level with more rewards: with three ids, the last two of the
      // five are hidden. An id of 0 hides its cell too.
      cell.visible = !!items[i];
      if (items[i]) showItem(cell, { id: items[i] }, { tip: true });
    }
  }

  set waits(on: boolean) {
    this.root.waits = on;
  }

  showEnter(isShow: boolean) {
    this.root.visible = isShow;
  }

  private onClickDifficulty(difficulty: Difficulty) {
    this.currentDifficulty = difficulty;
    this.offerMopUp();
  }

  /** Gray, but not disabled: a tap explains why the level can't be swept yet. */
  private offerMopUp() {
    this.root.getChild(part.sweep).grayed = !this.isCanMopUp;
  }

  private get isCanMopUp() {
    // The defaults cover the time before the first `setData`, when nothing can be swept.
    const { pingjipt = 0, pingjiyx = 0 } = this.levelData ?? {};
    return (this.currentDifficulty === Difficulty.hero ? pingjiyx : pingjipt) > 0;
  }

  private onClickEnter() {
    const entry = new Msg.zhanyijinruguanka({ guanka: this.levelData!.guanka, leixing: this.currentDifficulty });
    // `map` stays blocked until the answer comes, so a second tap can't ask for another dungeon
    // meanwhile.
    ask(entry, 'zhanyijinruguankaRet', this.map);
  }

  private onClickMopUp() {
    if (!this.isCanMopUp) {
      TipsManager.Instance.addTips('需要通关后才可使用');
      return;
    }
    show('Dialogsaodang', { cfgId: this.levelData!.guanka, difficulty: this.currentDifficulty });
    // The level and the difficulty are kept; the panel is merely hidden.
    this.showEnter(false);
  }
}
