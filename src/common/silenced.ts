import { BaseData, model } from '../framework/data';
import type { DataAlert } from './alert';

/** The questions that the player wants to hear no more. With the next login they come again: some of them cost diamonds. */
class DataSilenced extends BaseData {
  readonly questions = new Set<string>();

  clear() {
    this.questions.clear();
  }
}

export const isSilenced = ({ alertContent }: DataAlert) => model(DataSilenced).questions.has(alertContent);

export const silence = ({ alertContent }: DataAlert) => void model(DataSilenced).questions.add(alertContent);
