/*
 * Builds two tables as the module loads: conversations under fixed numbers, and questions with
 * four answers each. Both refer to people by NPC number. The questions start as short tuples and
 * are spread into full rows at the end, with the asker's name looked up in npcRows.
 */
import type { PlotRow, QuizRow, Table } from '../../src/data/rows';
import { npcRows } from './npcs';
import { rows } from './rows';
import { bustOf, Speaker, talkWith } from './talks';

const { hero, other, hint } = Speaker;

const scholar = 10021;
const swordsman = 10033;

/** What is said over the hole, by what was found in it: a box with a riddle, monsters, or their lord. */
export const digTalks: Table<PlotRow> = {
  1001: talkWith(scholar, [
    [hint, '铲子“当”的一声碰到了硬物，是一只上着字锁的旧木匣。'],
    [hero, '锁上没有钥匙孔，倒是刻着一行小字……像是一道题？'],
    [other, '别撬！这是从前的旅人埋下的问匣，答对了它自己会开。'],
    [other, '题目都是城里人出的。平时多和街坊聊聊天，就难不倒你。'],
  ]),
  1002: talkWith(swordsman, [
    [hint, '坑底的泥土翻动起来，几双眼睛一齐睁开了。'],
    [hero, '这……不是宝藏吧？'],
    [other, '退后半步，再出手。它们守着宝贝，可不会白白让路。'],
  ]),
  1003: talkWith(scholar, [
    [hint, '地面一震，附近的鸟全飞了起来。'],
    [other, '奇怪，我的地图在这里画了个骷髅。我一直以为是墨点……'],
    [hero, '您怎么现在才说！'],
    [other, '宝藏越大，看门的越凶。我先去树后面替你加油！'],
  ]),
};

/**
 * The last number counts from one: the lucky stone is the second answer, so its question has 2.
 */
type Question = [asker: number, text: string, answers: [string, string, string, string], correct: number];

/** The answers can be found in the town and its people's talks. */
const questions: Question[] = [
  [10005, '想让装备强化得更稳当，该往炉子里放什么？', ['一杯清茶', '一颗幸运石', '一把小麦种子', '一团羊毛'], 2],
  [10011, '市集广场上立着几位勇士的雕像？', ['两位', '三位', '四位', '七位'], 3],
  [10032, '这一带的草药，什么时候采最好？', ['日出之前', '正午时分', '黄昏之后', '下雨的时候'], 1],
  [10031, '你猜，我的船什么时候出海？', ['涨潮的时候', '天晴的时候', '船员睡醒的时候', '起风的时候'], 4],
  [10034, '孩子，想登上通天塔，该先去找谁？', ['高塔守望者', '驿站车夫', '守门人', '老渔夫'], 1],
  [10010, '“这支曲子，是写给春天的。”这话是谁说的？', ['说书人', '旅行画师', '琴师', '牧羊人'], 3],
];

/**
 * IDs follow the order of the list, so a question put in the middle renumbers those after it. An
 * asker without a row in npcRows would throw here.
 */
export const quiz: Table<QuizRow> = rows(
  questions.map(([asker, content, [anwser1, anwser2, anwser3, anwser4], correctanwser], i) => ({
    ...{ ID: i + 1, name: npcRows[asker].Name, content, lujing: bustOf(asker) },
    ...{ anwser1, anwser2, anwser3, anwser4, correctanwser },
  })),
);
