import { GameCommonFunc } from '../../common/game';
import { GameEventType } from '../../constants/events';
import { DataCampaign } from '../../data/modes/campaign';
import type { ChapterRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { Component } from '../../ui/component';
import { createComponent } from '../../ui/packages';
import { ChapterRewards } from './chapterRewards';
import { EnterCampaignLevel } from './entry';
import { CampaignLevelItem, levelRows } from './levelNode';

/** Above the map, below whatever else stands on the screen. */
const placeOfNodes = 5;
const aboveSiblings = 10;

interface Wanted {
  chapterId: number;
  guanKaId: number;
}

/** The campaign, a chapter at a time: its map with the levels, and what the whole chapter brings. */
export class DialogZhanyi extends BaseDialog<'zhanyi.DialogZhanyi'> {
  private readonly campaign = model(DataCampaign);
  private readonly itemRoot = new Component();
  private readonly currentShowItems: CampaignLevelItem[] = [];
  private readonly campaignLevelItems: CampaignLevelItem[] = [];
  private selectData?: Wanted;
  private arrayOpendCfgs: ChapterRow[] = [];
  private currentSelectChapterId = 0;
  private rewards!: ChapterRewards;
  private dialogEnter?: EnterCampaignLevel;

  onInit() {
    super.onInit();
    const map = this.getControl('n63');
    this.itemRoot.node.name = 'RootItem';
    this.root!.addChildAt(this.itemRoot, placeOfNodes);
    this.itemRoot.setPosition(map.x, map.y).setSize(map.width, map.height);
    this.itemRoot.grow = map.grow;
    this.getControl('n71').sortingOrder = aboveSiblings;
    this.rewards = new ChapterRewards(this.getControl('n71'), this.getControl('n66'));

    this.getControl('n2').onClick(this.close, this);
    this.getControl('n64').onClick(this.rewards.open, this.rewards);
    this.getControl('n64').getChild('n1').visible = false;
    this.getControl('n72').onClick(() => this.requestNeighbour(-1), this);
    this.getControl('n73').onClick(() => this.requestNeighbour(1), this);
    this.getControl('n67').onChange(this.onSelectChapter, this);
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
    send(new Msg.zhanyizuigaoguanka());
  }

  private onHighestLevelRet(msg: Msg.zhanyizuigaoguankaRet) {
    this.campaign.setHighestLevel(msg);
    this.arrayOpendCfgs = this.campaign.getOpendChapters();
    const chapters = this.getControl('n67');
    chapters.items = this.arrayOpendCfgs.map(({ Name, MinLevel, MaxLevel }) => `${Name}(${MinLevel}级-${MaxLevel}级)`);
    this.requestChapterData(this.selectData?.chapterId || this.campaign.currentHighestChapterId);
  }

  requestChapterData(zhangjie: number) {
    send(new Msg.zhanyizhangjie({ zhangjie }));
  }

  private get placeOfChapter() {
    return this.arrayOpendCfgs.findIndex(({ ID }) => ID === this.currentSelectChapterId);
  }

  /** A chapter that is not open yet has none: chapter 0 draws nothing. */
  private requestNeighbour(step: number) {
    const at = this.placeOfChapter;
    this.requestChapterData((at >= 0 && this.arrayOpendCfgs[at + step]?.ID) || 0);
  }

  private onSelectChapter() {
    this.requestChapterData(this.arrayOpendCfgs[this.getControl('n67').selectedIndex].ID);
  }

  private onChapterDataRet(msg: Msg.zhanyizhangjieRet) {
    this.getControl('n64').getChild('n1').visible = msg.quantongguan !== 0;
    this.campaign.setDicLevelData(msg);
  }

  private refreshUI(chapterId: number) {
    if (chapterId === 0) return;
    this.currentSelectChapterId = chapterId;
    const at = this.placeOfChapter;
    this.getControl('n67').selectedIndex = at;
    this.getControl('n72').enabled = at !== 0;
    this.getControl('n73').enabled = at < 0 || at < this.arrayOpendCfgs.length - 1;
    this.putNodesAway();
    const chapter = GameDBCfg.Instance.getChapterCfg(chapterId);
    if (chapter) this.drawChapter(chapter);
    this.rewards.ask(chapterId);
  }

  private drawChapter({ ID, Image }: ChapterRow) {
    this.getControl('n63').url = GameCommonFunc.getCampaignIconURL('ditu', Image);
    for (const row of levelRows(ID)) {
      const item = this.campaignLevelItems.pop() ?? this.createNode();
      this.currentShowItems.push(item);
      item.setData(row, this.campaign.getDicLevelData(row.ID));
    }
    const wanted = this.currentShowItems.find(({ cfg }) => cfg?.ID === this.selectData?.guanKaId);
    if (wanted?.data) wanted.dispatchSelectItem();
  }

  private createNode() {
    return new CampaignLevelItem(this.itemRoot.addChild(createComponent('zhanyi', 'guankaicon')));
  }

  private putNodesAway() {
    for (const item of this.currentShowItems) item.onCache();
    this.campaignLevelItems.push(...this.currentShowItems.splice(0).reverse());
  }

  private refreshEnterDialog(selected: CampaignLevelItem) {
    for (const item of this.currentShowItems) item.setSelect(item === selected);
    this.dialogEnter ??= new EnterCampaignLevel(this.root!);
    this.dialogEnter.setData(selected);
    this.dialogEnter.showEnter(true);
    globalThis.checkGuide?.();
  }

  private onEnterGuanqiaRet(msg: Msg.zhanyijinruguankaRet) {
    this.hide();
    this.campaign.setGuanQiaRet(msg);
    show('DIalogguanka');
  }

  onPause() {
    this.putNodesAway();
    super.onPause();
  }
}
