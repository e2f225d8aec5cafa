import { beforeAll, expect, test, vi } from 'vitest';
import { CommonCfg } from '../constants/config';
import { allFuncOpen, FuncOpen, FuncOpenByDay, RedPoint } from '../constants/functions';
import { AttributeType } from '../constants/items';
import { DataFunctionOpen } from '../data/functions/functions';
import { DataRedPoint } from '../data/functions/redPoints';
import { DataAutoFight } from '../data/idle/idle';
import { DataMoney } from '../data/player/money';
import { DataPlayer } from '../data/player/player';
import { DataDierJueseRenwu, DataMeiRiBaoXiang, DataRenWu, DataReward, DataZhuXianRenWu } from '../data/quests/quests';
import { GameDBCfg } from '../data/tables';
import { display } from '../engine/display';
import { model } from '../framework/data';
import type { ScreenClass } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import { SceneMgr } from '../framework/scenes';
import { registerScreen } from '../framework/testScreens';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import { Button } from '../ui/button';
import { Component } from '../ui/component';
import type { Control } from '../ui/control';
import { Label } from '../ui/label';
import { createComponent, loadPackage } from '../ui/packages';
import { uiRoot } from '../ui/root';
import { DialogMainChat } from './chatStrip';
import { DialogMain } from './hub';
import { DialogPlayerInfo } from './playerInfo';

const dialogs = DialogMgr.Instance;
const screens: [string, string, ScreenClass][] = [
  ['DialogPlayerInfo', 'Comrenwuxingxi', DialogPlayerInfo],
  ['DialogMain', 'DialogMain', DialogMain],
  ['DialogMainChat', 'ComGYliaotian', DialogMainChat],
];
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation(() => {});

beforeAll(async () => {
  await Promise.all(['Common', 'Main', 'ICON', 'NeiCheng'].map((name) => loadPackage(`res/ui/${name}`)));
  await GameDBCfg.Instance.initAllCfg(50);
  for (const [name, component, Cls] of screens) registerScreen(name, `Main.${component}`, Cls);
  openEverything();
});

/** Every button that there is, and the longest texts. */
function openEverything() {
  const functions = model(DataFunctionOpen);
  functions.arrayOpenedFunc = [...allFuncOpen];
  functions.createRoleDays = 3;
  const operational = [FuncOpen.weekSign, FuncOpen.shengYan, FuncOpen.levelGift];
  functions.yunyingFunctionOpen(new Msg.yunyinghuodongkaiqitubiao({ js: operational.map((id) => ({ id, type: 1 })) }));
  const byDay = Object.values(FuncOpenByDay).filter((id) => typeof id === 'number');
  functions.unLockFuncMsg = new Msg.gongNengYuGaoRet({ itemArr: byDay.map((id) => ({ id, flag: 1, date: id })) });
  const kinds = Object.values(RedPoint).filter((kind) => typeof kind === 'number');
  model(DataRedPoint).refreshRedPoint(new Msg.hongdianfasong({ sj: kinds.map((t) => ({ t, x: 12 })) }));
  model(DataDierJueseRenwu).setKaiqiData(new Msg.doubleRoleRet({ displayFlag: 1 }));
  model(DataMeiRiBaoXiang).setData(new Msg.meiribaoxiangRet({ cd: 8000, bxnum: 2 }));
  const target = '把十二封信送给城里每一个还没有睡着的人';
  Object.assign(GameDBCfg.Instance, { huanRenwu: { 1: { name: '没有睡着的人们', target } } });
  Object.assign(GameDBCfg.Instance, { xuanShang: { 1: { Discription: target } } });
  model(DataZhuXianRenWu).setData(new Msg.zhuxianrenwuRet({ sj: [{ id: 37, wcn: 1 }] }));
  model(DataRenWu).onhuanQuestRet(new Msg.questhuanrenwu({ id: 1, maxnum: 1, huanshu: 10, zonghuanshu: 10 }));
  model(DataReward).setData(
    new Msg.xuanshangmianbanRet({ sj: [{ id: 1, zhuangtai: 1, tiaojianwancheng: 0, tiaojiannum: 100 }] }),
  );
  const jiangli = [1, 2].map((id) => ({ id, num: 123_456 }));
  model(DataAutoFight).lvData = new Msg.guanqiajiangliRet({ guanka: 9, jiangli });
  const player = model(DataPlayer);
  Object.assign(player, { roleName: '晨星与远方的风和海上的月亮', job: 2, sex: 2, lv: 100, power: 99_999 });
  Object.assign(player, { fightNumber: 1_286_430_000, shifoukaichongzhi: 1 });
  player.buffData = new Msg.feizhandoubuff({ buff: [1, 1, 1].map((id) => ({ id, cd: 90 })) });
  player.attributes.set(AttributeType.troopsNum, 100);
  Object.assign(model(DataMoney), { gold: 99_999_999, diamond: 99_999_999, wood: 99_999_999, stone: 99_999_999 });
}

const scenes = ['AutoFightScene', 'InnerScene', 'MainCityScene'];
const phones: [name: string, width: number, iphoneX: boolean][] = [
  ['a tablet', 1067, false],
  ['a short phone', 1136, false],
  ['a long phone', 1480, false],
  ['the shortest iPhone whose camera cuts into the screen', 1139, true],
  ['a long iPhone', 1387, true],
];

test.each(phones)('on %s nothing of the main screen lies over anything else', async (_, width, iphoneX) => {
  Object.assign(CommonCfg, { iphoneX });
  display.width = width;
  uiRoot.fullScreen();
  for (const scene of scenes) {
    dialogs.destroyAll();
    SceneMgr.Instance.curSceneName = scene;
    for (const [name] of screens) await dialogs.showDialog(name as 'DialogMain');
    expect(findOverlaps(width), scene).toEqual([]);
    if (scene === 'InnerScene') expect(coveredHouses()).toEqual([]);
  }
});

const houses = ['n43', 'n44', 'n46', 'n47', 'n48', 'n49', 'n50'] as const;

/** Whose red point the player couldn't see, or would tap something else with. */
function coveredHouses(): string[] {
  const town = createComponent('NeiCheng', 'DiaglogNeiCheng');
  uiRoot.addChild(town);
  town.fullScreen();
  const points = houses.map((name) => {
    const control = town.getChildByPath(`${name}.n32`);
    return { name, control, buttons: [], box: boxOf(control) };
  });
  town.dispose();
  const buttons = allThings().filter(({ control }) => control instanceof Button);
  return points.filter((point) => buttons.some((button) => meet(point, button))).map(({ name }) => name);
}

/** What the player sees as one thing: a text, or a button with all that is on it. */
interface Thing {
  name: string;
  control: Control;
  /** The buttons it lies on. */
  buttons: Control[];
  box: [left: number, top: number, right: number, bottom: number];
}

const allThings = () => screens.flatMap(([name]) => [...thingsIn(dialogs.getDlg(name)!.root!, name)]);

function findOverlaps(width: number): string[] {
  const things = allThings();
  const outside = things.filter(({ box: [left, top, right, bottom] }) => {
    return left < 0 || top < 0 || right > width || bottom > display.height;
  });
  const pairs = things.flatMap((thing, i) => things.slice(i + 1).map((other) => [thing, other]));
  return [
    ...outside.map(({ name }) => `${name} reaches out of the picture`),
    ...pairs.filter(([a, b]) => meet(a, b)).map(([a, b]) => `${a.name} meets ${b.name}`),
  ];
}

function* thingsIn(control: Control, name: string, buttons: Control[] = []): Generator<Thing> {
  if (!control.visible) return;
  if (control instanceof Label && control.text) {
    const { x, y, scale } = control.node.children[0];
    const box = boxOf(control, x, y, control.textWidth * scale.x, control.textHeight * scale.y);
    yield { name: `${name} "${control.text}"`, control, buttons, box };
  }
  const isButton = control instanceof Button;
  if (isButton && draws(control)) yield { name, control, buttons, box: boxOf(control) };
  if (!(control instanceof Component)) return;
  const around = isButton ? [...buttons, control] : buttons;
  for (const child of control.controls) yield* thingsIn(child, `${name}.${child.name}`, around);
}

/** A button may also be a mere place to tap, over what shows there. */
function draws(control: Control): boolean {
  if (!control.visible) return false;
  if (control instanceof Component) return control.controls.some(draws);
  if (control instanceof Label) return control.text !== '';
  return 'url' in control ? !!control.url : true;
}

function boxOf(control: Control, x = 0, y = 0, width = control.width, height = control.height): Thing['box'] {
  const from = control.localToStage(x, y);
  const to = control.localToStage(x + width, y + height);
  return [from.x, from.y, to.x, to.y];
}

function meet(a: Thing, b: Thing): boolean {
  if (a.buttons.includes(b.control) || b.buttons.includes(a.control)) return false;
  const slack = 2;
  const [left, top, right, bottom] = a.box;
  const [otherLeft, otherTop, otherRight, otherBottom] = b.box;
  const across = Math.min(right, otherRight) - Math.max(left, otherLeft);
  return across > slack && Math.min(bottom, otherBottom) - Math.max(top, otherTop) > slack;
}
