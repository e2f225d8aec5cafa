// biome-ignore-all format: one crest a line

interface Crest {
  /** A guild has this crest if its name contains one of these characters. */
  signs: string;
  glyph: string;
  /** Colour of the shield. */
  color: string;
}

/** The crests of guilds, which follow from their names. The first match counts. */
export const crests: Crest[] = [
  { signs: '猫喵咪', glyph: 'cat', color: '#d8863c' },
  { signs: '咕鸽鸟鹤雀燕鹰', glyph: 'bird-twitter', color: '#4f9ac0' },
  { signs: '食饭面粥锅饿厨', glyph: 'noodles', color: '#c4503a' },
  { signs: '铁匠锤矿工', glyph: 'anvil', color: '#64788c' },
  { signs: '星辰宇银河', glyph: 'star-formation', color: '#4a4f9c' },
  { signs: '雨露霖伞', glyph: 'raining', color: '#3f7f9a' },
  { signs: '灯烛夜城', glyph: 'lantern-flame', color: '#5a3f7a' },
  { signs: '月', glyph: 'moon-orbit', color: '#6a5aa8' },
  { signs: '花桃樱梅兰', glyph: 'lotus-flower', color: '#c8648a' },
  { signs: '酒茶醉杯', glyph: 'beer-stein', color: '#b07a34' },
  { signs: '龙', glyph: 'dragon-head', color: '#3c8a6a' },
  { signs: '虎狮', glyph: 'lion', color: '#c8782c' },
  { signs: '狼犬狗', glyph: 'wolf-head', color: '#5f6f86' },
  { signs: '兔', glyph: 'rabbit', color: '#b07a9c' },
  { signs: '火焰炎炉阳', glyph: 'campfire', color: '#b8402c' },
  { signs: '海浪船帆港湾鱼', glyph: 'sailboat', color: '#2f7f9c' },
  { signs: '剑刀侠战', glyph: 'crossed-swords', color: '#8c3a3a' },
  { signs: '弓箭', glyph: 'bow-arrow', color: '#4a7f4a' },
  { signs: '书文学诗', glyph: 'open-book', color: '#7a5a3c' },
  { signs: '山峰岭石', glyph: 'mountains', color: '#5a7a6a' },
  { signs: '风云雪', glyph: 'wind-slap', color: '#5a94b0' },
  { signs: '树林森叶木草', glyph: 'oak-leaf', color: '#4f8a3c' },
  { signs: '晨曦光明日', glyph: 'sunrise', color: '#d0902c' },
  { signs: '塔楼', glyph: 'lighthouse', color: '#3f6a94' },
  // For all other names
  { signs: '', glyph: 'lyre', color: '#94603c' },
  { signs: '', glyph: 'clover', color: '#3f8a4f' },
  { signs: '', glyph: 'acorn', color: '#a06a30' },
  { signs: '', glyph: 'crown', color: '#8a3f6a' },
  { signs: '', glyph: 'anchor', color: '#3a5f8a' },
  { signs: '', glyph: 'butterfly', color: '#7a5ab0' },
];

const plain = crests.filter(({ signs }) => !signs);

/** Returns the address of a guild's crest, or an empty text if there is no guild. */
export function crestOf(guild: string): string {
  if (!guild) return '';
  const own = crests.find(({ signs }) => [...signs].some((sign) => guild.includes(sign)));
  const sum = [...guild].reduce((sum, letter) => sum + letter.codePointAt(0)!, 0);
  return crestAddress(own ?? plain[sum % plain.length]);
}

export const crestAddress = ({ glyph }: Crest) => `sprites/Crest/${glyph}.png`;
