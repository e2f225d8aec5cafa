// biome-ignore-all format: one place a line

import { buildingType } from '../../src/constants/buildings';
import { FuncOpen, FuncOpenByDay } from '../../src/constants/functions';
import type { Town } from '../../src/data/rows';
import type { ScreenName } from '../../src/framework/dialogs';
import type { PathOf } from '../../src/ui/types';
import { type Doing, functionFor } from './doings';
import { announcer, mainQuests } from './quests';

/** Where the words stand beside what the pointer lies on. */
export type Words = 'above' | 'below' | 'left' | 'right' | 'aboveLeft' | 'aboveRight';

/** A step of the guide that leads to something new. */
export interface FirstUse {
  id: number;
  /** Has opened it. */
  quest: number;
  screen: ScreenName;
  /** Its tab that has the control, if it isn't the screen itself. */
  panel?: string;
  path: string;
  scene?: Town;
  words: Words;
  text: string;
  /** What it is to be built for. */
  building?: buildingType;
  /** A step that comes first. */
  after?: number;
  /** When so many other quests are done, it is no news any more. */
  lasts: number;
  /** Until then it leads there each time. */
  again?: true;
}

type Button = PathOf<'Main.DialogMain'>;

const buttons: [func: FuncOpen, button: Button, words: Words, text: string][] = [
  [FuncOpen.challageBox, 'n10.n23.n8', 'below', '每做成一件事，就能打开一只箱子'],
  [FuncOpen.levelGift, 'n10.n22.n6', 'below', '长大几级，这里就多一份礼物'],
  [FuncOpen.activityRili, 'n10.n22.n7', 'below', '今天城里有什么热闹？翻翻日历'],
  [FuncOpen.guild, 'n9.n27.n26', 'above', '找一群能一起吃饭的伙伴'],
  [FuncOpen.zhanling, 'n10.n23.n9', 'below', '你做过的事，战令都替你记着'],
  [FuncOpen.playerRank, 'n25', 'left', '猜猜看，你现在排第几？'],
  [FuncOpen.mount, 'n9.n27.n22', 'above', '有匹马踩着蹄子等你呢'],
  [FuncOpen.astrolog, 'n9.n27.n12', 'aboveLeft', '抬头，你的星星亮了'],
  [FuncOpen.archaeological, 'n9.n27.n20', 'above', '土里埋着会发光的东西'],
  [FuncOpen.molongBox, 'n10.n22.n14', 'below', '龙打起呼噜了，脚步轻一点'],
  [FuncOpen.resTransport, 'n10.n23.n19', 'below', '车套好了，只等你一声令下'],
  [FuncOpen.qianrendi, 'n10.n22.n19', 'below', '军衔榜上，给你留了个空'],
];

/** At the plots of the inner city, where something can be built now. */
const plots: [func: FuncOpen, building: buildingType, plot: PathOf<'NeiCheng.DiaglogNeiCheng'>, text: string, words?: Words][] = [
  [FuncOpen.homeOffice, buildingType.office, 'n43.n11.n5', '市政厅就盖在这里吧', 'right'],
  [FuncOpen.home, buildingType.Home, 'n46.n11.n5', '给自己盖个家，门朝南'],
  [FuncOpen.magicBar, buildingType.bar, 'n48.n11.n5', '酒馆开张，故事自己会来'],
  [FuncOpen.undergroundMaze, buildingType.maze, 'n49.n11.n5', '这块石板下面，是空的'],
  [FuncOpen.godCollegre, buildingType.godCollege, 'n44.n11.n5', '书已经运到了，还缺一间屋子'],
  [FuncOpen.factory, buildingType.labFactory, 'n50.n11.n5', '这里离邻居远，正好熬染料'],
];

/** With people of the main city. */
const people: [func: FuncOpen, npc: number, text: string][] = [
  [FuncOpen.campaign, 10001, '城卫长摊开了地图，去听听'],
  [FuncOpen.rewardQuest, 10002, '悬赏榜上钉满了委托'],
  [FuncOpen.soloArena, 10007, '竞技场开门了，去切磋一场'],
  [FuncOpen.petCopy, 10004, '英灵守护者想试你的身手'],
  [FuncOpen.dailyCopy, 10016, '传令官打开了试炼场的门'],
  [FuncOpen.ord, 10021, '学者的地图上多了个记号'],
  [FuncOpen.babieta, 10015, '通天塔的灯，一层层亮了'],
  [FuncOpen.guaiguaiForest, 10022, '森林里有小家伙在偷看你'],
  [FuncOpen.skyAdventure, 10023, '云散了，天阶露出来了'],
  [FuncOpen.nvshenfuben, 10020, '女神想听听你的声音'],
];

/** They open by days; it is time to look at them once the main quest has asked for that. */
const abilities: [ability: FuncOpenByDay, button: Button, text: string][] = [
  [FuncOpenByDay.guaiguai, 'n9.n27.n24', '怪怪们排好队，等你来认识'],
  [FuncOpenByDay.yingling, 'n9.n27.n9', '古老的英灵听见你的名字'],
  [FuncOpenByDay.nvshen, 'n9.n27.n23', '有光落在你肩上，去看看'],
  [FuncOpenByDay.bingzhuang, 'n9.n27.n21', '古代的炉火，又烧起来了'],
  [FuncOpenByDay.dierzhujue, 'n9.n27.n3', '你的影子，好像自己动了一下'],
];

const [town, city, idle] = ['InnerScene', 'MainCityScene', 'AutoFightScene'] as const;
const main = 'DialogMain';
const onTheWay: ScreenName[] = [main, 'DialogInnerCity', 'DialogMap'];

const newsLasts = 2;
/** For what can only be shown in the next fight or at the next feast. */
const untilThen = 10;

type Stop = Pick<FirstUse, 'path' | 'text'> & Partial<FirstUse>;

const toTown = (text: string, building?: buildingType): Stop[] => [
  { path: 'n14.n0', scene: idle, words: 'aboveLeft', text, building },
  { path: 'n12.n0', scene: city, words: 'aboveLeft', text, building },
];

/** For a building that has just been begun. */
const hasten = (path: PathOf<'NeiCheng.DiaglogNeiCheng'>): Stop => ({ screen: 'DialogInnerCity', path, words: 'right', text: '头几分钟的活，点一下就完工' });

/** What is done first on the screens behind them, where one button begins it. */
const beginnings: { [Func in FuncOpen]?: Stop[] } = {
  [FuncOpen.home]: [hasten('n46.n7.n3')],
  [FuncOpen.magicBar]: [
    hasten('n48.n7.n3'),
    { screen: 'DialogInnerCity', path: 'n48.n0', text: '里面有人在唱歌' },
    { screen: 'DialogPub', path: 'n58', text: '客人们坐在这边' },
  ],
  [FuncOpen.godCollegre]: [hasten('n44.n7.n3'), { screen: 'DialogInnerCity', path: 'n44.n0', text: '第一堂课，就要开始了' }],
  [FuncOpen.undergroundMaze]: [
    hasten('n49.n7.n3'),
    { screen: 'DialogInnerCity', path: 'n49.n0', text: '石门开了，下面有风' },
    { screen: 'DialogMaze', path: 'n43.n7', text: '握紧火把，下去看看' },
  ],
  [FuncOpen.ord]: [{ screen: 'Dialogwabao', path: 'n16', text: '一铲子下去，全看运气' }],
  [FuncOpen.babieta]: [{ screen: 'Dialogbabieta', path: 'n52', text: '第一层的守卫，据说最爱打盹' }],
  [FuncOpen.astrolog]: [{ screen: 'DialogAstrolog', path: 'n57', text: '点一下，看看今天的运气' }],
  [FuncOpen.guaiguaiForest]: [{ screen: 'DialogGuaiGuaiForest', path: 'n13', text: '带上饼干，出发' }],
  [FuncOpen.skyAdventure]: [{ screen: 'DialogSkyAdventureEnter', path: 'n13', text: '踏上去，掷一次骰子' }],
  [FuncOpen.resMap]: [{ screen: 'DialogEnterResBattle', path: 'enter', text: '到荒原上走一圈' }],
};

const smith = { screen: 'DialogDuanzaoMian', panel: 'DialogTiejiangpu', words: 'below' } as const;

/** What the main quest asks for on another tab than the one that opens. */
const tabs: [does: Doing, tab: Pick<FirstUse, 'screen' | 'panel' | 'path' | 'words' | 'text'>][] = [
  ['wash', { ...smith, path: 'wash', text: '洗一洗，旧装备也会发亮' }],
  ['punch', { ...smith, path: 'jewels', text: '给宝石的位置，在这里开' }],
  ['setJewel', { ...smith, path: 'jewels', text: '宝石，也在这里嵌上去' }],
  ['refine', { screen: 'DialogBag', path: 'tabRefine', words: 'right', text: '哪里还弱，就炼哪里' }],
  ['decompose', { screen: 'DialogDuanzaoMian', path: 'tabDecompose', words: 'right', text: '旧装备，在这里拆开' }],
  ['tattoo', { screen: 'DialogBag', path: 'tabTattoo', words: 'right', text: '墨水和勇气，都准备好了' }],
];

const questAfter = (id: number) => mainQuests[mainQuests.findIndex((quest) => quest.id === id) + 1];

/** When it is time to point to it: at once, or after the next quest, if that is about something else which has opened with it. */
function timeFor(func: FuncOpen): number | undefined {
  const opener = announcer(func);
  if (!opener || opener.opens.length === 1) return opener?.id;
  const next = questAfter(opener.id);
  const goesFirst = functionFor(next.does);
  return goesFirst !== func && opener.opens.includes(goesFirst) ? next.id : opener.id;
}

/** Those that lead to one thing differ in the last digit. What no quest opens is there from the start. */
function lead(func: FuncOpen, stops: Stop[]): FirstUse[] {
  const quest = timeFor(func);
  if (!quest) return [];
  const all = [...stops, ...(beginnings[func] ?? [])];
  return all.map((stop, i) => ({ id: 10 * func + i, quest, screen: main, words: 'above', lasts: newsLasts, ...stop }));
}

/** If the next quest leads to that person anyway, the pointer lies on the quest's line; otherwise the city's map shows the way. */
function leadTo(func: FuncOpen, npc: number, text: string): FirstUse[] {
  const next = questAfter(announcer(func)!.id);
  if (next.npc === npc || functionFor(next.does) === func) {
    return lead(func, [{ path: 'n5.tracker.go', words: 'below', text, lasts: 1 }]);
  }
  return lead(func, [
    { path: 'n14.n1', scene: idle, words: 'aboveLeft', text },
    { path: 'n12.n0', scene: town, words: 'aboveLeft', text },
    { path: 'n13.n0', scene: city, words: 'left', text },
    { path: `n142.${npc}`, screen: 'DialogMap', words: 'left', text: '点一下名字，就会带你过去' },
  ]);
}

function leadToAbility([wanted, path, text]: (typeof abilities)[number]): FirstUse[] {
  const opener = mainQuests.find(({ does, ability }) => does === 'openAbility' && ability === wanted);
  return opener ? [{ id: 200_000 + 10 * wanted, quest: opener.id, screen: main, path, words: 'above', text, lasts: newsLasts }] : [];
}

/** Shown as long as that quest lasts. */
function leadToTab([does, tab]: (typeof tabs)[number]): FirstUse {
  const at = mainQuests.findIndex((quest) => quest.does === does);
  return { id: 210_000 + 10 * mainQuests[at].id, quest: mainQuests[at - 1].id, lasts: 1, again: true, ...tab };
}

const uses: FirstUse[] = [
  ...buttons.flatMap(([func, path, words, text]) => lead(func, [{ path, words, text }])),
  ...plots.flatMap(([func, building, path, text, words = 'above']) => lead(func, [
    ...toTown('内城空出了一块地', building),
    { path, screen: 'DialogInnerCity', words, text, building },
  ])),
  ...people.flatMap(([func, npc, text]) => leadTo(func, npc, text)),
  ...lead(FuncOpen.shengYan, [{ path: 'n10.n22.n8', words: 'below', text: '闻到香味了吗？开饭啦', lasts: untilThen }]),
  ...lead(FuncOpen.battleSpeedUp, [{ path: 'n90', screen: 'DialogFight', words: 'below', text: '想快一点？点这里加速', lasts: untilThen }]),
  ...lead(FuncOpen.runes, [
    { path: 'n9.n27.n4', words: 'aboveLeft', text: '石头里的雷声，只有你听得见' },
    { path: 'runes', screen: 'DIalogzhandouMian', words: 'right', text: '符文都放在这里' },
  ]),
  ...lead(FuncOpen.catHouse, [
    ...toTown('听，你家那边有猫叫'),
    { path: 'n46.n11.n5', screen: 'DialogInnerCity', text: '先盖个家，猫才好来做客', building: buildingType.Home },
    { path: 'n46.n0', screen: 'DialogInnerCity', text: '声音是从屋里来的' },
    { path: 'n4', screen: 'DialogHome', text: '门口有猫在叫，要不要开门？' },
  ]),
  ...lead(FuncOpen.resMap, [
    { path: 'n14.n7', words: 'aboveLeft', text: '荒原的风里，有木头的香味' },
    { path: 'n12.n6', words: 'aboveLeft', text: '荒原的风里，有木头的香味' },
  ]),
  ...abilities.flatMap(leadToAbility),
  ...tabs.map(leadToTab),
];

const placeOf = ({ quest }: FirstUse) => mainQuests.findIndex(({ id }) => id === quest);
const wayOf = ({ id }: FirstUse) => Math.floor(id / 10);
const ways = [...new Set(uses.sort((a, b) => placeOf(a) - placeOf(b)).map(wayOf))].map((way) => uses.filter((use) => wayOf(use) === way));

/** Those that begin on the main screen, but for what comes at a time of its own. */
const queue = ways.filter(([first]) => first.screen === main && first.lasts <= newsLasts && !mainQuests[placeOf(first)].ability);

/** There is one pointer at a time: each waits until the player has followed the one before it. */
function inTurn(way: FirstUse[]): FirstUse[] {
  const [first] = way;
  if (first.screen !== main) return way;
  const turn = queue.indexOf(way);
  const before = turn < 0 ? queue.findLast(([other]) => placeOf(other) < placeOf(first)) : queue[turn - 1];
  const after = before?.findLast(({ screen }) => onTheWay.includes(screen))?.id;
  return way.map((use) => ({ ...use, after }));
}

export const firstUses = ways.flatMap(inTurn);

/** A player who leaves in the middle of a way is shown all of it again. */
export const waysToUses = ways.map((way) => way.map(({ id }) => id));
