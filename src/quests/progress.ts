import type { ProgressBar } from '../ui/progressBar';

/** "3/5", in a bar as full as that. */
export function showProgress(
  bar: ProgressBar<'Common.ProgressJade'> | ProgressBar<'Common.ProgressGold'>,
  done: number,
  needed: number,
): void {
  bar.setRange(0, needed, done);
  bar.getChild('title').text = `${done}/${needed}`;
}
