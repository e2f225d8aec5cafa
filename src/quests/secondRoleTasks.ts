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

/** The controls of a task's row. */
const part = { text: 'n1', reward: 'n6', go: 'n7', claim: 'n3', claimed: 'n5' } as const;

/** Tasks that the hero and the second role do together. */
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
    row.getChild(part.text).text = task.descriStr;
    showItem(row.getChild(part.reward), task.rewardAry[0], { tip: true });
    row.getChild(part.go).visible = task.btnState === underWay;
    row.getChild(part.claim).visible = task.btnState === done;
    row.getChild(part.claimed).visible = task.btnState !== underWay && task.btnState !== done;
    row.getChild(part.go).onlyClick(() => this.onClickGO(task), this);
    row
      .getChild(part.claim)
      .onlyClick(() => send(new Msg.deputyRoleTaskUI({ operateType: claim, operateId: task.id })), this);
  }

  /** The list closes when the player is there. */
  private async onClickGO({ taskType, zhangjie, guanka }: Msg.deputyRoleTaskUIItem) {
    const way = goTo('second', taskType, { chapterId: zhangjie, guanKaId: guanka });
    await way;
    if (way) this.close();
  }
}
