import { laboratories, plot } from '../../art/pictures/homeTown';
import { room, stillSize, stills } from '../../art/pictures/laboratory';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

const view = (name: string, size: { width: number; height: number }, devices: number): Named => [
  name,
  painting(size.width, size.height, () => room(size, devices), 1.5),
];

export const pictures = (): Named[] => [
  ...stills.map((paint, i): Named => [`shiyan_${i + 1}`, painting(stillSize.width, stillSize.height, paint, 2)]),
  view('room', { width: 660, height: 264 }, 3),
  view('bay', { width: 262, height: 188 }, 1),
  ...laboratories.map((paint, i): Named => [`house_${i + 1}`, painting(plot.width, plot.height, paint, 1.5)]),
];
