/*
 * Replaces tags whose key is in the face table with image markup, and leaves unknown tags as they
 * were typed.
 */
import { GameDBCfg } from '../data/tables';

/** Turns emoji tags such as "[:12]" into pictures. */
export class EmojiParser {
  private readonly faces = new Set(GameDBCfg.Instance.getAllFaceKeys());

  parse(text: string) {
    return text.replace(/\[:([^\]]+)\]/g, (tag, key: string) =>
      this.faces.has(key) ? `<img src='sprites/Emoji/${key.toLowerCase()}.png'/>` : tag,
    );
  }
}
