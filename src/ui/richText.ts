/*
 * Turns markup into coloured pieces, lays them out through the label, and then places pictures
 * over the spans reserved for them. Taps are matched against the same spans to find a link, so
 * pictures and links both depend on the view's current layout.
 */
import { Picture } from '../engine/picture';
import { Callbacks } from './callbacks';
import type { ClickEvent } from './control';
import { Label } from './label';
import { legible } from './text/ink';
import { type Piece, parseMarkup } from './text/markup';
import type { Span } from './text/typeset';

export { escapeText } from './text/markup';

/**
 * Text with colours, sizes, links and pictures: `[color=#dbbe84]…[/color]`, `[size=24]…[/size]`, `<a href='…'>…</a>`,
 * `<img src='…'/>`, `<br/>`. Everything else shows as written. Pass text typed by players through `escapeText` first.
 */
export class RichText extends Label {
  /**
   * Reused by position: entry i shows the i-th picture span of the layout.
   */
  private readonly pictures: Picture[] = [];
  private readonly links = new Callbacks<string>();

  /** Runs with the target of the tapped link. The text's own `onClick` handlers then don't. */
  onLink(fn: (target: string) => void, owner: object): this {
    this.links.add(fn, owner);
    this.updateTouch();
    return this;
  }

  answer(event: ClickEvent): boolean {
    const target = this.linkAt(event);
    // A link without any `onLink` handler counts as ordinary text.
    if (target === undefined || !this.links.any) return super.answer(event);
    this.links.run(target);
    return true;
  }

  protected get wantsTouch(): boolean {
    // The `?.` covers a call from a base constructor, which runs before this class's fields are
    // set.
    return super.wantsTouch || this.links?.any;
  }

  protected piecesOf(text: string): Piece[] {
    const { ground } = this.look;
    const pieces = parseMarkup(text);
    // Pieces without a colour of their own stay without one.
    return ground ? pieces.map((piece) => ({ ...piece, color: piece.color && legible(piece.color, ground) })) : pieces;
  }

  protected arrange(): void {
    // Must come first, as the spans are read from the layout afterwards.
    super.arrange();
    const spans = this.spans.filter(({ piece }) => piece.picture);
    while (this.pictures.length > spans.length) this.pictures.pop()?.destroy();
    spans.forEach((span, i) => {
      this.pictures[i] ??= this.view!.addChild(new Picture());
      showPicture(this.pictures[i], span);
    });
  }

  private get spans(): readonly Span[] {
    const { layout } = this.view ?? {};
    return layout && 'spans' in layout ? layout.spans : [];
  }

  private linkAt({ x, y }: ClickEvent): string | undefined {
    if (!this.view) return undefined;
    const at = this.view.toLocal({ x, y });
    // With size 20 and baseline 30, a tap hits from y = 6 up to, but not including, 38.
    const hit = ({ x: left, baseline, size, width }: Span) =>
      at.x >= left && at.x < left + width && at.y >= baseline - size * 1.2 && at.y < baseline + size * 0.4;
    return this.spans.find((span) => span.piece.link && hit(span))?.piece.link;
  }
}

function showPicture(picture: Picture, { piece, x, baseline, size, width }: Span): void {
  picture.src = piece.picture as string;
  picture.width = width;
  picture.height = width;
  // Centres the square 0.38 of the text size above the baseline: size 20, baseline 30 and width 24
  // put its top at 10.4.
  picture.position.set(x, baseline - size * 0.38 - width / 2);
}
