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

/** The screen's controls. */
const part = {
  speaker: 'n1',
  speakerName: 'n3',
  question: 'n4',
  answers: 'n10',
  comment: 'n5',
  hint: 'hint',
} as const;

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

/** A locked chest. It asks one question after the other until the player answers one correctly. */
export class Dialogdati extends BaseDialog<'wabao.Dialogdati'> {
  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.wabaoDati, this.comment);
    this.ask();
  }

  private ask() {
    const question = GameDBCfg.Instance.getDatiCfg(CommonFunc.randomInt(1, questions));
    this.getControl(part.comment).visible = false;
    this.getControl(part.hint).visible = true;
    if (!question) return;
    this.getControl(part.speaker).url = question.lujing;
    this.getControl(part.speakerName).text = question.name;
    this.getControl(part.question).text = question.content;
    const list = this.getControl(part.answers);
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

  /** After each wrong answer the next question follows. After a right one the reward closes the screen. */
  private comment(answer: Answer) {
    const comment = this.getControl(part.comment);
    Object.assign(comment, comments[answer], { visible: true });
    this.getControl(part.hint).visible = false;
    if (answer === Answer.wrong) gameClock.once(untilNext, this, () => this.ask());
  }

  onPause() {
    super.onPause();
    gameClock.clearAll(this);
  }
}
