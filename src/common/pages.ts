import type { Control } from '../ui/control';

interface Turner {
  readonly previous: Control;
  readonly next: Control;
  /** "2/5" */
  readonly page?: { text: string | number };
}

/** Shows which page is open, and disables the arrows at the first and the last one. */
export function showPage({ previous, next, page }: Turner, at: number, of: number): void {
  if (page) page.text = `${at}/${of}`;
  previous.enabled = at > 1;
  next.enabled = at < of;
}

/** A list that is too long to be seen at once, and the arrows that turn its pages. */
export class Pages<Entry> {
  /** From 1. */
  page = 1;
  private entries: readonly Entry[] = [];

  constructor(
    private readonly perPage: number,
    private readonly turner: Turner,
    private readonly draw: (shown: readonly Entry[], first: number) => void,
  ) {
    turner.previous.onClick(() => this.turnTo(this.page - 1), this);
    turner.next.onClick(() => this.turnTo(this.page + 1), this);
  }

  /** Stays on the current page if it still exists. */
  show(entries: readonly Entry[], page = this.page): void {
    this.entries = entries;
    this.turnTo(page);
  }

  private turnTo(page: number): void {
    const pages = Math.ceil(this.entries.length / this.perPage);
    this.page = Math.max(Math.min(page, pages), 1);
    const first = (this.page - 1) * this.perPage;
    showPage(this.turner, this.page, pages);
    this.draw(this.entries.slice(first, first + this.perPage), first);
  }
}
