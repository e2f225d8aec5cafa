interface Bar {
  setRange(min: number, max: number, value: number): void;
  getChild(name: 'title'): { text: string | number };
}

/** Fills a bar and writes "3/5" on it. If nothing is needed, the bar is empty and has no text. */
export function showProgress(bar: Bar, done: number, needed: number): void {
  bar.setRange(0, needed, done);
  bar.getChild('title').text = needed > 0 ? `${done}/${needed}` : '';
}
