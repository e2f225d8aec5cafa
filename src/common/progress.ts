interface Bar {
  setRange(min: number, max: number, value: number): void;
  getChild(name: 'title'): { text: string | number };
}

/** "3/5", in a bar as full as that. One that has nothing to reach is empty, and says nothing. */
export function showProgress(bar: Bar, done: number, needed: number): void {
  bar.setRange(0, needed, done);
  bar.getChild('title').text = needed > 0 ? `${done}/${needed}` : '';
}
