import { BaseData, model } from '../framework/data';
import type { DataAlert } from './alert';

/** The questions that the player wants to hear no more. With the next login they come again: some of them cost diamonds. */
class DataSettled extends BaseData {
  readonly questions = new Set<string>();

  clear() {
    this.questions.clear();
  }
}

export const isSettled = ({ alertContent }: DataAlert) => model(DataSettled).questions.has(alertContent);

export const settle = ({ alertContent }: DataAlert) => void model(DataSettled).questions.add(alertContent);
