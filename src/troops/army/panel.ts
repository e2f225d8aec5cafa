import { GameEventType } from '../../constants/events';
import { DataBuDui } from '../../data/troops/troops';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import { TipsManager } from '../../framework/tips';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { Parade } from './parade';
import { BuDuiItem } from './post';

const formations = [1, 2, 3, 4] as const;
const done = 1;
const formationTips = ['没有当前位置', '换位成功'];

/** The player's troops: which one goes into battle, and the formation of all who fight. */
export class DialogBudui extends BasePanel<'budui.DialogBudui'> {
  private readonly data = model(DataBuDui);
  private parade!: Parade;
  private posts: BuDuiItem[] = [];
  /** The formations asked for, in the order in which their answers come. */
  private asked: number[] = [];

  onInit() {
    this.parade = new Parade(this.getControl('field'));
    this.posts = (['row1', 'row2', 'row3'] as const).map((name) => new BuDuiItem(this.getControl(name)));
    for (const post of this.posts) post.setInfo();
    for (const id of formations) this.getControl(`formation${id}`).onChange(() => this.askFormation(id), this);
    this.getControl('recruit').onClick(() => void show('Diaglogbinglibuchong'), this);
  }

  onResume() {
    this.asked = [];
    this.hear('playzhanweigaibianRet', this.onFormationRet);
    this.hear('buduichuzhanRet', this.onDeployRet);
    this.on(GameEventType.onBuduihuoqushujuRet, this.refresh);
    this.on(GameEventType.buduiZhaoMuSuccess, this.refreshPosts);
    this.on(GameEventType.buduiLevelUpSuccess, this.refreshPosts);
    ask(new Msg.buduihuoqushuju(), 'buduihuoqushujuRet', this.root);
  }

  private refresh() {
    this.selectFormation();
    this.parade.refresh();
    this.refreshPosts();
  }

  private selectFormation() {
    for (const id of formations) this.getControl(`formation${id}`).selected = id === this.data.playerPos;
  }

  private refreshPosts() {
    const troops = [...this.data.haveBuduiDB.values()];
    for (const [i, post] of this.posts.entries()) post.setInfo(troops[i]);
    this.parade.lineUp();
  }

  private askFormation(id: number) {
    this.asked.push(id);
    send(new Msg.playzhanweigaibian({ id }));
  }

  private onFormationRet({ error }: Msg.playzhanweigaibianRet) {
    const id = this.asked.shift();
    if (formationTips[error]) TipsManager.Instance.addTips(formationTips[error]);
    if (error === done && id) {
      this.data.playerPos = id;
      this.parade.lineUp();
    }
    // While an answer is missing, the formation that was tapped last may still be granted.
    if (this.asked.length === 0) this.selectFormation();
  }

  private onDeployRet({ error, id }: Msg.buduichuzhanRet) {
    if (error !== done) {
      TipsManager.Instance.addTips('未找到部队');
      return;
    }
    TipsManager.Instance.addTips(id ? '出战成功' : '已休息该部队');
    for (const post of this.posts) post.refreshState();
    this.parade.lineUp();
  }

  onDestroy() {
    this.parade.destroy();
  }
}
