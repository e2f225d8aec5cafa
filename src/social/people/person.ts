import { sexName } from '../../common/names';
import { headOf } from '../../common/portraits';
import { Sex } from '../../constants/figures';
import type { AnyComponent } from '../../ui/component';
import type { Label } from '../../ui/label';

interface Portrait {
  readonly sex: number;
  readonly job: number;
}

export interface Person extends Portrait {
  readonly name: string;
  readonly lv: number;
  readonly zhanli: number;
}

export function showSex(label: Label, sex: number) {
  label.text = sexName(sex);
  label.color = sex === Sex.Male ? '#0099FF' : '#FF00FF';
}

export function showOnline(label: Label, state: number) {
  label.text = state === 1 ? '在线' : '离线';
  label.color = state === 1 ? '#1db103' : '#c8c7c7';
}

/** Fills the controls that the rows of all lists of people share. */
export function showPerson(row: AnyComponent, person: Person) {
  row.getChild('n2').url = headOf(person);
  row.getChild('n4').text = person.lv;
  row.getChild('n5').text = person.name;
  row.getChild('n7').text = person.zhanli;
  showSex(row.getChild('n8'), person.sex);
}
