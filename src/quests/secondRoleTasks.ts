import { showItem } from '../common/itemCell';
import { GameEventType } from '../constants/events';
import { SecondRoleTaskRequest, SecondRoleTaskState } from '../constants/quests';
import { BaseDialog } from '../framework/dialog';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';
import { goTo } from './goTo';

const { look, claim } = SecondRoleTaskRequest;
const { underWay, done } = SecondRoleTaskState;

/** What the hero and his companion have to do together. */
export class Dialogdierjueserenwu extends BaseDialog<'Dierjuese.Dialogdierjueserenwu'> {
  onInit() {
    super.onInit();
    this.getControl('n4').onClick(this.close, this);
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.dierjueseRenwu, this.refresh);
    send(new Msg.deputyRoleTaskUI({ operateType: look }));
  }

  private refresh({ drtUIAry: tasks }: Msg.deputyRoleTaskUIRet) {
    this.getControl('n36').fill(tasks, (row, task) => this.render(row, task));
  }

  private render(row: Component<'Dierjuese.TrialRow'>, task: Msg.deputyRoleTaskUIItem) {
    row.getChild('n1').text = task.descriStr;
    showItem(row.getChild('n6'), task.rewardAry[0], { tip: true });
    row.getChild('n7').visible = task.btnState === underWay;
    row.getChild('n3').visible = task.btnState === done;
    row.getChild('n5').visible = task.btnState !== underWay && task.btnState !== done;
    row.getChild('n7').onlyClick(() => this.onClickGO(task), this);
    row
      .getChild('n3')
      .onlyClick(() => send(new Msg.deputyRoleTaskUI({ operateType: claim, operateId: task.id })), this);
  }

  /** The list stays until the player is on his way. */
  private async onClickGO({ taskType, zhangjie, guanka }: Msg.deputyRoleTaskUIItem) {
    await goTo('second', taskType, { chapterId: zhangjie, guanKaId: guanka });
    this.close();
  }
}
