/*
 * Builds a text from one sprite per character, each showing a print that other views may share.
 * Both show, which swaps the prints, and printed, which the print cache calls after a redraw, end
 * in lineUp, which derives all positions and the size afresh.
 */
import { Container, Sprite } from 'pixi.js';
import type { Piece } from './markup';
import { type Print, type Reader, returnPrint, takePrint } from './print';
import type { TextStyle } from './typeset';

/** Shows a text letter by letter. Each letter is drawn only once, so that a countdown costs nothing. */
export class DigitsView extends Container implements Reader {
  onResize?: () => void;
  readonly layout = { width: 0, height: 0 };

  private letters: Print[] = [];

  show(text: string, _pieces: () => readonly Piece[], style: TextStyle): void {
    const before = this.letters;
    this.letters = [...text].map((letter) => takePrint(letter, () => [{ text: letter }], style, this));
    // A repeated letter yields the same print twice but counts as one reader. So a print still in
    // use must not be returned: from 11 to 12, the print of 1 stays.
    for (const print of before) if (!this.letters.includes(print)) returnPrint(print, this);
    this.lineUp();
  }

  printed(): void {
    this.lineUp();
    this.onResize?.();
  }

  destroy(): void {
    for (const print of this.letters) returnPrint(print, this);
    super.destroy({ children: true });
  }

  private lineUp(): void {
    while (this.children.length < this.letters.length) this.addChild(new Sprite({ roundPixels: true }));
    while (this.children.length > this.letters.length) this.children[this.children.length - 1].destroy();
    this.layout.width = 0;
    this.letters.forEach(({ texture, margin, layout }, i) => {
      const sprite = this.children[i] as Sprite;
      sprite.texture = texture;
      sprite.position.set(this.layout.width - margin, -margin);
      // Adds the exact width, as rounded ones would widen the gaps.
      this.layout.width += layout.advance;
      this.layout.height = layout.height;
    });
  }
}
