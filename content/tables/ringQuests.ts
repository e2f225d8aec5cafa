// biome-ignore-all format: one errand a line
import { Currency, ItemId, type RewardId } from '../../src/constants/items';
import { ringGiver } from '../../src/constants/quests';
import type { RingLotteryRow, RingQuestRow, Table } from '../../src/data/rows';
import { items } from './items';
import { rows } from './rows';

/** How the client leads to it. */
enum Way {
  npc = 1,
  stars = 2,
  barracks = 3,
  fight = 4,
  giver = 10,
}

/**
 * The herb picker's errand is the one gathering row, and this number ends up in its `proceed`; its
 * target text is fixed in `ringQuests`.
 */
const gatherer = 10032;

/**
 * `id` is also the key of the step's row in `ringQuests`, so words and requirements are joined by
 * that number alone.
 */
interface Step {
  id: number;
  does: 'talk' | 'fight' | 'gather' | 'recruit' | 'drawStar';
  times: number;
}

type Errand = [npc: number, name: string, target: string, words: string];

/**
 * The place in this list makes the id: the first errand is 11001 and the 24th is 11024. Add new
 * ones at the end, since one put in the middle shifts the ids of all after it, both here and in
 * `ringSteps`.
 */
const parcels: Errand[] = [
  [10005, '迟到的锤柄', '把新锤柄交给铁匠巴朗', '总算来了！旧锤柄昨天飞了出去，差点掀掉镇长的帽子。'],
  [10006, '一串铜铃', '把铜铃送到金多多的杂货铺', '挂在门口，客人一进来就响。你听——这是钱的声音。'],
  [10008, '老花镜', '把修好的眼镜还给老镇长', '哦！原来你长这个样子。上回我还当你是阿丝娜呢。'],
  [10009, '露水一瓶', '把晨露送给药师青萝', '放在阴凉处就好。对了，你的靴子沾着泥，别踩我的药。'],
  [10010, '一只舞鞋', '把舞鞋送还给绯樱', '另一只还在脚上！我单脚跳了一上午，他们以为是新舞步。'],
  [10011, '忘掉的结局', '替说书人带去故事的最后一页', '原来龙没有死！糟糕，我已经讲了二十年了。'],
  [10014, '一筐胡萝卜', '把胡萝卜送到驿站', '它认得你了，以后雇车给你算便宜些——它说的，不是我说的。'],
  [10018, '一包花种', '把花种带给花匠', '包上写的是向日葵，摸着却像蓝铃花。种下去就知道了。'],
  [10019, '断掉的琴弦', '给琴师送一根新弦', '你先别走，听完这一段。走调的地方，是我想家了。'],
  [10026, '夜班的热茶', '给城墙上的哨兵送茶', '今日无事。有茶，就更无事了。'],
  [10028, '算错的账', '把少找的钱带给行脚商', '三个铜板你也送回来？这趟路，我记住你了。'],
  [10029, '走丢的羊铃', '把铃铛还给牧羊人', '难怪数来数去少一只，原来是它没出声。'],
  [10030, '一管蓝颜料', '把颜料送给旅行画师', '海总是不够蓝，我画了三年，都怪颜料店关门太早。'],
  [10031, '航海日志', '把日志送到船长手里', '这页写着“今日无风”，下一页也是。你知道我有多闲了吧。'],
  [10004, '一串旧风铃', '把风铃挂到英灵守护者门前', '听，它们在回应。上一次响成这样，还是一百年前。'],
  [10007, '裁判的哨子', '把哨子还给竞技场管事', '昨天没有哨子，他们从中午打到晚上，谁也不肯先停。'],
  [10015, '一双厚袜子', '把厚袜子送上高塔', '塔上风大，脚最先知道。回去告诉她，尺码正好。'],
  [10016, '润喉的梨膏', '把梨膏交给副本传令官', '咳……咳咳！奉命宣读：谢、谢、你！'],
  [10020, '新摘的白花', '把白花送给女神祭司', '放在左边那位面前吧，她昨天说右边的总是比较多。别问我怎么知道的。'],
  [10021, '擦亮的放大镜', '把放大镜送给藏宝学者', '原来这不是岛，是一粒饼干屑！我为它写了三篇论文。'],
  [10022, '一袋松子', '把松子带给森林向导', '不是我吃。林子里有几位朋友，见了松子才肯带路。'],
  [10023, '毛线手套', '把手套交给雪境旅人', '两只都是左手。……没关系，正好我右手不怕冷。'],
  [10024, '补好的渔网', '帮老渔夫把网抱回来', '哟，补得比原来还密。这下连小虾都要跟我诉苦了。'],
  [10033, '磨刀石', '把磨刀石带给流浪剑客', '好石头。剑磨得太亮会吓到人，我磨一面就够了。'],
];
const foes: Errand[] = [
  [10025, '门外的爪印', '去城门口赶走捣乱的魔物', '就在那儿！它又在啃门闩了，帮我一把！'],
  [10027, '花田里的客人', '替采花的小妹赶走蘑菇怪', '它坐在我的花上面不肯走……你能和它讲讲道理吗？'],
  [10034, '梦里的影子', '替占星婆婆驱散雾影', '昨夜它从我的水晶球里爬了出来。别怕，它比你更怕。'],
];
const ends = [
  '跑完了？来，鞋底给我看看——磨薄了一层，报酬也该厚一点。',
  '全城都在夸你腿脚快。他们不知道，是我的单子排得好！',
  '一件不少，一句不差。我就说嘛，眼光这种东西是天生的。',
  '辛苦啦！坐下歇会儿，数数你的报酬，我可没有少给。',
];

const offer = 10001;
/**
 * Each kind of errand counts up from its own start. A list of parcels longer than 1000 would run
 * into 12001, and `Object.fromEntries` would let the later row replace the earlier without a word.
 */
const [firstParcel, firstFight, gathering, recruiting, divining, firstEnd] = [11001, 12001, 13001, 14001, 15001, 19001];

/** A ring is made of these; its last step is always at the giver's. */
export const ringSteps: Step[] = [
  ...parcels.map((_, i): Step => ({ id: firstParcel + i, does: 'talk', times: 1 })),
  ...foes.map((_, i): Step => ({ id: firstFight + i, does: 'fight', times: 1 })),
  { id: gathering, does: 'gather', times: 1 },
  { id: recruiting, does: 'recruit', times: 5 },
  { id: divining, does: 'drawStar', times: 1 },
];
/**
 * Kept apart from `ringSteps`, so the closing talk is not among the ordinary errands; the four
 * speeches become 19001 to 19004.
 */
export const ringEnds: Step[] = ends.map((_, i) => ({ id: firstEnd + i, does: 'talk', times: 1 }));

/**
 * The npc's number becomes text in `proceed`. An errand that names nobody passes 0 and gets '0'.
 */
const row = (ID: number, type: Way, [npc, name, target, dialogue]: Errand): RingQuestRow =>
  ({ ID, name, target, type, dialogue, proceed: String(npc) });

/**
 * Holds the offer too, which is in neither list of steps. The counts in the target texts are
 * written by hand: the 5 soldiers here must agree with `times: 5` in `ringSteps`.
 */
export const ringQuests: Table<RingQuestRow> = Object.fromEntries(
  [
    row(offer, Way.giver, [ringGiver, '阿丝娜的请托', '去见阿丝娜', '城里人总有东西要送、有话要带，我一双腿哪里跑得过来？你替我跑一圈，报酬从不少给！']),
    ...parcels.map((errand, i) => row(firstParcel + i, Way.npc, errand)),
    ...foes.map((errand, i) => row(firstFight + i, Way.fight, errand)),
    row(gathering, Way.npc, [gatherer, '日出前的草药', '帮采药人采一篮草药', '']),
    row(recruiting, Way.barracks, [0, '新兵报到', '招募5名士兵', '']),
    row(divining, Way.stars, [0, '明天会下雨吗', '替阿丝娜占星1次', '']),
    ...ends.map((words, i) => row(firstEnd + i, Way.giver, [ringGiver, '跑完最后一程', '回去向阿丝娜复命', words])),
  ].map((step) => [step.ID, step]),
);

/** What the wheel holds, in its order, with the chance in a hundred. */
export const ringPrizes: [id: RewardId, num: number, chance: number][] = [
  [Currency.gold, 20000, 25], [ItemId.ore, 10, 20], [Currency.soul, 100, 15], [ItemId.staminaPotion, 3, 15], [ItemId.washStone, 5, 10],
  [ItemId.drill, 1, 7], [ItemId.crystal, 5, 5], [Currency.diamond, 100, 2], [ItemId.starSand, 2, 1],
];

/**
 * The prizes carry no id, so `rows` numbers them from 1 in wheel order: gold is 1, ore is 2. The
 * chances add up to 100, so raising one means lowering another. Every prize, currencies included,
 * needs an entry in `items` for its name.
 */
export const ringLottery: Table<RingLotteryRow> = rows(
  ringPrizes.map(([id, num, jilv]) => ({ itemid: `${items[id].name}×${num}`, jilv })),
);
