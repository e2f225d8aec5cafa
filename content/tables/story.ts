// biome-ignore-all format: one step a line
import { StepType, storyEnd } from '../../src/constants/guide';
import type { GuideConditions, GuideRow, PlotRow, Table } from '../../src/data/rows';
import type { ScreenName } from '../../src/framework/dialogs';
import { firstUses as laterUses, type Words } from './firstUses';
import { equipmentId, guardsTier } from './items';
import { levelOfFirstPet } from './pets';
import { rows } from './rows';
import { talk as conversation, Speaker, type Spoken } from './talks';

export const lastStep = 300_012;

export interface NewbieFight {
  /** The picture behind it. */
  field: number;
  enemies: string[];
  power: number;
  /** Small enough that nobody falls. */
  attack: number;
}

export const newbieFights: Record<number, NewbieFight> = {
  10001: { field: 21, enemies: ['slime', 'greenSlime', 'slime'], power: 320, attack: 14 },
  10002: { field: 22, enemies: ['bat', 'bat', 'bat'], power: 340, attack: 14 },
  10003: { field: 23, enemies: ['mistFox'], power: 440, attack: 18 },
};

type Step = Pick<GuideRow, 'ID' | 'Type'> & Partial<GuideRow>;

/** So many signs stand beside a pointer in one line. */
const widest = 11;
/** What needs two breaks where one takes a breath, so that no sign is left alone. */
const inLines = (words: string) => (words.length > widest ? words.replace(/[，！？。](?=.)/, '$&\n') : words);

const step = (row: Step, asked: GuideConditions): GuideRow => ({
  ...{ Target: '', UIRes: '', Top: 0, PosX: 0, PosY: 0 },
  ...row,
  ShowText: inLines(row.ShowText ?? ''),
  Condition: JSON.stringify({ Dlg: '', Element: '', ...asked }),
});

const talk = (ID: number, asked: GuideConditions) => step({ ID, Type: StepType.talk, Target: String(ID) }, asked);

/** One part of the opening story after the other. */
const inStory = (ID: number, Dlg: ScreenName = 'DialogGuidePlot'): GuideConditions => ({ Dlg, Guide: ID - 1, scene: 'PlotScene' });
const play = (ID: number, Target: string, Dlg?: ScreenName) => step({ ID, Type: StepType.story, Target }, inStory(ID, Dlg));
const speak = (ID: number, Dlg?: ScreenName) => talk(ID, inStory(ID, Dlg));
/** A fight goes on whether its lesson was seen or not: the story only waits for the step before it. */
const afterFight = (ID: number) => talk(ID, { ...inStory(ID), Guide: ID - 2 });
/** Its words lie over the empty places for skills, where they cover no fighter. */
const lesson = (ID: number, Element: string, GuanQia: number, UIRes: Words, ShowText: string) =>
  step({ ID, Type: StepType.fight, UIRes, ShowText }, { Dlg: 'DialogFight', Element, scene: 'BattleScene', GuanQia });

const lamp = 'DialogGuideInner';

const opening = [
  play(1, 'wreck'),
  speak(2),
  play(3, 'fog'),
  speak(4),
  lesson(5, 'n0', 10001, 'left', '点这里，使出你的招式！'),
  afterFight(6),
  play(7, 'climb'),
  speak(8),
  play(9, 'bats'),
  lesson(10, 'n1', 10002, 'aboveLeft', '阿福教的新招式，试试看！'),
  afterFight(11),
  play(12, 'door'),
  speak(13),
  play(14, 'kindle', lamp),
  speak(15, lamp),
  lesson(16, 'n0', 10003, 'left', '守住灯火！两招轮流用。'),
];

const main = 'DialogMain';
/** The story's last picture; the city's greeting follows. */
const dawn = 24;
/** A companion has begun to fight beside the hero. */
const firstPet = 25;
const firstHelper = 26;
/** From this level on every hero is lent a second role, until the player chooses one. */
export const levelOfHelper = 12;
const smith = { Dlg: 'DialogDuanzaoMian', Panel: 'DialogTiejiangpu' } as const;

const point = (ID: number, ShowText: string, UIRes: Words, asked: GuideConditions, change: Partial<GuideRow> = {}) =>
  step({ ID, Type: StepType.control, UIRes, ShowText, ...change }, asked);

/** What the second quest gives, for each calling. */
const firstPiece = [1, 2, 3].map((job) => equipmentId(job, 3, guardsTier));

/**
 * The first use of what comes in the first hour, as the main quests announce it: a step waits for the quest before its own (`TaskID`).
 * None of them waits for something that the player may have done already, or the later ones would never come.
 */
const firstUses = [
  point(18, '点任务，就会带你去该去的地方', 'below', { Dlg: main, Element: 'n5.tracker.go', Guide: 17 }),
  point(19, '做完了！点这里领取奖励', 'below', { Dlg: main, Element: 'n5.tracker.finish', Guide: 18 }),
  point(20, '城墙外有客人，出发！', 'below', { Dlg: main, Element: 'n5.tracker.go', TaskID: 1, scene: 'MainCityScene' }),
  point(21, '点这里，挑战第一关', 'left', { Dlg: main, Element: 'n24.n7', TaskID: 1, scene: 'AutoFightScene' }),
  point(22, '准备好了，就出发！', 'below', { Dlg: 'DialogChallenge', Element: 'n22', TaskID: 1 }),
  point(23, '赢了！快看看奖励是什么', 'below', { Dlg: main, Element: 'n5.tracker.finish', TaskID: 1, Guide: 22 }),

  point(40, '打开背包，看看新装备', 'aboveLeft', { Dlg: main, Element: 'n9.n27.n3', TaskID: 2 }),
  point(41, '就是它！', 'below', { Dlg: 'DialogBag', Element: 'grid', TaskID: 2, ItemID: firstPiece }, { Type: StepType.bagCell }),
  point(42, '穿上它，你会更强', 'right', { Dlg: 'DialogEquipTips', Element: 'card.buttons.act', TaskID: 2 }),
  point(43, '战斗力提高了！收好背包，继续冒险', 'left', { Dlg: 'DialogBag', Element: 'close', Guide: 42 }),

  point(50, '战备开启了，去学一招新的', 'aboveLeft', { Dlg: main, Element: 'n9.n27.n4', TaskID: 4 }),
  point(51, '带绿箭头的招式，现在就能学', 'right', { Dlg: 'DIalogzhandouMian', Panel: 'DialogJineng', Element: 'skill3', TaskID: 4, Lv: 3 }),
  point(52, '学会它！', 'right', { Dlg: 'DialogJNTIPS', Element: 'card.buttons.learn', Guide: 51 }),
  point(53, '装上技能栏，战斗里就能用', 'left', { Dlg: 'DialogJNTIPS', Element: 'card.buttons.equip', Guide: 52 }),

  point(60, '快速战斗开启了！', 'left', { Dlg: main, Element: 'n24.n6', TaskID: 6, scene: 'AutoFightScene' }),
  point(61, '半小时的收获，一下就到手', 'below', { Dlg: 'DialogQuickBattle', Element: 'n9', TaskID: 6 }),

  point(70, '招募第一批伙伴', 'below', { Dlg: 'Diaglogbingying', Element: 'list', TaskID: 7, ItemCount: 1 }, { Type: StepType.partOfFirstItem, Target: 'recruit' }),
  point(71, '人越多，越热闹', 'below', { Dlg: 'Dialogzhaomu', Element: 'confirm', TaskID: 7 }),

  point(80, '锻造开启了，听见叮当声了吗？', 'aboveLeft', { Dlg: main, Element: 'n9.n27.n5', TaskID: 9 }),
  point(81, '把装备放到铁砧上', 'below', { ...smith, Element: 'equips', TaskID: 9, ItemCount: 1 }, { Type: StepType.partOfFirstItem, Target: 'icon' }),
  point(82, '叮！敲一下试试', 'right', { ...smith, Element: 'Panlqianghua.forge', Guide: 81 }),

  point(90, '第一天的礼物，打开它', 'left', { Dlg: 'DialogFuncOpenByDays', Element: 'n20', TaskID: 12 }),
  point(91, '去看看你的部队', 'right', { Dlg: 'DIalogzhandouMian', Element: 'troops', TaskID: 13 }),
  point(92, '带上他们，一起出发', 'left', { Dlg: 'DIalogzhandouMian', Panel: 'DialogBudui', Element: 'row1.deploy', TaskID: 13 }),

  point(1180, '这一次，亲手打一件', 'right', { Dlg: smith.Dlg, Element: 'tabCompose', TaskID: 10 }),
  point(1181, '材料齐了就能打造', 'above', { Dlg: smith.Dlg, Panel: 'DialogHecheng', Element: 'deal.make', TaskID: 10 }),
];

/** Steps that only help together: a player who leaves in the middle is shown all of them again, and one who has found the last by chance none. */
export const lessons = [[40, 41, 42], [50, 51, 52], [60, 61], [70, 71], [80, 81, 82], [91, 92], [1180, 1181]];

export const guide: Table<GuideRow> = rows([
  ...opening,
  talk(dawn, { Dlg: main, Guide: storyEnd }),
  talk(17, { Dlg: main, Guide: dawn }),
  talk(firstPet, { Dlg: main, Lv: levelOfFirstPet }),
  talk(firstHelper, { Dlg: main, Lv: levelOfHelper }),
  ...firstUses,
  ...laterUses.map(({ id, quest: TaskID, screen: Dlg, panel: Panel, path: Element, scene, after: Guide, words, text, again }) =>
    point(id, text, words, { Dlg, Panel, Element, TaskID, scene, Guide }, { Again: Number(!!again) })),
  talk(lastStep, { Dlg: main, TaskID: 14 }),
]);

type Line = string | { hint: string } | { me: string };

/** A line without a speaker belongs to the person whom the player meets. */
const spoken = (line: Line): Spoken => {
  if (typeof line === 'string') return [Speaker.other, line];
  return 'me' in line ? [Speaker.hero, line.me] : [Speaker.hint, line.hint];
};

/** Their busts have the mood of what they say. */
const fisherman = (lines: Line[], bust: number | string = 10024) => conversation('阿福', bust, lines.map(spoken));
const girl = (lines: Line[], bust = 'aikui') => conversation('小葵', bust, lines.map(spoken));
const fox = (lines: Line[], bust = 'fox') => conversation('灵狐', bust, lines.map(spoken));

/** By the step that tells it. */
export const plots: Table<PlotRow> = {
  2: fisherman([
    '醒啦？别急着起来，先喝口热汤。',
    '浪把你送上岸的时候，你怀里还抱着这盏小灯。船都碎了，它倒没灭。',
    { me: '我们是跟着灯塔走的……可是，灯忽然灭了。' },
    '是啊。晨星灯亮了一百年，昨晚头一回黑了。我孙女小葵跑上去看，到现在还没回来。',
  ]),
  4: fisherman([
    '糟了！灯一灭，连史莱姆都敢上岸了。',
    { me: '阿福爷爷，站到我身后来！' },
    { hint: '战斗中英雄会自己出手，招式由你来释放。' },
  ], 'fisherman_alarmed'),
  6: fisherman([
    '好身手！那群黏糊糊的家伙，跑得比浪还快。',
    { me: '小葵还在上面。我带着灯去找她。' },
    '拿好它。灯塔的火熄了，就用你这一点火，再把它点起来。',
    '对了，我年轻时也学过一招，教给你！',
  ]),
  8: girl([
    '谁、谁在那儿？……啊，是灯！暖和的灯！',
    { me: '你是小葵吧？爷爷煮了汤，等你回家呢。' },
    '我也想回去。可是门口全是蝙蝠，一靠近就扑过来……',
  ], 'aikui_afraid'),
  11: girl([
    '哇，全飞走了！你比爷爷故事里的英雄还厉害。',
    '昨晚，我听见塔顶有人在哭。灯，就是那时候灭的。',
    { me: '一起上去看看吧。跟紧我的灯。' },
  ]),
  13: girl([
    '……一百二十七，一百二十八！到啦！',
    '这就是晨星灯。灯芯还在，只是冷透了。',
    { me: '那就把这一点火，还给它。' },
  ]),
  15: fox([
    '不要！不要点灯！',
    { me: '小葵听见的哭声……原来是你？' },
    '灯一亮，雾就散了。雾散了，就没有谁陪我玩了……',
    { me: '可是没有灯，船就回不了家。' },
    '我不听！我要把它吹灭！',
  ]),
  [dawn]: {
    ...fox([
      '哇……好亮。雾一散，整个海湾都看得见了！',
      { me: '你看，船都回来了。它们在朝你闪灯呢。' },
      '它们明天还会来吗？……我不吹灯了，我来守着它！',
    ], 'fox_glad'),
    Scene: 'sprites/Story/dawn.jpg',
  },
  17: girl([
    '你醒得真早！爷爷在灯边给灵狐铺了个窝，它的呼噜比海浪还响。',
    { me: '那它以后，就不会孤单了。' },
    '欢迎来到晨曦城！城卫长秦铮听说了你的事，正等着见你。快去吧！',
  ], 'aikui_glad'),
  [firstPet]: girl([
    '别回头！……算了，你回头吧。有个小家伙跟着你的灯，跟了一路，不肯走了。',
    { me: '怪不得，我总听见有第二个人的脚步声。' },
    '是英灵！爷爷说，它们睡了几百年，只为认定的人醒过来。它说，往后打架，它站你旁边。',
    { hint: '英灵会在战斗中自己出手。' },
  ], 'aikui_spirit_{job}'),
  [firstHelper]: conversation('秦铮', 10001, [
    '一个人可守不住整座城。队里有个新兵，天天在墙头看你打架，看得饭都不吃。',
    { me: '让他来吧。他叫什么名字？' },
    '他说，名字要等立了功再取。先叫他“随从”好了。',
  ].map(spoken)),
  [lastStep]: girl([
    '听说你连史莱姆国王都打败了！爷爷把这事讲了三遍。',
    '灵狐今天悄悄问我：那个带着小灯的人，什么时候再来玩呀？',
    { me: '告诉它，灯还亮着，我就会回来。' },
    '嗯！接下来的路，你已经认得了。去吧，海湾会一直为你亮着。',
  ]),
};
