/** All kinds of fights. */
import { tables } from '../../../content/tables/tables';
import { SceneType } from '../../../src/constants/battles';
import { ArenaRequest } from '../../../src/constants/competition';
import { TrialRequest } from '../../../src/constants/goddesses';
import { Application, Donation, GuildBossRequest } from '../../../src/constants/guild';
import { Currency } from '../../../src/constants/items';
import { LadderRequest } from '../../../src/constants/ladder';
import { MapId } from '../../../src/constants/maps';
import { CopyRequest, DigRequest, MazeRequest, SkyRequest, TowerRequest } from '../../../src/constants/modes';
import { TransportRequest } from '../../../src/constants/transport';
import { Msg } from '../../../src/net/messages';
import type { Message } from '../../../src/net/schema';
import { inBag } from '../../data/items';
import { clearedStage } from '../../data/progress';
import { second } from '../../framework/clock';
import { powerFor } from '../../modes/stages';
import { muster } from './followers';
import { drink } from './gifts';
import type { Regular } from './regular';
import { tidyUp } from './smithy';

const { gold } = Currency;

/**
 * Fights the stage after the highest cleared one, again and again. Two losses end it, even with
 * wins between them, because `lost` is never set back.
 */
export async function clearStages(hero: Regular, last = 999) {
  for (let lost = 0; lost < 2 && hero.timeLeft > 0; ) {
    await drink(hero, 20);
    const stage = clearedStage(hero.player) + 1;
    // Makes room before the fight once more than 36 entries lie in the bag.
    if (inBag(hero.player).length > 36) await tidyUp(hero);
    // Stops behind the stage asked for, at the end of the table, without 2 stamina, or when too
    // weak. For a stage with a `powerFor` of 10,000 the hero needs at least 6,500.
    if (stage > last || !tables.autoFightLvJson[stage] || hero.power < powerFor(stage) * 0.65 || hero.stamina < 2)
      return;
    await muster(hero);
    await hero.fight(new Msg.tiaozhanguanka({ guanka: stage, guankaleixing: SceneType.autoFight }));
    // The outcome is read from the progress: if the cleared stage didn't move up to this one, the
    // fight was lost. The next pass then tries the same stage again.
    if (clearedStage(hero.player) < stage) lost++;
  }
}

/**
 * One flat list of all campaign levels, in the order of the chapters. Each carries the least hero
 * level of its chapter, so the next level can be found across the border of two chapters.
 */
const levelsOfCampaign = Object.values(tables.chaptersJson).flatMap((chapter) =>
  chapter.Contain.split('|').map((level) => ({ level: Number(level), lv: chapter.MinLevel })),
);

export async function goOnCampaign(hero: Regular, most = 6) {
  const { ask, player } = hero;
  for (let runs = 0; runs < most && hero.timeLeft > 0; runs++) {
    await drink(hero, 30);
    // A run isn't begun below 30 stamina, even after drinking all that helps.
    if (hero.stamina < 30) return;
    await ask(new Msg.zhanyizuigaoguanka());
    const { idpt } = hero.latest(Msg.zhanyizuigaoguankaRet)!;
    // `findIndex` gives -1 if `idpt` isn't in the list, and adding 1 then leads to the very first
    // level. Behind the last level `next` is undefined.
    const next = levelsOfCampaign[levelsOfCampaign.findIndex(({ level }) => level === idpt) + 1];
    // The order of the checks matters: the dungeon is entered only if there is a next level and
    // the hero is high enough for it. If that fails, the highest level reached is swept instead,
    // but only with more than 60,000 gold. Otherwise the campaign ends.
    if (!next || next.lv > player.role.lv || !(await clearDungeon(hero, next.level))) {
      if (idpt && hero.purse(gold) > 60_000) await ask(new Msg.zhanyisaodang({ guanka: idpt, num: 1, yinxong: 1 }));
      else return;
    }
  }
}

/**
 * Enters a level, fights its parts in the order given, and tells whether it was completed. The
 * rewards are fetched only after a win.
 */
async function clearDungeon(hero: Regular, guanka: number): Promise<boolean> {
  await hero.ask(new Msg.zhanyijinruguanka({ guanka, leixing: 1 }));
  const stages = hero.latest(Msg.zhanyijinruguankaRet)?.xiaoguan ?? [];
  for (const xiaoguanka of stages) await hero.fight(new Msg.zhanyijinruxiaoguanka({ xiaoguanka }));
  // The win shows in the message `zhanyijiesuanmianban`. If there is none, the level counts as not
  // cleared, and so does one that couldn't be entered.
  if (!hero.latest(Msg.zhanyijiesuanmianban)) return false;
  await hero.ask(new Msg.zhanyifankapian());
  // The hundreds of a level are its chapter: level 304 belongs to chapter 3.
  const chapter = Math.floor(guanka / 100);
  for (const type of [2, 3]) await hero.ask(new Msg.zhanyitongguanjiangli({ type, zhangjie: chapter }));
  return true;
}

/** Wins the hardest copy that is possible, and sweeps it. */
export async function tryCopies(
  hero: Regular,
  look: () => Promise<{ fbid: number; state1: number; state2: number }[]>,
  ask: (type: CopyRequest, fbid: number) => Message,
) {
  const all = await look();
  // Reversed, so that the last open copy is tried first.
  const open = all.filter(({ state1 }) => state1 === 1).reverse();
  for (const { fbid, state2 } of open) {
    if (state2 !== 1) await hero.fight(ask(CopyRequest.challenge, fbid));
    // Looks again, because `all` still shows the state before the fight. A lost copy is skipped in
    // favour of the one before it. The first that is won gets swept up to three times and ends the
    // search.
    const isWon = (await look()).find((one) => one.fbid === fbid)?.state2 === 1;
    if (!isWon) continue;
    await hero.repeat(() => ask(CopyRequest.sweep, fbid), 3);
    return;
  }
}

/**
 * Sweeps first and then challenges one floor after another. The climb ends when a challenge leaves
 * `lvNum` where it was, which means that the fight didn't lead any higher.
 */
export async function climb(hero: Regular) {
  const { ask } = hero;
  await ask(new Msg.openbabieta({ type: TowerRequest.sweep }));
  for (let before = 0; hero.timeLeft > 0; ) {
    await ask(new Msg.openbabieta({ type: TowerRequest.look }));
    const { lvNum } = hero.latest(Msg.openbabietaRet)!;
    if (lvNum === before) return;
    before = lvNum;
    await hero.fight(new Msg.openbabieta({ type: TowerRequest.challenge, level: lvNum }));
  }
}

/**
 * Goes through the mazes from the last to the first: start anew if the best depth is reached,
 * sweep if there is gold enough, then fight on from there.
 */
export async function goDown(hero: Regular) {
  const { ask } = hero;
  const state = async () => {
    await ask(new Msg.dixiamigongmianban({ type: MazeRequest.look }));
    return hero.latest(Msg.dixiamigongmianbanRet)!.sj;
  };
  for (const { nandu, cengshu, zuigaoceng } of (await state()).reverse()) {
    // The check for more than 0 keeps a maze that was never entered, with both numbers at 0, from
    // being reset.
    if (cengshu > 0 && cengshu >= zuigaoceng) await ask(new Msg.dixiamigongmianban({ type: MazeRequest.reset, nandu }));
    // The gold wanted grows with the best depth: for a depth of 10 the hero must own more than
    // 30,000.
    if (zuigaoceng > 0 && hero.purse(gold) > 3000 * zuigaoceng)
      await ask(new Msg.dixiamigongmianban({ type: MazeRequest.sweepAll, nandu }));
    // `before` starts at -1 so that a maze at depth 0 gets its first fight. After that an
    // unchanged depth means a lost fight and ends this maze, as do depth 30 and the sixth fight.
    for (let before = -1, wins = 0; wins < 6 && hero.timeLeft > 0; wins++) {
      const now = (await state()).find((one) => one.nandu === nandu)!.cengshu;
      if (now === before || now >= 30) break;
      before = now;
      await hero.fight(new Msg.dixiamigongmianban({ type: MazeRequest.start, nandu }));
    }
  }
}

export async function digTreasure(hero: Regular) {
  for (let i = 0; i < 5; i++) {
    await hero.ask(new Msg.wabaokaishi({ type: DigRequest.dig }));
    // A dig without an event ends the digging. With one, the outcome is asked for and handled like
    // a fight.
    if (!hero.latest(Msg.wabaofanhuishijian)?.shijiantype) return;
    await hero.fight(new Msg.wabaokaishi({ type: DigRequest.outcome }));
  }
}

export async function rollDice(hero: Regular) {
  await hero.goTo(MapId.skyAdventure);
  await hero.ask(new Msg.tianjietanxian({ type: SkyRequest.board }));
  // The dice left are read from the last board, which is why the board is asked for before the
  // loop and at the end of each pass.
  while ((hero.latest(Msg.tianjietanxianmianban)?.ptshaizi ?? 0) > 0 && hero.timeLeft > 0) {
    // Drops the messages of earlier rolls. Otherwise an old fight would be found below and watched
    // again.
    hero.forget();
    await hero.ask(new Msg.tianjietanxian({ type: SkyRequest.roll }));
    // Moves the game's clock on by nine seconds before looking whether the roll led to a fight.
    hero.clock.advance(9 * second);
    if (hero.latest(Msg.tiaozhanguankaRet)) {
      await hero.watchFight();
      // After the fight the hero goes back to the map of the dice before the board is asked for.
      await hero.goTo(MapId.skyAdventure);
    }
    await hero.ask(new Msg.tianjietanxian({ type: SkyRequest.board }));
  }
  await hero.goTo(MapId.mainCity);
}

/**
 * Strikes the boss twice, with a fresh troop each time. The minute on the clock passes only
 * between the two strikes, not after the second.
 */
export async function strikeBoss(hero: Regular) {
  await hero.goTo(MapId.bossCamp);
  for (let i = 0; i < 2; i++) {
    await muster(hero);
    await hero.fight(new Msg.shijiebossjinruzhnadou());
    await hero.goTo(MapId.bossCamp);
    if (i === 0) hero.clock.advance(60 * second);
  }
  await hero.goTo(MapId.mainCity);
}

export async function duel(hero: Regular) {
  for (let i = 0; i < 5 && hero.timeLeft > 0; i++) {
    await hero.ask(new Msg.jingjichangmianban({ type: ArenaRequest.look }));
    const rivals = hero.latest(Msg.jingjichangmianbanfanhui)?.duishou ?? [];
    // Sorts a copy, since `sort` would reorder the received message. The list is fetched anew for
    // each duel, and the rival with the least `zhanli` is picked.
    const weakest = [...rivals].sort((a, b) => a.zhanli - b.zhanli)[0];
    if (!weakest) return;
    await hero.fight(new Msg.jingjichangmianban({ type: ArenaRequest.challenge, biaoqian: weakest.biaoqian }));
  }
}

export async function climbRanks(hero: Regular) {
  for (let i = 0; i < 8 && hero.timeLeft > 0; i++) {
    await hero.ask(new Msg.QRZopen({ type: LadderRequest.look }));
    const { surplus, libaostate } = hero.latest(Msg.QRZopenRet)!;
    // The box comes before the check of the tries left, so it is taken even when no challenge
    // remains.
    if (libaostate) await hero.ask(new Msg.QRZopen({ type: LadderRequest.box }));
    if (surplus === 0) return;
    await muster(hero);
    await hero.fight(new Msg.QRZopen({ type: LadderRequest.challenge, lv: 1 }));
  }
}

export async function helpGuild(hero: Regular) {
  const { ask, player } = hero;
  await ask(new Msg.hanghuimianbandakai());
  // Without a guild panel the hero belongs to no guild. Then an application is all that can be
  // done, and the other work waits for a later visit.
  if (!hero.latest(Msg.hanghuimianbandakairet)) {
    await ask(new Msg.hanghuishengqing({ hanghuiname: '星辰海', type: Application.apply }));
    return;
  }
  // Gives about a twentieth of the gold, in whole hundreds: 45,000 gold makes 22 times 100, thus
  // 2,200. Below 2,000 the product is 0 and `||` turns it into 100.
  await ask(new Msg.hanghuijuanxian({ type: Donation.gold, num: Math.floor(hero.purse(gold) / 2000) * 100 || 100 }));
  for (const type of [5, 3, 1]) await hero.repeat(() => new Msg.hanghuiqifu({ type }), 10);
  for (let i = 0; i < 3 && hero.timeLeft > 0; i++)
    await hero.fight(new Msg.hanghuibossmianbandakai({ type: GuildBossRequest.challenge }));
  // Only the second entry depends on the job: job 3 asks for 2, the others for 1.
  for (const id of [5, player.role.job === 3 ? 2 : 1, 3, 4, 6]) await ask(new Msg.hanghuikejidakai({ id }));
}

export async function sendCars(hero: Regular) {
  const { ask } = hero;
  await ask(new Msg.zyys({ type: TransportRequest.state }));
  // A car that is already on its way ends the errand, as nothing more can be sent.
  if (hero.latest(Msg.zyysRet)?.myCar) return;
  await ask(new Msg.zyys({ type: TransportRequest.cars }));
  // Asks for another car at most three times and stops early at index 3. The request for the cars
  // must come first, because its answer holds the index.
  for (let i = 0; i < 3 && hero.latest(Msg.updateCarRet)!.index < 3; i++)
    await ask(new Msg.zyys({ type: TransportRequest.anotherCar }));
  await ask(new Msg.zyys({ type: TransportRequest.start }));
}

export async function standTrials(hero: Regular) {
  const { ask } = hero;
  await ask(new Msg.lilisi({ type: TrialRequest.look }));
  // Changes with the day of the month and stays between 1 and 5: on the 14th it is 1 + 4 = 5.
  const goddess = 1 + (new Date(hero.clock.now()).getDate() % 5);
  for (let i = 0; i < 3; i++) {
    await ask(new Msg.lilisi({ type: TrialRequest.look }));
    const { itemArr, surplusNum } = hero.latest(Msg.lilisiRet)!;
    if (surplusNum === 0) return;
    // The last entry with the button counts, both for the challenge here and for the sweep below.
    const open = itemArr.filter(({ challengeBtn }) => challengeBtn).at(-1);
    const won = itemArr.filter(({ saodangBtn }) => saodangBtn).at(-1);
    // Only the first round may fight, and only for a level that can't be swept yet. Later rounds
    // sweep the last level won. As the panel is fetched each round, a level won in the first can
    // be swept in the second.
    if (open && open.levelId !== won?.levelId && i === 0)
      await hero.fight(
        new Msg.lilisi({ type: TrialRequest.challenge, nvshenId: goddess, challengeIndex: open.levelId }),
      );
    else if (won)
      await ask(new Msg.lilisi({ type: TrialRequest.sweep, nvshenId: goddess, challengeIndex: won.levelId }));
  }
}
