/*
 * Describes as data which button of the main screen opens which dialog, what makes the button
 * appear and what lights its red point. `EntranceRows` walks the table once to attach the clicks
 * and set the first visibility, and again when functions open, the server switches an entrance or
 * red points change. Nothing here changes at run time; the path is what ties an entry to its
 * control.
 */
import { FuncOpen, FuncOpenByDay, RedPoint } from '../constants/functions';
import type { ScreenName } from '../framework/dialogs';

/** One button of the main screen that leads to a feature. */
export interface Entrance {
  /** Its control. */
  path: string;
  /**
   * Shown on a click, except where `EntranceRows` has a request function for this name, as for
   * 'DialogGuild'. Then the click only sends the request, and `data` isn't used.
   */
  dialog: ScreenName;
  /**
   * Handed to the dialog: 'n0.n29.add' passes 1 to the same dialog that the bottom row opens
   * without data.
   */
  data?: unknown;
  /** Shown from the start; the others wait until their function opens. */
  always?: true;
  /**
   * Compared entry by entry, so one function can open several buttons, as `FuncOpen.resMap` does.
   * It only ever shows a button. Where `byDay` is set too, the day's flag is applied later in a
   * full refresh and can hide the button again.
   */
  func?: FuncOpen;
  /** Entrances that the server switches on and off. */
  operational?: FuncOpen;
  /**
   * Found with `find`, as `operational` is, so a value may stand in one entry only: a second entry
   * with the same value would never be switched.
   */
  byDay?: FuncOpenByDay;
  /** The kinds that light its red point, and the point's name where it is not "n100". */
  red?: RedPoint[];
  /**
   * Appended to the path: 'n10.n22.n4' with the dot 'n1' means 'n10.n22.n4.n1'. Without `red` it
   * has no effect.
   */
  dot?: string;
}

/** The rows of buttons that close up when one is hidden. */
export const bottom = 'n9.n27';
export const functions = 'n10.n22';
/**
 * Buttons of this row that are moved up beside the other row stay children of this one. Only their
 * x and y change, so the paths below remain valid.
 */
export const activities = 'n10.n23';

/**
 * An entry with none of the opening fields also starts hidden and needs code of its own to appear.
 * 'n29', for example, is shown from level 20, and 'n22' follows a red point.
 */
export const entrances: Entrance[] = [
  { path: `${bottom}.n3`, dialog: 'DialogBag', func: FuncOpen.bag, red: [RedPoint.JingLian, RedPoint.fashionColthes] },
  { path: `${bottom}.n4`, dialog: 'DIalogzhandouMian', func: FuncOpen.battle, red: [RedPoint.skill] },
  { path: `${bottom}.n5`, dialog: 'DialogDuanzaoMian', func: FuncOpen.make, red: [RedPoint.deCompose] },
  { path: `${bottom}.n9`, dialog: 'DialogYingLingMian', func: FuncOpen.pet, byDay: FuncOpenByDay.yingling },
  { path: `${bottom}.n12`, dialog: 'DialogAstrolog', func: FuncOpen.astrolog },
  { path: `${bottom}.n18`, dialog: 'DialogShop', func: FuncOpen.shop },
  { path: `${bottom}.n20`, dialog: 'DialogKaogu', func: FuncOpen.archaeological },
  {
    path: `${bottom}.n21`,
    dialog: 'DialogGuDaiBingZhuang',
    byDay: FuncOpenByDay.bingzhuang,
    red: [RedPoint.weaponSys],
  },
  { path: `${bottom}.n22`, dialog: 'DialogMount', func: FuncOpen.mount, red: [RedPoint.mount] },
  { path: `${bottom}.n23`, dialog: 'DialogNvShen', byDay: FuncOpenByDay.nvshen, red: [RedPoint.nvshen] },
  { path: `${bottom}.n24`, dialog: 'DialogGuaiGuaiMain', byDay: FuncOpenByDay.guaiguai, red: [RedPoint.guaiguai] },
  { path: `${bottom}.n26`, dialog: 'DialogGuild', func: FuncOpen.guild },
  { path: 'n9.n11', dialog: 'DialogFriend', always: true, red: [RedPoint.friendRequest] },
  { path: 'n9.n16', dialog: 'DialogMail', always: true, red: [RedPoint.mail] },

  { path: `${functions}.n2`, dialog: 'DialogJRzhanchang', always: true },
  { path: `${functions}.n3`, dialog: 'DialogShouchong', always: true },
  {
    path: `${functions}.n4`,
    dialog: 'DialogWonderfulActivity',
    always: true,
    red: [RedPoint.everyDayRecharge],
    dot: 'n1',
  },
  {
    path: `${functions}.n6`,
    dialog: 'Dialogdengjijiangli',
    func: FuncOpen.levelGift,
    operational: FuncOpen.levelGift,
    red: [RedPoint.dengjitisheng],
    dot: 'n1',
  },
  { path: `${functions}.n7`, dialog: 'Dialoghuodongrili', func: FuncOpen.activityRili },
  { path: `${functions}.n8`, dialog: 'DialogShengYan', operational: FuncOpen.shengYan },
  { path: `${functions}.n10`, dialog: 'DialogFuncOpen', always: true, red: [RedPoint.funOpen], dot: 'n1' },
  { path: `${functions}.n14`, dialog: 'DialogMolong', func: FuncOpen.molongBox },
  {
    path: `${functions}.n19`,
    dialog: 'Dialogqianrendi',
    func: FuncOpen.qianrendi,
    red: [RedPoint.qianrendi],
    dot: 'n1',
  },

  { path: `${activities}.n2`, dialog: 'DialogWorldBossInfo', always: true },
  { path: `${activities}.n3`, dialog: 'Dialogdierjueserenwu' },
  {
    path: `${activities}.n8`,
    dialog: 'DialogTiaozhanLibao',
    func: FuncOpen.challageBox,
    red: [RedPoint.challengeChest],
  },
  { path: `${activities}.n9`, dialog: 'DialogZhanling', func: FuncOpen.zhanling },
  {
    path: `${activities}.n15`,
    dialog: 'DialogWeekSignIn',
    operational: FuncOpen.weekSign,
    red: [RedPoint.weekSign],
    dot: 'n1',
  },
  {
    path: `${activities}.n16`,
    dialog: 'DialogMonthSignIn',
    func: FuncOpen.monthSign,
    red: [RedPoint.monthSign],
    dot: 'n1',
  },
  { path: `${activities}.n18`, dialog: 'DialogWeChatGift' },
  { path: `${activities}.n19`, dialog: 'DialogResourcesTransport', func: FuncOpen.resTransport },

  { path: 'n24.n6', dialog: 'DialogQuickBattle', always: true, red: [RedPoint.quickBattle] },
  { path: 'n24.n7', dialog: 'DialogChallenge', always: true },
  { path: 'n13.n0', dialog: 'DialogMap', always: true },
  { path: 'n14.n7', dialog: 'DialogEnterResBattle', func: FuncOpen.resMap },
  { path: 'n12.n6', dialog: 'DialogEnterResBattle', func: FuncOpen.resMap },
  { path: 'n18', dialog: 'DIalogmeirijiangli', always: true, red: [RedPoint.dailyChest] },
  { path: 'n22', dialog: 'DialogResBack' },
  { path: 'n25', dialog: 'Diaglogbangshou', func: FuncOpen.playerRank, red: [RedPoint.playerRank] },
  { path: 'n28', dialog: 'DialogFuncOpenByDays' },
  { path: 'n29', dialog: 'DialogStronger' },
  { path: 'n0.n29.add', dialog: 'DIalogzhandouMian', data: 1 },
  {
    path: 'n5.n16',
    dialog: 'DialogRenwuMian',
    always: true,
    red: [
      RedPoint.weekly,
      RedPoint.daily,
      RedPoint.mainTask,
      RedPoint.weeklyActive,
      RedPoint.dailyActiv,
      RedPoint.achievementQuest,
    ],
  },
];
