import { comeInTurn, showItem } from '../common/itemCell';
import { DataHuoDongRili } from '../data/functions/calendar';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { DialogMgr, show } from '../framework/dialogs';
import { SceneMgr } from '../framework/scenes';
import { TipsManager } from '../framework/tips';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import { isAwaited } from '../net/requests';
import type { Component } from '../ui/component';

type Day = Msg.huodongriliRet['weekAry'][number];
type Activity = Day['activityAry'][number];

const cnWords = ['一', '二', '三', '四', '五', '六', '日'];
const [week, detail] = [0, 1];

/** How the sky looks at that hour. */
const skyAt = (hour: number) => (hour < 5 || hour >= 19 ? 'night' : hour < 10 ? 'dawn' : hour < 14 ? 'noon' : 'dusk');

/** The screens open when the server has answered, unless the player has gone on meanwhile. */
export class ActivityCalLogic {
  private static instance?: ActivityCalLogic;

  static get Instance() {
    ActivityCalLogic.instance ??= new ActivityCalLogic();
    return ActivityCalLogic.instance;
  }

  private readonly dataCal = model(DataHuoDongRili);
  /** Where the player has asked for the calendar. */
  private scene = '';

  private constructor() {
    const { event } = this.dataCal;
    event.addListener(DataHuoDongRili.Event_DataHuoDongRili_OpenView, this.openWeek, this);
    event.addListener(DataHuoDongRili.Event_Dialoghuodongxiangxi_OpenView, this.openDetail, this);
  }

  openCalView() {
    this.scene = SceneMgr.Instance.curSceneName;
    ask(new Msg.huodongrili({ type: week }), 'huodongriliRet');
  }

  private openWeek() {
    if (this.scene === SceneMgr.Instance.curSceneName) void show('Dialoghuodongrili');
  }

  private openDetail() {
    const isHere = DialogMgr.Instance.dialogVisiable('Dialoghuodongrili');
    if (isHere && !isAwaited('hdrlClickRet')) void show('Dialoghuodongxiangxi');
  }
}

/** A column for each day of the week, today's marked. */
export class Dialoghuodongrili extends BaseDialog<'huodongrili.Dialoghuodongrili'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
  }

  onResume() {
    super.onResume();
    const { timStrAry = [], weekAry = [], today = 0 } = model(DataHuoDongRili).huodongriliRet ?? {};
    this.getControl('timeList').fill(timStrAry, (cell, time) => {
      cell.getChild('time').text = time;
    });
    const days = this.getControl('allActivityList');
    days.itemProvider = (i) => `ui://huodongrili/${weekAry[i].weekDay === today ? 'Today' : 'DayColumn'}`;
    days.fill(weekAry, (cell, day) => this.renderDay(cell, day, day.weekDay === today));
  }

  /** An activity of every day at the same hour. It is drawn paler, since it sets no day apart. */
  private isDaily({ name, hour }: Activity) {
    const { weekAry = [] } = model(DataHuoDongRili).huodongriliRet ?? {};
    return weekAry.every(({ activityAry }) => activityAry.some((one) => one.name === name && one.hour === hour));
  }

  private renderDay(cell: Component<'huodongrili.DayColumn'>, { weekDay, activityAry }: Day, isToday: boolean) {
    const shade = isToday ? 1 : 0;
    cell.getChild('title').text = `周${cnWords[weekDay - 1] ?? ''}`;
    cell.getChild('header').url = `ui://huodongrili/xiao_${shade}`;
    const inOrder = activityAry.sort((a, b) => a.hour - b.hour);
    cell.getChild('list').fill(inOrder, (row, activity) => {
      const { name, hour, high } = activity;
      row.getChild('ground').url = `ui://huodongrili/da_${shade}`;
      row.getChild('view').url = `ui://huodongrili/${skyAt(hour)}`;
      row.getChild('name').text = name;
      row.getChild('name').alpha = isToday || !this.isDaily(activity) ? 1 : 0.55;
      row.getChild('ring').visible = high === 1;
      row.onlyClick(() => this.gotoClick(weekDay, hour), this);
    });
  }

  private gotoClick(weekDay: number, hour: number) {
    send(new Msg.huodongrili({ type: detail, weekDay, hour }), 'hdrlClickRet');
  }
}

/** What an activity is about, and the way there. */
export class Dialoghuodongxiangxi extends BaseDialog<'huodongrili.Dialoghuodongxiangxi'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('go').onClick(this.goToBtnClick, this);
  }

  onResume() {
    super.onResume();
    const { name, timePhase, descrStr, rewardAry = [] } = model(DataHuoDongRili).hdrlClickRet ?? {};
    this.getControl('title').text = name ?? '';
    this.getControl('time').text = timePhase ?? '';
    this.getControl('text').text = descrStr ?? '';
    this.getControl('itemGiftList').fill(rewardAry, (cell, reward, i) => {
      showItem(cell, reward, { tip: true });
      comeInTurn(cell, i);
    });
  }

  private goToBtnClick() {
    const { isOpen, interface: action = '' } = model(DataHuoDongRili).hdrlClickRet ?? {};
    if (!isOpen) {
      TipsManager.Instance.addTips('功能暂未开放');
      return;
    }
    this.doAction(action);
    this.close();
    DialogMgr.Instance.destroyDialog('Dialoghuodongrili');
  }

  /** The server may name several kinds of action; only `openDialog` does anything. */
  private doAction(action: string) {
    const [kind, screen] = action.split('`');
    if (kind === 'openDialog' && screen) void DialogMgr.Instance.showDialog(screen);
  }
}
