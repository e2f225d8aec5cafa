/*
 * Turns the names of quest deeds into short scripts of requests for one hero. `featureDeeds` binds
 * that hero's `ask`, clock and player and returns an object of functions; nothing is sent until
 * one of them is called. Plain deeds are a single request, while longer ones look at a panel or go
 * to a map first, take an id from the latest answer and act on it. Where the game needs time, a
 * deed advances the clock itself, which moves time for everything that goes by the same clock.
 * Many read answers or belongings with `!`, so they throw if the hero lacks what they rely on.
 */
import { artifacts, siteOffset } from '../../content/tables/collectibles';
import { goddessId } from '../../content/tables/goddesses';
import { cardSets } from '../../content/tables/tavern';
import { ArmsPanel, ArmsRequest } from '../../src/constants/ancientWeapons';
import { buildingType, LaboratoryRequest } from '../../src/constants/buildings';
import { ChatChannel } from '../../src/constants/chat';
import {
  ArtifactRequest,
  FashionRequest,
  AstrologSendMsgType as Stars,
  TitleKind,
  TitleRequest,
} from '../../src/constants/collections';
import { GuaiGuaiSendMsgType as Companions } from '../../src/constants/companions';
import { ArenaRequest } from '../../src/constants/competition';
import { GoddessRequest, TrialRequest } from '../../src/constants/goddesses';
import { Application, Donation } from '../../src/constants/guild';
import { CatRequest, FarmRequest, FireRequest } from '../../src/constants/home';
import { ItemId } from '../../src/constants/items';
import { LadderRequest } from '../../src/constants/ladder';
import { MapId } from '../../src/constants/maps';
import { CopyRequest, SkyRequest } from '../../src/constants/modes';
import { MountRequest } from '../../src/constants/mounts';
import { FriendSendMsgType as Friends } from '../../src/constants/people';
import { TransportRequest } from '../../src/constants/transport';
import { Msg } from '../../src/net/messages';
import { inBag } from '../data/items';
import { deployedPet } from '../data/pets';
import { hour, minute, second } from '../framework/clock';
import type { Deeds, Wayfarer } from './wayfarer';

/** What a hero has to do for the quests from level 31 on. */
export function featureDeeds(hero: Wayfarer): Deeds {
  // `ask` is called without the hero in front of it, so it has to be a bound function or an arrow
  // function field. `clock` and `player` are the hero's own objects, so later changes show here.
  const { ask, clock, player } = hero;

  // `more` is spread last, so a `type` in it would replace the first argument.
  const companions = (type: Companions, more: Partial<Msg.guaiguai> = {}) => ask(new Msg.guaiguai({ type, ...more }));
  const stars = (type: Stars, more: Partial<Msg.zhanxingmianban> = {}) =>
    ask(new Msg.zhanxingmianban({ type, ...more }));
  const friends = (type: Friends, name = '') => ask(new Msg.haoyoushengqing({ type, name }));

  return {
    chat: () => ask(new Msg.liaotianfasong({ type: ChatChannel.worldChat, text: '有人认得这笔字吗？' })),
    // The id is an item's number shifted by `siteOffset`, unlike in `raiseRelic` below, which
    // sends the id of an artifact.
    digRelic: () =>
      ask(new Msg.shenqimianban({ type: ArtifactRequest.dig, id: siteOffset + ItemId.powerScroll, num: 1 })),
    raiseRelic: () => ask(new Msg.shenqimianban({ type: ArtifactRequest.upgrade, id: artifacts[0].id })),
    petCopy: async () => {
      // The challenge needs an `fbid`, which comes with this panel. The first entry is taken, so
      // the list must not be empty.
      await ask(new Msg.ylfbday({ type: CopyRequest.look, order: 1 }));
      const { fbid } = hero.latest(Msg.ylfbret_panel)!.data_tab[0];
      await hero.fight(new Msg.ylfbday({ type: CopyRequest.challenge, fbid }));
    },
    dragonBox: () => ask(new Msg.molongbaoxiang({ type: 1 })),

    catchCompanion: async () => {
      // Entering brings the list of companions that can be caught, which the loop below needs.
      await companions(Companions.EnterGuaiGuaiForest);
      await hero.goTo(MapId.monsterForest);
      // The list is fetched once, before the first capture, and the captures go out one after
      // another.
      for (const { oid } of hero.latest(Msg.guaiguaisenlinjinruret)!.weizhua) {
        await companions(Companions.CaptureGuaiGuai, { oid });
      }
      await hero.goTo(MapId.mainCity);
    },
    feedCompanion: async () => {
      await companions(Companions.openDialogMain);
      await companions(Companions.LevelUpGuaiGuai, { oid: '1', id: ItemId.cookie });
    },
    // Needs a pet that is already deployed; without one, reading its `oid` throws.
    raisePet: () =>
      ask(new Msg.yinglingqianghua({ oid: deployedPet(player)!.oid, itemid: ItemId.beastFruit, itemnum: 1 })),
    raiseMount: () => ask(new Msg.zuoqimianban({ type: MountRequest.raise })),

    skyRoll: async () => {
      await hero.goTo(MapId.skyAdventure);
      await ask(new Msg.tianjietanxian({ type: SkyRequest.board }));
      await ask(new Msg.tianjietanxian({ type: SkyRequest.roll }));
      // Gives the roll ten seconds of game time to play out before the hero leaves a possible
      // fight and goes home.
      clock.advance(10 * second);
      // There may be monsters on the cell.
      await ask(new Msg.playtuichuzhandou());
      await hero.goTo(MapId.mainCity);
    },

    goddessTrial: () => hero.fight(new Msg.lilisi({ type: TrialRequest.challenge, nvshenId: 1, challengeIndex: 1 })),
    wakeGoddess: () => ask(new Msg.nvshengmianban({ type: GoddessRequest.wake, id: goddessId(0) })),

    plant: async () => {
      // The request wants the `oid` of the stack in the bag, not the item's id, so the hero has to
      // own item 4016 beforehand.
      const seed = inBag(player).find(({ id }) => id === 4016)!;
      await ask(new Msg.nongchangmianban({ leixing: FarmRequest.plantAll, zhiwuid: seed.oid }));
    },
    harvest: async () => {
      // Sows nothing itself: something must have been planted before, as `plant` does, and these
      // twelve hours let it ripen.
      clock.advance(12 * hour);
      await ask(new Msg.nongchangmianban({ leixing: FarmRequest.harvestAll }));
    },
    lightFire: () => ask(new Msg.jiayuanleixing({ leixing: FireRequest.light })),
    welcomeCat: async () => {
      // Follows the pattern place * 10,000 + choice, so this is choice 1 at place 1. Both requests
      // share it, as the hour has to pass at the place that is collected afterwards.
      const corner = { weizhiid: 1, fangzhiid: 10_001 };
      await ask(new Msg.maozhiwumianban({ leixing: CatRequest.place, ...corner }));
      clock.advance(hour);
      await ask(new Msg.maozhiwumianban({ leixing: CatRequest.collect, ...corner }));
    },

    raiseWeapon: () => ask(new Msg.arms_func({ type: ArmsRequest.raise, panel: ArmsPanel.weapon })),
    transport: async () => {
      await ask(new Msg.zyys({ type: TransportRequest.start }));
      // The state is asked for after the hour, when the transport has had time to arrive.
      clock.advance(hour);
      await ask(new Msg.zyys({ type: TransportRequest.state }));
    },
    pray: async () => {
      await ask(new Msg.hanghuishengqing({ hanghuiname: '星辰海', type: Application.apply }));
      // Leaves the guild ten minutes to accept the application, as the donation and the prayer
      // come from a member.
      clock.advance(10 * minute);
      await ask(new Msg.hanghuijuanxian({ type: Donation.gold, num: 2000 }));
      await ask(new Msg.hanghuiqifu({ type: 1 }));
    },
    harvestLab: async () => {
      // The laboratory has to stand before it can produce, and the four hours below give it
      // something to harvest.
      await hero.build(buildingType.labFactory);
      clock.advance(4 * hour);
      await ask(new Msg.bojingshiyanshimianban({ typr: LaboratoryRequest.harvest, shiyanshiid: 1 }));
    },

    duel: async () => {
      await ask(new Msg.jingjichangmianban({ type: ArenaRequest.look }));
      // Takes the first opponent on the list that the look has just brought; an empty list would
      // throw here.
      const [{ biaoqian }] = hero.latest(Msg.jingjichangmianbanfanhui)!.duishou;
      await hero.fight(new Msg.jingjichangmianban({ type: ArenaRequest.challenge, biaoqian }));
    },
    ladderFight: async () => {
      await ask(new Msg.QRZopen({ type: LadderRequest.look }));
      await hero.fight(new Msg.QRZopen({ type: LadderRequest.challenge, lv: 1 }));
    },
    giveGift: async () => {
      await friends(Friends.searchFriend);
      // Applies to everybody the search has found. The five minutes afterwards leave them time to
      // accept, and then one request sends gifts to all friends.
      for (const { name } of hero.latest(Msg.haoyousousuomianbanfanhui)!.sj) {
        await friends(Friends.applyForAddFriend, name);
      }
      clock.advance(5 * minute);
      await friends(Friends.aKeyGift);
    },
    strikeBoss: async () => {
      await hero.goTo(MapId.bossCamp);
      // The minute below passes after the fight, so it helps the next call: if the boss was away
      // this time, it may be back by then.
      await hero.fight(new Msg.shijiebossjinruzhnadou());
      // The boss may be away for a minute.
      clock.advance(minute);
    },
    gather: async () => {
      await hero.goTo(MapId.mine);
      // Packs come only every ten minutes, and the townspeople take them, too.
      for (let i = 0; i < 200; i++) {
        // 200 rounds of five seconds make 1000 seconds, which is longer than the ten minutes
        // between packs. The clock moves before the look, so that newer messages can arrive.
        clock.advance(5 * second);
        // A pack without a `pname` is still free.
        const free = hero.latest(Msg.ziyuanqiangduorun)!.sj.find(({ pname }) => !pname);
        if (free) await ask(new Msg.ziyuanzhanlingduizhanjinru({ oid: free.oid }));
        // One pack is enough. If none turns up in all the rounds, the deed goes home without an
        // error.
        if (free) break;
      }
      // The minute lets the gathering finish before the hero leaves the mine.
      clock.advance(minute);
      await hero.goTo(MapId.mainCity);
    },

    gift: () => ask(new Msg.jiuguanzengsongwupin({ itemid: ItemId.tea, npcid: 1 })),
    upgradeCard: () => ask(new Msg.jiuguankapaishengji({ kapaiid: cardSets[0].cards[0].id })),
    gainFashion: () => ask(new Msg.shizhuang({ type: FashionRequest.activate, fashionId: 1 })),
    wearTitle: () => ask(new Msg.title_func({ type: TitleRequest.wear, order: TitleKind.normal, id: 80001 })),
    // With the same job, the second role can wear the hero's old pieces.
    chooseSecondRole: () => ask(new Msg.dierzhujiamianban({ type: 1, job: player.role.job, sex: 1 })),
    wearStar: async () => {
      // The order matters: a star has to be drawn and received before the bag panel can list it,
      // and the panel supplies the `oid` with which it is equipped.
      await stars(Stars.onceAstolog, { xingqiouid: 1 });
      await stars(Stars.aKeyRecive);
      await stars(Stars.openStarBagPanel);
      for (const { oid } of hero.latest(Msg.zhanxingxingyunmianban)!.bg) await stars(Stars.equipStar, { ida: oid });
    },
  };
}
