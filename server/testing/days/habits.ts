/*
 * Lays out a simulated player's evening as an ordered table of records, in which a name and an
 * optional opening function go with an action on a `Regular` hero. The loop in `live` walks the
 * table from top to bottom, passes over entries whose function is still closed and awaits one
 * action before it starts the next. Earlier entries therefore get the time and the goods first,
 * and later ones may not be reached. Names serve as keys beyond this table: `again` and the
 * `without` option of `live` refer to them as plain strings, so a renamed habit has to be renamed
 * there, too.
 */
import { FuncOpen } from '../../../src/constants/functions';
import { CopyRequest } from '../../../src/constants/modes';
import { Msg } from '../../../src/net/messages';
import { followBounties, followQuests, runErrands } from './errands';
import {
  clearStages,
  climb,
  climbRanks,
  digTreasure,
  duel,
  goDown,
  goOnCampaign,
  helpGuild,
  rollDice,
  sendCars,
  standTrials,
  strikeBoss,
  tryCopies,
} from './fights';
import {
  carveRunes,
  digRelics,
  drill,
  keepCompanions,
  learnSkills,
  openBox,
  raiseMount,
  raisePet,
  raiseWeapon,
  readStars,
  serveGoddesses,
} from './followers';
import { claim, claimWork, openThings, roam, seeFriends, shop, turnOf } from './gifts';
import type { Regular } from './regular';
import { dress, refine, setJewels, strengthen, tattoo, tidyUp, wash, wearBest } from './smithy';
import { build, sitByFire, study, tendHome, visitTavern, workInLaboratory } from './town';

/** Something that a sensible player does in an evening. */
export interface Habit {
  /**
   * Has to be unique in the table, as `live` adds up gains and labels refusals by it; two habits
   * of one name would be summed into one entry.
   */
  name: string;
  /**
   * Without it the habit is tried on every evening played, whatever the hero's level. The check in
   * `live` is for truthiness, so an id of 0 would count as no condition.
   */
  opens?: FuncOpen;
  /**
   * The resolved value is ignored: `measure` compares the hero's state before and after instead.
   */
  act(hero: Regular): Promise<unknown>;
}

const habit = (name: string, opens: FuncOpen | undefined, act: Habit['act']): Habit => ({ name, opens, act });

/** In the order in which they are done. */
export const habits: Habit[] = [
  habit('claims', undefined, claim),
  habit('things', undefined, openThings),
  habit('quests', undefined, followQuests),
  habit('equipment', undefined, wearBest),
  habit('skills', undefined, learnSkills),
  habit('idle', FuncOpen.quickBattle, roam),
  habit('town', FuncOpen.homeOffice, build),
  habit('taxes', FuncOpen.homeOffice, (hero) => hero.ask(new Msg.neizhengtingzhengshou())),
  habit('troops', FuncOpen.barracks, drill),
  habit('strengthen', FuncOpen.make, strengthen),
  habit('refine', FuncOpen.make, refine),
  habit('jewels', FuncOpen.make, setJewels),
  habit('wash', FuncOpen.make, wash),
  habit('tattoos', FuncOpen.make, tattoo),
  habit('pet', FuncOpen.pet, raisePet),
  habit('mount', FuncOpen.mount, raiseMount),
  habit('weapon', FuncOpen.bingzhuang, raiseWeapon),
  habit('goddesses', FuncOpen.nvshenfuben, serveGoddesses),
  habit('companions', FuncOpen.guaiguaiForest, keepCompanions),
  habit('runes', FuncOpen.runes, carveRunes),
  habit('stars', FuncOpen.astrolog, readStars),
  habit('relics', FuncOpen.archaeological, digRelics),
  habit('dragonBox', FuncOpen.molongBox, openBox),
  habit('seminary', FuncOpen.godCollegre, study),
  habit('tavern', FuncOpen.magicBar, visitTavern),
  habit('laboratory', FuncOpen.factory, workInLaboratory),
  habit('home', FuncOpen.home, tendHome),
  habit('fire', FuncOpen.home, sitByFire),
  habit('fashions', undefined, dress),
  habit('stages', undefined, (hero) => clearStages(hero)),
  habit('transport', FuncOpen.resTransport, sendCars),
  habit('dailyCopies', FuncOpen.dailyCopy, (hero) =>
    tryCopies(
      hero,
      async () => {
        // `forget` has dropped the earlier panels before the habit begins, so this look must be
        // answered before the panel can be read.
        await hero.ask(new Msg.dpve({ type: CopyRequest.look }));
        return hero.latest(Msg.dpveret_panel)!.data_tab;
      },
      (type, fbid) => new Msg.dpve({ type, fbid }),
    ),
  ),
  habit('petCopies', FuncOpen.petCopy, (hero) =>
    tryCopies(
      hero,
      async () => {
        // The order is worked out by the same call here and in the challenge below. Change both
        // together, or the copies would be looked up for one order and fought for another.
        await hero.ask(new Msg.ylfbday({ type: CopyRequest.look, order: turnOf(hero, 3) }));
        return hero.latest(Msg.ylfbret_panel)!.data_tab;
      },
      (type, fbid) => new Msg.ylfbday({ type, fbid, order: turnOf(hero, 3) }),
    ),
  ),
  habit('campaign', FuncOpen.campaign, (hero) => goOnCampaign(hero)),
  habit('trials', FuncOpen.nvshenfuben, standTrials),
  habit('tower', FuncOpen.babieta, climb),
  habit('maze', FuncOpen.undergroundMaze, goDown),
  habit('treasure', FuncOpen.ord, digTreasure),
  habit('guild', FuncOpen.guild, helpGuild),
  habit('ranks', FuncOpen.qianrendi, climbRanks),
  habit('arena', FuncOpen.soloArena, duel),
  habit('boss', undefined, strikeBoss),
  habit('sky', FuncOpen.skyAdventure, rollDice),
  habit('bounties', FuncOpen.rewardQuest, followBounties),
  habit('errands', FuncOpen.rewardQuest, runErrands),
  habit('friends', undefined, seeFriends),
  habit('tidying', FuncOpen.make, tidyUp),
  habit('shops', undefined, shop),
  habit('prizes', undefined, claimWork),
];

/** Done again as long as there is time. */
export const again = ['quests', 'equipment', 'strengthen', 'stages', 'campaign', 'maze', 'boss', 'prizes'];
