import type { RandomNameRow, Table } from '../../src/data/rows';
import { rows } from './rows';

const first = '云 风 星 月 霜 晴 雾 雪 林 川 墨 青 白 苏 叶 江 南 秦 温 顾 沈 陆 洛 花 鹿 夏 秋 楚 云中 晨曦 暮色 北辰 流萤 听雨 长歌 踏雪'.split(' ');
const male = '逐风 惊鸿 问天 凌霄 无痕 破军 长空 千山 铁衣 归舟 执剑 远山 怀瑾 行舟 止戈 承影 若谷 云起 知秋 望川 听澜 寒星 御风 明远 清河 石头 阿福 大米 小虎 团子 不语 未央 子衿 青锋 半夏 木木'.split(' ');
const female = '清歌 如烟 听雪 含霜 采薇 惜月 若兰 初晴 浅浅 梨落 盈袖 紫苏 锦瑟 织梦 流萤 念念 小满 桃夭 青黛 雨眠 晚晴 白露 芷若 云裳 秋水 团团 糖糖 果果 喵喵 鱼鱼 棠梨 茉莉 星眠 半夏 阿宝 灵犀'.split(' ');

export const randomNames: Table<RandomNameRow> = rows(
  first.map((firstname, i) => ({ firstname, secondnamemale: male[i], secondnamefemale: female[i] })),
);
