import { afterEach, beforeEach, expect, test } from 'vitest';
import type { Doing } from '../../content/tables/doings';
import { equipmentId } from '../../content/tables/items';
import { mainQuests } from '../../content/tables/quests';
import { tables } from '../../content/tables/tables';
import { SceneType } from '../../src/constants/battles';
import { buildingType, Hasten } from '../../src/constants/buildings';
import { MapId } from '../../src/constants/maps';
import { Msg } from '../../src/net/messages';
import type { Message, MessageClass } from '../../src/net/schema';
import { inBag, takeItem, worn } from '../data/items';
import { clearedStage } from '../data/progress';
import { skillsOf } from '../data/skills';
import { isOpenTo } from '../data/unlocking';
import { Clock } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { createGame, createPlayer } from '../testing/testGame';

const [second, minute] = [1000, 60_000];

let clock: Clock;
let game: Game;
let player: Player;
let heard: Message[];

beforeEach(() => {
  clock = new Clock();
  clock.hold();
  game = createGame(clock, 5);
});
afterEach(() => clock.stop());

function enter(job: number) {
  heard = [];
  player = createPlayer({ job, created: clock.now() }, (message) => heard.push(message));
  game.enter(player);
}

const ask = (request: Message) => game.answer(player, request);
const latest = <T extends Message>(Type: MessageClass<T>) =>
  heard.findLast((message) => message instanceof Type) as T | undefined;
const quest = () => latest(Msg.zhuxianrenwuRet)!.sj.at(0);
const itemOf = (id: number) => inBag(player).find((item) => item.id === id)?.oid ?? '0';
const weapon = () => worn(player).find(({ pos }) => pos === 1)!.oid;

const endings = [Msg.tiaozhanguankajiegou, Msg.dixiamigongtiaozhanjieshu, Msg.dpveret_result, Msg.babietaRewardTab];

/** Plays the fight that the request leads into, at once or after some words, as the client's automatic battle does. */
async function fight(request: Message) {
  heard = heard.filter((message) => message instanceof Msg.zhuxianrenwuRet);
  await ask(request);
  if (!latest(Msg.tiaozhanguankaRet)) clock.advance(3 * second);
  if (!latest(Msg.tiaozhanguankaRet)) return;
  await ask(new Msg.sceneready());
  for (let i = 0; !endings.some((Ending) => latest<Message>(Ending)); i++) {
    const bar = skillsOf(player).slice(-5);
    await ask(new Msg.ReleaseSkills({ id: bar[i % bar.length] }));
    clock.advance(second);
  }
}

async function reachStage(stage: number) {
  while (clearedStage(player) < stage) {
    const next = clearedStage(player) + 1;
    await fight(new Msg.tiaozhanguanka({ guanka: next, guankaleixing: SceneType.autoFight }));
    // Who has lost, or is tired, lets the hero roam for a while.
    if (clearedStage(player) < next) clock.advance(10 * minute);
  }
}

async function clearDungeon() {
  await ask(new Msg.zhanyijinruguanka({ guanka: 10101, leixing: 1 }));
  const { xiaoguan } = latest(Msg.zhanyijinruguankaRet)!;
  for (const xiaoguanka of xiaoguan) await fight(new Msg.zhanyijinruxiaoguanka({ xiaoguanka }));
}

async function copyOfToday() {
  await ask(new Msg.dpve({ type: 0 }));
  await fight(new Msg.dpve({ type: 1, fbid: latest(Msg.dpveret_panel)!.data_tab[0].fbid }));
}

/** Some of what is found has to be fought for. */
async function dig() {
  await ask(new Msg.wabaokaishi({ type: 1 }));
  await fight(new Msg.wabaokaishi({ type: 2 }));
}

async function wearBest() {
  for (const { id, oid } of [...inBag(player)]) {
    const row = tables.itemJson[id];
    const now = worn(player).find(({ pos }) => pos === row.position);
    if (row.position && (!now || tables.itemJson[now.id].Quality < row.Quality)) {
      await ask(new Msg.zhuangbeiwupin({ weiyiid: oid, pos: row.position }));
    }
  }
}

/** Loot that is no better than what he wears, as soon as it leaves little room. */
function throwAway() {
  if (inBag(player).length < 36) return;
  for (const item of [...inBag(player)]) if (tables.itemJson[item.id].position) takeItem(player, item, item.num);
}

const troop = 301;

/** With somebody in the town, who may need more than a word. */
async function runErrand() {
  await ask(new Msg.questmianban({ type: 7 }));
  const { id } = latest(Msg.questhuanrenwu)!;
  await ask(new Msg.mapmove({ mapid: MapId.mainCity, x: 61, y: 47 }));
  await ask(new Msg.sceneready());
  await ask(new Msg.buduizhaomu({ id: troop, num: 20 }));
  await fight(new Msg.npcduihua({ npcid: Number(tables.huanRenwu[id].proceed) }));
  await ask(new Msg.questmianban({ type: 8, id }));
}

async function hunt() {
  await ask(new Msg.xuanshang({ type: 2, weizhi: 1 }));
  await ask(new Msg.xuanshang({ type: 6, weizhi: 1 }));
}

/** The first minutes of any work are free. */
async function build(kind: buildingType) {
  await ask(new Msg.askBuildingMsg({ type: kind }));
  await ask(new Msg.clickHastenBtn({ hastenMode: Hasten.finish, hastenType: kind }));
}

/** What the screens send for each. */
const deeds: { [What in Doing]?: (quest: (typeof mainQuests)[number]) => unknown } = {
  talk: ({ npc }) => ask(new Msg.npcduihua({ npcid: npc })),
  clearStage: ({ times }) => reachStage(times),
  wear: wearBest,
  learnSkill: async () => {
    const tree = Object.values(tables.skillJson).filter(({ Career }) => Career === player.role.job);
    for (const { id } of tree) await ask(new Msg.tianfushengji({ type: 1, id }));
  },
  quickBattle: () => ask(new Msg.kuaisuzhaodou({ type: 2 })),
  recruit: ({ times }) => ask(new Msg.buduizhaomu({ id: troop, num: times })),
  strengthen: () => ask(new Msg.qianghua({ type: 1, itemid: weapon(), ewaiitemid: '0' })),
  compose: () => ask(new Msg.hechengfasong({ type: 1, id: equipmentId(player.role.job, 1, 1), num: 1 })),
  openAbility: () => ask(new Msg.gongNengYuGao({ type: 1, id: 1 })),
  deployTroop: () => ask(new Msg.buduichuzhan({ id: troop })),
  wash: () => ask(new Msg.xilianitem({ type: 1, id: weapon(), daojuyouxian: 1 })),
  punch: () => ask(new Msg.baoshi({ id: weapon(), weihziid: 1, typeb: 1 })),
  setJewel: () => ask(new Msg.baoshi({ id: weapon(), weihziid: 1, baoshiid: itemOf(5012), typeb: 2 })),
  refine: () => ask(new Msg.posjingtong({ type: 2, pos: 1 })),
  decompose: () => ask(new Msg.fenjie({ type: 1, sj: inBag(player).map(({ oid }) => ({ id: oid })) })),
  trainTroop: () => ask(new Msg.buduishengji({ buduiid: troop })),
  tattoo: () => ask(new Msg.wenshengmianban({ type: 2, pos: 1, xhid: 1 })),
  learnRune: () => ask(new Msg.fuwenmianban({ type: 2, id: 9801 })),
  wearRune: () => ask(new Msg.fuwenmianban({ type: 5, id: 9801, zhaungbeiid: 1 })),
  lineUp: () => ask(new Msg.playzhanweigaibian({ id: 2 })),
  campaignLevel: clearDungeon,
  dailyCopy: copyOfToday,
  mazeFloor: () => fight(new Msg.dixiamigongmianban({ type: 2, nandu: 1 })),
  dig,
  bounty: hunt,
  ringQuest: runErrand,
  build: () => build(buildingType.office),
  guestTalk: async () => {
    await build(buildingType.bar);
    await ask(new Msg.jiuguannpcmeiriduihua({ id: 1 }));
  },
  research: async () => {
    await build(buildingType.godCollege);
    await ask(new Msg.shenxueyuankejishengji({ id: 1 }));
  },
  towerFloor: () => fight(new Msg.openbabieta({ type: 2, level: 1 })),
};

test.each([1, 2, 3])('a hero of job %i goes the whole road, and is always strong enough for it', async (job) => {
  enter(job);
  const begun = clock.now();
  for (const each of mainQuests) {
    expect(quest()).toMatchObject({ id: each.id, wcn: each.times });
    expect(player.role.lv, each.name).toBeGreaterThanOrEqual(each.lv);
    for (let tries = 0; quest()!.wc < quest()!.wcn; tries++) {
      expect(tries, `${each.name}: ${latest(Msg.cuowutishi)?.text}`).toBeLessThan(10);
      await deeds[each.does]!(each);
    }
    throwAway();
    await ask(new Msg.zhuxianrenwuwancheng({ id: each.id }));
    await wearBest();
    expect(each.opens.filter((id) => !isOpenTo(player, id))).toEqual([]);
  }
  expect(quest()).toBeUndefined();
  expect(clock.now() - begun).toBeLessThan(60 * minute);
});

test('a quest is paid when it is done, and once', async () => {
  enter(1);
  const exps = () => heard.filter((message) => message instanceof Msg.expgaibian).length;
  const before = exps();
  const claim = new Msg.zhuxianrenwuwancheng({ id: 1 });
  await ask(claim);
  await ask(new Msg.npcduihua({ npcid: 10009 }));
  await ask(claim);
  expect(exps()).toBe(before);
  await ask(new Msg.npcduihua({ npcid: 10001 }));
  await ask(claim);
  await ask(claim);
  expect(exps()).toBe(before + 1);
  expect(latest(Msg.zxquest_finishret)).toMatchObject({ ids: [{ id: 1 }] });
});
