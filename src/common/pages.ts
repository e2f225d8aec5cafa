import type { Control } from '../ui/control';

interface Turner {
  readonly previous: Control;
  readonly next: Control;
  /** "2/5" */
  readonly page?: { text: string | number };
}

/** Which page of how many is open; an arrow that leads nowhere is off. */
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

  /** Whoever has turned to a page stays there, as long as there is one. */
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
