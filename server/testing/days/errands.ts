/** What others ask the hero to do. */
import type { Doing } from '../../../content/tables/doings';
import { mainQuests } from '../../../content/tables/quests';
import { bounties } from '../../../content/tables/tasks';
import { BountyRequest, BountyState } from '../../../src/constants/quests';
import { Msg } from '../../../src/net/messages';
import { clearStages, goOnCampaign } from './fights';
import type { Regular } from './regular';
import { tidyUp } from './smithy';

/** Done at once when a quest asks for it. All other doings come with the habits. */
// biome-ignore format: eight a line
const quickly: Doing[] = [
  'talk', 'wear', 'learnSkill', 'quickBattle', 'recruit', 'strengthen', 'compose', 'openAbility',
  'deployTroop', 'wash', 'punch', 'setJewel', 'refine', 'decompose', 'trainTroop', 'tattoo',
  'learnRune', 'wearRune', 'lineUp', 'chat', 'digRelic', 'raiseRelic', 'dragonBox', 'feedCompanion',
  'raisePet', 'raiseMount', 'wakeGoddess', 'plant', 'lightFire', 'raiseWeapon', 'gift', 'upgradeCard',
  'gainFashion', 'wearTitle', 'chooseSecondRole', 'wearStar', 'gather', 'giveGift', 'bounty', 'ringQuest',
  'build', 'guestTalk', 'research', 'catchCompanion',
];

/**
 * Plays the main quests one after another: look up the current one, do what it asks, claim it,
 * repeat. It stops when the quest isn't in the table, can't be finished right now, or time runs
 * out.
 */
export async function followQuests(hero: Regular) {
  while (hero.timeLeft > 0) {
    const quest = mainQuests.find(({ id }) => id === hero.quest?.id);
    if (!quest) return;
    await tidyUp(hero);
    if (quest.does === 'clearStage') await clearStages(hero, quest.times);
    if (quest.does === 'campaignLevel') await goOnCampaign(hero, 1);
    // `wc` is the progress and `wcn` the goal. Stages and campaign levels aren't in `quickly`, so
    // those quests skip this loop. The limit of eight tries keeps a doing that makes no progress
    // from repeating forever.
    for (let tries = 0; hero.quest!.wc < hero.quest!.wcn && tries < 8 && quickly.includes(quest.does); tries++) {
      await hero.do(quest);
    }
    if (hero.quest!.wc < hero.quest!.wcn) return;
    await hero.ask(new Msg.zhuxianrenwuwancheng({ id: quest.id }));
    // An unchanged id means the claim didn't lead to a new quest. Going on would only claim the
    // same one again.
    if (hero.quest?.id === quest.id) return;
    await hero.wearBest();
  }
}

/** Follows one bounty at a time, and does what it asks for. */
export async function followBounties(hero: Regular) {
  const { ask } = hero;
  for (let i = 0; i < 10 && hero.timeLeft > 0; i++) {
    await ask(new Msg.xuanshang({ type: BountyRequest.show }));
    // At the start of a pass at most one bounty is worked on: a finished one is claimed, an
    // unfinished one is done first.
    const { sj } = hero.latest(Msg.xuanshangmianbanRet)!;
    const taken = sj.find(({ zhuangtai }) => zhuangtai === BountyState.taken);
    if (taken && taken.tiaojianwancheng >= taken.tiaojiannum)
      await ask(new Msg.xuanshang({ type: BountyRequest.claim, weizhi: taken.weizhi }));
    else if (taken) {
      const { does, times } = bounties.find(({ id }) => id === taken.id)!;
      // Campaign levels go through the campaign itself. Other doings get six tries more than asked
      // for, so a few that don't count do no harm: a bounty for 3 is tried 9 times.
      if (does === 'campaignLevel') await goOnCampaign(hero, times);
      else for (let i = 0; i < times + 6; i++) await hero.do({ does, times } as (typeof mainQuests)[number]);
      await ask(new Msg.xuanshang({ type: BountyRequest.claim, weizhi: taken.weizhi }));
      // A bounty that is still taken after the claim wasn't fulfilled, and so the hero gives up on
      // bounties for now.
      if (hero.latest(Msg.xuanshangmianbanRet)!.sj.some(({ zhuangtai }) => zhuangtai === BountyState.taken)) return;
    }
    // Reads the newest panel and not `sj`, which dates from before the claim.
    const next = hero.latest(Msg.xuanshangmianbanRet)!.sj.find(({ zhuangtai }) => zhuangtai === BountyState.open);
    if (!next) return;
    await ask(new Msg.xuanshang({ type: BountyRequest.take, weizhi: next.weizhi }));
  }
}

export async function runErrands(hero: Regular) {
  for (let i = 0; i < 8 && hero.timeLeft > 0; i++) await hero.runErrand();
}
