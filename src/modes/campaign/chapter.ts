/*
 * Shows one chapter of the campaign at a time and leads from its levels into a dungeon. On opening
 * it asks for the player's highest level, whose answer fills the chapter list and requests a first
 * chapter. A chapter's answer goes into the campaign model, and `refreshUI` draws it on the event
 * `guanqiaDataComplete`. Selecting a level raises another event that fills the entry panel. Level
 * nodes move between a shown list and a spare list, so changing chapters reuses them.
 */
import { GameCommonFunc } from '../../common/game';
import { GameEventType } from '../../constants/events';
import { DataCampaign } from '../../data/modes/campaign';
import type { ChapterRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import { Component } from '../../ui/component';
import { createComponent } from '../../ui/packages';
import { ChapterRewards } from './chapterRewards';
import { EnterCampaignLevel } from './entry';
import { CampaignLevelItem, levelRows } from './levelNode';

/** The screen's controls. */
const part = {
  close: 'n2',
  map: 'n63',
  chapters: 'n67',
  previous: 'n72',
  next: 'n73',
  chest: 'n64',
  taken: 'n66',
  rewards: 'n71',
} as const;

/** The levels lie above the map, and below all other controls. */
const placeOfNodes = 5;
const aboveSiblings = 10;

/** The chapter and the level that another screen leads to. */
interface Wanted {
  chapterId: number;
  guanKaId: number;
}

/** The campaign, a chapter at a time: its map with the levels, and what the whole chapter brings. */
export class DialogZhanyi extends BaseDialog<'zhanyi.DialogZhanyi'> {
  private readonly campaign = model(DataCampaign);
  private readonly itemRoot = new Component();
  /**
   * The nodes on the map, in level order. Nodes not in use wait in `campaignLevelItems`; a node is
   * in one of the two lists, not both.
   */
  private readonly currentShowItems: CampaignLevelItem[] = [];
  private readonly campaignLevelItems: CampaignLevelItem[] = [];
  private selectData?: Wanted;
  private arrayOpendCfgs: ChapterRow[] = [];
  private currentSelectChapterId = 0;
  private rewards!: ChapterRewards;
  private dialogEnter?: EnterCampaignLevel;

  onInit() {
    super.onInit();
    const map = this.getControl(part.map);
    this.itemRoot.node.name = 'RootItem';
    this.root!.addChildAt(this.itemRoot, placeOfNodes);
    this.itemRoot.setPosition(map.x, map.y).setSize(map.width, map.height);
    this.itemRoot.grow = map.grow;
    this.getControl(part.rewards).sortingOrder = aboveSiblings;
    // Has to exist before the chest's handler is attached below, since `this.rewards.open` is read
    // at that moment.
    this.rewards = new ChapterRewards(this.getControl(part.rewards), this.getControl(part.taken));

    this.getControl(part.close).onClick(this.close, this);
    this.getControl(part.chest).onClick(this.rewards.open, this.rewards);
    this.getControl(part.chest).getChild('n1').visible = false;
    this.getControl(part.previous).onClick(() => this.requestNeighbour(-1), this);
    this.getControl(part.next).onClick(() => this.requestNeighbour(1), this);
    this.getControl(part.chapters).onChange(this.onSelectChapter, this);
  }

  onResume(data?: Wanted) {
    super.onResume(data);
    this.selectData = data;
    this.hear('zhanyizuigaoguankaRet', this.onHighestLevelRet);
    this.hear('zhanyizhangjieRet', this.onChapterDataRet);
    this.hear('zhanyitongguanjiangliret', (msg) => this.rewards.refresh(msg));
    this.hear('zhanyijinruguankaRet', this.onEnterGuanqiaRet);
    this.on(GameEventType.guanqiaDataComplete, this.refreshUI);
    this.on(GameEventType.selectCampguanqia, this.refreshEnterDialog);
    // Asked last, when the handlers for the whole chain of answers are in place.
    ask(new Msg.zhanyizuigaoguanka(), 'zhanyizuigaoguankaRet');
  }

  private onHighestLevelRet(msg: Msg.zhanyizuigaoguankaRet) {
    this.campaign.setHighestLevel(msg);
    this.arrayOpendCfgs = this.campaign.getOpendChapters();
    const chapters = this.getControl(part.chapters);
    chapters.items = this.arrayOpendCfgs.map(({ Name, MinLevel, MaxLevel }) => `${Name}(${MinLevel}级-${MaxLevel}级)`);
    // With `||`, a chapter id of 0 counts as not given, just like a missing one, and the highest
    // chapter is requested.
    this.requestChapterData(this.selectData?.chapterId || this.campaign.currentHighestChapterId);
  }

  requestChapterData(zhangjie: number) {
    // Passing the screen itself makes `ask` switch its `waits`, which blocks the levels and the
    // entry panel but leaves the close button and the chapter controls usable.
    ask(new Msg.zhanyizhangjie({ zhangjie }), 'zhanyizhangjieRet', this);
  }

  /** While another chapter or a dungeon is on its way, neither the levels nor the panel about one of them take taps. */
  get waits() {
    return this.itemRoot.waits;
  }

  set waits(on: boolean) {
    this.itemRoot.waits = on;
    if (this.dialogEnter) this.dialogEnter.waits = on;
  }

  private get placeOfChapter() {
    return this.arrayOpendCfgs.findIndex(({ ID }) => ID === this.currentSelectChapterId);
  }

  /** Without an open neighbour this asks for chapter 0, which draws nothing: the chapter that is on its way still does. */
  private requestNeighbour(step: number) {
    const at = this.placeOfChapter;
    // The check for `at >= 0` matters before a chapter is drawn: -1 plus a step of 1 would
    // otherwise give index 0, the first chapter. Past either end the lookup gives undefined.
    const neighbour = at >= 0 && this.arrayOpendCfgs[at + step];
    if (neighbour) this.requestChapterData(neighbour.ID);
    else send(new Msg.zhanyizhangjie({ zhangjie: 0 }));
  }

  private onSelectChapter() {
    this.requestChapterData(this.arrayOpendCfgs[this.getControl(part.chapters).selectedIndex].ID);
  }

  private onChapterDataRet(msg: Msg.zhanyizhangjieRet) {
    this.getControl(part.chest).getChild('n1').visible = msg.quantongguan !== 0;
    this.campaign.setDicLevelData(msg);
  }

  private refreshUI(chapterId: number) {
    // Chapter 0 is the answer to a request without a neighbour. While a chapter is still awaited,
    // this answer is outdated: after requests for 102 and 101, the one for 102 is stored but not
    // drawn.
    if (chapterId === 0 || isAwaited('zhanyizhangjieRet')) return;
    this.currentSelectChapterId = chapterId;
    const at = this.placeOfChapter;
    this.getControl(part.chapters).selectedIndex = at;
    // With three open chapters, index 0 disables the previous button and index 2 the next one. A
    // chapter that isn't in the list has index -1 and leaves both enabled.
    this.getControl(part.previous).enabled = at !== 0;
    this.getControl(part.next).enabled = at < 0 || at < this.arrayOpendCfgs.length - 1;
    this.putNodesAway();
    const chapter = GameDBCfg.Instance.getChapterCfg(chapterId);
    if (chapter) this.drawChapter(chapter);
    this.rewards.ask(chapterId);
  }

  private drawChapter({ ID, Image }: ChapterRow) {
    this.getControl(part.map).url = GameCommonFunc.getCampaignIconURL('ditu', Image);
    for (const row of levelRows(ID)) {
      const item = this.campaignLevelItems.pop() ?? this.createNode();
      // Must come before `setData`, which may select the node at once: `refreshEnterDialog` marks
      // the chosen node by going through this list.
      this.currentShowItems.push(item);
      item.setData(row, this.campaign.getDicLevelData(row.ID));
    }
    // Runs after the loop, so the level another screen asked for replaces the one selected
    // automatically. A level without data is hidden and therefore not offered.
    const wanted = this.currentShowItems.find(({ cfg }) => cfg?.ID === this.selectData?.guanKaId);
    if (wanted?.data) wanted.dispatchSelectItem();
  }

  private createNode() {
    return new CampaignLevelItem(this.itemRoot.addChild(createComponent('zhanyi', 'guankaicon')));
  }

  private putNodesAway() {
    for (const item of this.currentShowItems) item.onCache();
    // Reversed because `pop` takes from the end: shown nodes A, B, C are stored as C, B, A and
    // come back as A, B, C, so nodes keep their order from chapter to chapter.
    this.campaignLevelItems.push(...this.currentShowItems.splice(0).reverse());
  }

  private refreshEnterDialog(selected: CampaignLevelItem) {
    for (const item of this.currentShowItems) item.setSelect(item === selected);
    // Created at the first selection and kept. The screen is also passed as the part that waits,
    // so entering a dungeon blocks the map and the panel alike.
    this.dialogEnter ??= new EnterCampaignLevel(this.root!, this);
    this.dialogEnter.setData(selected);
    this.dialogEnter.showEnter(true);
    globalThis.checkGuide?.();
  }

  private onEnterGuanqiaRet(msg: Msg.zhanyijinruguankaRet) {
    this.hide();
    // The model has to hold the dungeon before its screen is opened on the next line.
    this.campaign.setGuanQiaRet(msg);
    show('DIalogguanka');
  }

  onPause() {
    // Besides hiding the nodes, this stops the endless pulse of the next level, which would
    // otherwise run on behind a closed screen.
    this.putNodesAway();
    super.onPause();
  }
}
