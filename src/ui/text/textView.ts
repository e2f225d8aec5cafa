import { Container, Sprite, Texture } from 'pixi.js';
import type { Piece } from './markup';
import { type Print, type Reader, returnPrint, takePrint } from './print';
import type { TextStyle, Typeset } from './typeset';

const nothing: Typeset = { width: 0, advance: 0, height: 0, lineCount: 0, spans: [] };

/** Shows one text. Its own place is the top left corner of the layout. */
export class TextView extends Container implements Reader {
  /** Runs when the size of the text has changed by itself. */
  onResize?: () => void;

  private readonly sprite = this.addChild(new Sprite({ roundPixels: true }));
  private print?: Print;

  get layout(): Typeset {
    return this.print?.layout ?? nothing;
  }

  show(text: string, pieces: () => readonly Piece[], style: TextStyle): void {
    const print = text ? takePrint(text, pieces, style, this) : undefined;
    if (print === this.print) return;
    this.letGo();
    this.print = print;
    this.update();
  }

  printed(): void {
    this.update();
    this.onResize?.();
  }

  destroy(): void {
    this.letGo();
    super.destroy({ children: true });
  }

  private update(): void {
    const { print, sprite } = this;
    sprite.texture = print?.texture ?? Texture.EMPTY;
    if (print) sprite.position.set(-print.margin, -print.margin);
  }

  private letGo(): void {
    if (this.print) returnPrint(this.print, this);
    this.print = undefined;
  }
}
