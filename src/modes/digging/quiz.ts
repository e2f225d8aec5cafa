import { GameEventType } from '../../constants/events';
import { DigRequest } from '../../constants/modes';
import type { QuizRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { CommonFunc } from '../../framework/common';
import { BaseDialog } from '../../framework/dialog';
import { raise } from '../../framework/events';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const questions = 6;
const untilNext = 2000;

enum Answer {
  right = 1,
  wrong,
}

const marks = { [Answer.right]: 'ui://wabao/2', [Answer.wrong]: 'ui://wabao/1' };
const comments = {
  [Answer.right]: { text: '回答正确，两秒后获得奖励', color: '#FFFFFF' },
  [Answer.wrong]: { text: '回答错误，两秒后继续下一题', color: '#de1616' },
};

/** A box that opens for a right answer. It asks until it gets one. */
export class Dialogdati extends BaseDialog<'wabao.Dialogdati'> {
  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.wabaoDati, this.comment);
    this.ask();
  }

  private ask() {
    const question = GameDBCfg.Instance.getDatiCfg(CommonFunc.randomInt(1, questions));
    this.getControl('n5').visible = false;
    this.getControl('hint').visible = true;
    if (!question) return;
    this.getControl('n1').url = question.lujing;
    this.getControl('n3').text = question.name;
    this.getControl('n4').text = question.content;
    const list = this.getControl('n10');
    const { anwser1, anwser2, anwser3, anwser4 } = question;
    const answers = [anwser1, anwser2, anwser3, anwser4];
    list.fill(answers, (row, answer, i) => {
      row.getChild('n1').text = answer;
      row.getChild('n2').url = '';
      row.onlyClick(() => this.answer(i + 1, row, question), this);
    });
  }

  private answer(number: number, row: Component<'wabao.AnswerRow'>, { correctanwser }: QuizRow) {
    const answer = number === correctanwser ? Answer.right : Answer.wrong;
    row.getChild('n2').url = marks[answer];
    if (answer === Answer.right) send(new Msg.wabaokaishi({ type: DigRequest.outcome }));
    raise(GameEventType.wabaoDati, answer);
  }

  /** After the right answer the reward closes the box. */
  private comment(answer: Answer) {
    const comment = this.getControl('n5');
    Object.assign(comment, comments[answer], { visible: true });
    this.getControl('hint').visible = false;
    gameClock.clearAll(this);
    if (answer === Answer.wrong) gameClock.once(untilNext, this, this.ask);
  }

  onPause() {
    super.onPause();
    gameClock.clearAll(this);
  }
}
