/**
 * Takes pictures of all screens from the running game (PORT), for a beginner and a hero of level 66, on four sizes of phone:
 * `npx tsx tools/album.ts [room, screen, level or width …]` writes out/album/<screen>-<level>-<width>.png.
 */
import { mkdir } from 'node:fs/promises';
import type { Page } from 'playwright-core';
import { screens } from '../src/app/screens';
import { buildStamp } from '../src/constants/platform';
import type { DialogMgr, ScreenName } from '../src/framework/dialogs';
import type { NetEngine } from '../src/net/engine';
import type { Msg } from '../src/net/messages';
import { launchBrowser, openRunningGame } from './browser';

/** See `src/app/console.ts`. */
declare const GF: { DialogMgr: typeof DialogMgr; NetEngine: typeof NetEngine };

/**
 * Set in each page by `drawOnlyWhenAsked` and called by `shoot`.
 */
declare global {
  interface Window {
    drawNow: () => Promise<void>;
  }
}

/** The sizes of phones, each with the name of its hero of level 66. The names are as long as possible. */
const sizes: [width: number, height: number, veteran: string][] = [
  [932, 430, '在风里写信给星星的猫咪们'],
  [1067, 640, '月光码头最后一位守灯老人'],
  [1136, 640, '把整座晨曦城背在肩上的人'],
  [1480, 640, '听说远方有片不冻的海湾呀'],
];
/**
 * Relative to the directory from which the tool is started.
 */
const folder = 'out/album';

const rules = '每天零点重置次数，双倍时段内收获翻倍。\n'.repeat(8);
const question = { alertContent: '要花费 1.23亿 金币，把这件传世长剑强化到下一级吗？', alertNoNotice: '今日不再提醒' };
/**
 * The first four entries also fill `chest`, so their order matters there.
 */
const fortune = [2, 4, 5, 101, 102, 31106, 5033].map((id) => ({ id, num: 1_234_567 }));
const troop = {
  id: 3,
  lv: 33,
  zhaomu: 710,
  zhaomujiage: 20,
  shengjinum: 330,
  texingid: 101,
  zhufuzhi: 40,
  maxzhufuzhi: 100,
  sx: [],
};
const rune = { fuwenSkillID: 9203, currentExP: 40, maxExp: 100 };
const chest = { indexX: 520, indexY: 240, index: 0, dataHYD: { hyd: [{ jl: fortune.slice(0, 4) }] } };
const worn = { oid: '1', id: 32106, num: 1, qhlv: 11, qhsx: [], bssx: [], xilian: [], tsid: 2 };
const longName = '银河尽头最后一位守夜人呀';
const someone = { name: longName, lv: 66, job: 1, sex: 1, ghname: longName, yifu: 1003, wuqi: 1103 };
const prize = [{ id: 4, n: 100 }];
/**
 * Ids 1 to 17. Some screens get only the first 9 or 3 of them.
 */
const attributes = Array.from({ length: 17 }, (_, i) => ({ shuxingid: i + 1, shuxingnum: 123_456 }));

/** The data for screens that need some. */
const shownWith: { readonly [N in ScreenName]?: unknown } = {
  DialogChat: '你好，Velmor',
  DialogAlert: question,
  DialogAlertRichText: question,
  DialogdanxuanAlert: question,
  DialogxuanxiangAlert: { ...question, alertDiamond: '钻石不足时用彩钻' },
  DialogConfrimAlert: rules,
  DialogQuickUse: { oid: '1', id: 3003, num: 99 },
  Dialogtongyonghuode: fortune,
  Dialogshuxingjiacheng: { indexX: 400, indexY: 160, type: 1 },
  DialogFightValue: { lastValue: 98_765, currentValue: 123_456 },
  DialogObtainMaterial: 101,
  DialogNewFuncAni: 11,
  DialogPlot: { plotid: 17 },
  DialogRewardUp: { preGold: '98.7万', nowGold: '123.4万', preExp: '45.6万', nowExp: '78.9万' },
  Dialogsaodang: { cfgId: 1, difficulty: 1 },
  Dialogsaodangjieshu: { jl: [1, 2, 3].map(() => ({ jl: [{ id: 1, num: 45_678 }, ...fortune] })) },
  Dialogtongguan: { pingji: 40, guanka: 1 },
  Dialogduihua: 1,
  Dialogfuwentips: 9201,
  Dialogfuwentips1: rune,
  DIalogfuwenshengji: rune,
  Dialogfuwenzhuangbei: 1,
  DialogbuduiJNtips: 630_002,
  DialogtexingZhuanHuan: troop,
  Dialogtexing: troop,
  TroopCharacterTips: 101,
  DialogEquipTips: { type: 1, sItem: worn, equipBaseId: 32106, petOid: null },
  DialogItemTip: { type: 1, data: { oid: '1', id: 101, num: 12 }, baseId: 101 },
  DialogJianLianTips: {
    pos: 2,
    sx: [
      { shuxingid: 15, shuxingnum: 1234 },
      { shuxingid: 9, shuxingnum: 567 },
    ],
  },
  Dialogbaoxiangtips: chest,
  DialogNPCduihua: { ID: 10001, NPCID: 10003 },
  DialogNpcDuihua: { plotid: 1001, npcid: 10003 },
  DialogBuildSpeedUp: { remainTime: 35_000, buildType: 1 },
  DialogChaKan: 1,
  DialogCreateGuild: { type: 0 },
  DialogGetMail: 1,
  DialogGuildTichu: { alertTitle: '逐出公会', alertContent: `要把${longName}逐出公会吗？` },
  DialogNetPlayerInfo: { zhanli: 123_456_789, waiguan: someone, itemtab: [{ ...worn, pos: 2 }], sx: attributes },
  DialogChatPlayerInfo: { zhanli: 123_456_789, waiguan: someone },
  DialogNetPlayerAttribute: attributes,
  DialogToViewFriend: { x: 400, y: 200, friendInfo: { name: longName, lv: 66 } },
  Dialogshizhuangshuxing: { indexX: 300, indexY: 120, data: [{ id: 1, num: 12_345 }] },
  Dialogzongjiacheng: attributes.slice(0, 9),
  DialogBaoxiangTips: { iditem: 120, id: 10000, index: 2 },
  Dialogwa: 5,
  DialogKaoguhuode: { bool: true, num: 10000 },
  Dialoghecheng: 65_014,
  DialogshengqiSJ: 65_013,
  DialogshengqiTIPS1: 65_013,
  DialogshengqiTIPS: { id: 65_013, lv: 3, maxlv: 6, dqsx: attributes.slice(0, 3) },
  DialogshengqiJX: { id: 65_013, level: 6, msg: { id: 65_013, lv: 5, maxlv: 6 } },
  DialogStarTips: {
    starData: { id: 527, oid: 1, exp: 1234 },
    arrayType: [2, 3, 5],
    isCanSell: true,
  },
  DialogExChangeStar: { starData: { id: 27, oid: 1, jifen: 12_000 } },
  DialogArenaRank: {
    phb: [1, 2, 3, 4, 5, 6].map((i) => ({
      ...someone,
      zhanli: 120_000 / i,
      jifen: 2200 - 30 * i,
      ri: prize,
      zhou: prize,
    })),
    ...{ zijimingci: 42, playri: prize, playzhou: prize },
  },
  DialogSoloRecord: [1, 0, 1].map((shengli) => ({ duishou: longName, job: 2, sex: 1, shengli, jifen: 12 })),
  DialogSoloResult: { zijimingci: 12, zongjifen: 1234 },
  DialogPKqianzou: { jobNum: 2, sexNum: 1 },
  Dialogjunxiatisheng: { lv: 5 },
  Dialogbyulantips: { libaoTab: [{ id: 2, num: 50_000 }] },
  DialogZCjiesuan: {
    honour: 123_456,
    phbAry: [1, 2, 3, 4].map((i) => ({ name: longName, score: 123_456 / i, killNum: 99, honour: 1200 })),
  },
  DialogRobResources: { carLv: 5, carName: longName, itemArr: [{ id: 2, num: 123_456 }] },
  DIaloggoumai1: { hq: [{ id: 2, num: 10 }], zuanshi: 1200, maxgounum: 10 },
  Dialogdengjimai: 12,
  DialogGuaiGuaiHuode: [1, 6, 12, 17, 23].map((i) => ({ id: 660_000 + i })),
  DialogSkillTransform: { id: 660_003, exp: 860, maxexp: 1420 },
  DialogPetSkillTip: {
    isLearned: false,
    cfg: { Name: '寒啸', AcceptObject: 3, CoolDown: 16, Cost: -40, Discription: '使所有敌人攻击降低15%，持续2回合。' },
    oid: '0',
    isFollowSkill: false,
  },
  DialogMountHuanHua: {
    waiguanData: Array.from({ length: 12 }, (_, i) => ({ id: 400_001 + i, sudu: 10 + i, jihuo: i < 5 ? 1 : 0 })),
    currentHuanhua: 400_002,
    level: 40,
  },
  DialogZuoQiTIPS: { sItem: null, equipBaseId: 8005 },
};

/** Requests to send before a screen opens, as it shows the server's answer. */
const askedFor: { readonly [N in ScreenName]?: readonly [request: keyof typeof Msg, wish?: object] } = {
  DialogJoinGuild: ['hanghuimianbandakai'],
  DialogGuild: ['hanghuimianbandakai'],
  DialogGonghuichengyuan: ['hanghuihuoqusuoyouwanjia'],
  DialogShenqingguanli: ['hanghuishengqingmianban'],
  DialogOtherGuilds: ['hanghuihuoqusuoyouhanghui'],
  DialogGonghuiBoss: ['hanghuibossmianbandakai', { type: 1 }],
  DialogBOSSPaihangbang: ['hanghuibossmianbandakai', { type: 4 }],
  DIalogGonghuiQidao: ['hanghuiqifu', { type: 0 }],
  DIalogGonghuikeji: ['hanghuikejidakai', { id: 0 }],
  DialogGailv: ['hanghuiqifu', { type: 8 }],
  Dialoghuodongrili: ['huodongrili', { type: 0 }],
  Dialoghuodongxiangxi: ['huodongrili', { type: 1, weekDay: 4, hour: 19 }],
  DialogSoloArenaMain: ['jingjichangmianban', { type: 1 }],
};

/** Screens that need a choice in another one: that screen, and the controls to tap there. */
const reached: { readonly [N in ScreenName]?: readonly [from: ScreenName, ...taps: string[]] } = {
  DialogGuaiGuaiStarUp: ['DialogGuaiGuaiMain'],
  Dialogjiuguanduihua: ['Dialogjiuguan', 'n100'],
  DialogQuickBattleResult: ['DialogQuickBattle', 'n9'],
  DialogJNTIPS: ['DIalogzhandouMian', 'DialogJineng/skill1'],
  DialogXiexia: ['DIalogzhandouMian', 'DialogJineng/slot1'],
  Dialogshengji: ['DIalogzhandouMian', 'troops', 'DialogBudui/row1.up'],
};

/** Controls to tap in a screen, for one more picture each. "Panel/control" is in a panel. */
const sides: { readonly [N in ScreenName]?: readonly string[] } = {
  DialogBag: ['tabRefine', 'tabTattoo', 'tabSecond'],
  DialogDuanzaoMian: ['tabCompose', 'tabDecompose'],
  DIalogzhandouMian: ['troops', 'runes'],
  DialogRenwuMian: ['n15', 'n16', 'n13'],
  Diaglogzongbang: ['tab2', 'tab3', 'tab4', 'tab5'],
  DialogFriend: ['n45', 'n46'],
  DialogBOSSPaihangbang: ['guildsTab'],
  DialogYingLingMian: ['n10', 'n11', 'n12', 'n15'],
  DialogGuaiGuaiMain: ['n4', 'n5', 'n6'],
  DialogNvShen: ['n12'],
  DialogMountHuanHua: ['n6'],
};

/**
 * The words come in any order: text picks rooms or screens, a number picks a level or a width.
 */
const asked = process.argv.slice(2);
const wanted = asked.filter((word) => !Number(word));
/**
 * Words become NaN and are dropped, as is 0.
 */
const numbers = asked.map(Number).filter(Boolean);
/** All values, unless the command line names some of them. */
const among = (all: readonly number[]) => (all.some((one) => numbers.includes(one)) ? numbers : all);
/**
 * Levels and widths are filtered apart, and a number which fits neither has no effect. With `66
 * 932` there is one hero on one size; with `932` alone no level is named, so both are taken.
 */
const levels = [66, 1].filter((lv) => among([66, 1]).includes(lv));
const widths = among(sizes.map(([width]) => width));
/**
 * A name counts if its room or the screen itself was asked for. With numbers alone, `wanted` is
 * empty and all screens stay in.
 */
const names = Object.entries(screens).flatMap(([room, screensOfRoom]) =>
  Object.keys(screensOfRoom).filter((name) => wanted.length === 0 || wanted.includes(room) || wanted.includes(name)),
) as ScreenName[];
/** Comes last, as it changes the scene. */
const leadsAway: ScreenName = 'DialogSoloResult';
// True counts as 1 and false as 0, so this one screen moves to the end. The sort is stable and
// leaves the others in their order.
names.sort((a, b) => Number(a === leadsAway) - Number(b === leadsAway));

// With `recursive` a folder that is already there is no error.
await mkdir(folder, { recursive: true });
const browser = await launchBrowser();
// The functions further down can be called from here, but a constant they read must stand above
// this block, as it runs before anything below it is set. `finally` closes the browser even if a
// page fails.
try {
  // One level after the other, but all sizes of a level at once, each in its own page. The first
  // page to fail ends the whole run.
  for (const lv of levels)
    await Promise.all(
      sizes
        .filter(([width]) => widths.includes(width))
        .map(([width, height, veteran]) => leafThrough(lv, width, height, veteran)),
    );
} finally {
  await browser.close();
}

/**
 * Goes through all chosen screens with one hero in one window. For each screen the order is fixed:
 * send the request, open the screen, take its picture, tap its side controls, close everything.
 */
async function leafThrough(lv: number, width: number, height: number, veteran: string) {
  const page = await browser.newPage({ viewport: { width, height } });
  // Must be registered before the game is opened, as it has to replace `requestAnimationFrame`
  // before the game first calls it.
  await page.addInitScript(drawOnlyWhenAsked);
  // Cuts the page off from Vite, so that it doesn't reload when you save a file meanwhile.
  await page.routeWebSocket(/\?token=/, () => {});
  // Three minutes, as up to four pages load and draw at the same time.
  page.setDefaultTimeout(180_000);
  // Names the screen at hand in complaints; it stays empty while the game is still loading.
  let shown = '';
  const complain = (text: string) => console.log(`${shown}, ${lv}, ${width}: ${text}`);
  page.on('console', (message) => {
    // The build stamp is logged as an error too, but is no complaint.
    if (message.type() === 'error' && message.text() !== buildStamp) complain(message.text());
  });
  page.on('pageerror', (error) => complain(error.stack ?? error.message));
  // Each size has its own hero, so pages running side by side don't share one: `album932` for the
  // beginner at 932, the encoded long name for the veteran.
  const hero = lv > 1 ? `as=${encodeURIComponent(veteran)}&veteran=1` : `as=album${width}`;
  await openRunningGame(page, `http://127.0.0.1:${process.env.PORT ?? 5173}/?${hero}&lv=${lv}`);
  // Being in the document is enough; the element need not be visible.
  await page.waitForSelector('[data-ready]', { state: 'attached' });
  for (const name of names) {
    shown = name;
    await ask(page, name);
    await reach(page, name);
    await shoot(page, `${name}-${lv}-${width}`);
    // The taps add up: each picture shows the screen after all controls up to this one.
    // `DialogBag` with `tabRefine` becomes `DialogBag.tabRefine-66-932.png`.
    for (const control of sides[name] ?? []) {
      await tap(page, name, control);
      await shoot(page, `${name}.${control}-${lv}-${width}`);
    }
    // Clears away the screen and the ones opened on the way to it, so that they don't show in the
    // next picture.
    await closeAll(page);
  }
  await page.close();
}

/**
 * Lets the game's clocks run, but draws a frame only for each picture, as drawing is slow without a graphics card.
 */
function drawOnlyWhenAsked() {
  // Kept before it is replaced below, and bound because the browser refuses the call without its
  // window.
  const nextFrame = window.requestAnimationFrame.bind(window);
  // The latest callback under each function name. This relies on the game's functions being called
  // `tick` and `draw`; one with another name is stored but not run.
  const steps = new Map<string, FrameRequestCallback>();
  // Returns the size of the map just to give back a number. It is no handle with which a frame
  // could be cancelled.
  window.requestAnimationFrame = (step) => steps.set(step.name, step).size;
  // Steps the game about 25 times a second without drawing. Before the first request there is no
  // `tick`, and nothing happens.
  window.setInterval(() => steps.get('tick')?.(performance.now()), 40);
  window.drawNow = () =>
    new Promise((done) => {
      // Draws within a real frame, then waits for the next one before it is done, so that the
      // drawn frame is on the screen when the picture is taken.
      nextFrame((now) => {
        steps.get('draw')?.(now);
        nextFrame(() => done());
      });
    });
}

async function shoot(page: Page, picture: string) {
  // Gives pictures and movements in the game time to settle. The steps go on meanwhile, but the
  // frame has to be asked for afterwards to show where they ended.
  await page.waitForTimeout(700);
  await page.evaluate(() => window.drawNow());
  await page.screenshot({ path: `${folder}/${picture}.png` });
}

function tap(page: Page, name: ScreenName, place: string) {
  // Reversed, so that the control comes first and the panel may be missing: `DialogBudui/row1.up`
  // gives `row1.up` in `DialogBudui`, while `troops` gives no panel.
  const [control, panel] = place.split('/').reverse();
  return page.evaluate(
    ([dialog, panel, control]) => {
      // A control that isn't found is passed over without a complaint, and the picture then shows
      // the screen untapped.
      GF.DialogMgr.Instance.getElemenmt(dialog, panel, control)?.click();
    },
    [name, panel, control] as const,
  );
}

async function ask(page: Page, name: ScreenName) {
  // Screens without an entry cost no time here. The name hides the list of the same name above.
  const wanted = askedFor[name];
  if (!wanted) return;
  // The classes are fetched inside the page, as a message can't be built in Node and passed over
  // as an instance. Here `Msg` is imported only as a type.
  await page.evaluate(async ([request, wish]) => {
    const messages = '/src/net/messages.ts';
    const { Msg: all } = (await import(messages)) as { Msg: typeof Msg };
    GF.NetEngine.Instance.sendMsg(new all[request](wish as never));
  }, wanted);
  // The answer itself isn't awaited; it has half a second to arrive before the screen opens.
  await page.waitForTimeout(500);
}

/** Opens a screen, after the one where something has to be chosen for it. */
async function reach(page: Page, name: ScreenName) {
  // For most screens there is no entry, so `from` is undefined and only the last line has an
  // effect. For `Dialogshengji` it opens `DIalogzhandouMian`, taps `troops`, then `row1.up` in
  // `DialogBudui`, and finally shows the screen itself.
  const [from, ...taps] = reached[name] ?? [];
  if (from) await show(page, from);
  for (const place of taps) {
    // Each tap may open what the next one needs, so there is a pause before every one.
    await page.waitForTimeout(700);
    await tap(page, from as ScreenName, place);
  }
  if (from) await page.waitForTimeout(700);
  await show(page, name);
}

function show(page: Page, name: ScreenName) {
  return page.evaluate(
    async ([dialog, data]) => {
      // A screen that never reports itself as shown holds up the album for 15 seconds at most; its
      // picture is taken all the same. An error while opening still ends the run.
      const timeout = new Promise((done) => setTimeout(done, 15_000));
      await Promise.race([GF.DialogMgr.Instance.showDialog(dialog, undefined, data), timeout]);
    },
    [name, shownWith[name]] as const,
  );
}

function closeAll(page: Page) {
  return page.evaluate(() => {
    GF.DialogMgr.Instance.destroyAll();
  });
}
