import { Sprite, Texture } from 'pixi.js';
import type { Piece } from './markup';
import { type Print, type Reader, returnPrint, takePrint } from './print';
import type { TextStyle, Typeset } from './typeset';

const nothing: Typeset = { width: 0, advance: 0, height: 0, lineCount: 0, spans: [] };

/** Shows one text. Its position is the top left corner of the layout. */
export class TextView extends Sprite implements Reader {
  allowChildren = true;
  /** Runs when the text has a new size because its font has loaded. */
  onResize?: () => void;

  private print?: Print;

  constructor() {
    super({ roundPixels: true });
  }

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
    const { print } = this;
    this.texture = print?.texture ?? Texture.EMPTY;
    if (print) this.anchor.set(print.margin / this.texture.width, print.margin / this.texture.height);
  }

  private letGo(): void {
    if (this.print) returnPrint(this.print, this);
    this.print = undefined;
  }
}
