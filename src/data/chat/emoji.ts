import { GameDBCfg } from '../tables';

/** A sender's name is left as it is. In what players wrote, the brackets are escaped. */
const tags = /<a [^>]*>.*?<\/a>|(?:\[|&#91;):(?<key>[^\][&<>]+)(?:\]|&#93;)/g;

/** Turns emoji tags such as "[:12]" into pictures. All chats show their lines through it. */
export class EmojiParser {
  private readonly faces = new Set(GameDBCfg.Instance.getAllFaceKeys());

  parse(text: string) {
    return text.replace(tags, (tag, key: string | undefined) =>
      key && this.faces.has(key) ? `<img src='sprites/Emoji/${key.toLowerCase()}.png'/>` : tag,
    );
  }
}
