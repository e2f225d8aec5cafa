/*
 * Plays a hero by code: requests go straight to `Game.answer`, and what the game sends gathers in
 * `heard`, where the methods look for their next step. `do` fulfils a quest by finding its kind in
 * `deeds`, which joins the table below with the one from `featureDeeds`. Fights take one path:
 * `fight` clears old messages and sends the request, then `watchFight` uses skills and advances
 * the clock second by second until a result arrives. A few methods change the hero's data directly
 * to save time.
 */
import type { Doing } from '../../content/tables/doings';
import { attackJewel, equipmentId, guardsTier } from '../../content/tables/items';
import type { mainQuests } from '../../content/tables/quests';
import { tables } from '../../content/tables/tables';
import { SceneType } from '../../src/constants/battles';
import { buildingType, Hasten } from '../../src/constants/buildings';
import { ItemBaseType } from '../../src/constants/items';
import { MapId } from '../../src/constants/maps';
import { slotsOf } from '../../src/data/bag/slots';
import { Msg } from '../../src/net/messages';
import type { Message, MessageClass } from '../../src/net/schema';
import { expOfLevel, firstSlotOfSecond, gainExp, secondRole } from '../data/hero';
import { inBag, rowOf, takeItem, worn } from '../data/items';
import { deployedPet, isActive } from '../data/pets';
import { clearedStage, clearStage } from '../data/progress';
import { runesOf } from '../data/runes';
import { skillsOf } from '../data/skills';
import { type Clock, minute, second } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { featureDeeds } from './featureDeeds';
import { createPlayer } from './testGame';

/**
 * Recruiting, deploying and training all use this one troop, so that the later deeds find the
 * soldiers that an earlier one hired.
 */
const troop = 301;
/** How many skills a role's bar holds. */
const slots = 5;
/**
 * The messages that end the loop in `watchFight`. A fight whose result comes in some other message
 * would keep that loop running forever.
 */
const endings = [
  Msg.tiaozhanguankajiegou,
  Msg.dixiamigongtiaozhanjieshu,
  Msg.dpveret_result,
  Msg.ylfbret_result,
  Msg.babietaRewardTab,
];

type Quest = (typeof mainQuests)[number];
/**
 * Each kind is optional here, so the compiler doesn't notice a missing one. `do` then throws when
 * such a quest comes up.
 */
export type Deeds = { [What in Doing]?: (quest: Quest) => unknown };

/** A hero who plays by sending what the screens would send, and can do whatever a quest asks for. */
export class Wayfarer {
  readonly player: Player;
  protected heard: Message[] = [];
  /** How to do each thing that quests ask for. */
  private readonly deeds: Deeds;

  constructor(
    readonly game: Game,
    readonly clock: Clock,
    job: number,
  ) {
    // The callback reads `this.heard` at each message, so it goes on working after `fight` has
    // replaced the list.
    this.player = createPlayer({ job, created: clock.now() }, (message) => this.heard.push(message));
    game.enter(this.player);
    // Comes after `player` is set, because `firstDeeds` reads it at once. For a kind that is in
    // both tables, `featureDeeds` wins.
    this.deeds = { ...this.firstDeeds(), ...featureDeeds(this) };
  }

  /**
   * An arrow function, so that it can be taken out of the object, as in `const { ask } = this`.
   */
  ask = (request: Message) => this.game.answer(this.player, request);

  latest<T extends Message>(Type: MessageClass<T>): T | undefined {
    return this.heard.findLast((message) => message instanceof Type) as T | undefined;
  }

  all = <T extends Message>(Type: MessageClass<T>) => this.heard.filter((message) => message instanceof Type) as T[];

  count = (Type: MessageClass<Message>) => this.heard.filter((message) => message instanceof Type).length;

  /**
   * The first quest of the newest list, or undefined if that list is empty. It throws if no list
   * has come yet.
   */
  get quest() {
    return this.latest(Msg.zhuxianrenwuRet)!.sj.at(0);
  }

  /** The reason for the last refusal. */
  get refusal() {
    return this.latest(Msg.cuowutishi)?.text;
  }

  do = (quest: Quest) => this.deeds[quest.does]!(quest);

  /**
   * Gives '0' for an item that isn't in the bag, so the request is still sent with that id.
   */
  itemOf = (id: number) => inBag(this.player).find((item) => item.id === id)?.oid ?? '0';

  async goTo(mapid: MapId) {
    await this.ask(new Msg.mapmove({ mapid }));
    await this.ask(new Msg.sceneready());
  }

  /** Sends the request and plays the fight that it leads to, also if that begins a little later. */
  async fight(request: Message) {
    // Results of earlier fights must go, or `watchFight` would take them for the end of this one.
    // The quest lists stay, because `quest` needs the newest of them.
    this.heard = this.heard.filter((message) => message instanceof Msg.zhuxianrenwuRet);
    await this.ask(request);
    // Three seconds are granted to a fight that didn't begin with the answer. If there is still
    // none, `watchFight` returns at once.
    if (!this.latest(Msg.tiaozhanguankaRet)) this.clock.advance(3 * second);
    await this.watchFight();
  }

  /** Plays the present fight to its end, if there is one. */
  async watchFight() {
    if (!this.latest(Msg.tiaozhanguankaRet)) return;
    await this.ask(new Msg.sceneready());
    // Checks for a result before each turn, so no more skills are sent once one has arrived.
    for (let turn = 0; !endings.some((Ending) => this.latest<Message>(Ending)); turn++) {
      await this.command(turn);
      this.clock.advance(second);
    }
  }

  /** Uses all kinds of skills in turn. The server refuses those that aren't ready. */
  private async command(turn: number) {
    const { ask, player } = this;
    // With three skills, turns 0 to 4 pick the places 0, 1, 2, 0, 1. For an empty list the
    // remainder is NaN, nothing is found, and the id becomes 0.
    const next = (skills: readonly number[]) => skills[turn % skills.length] ?? 0;
    await ask(new Msg.ReleaseSkills({ id: next([...runesOf(player), ...skillsOf(player).slice(-slots)]) }));
    const pet = deployedPet(player);
    if (pet) {
      await ask(new Msg.yinglingzhandoubiansheng({ leixing: 1 }));
      await ask(new Msg.ReleaseSkills({ id: next(pet.skills.filter(isActive)) }));
    }
    // Unlike the first role, a second one without skills sends nothing.
    const ofSecond = skillsOf(player, 2).slice(-slots);
    if (ofSecond.length > 0) await ask(new Msg.toplayReleaseSkills({ id: next(ofSecond) }));
  }

  async reachStage(stage: number) {
    // Tries the same stage again until it is cleared, with ten minutes between attempts. Nothing
    // happens if the hero is already that far.
    while (clearedStage(this.player) < stage) {
      const next = clearedStage(this.player) + 1;
      await this.fight(new Msg.tiaozhanguanka({ guanka: next, guankaleixing: SceneType.autoFight }));
      // After a defeat, or without stamina, some time passes on the idle map.
      if (clearedStage(this.player) < next) this.clock.advance(10 * minute);
    }
  }

  /** Gives the hero the level and the stages that the quest needs, as earning them would take days. */
  growTo({ lv, does, times }: Quest) {
    const { player } = this;
    // Each pass gives the experience that belongs to the present level, read anew after every
    // rise.
    while (player.role.lv < lv) gainExp(player, expOfLevel(player.role.lv));
    if (does !== 'clearStage') return;
    // For this kind of quest `times` is the number of the stage to reach, not a count of fights.
    while (clearedStage(player) < times) clearStage(player);
    player.did('clearStage', 0);
  }

  /** The hero wears the best pieces. A second role of the same job gets the rest. */
  async wearBest() {
    const { player } = this;
    // The level needed by the piece in that slot stands for its worth; an empty slot counts as 0.
    const levelAt = (slot: number) => rowOf(worn(player).find(({ pos }) => pos === slot)?.id ?? 0)?.NeedLevel ?? 0;
    // These are offsets added to slots that count from 1. For the second role, slot 1 becomes 1 +
    // `firstSlotOfSecond` - 1, its own first slot.
    const roles = secondRole(player).job === player.role.job ? [0, firstSlotOfSecond - 1] : [0];
    for (const before of roles) {
      // Goes through a copy, since wearing a piece changes the bag. The bag is read again for each
      // role, so the second sees only what the first left.
      for (const { id, oid } of [...inBag(player)]) {
        const { Type, position = 0, NeedLevel = 0 } = rowOf(id)!;
        if (Type !== ItemBaseType.equip) continue;
        // A piece that fits several slots goes to the weakest: with levels 20 and 10 worn, the
        // slot with 10 is compared. Equal levels aren't exchanged, which spares useless requests.
        const [weakest] = slotsOf(position).sort((a, b) => levelAt(before + a) - levelAt(before + b));
        if (levelAt(before + weakest) < NeedLevel)
          await this.ask(new Msg.zhuangbeiwupin({ weiyiid: oid, pos: before + weakest }));
      }
    }
  }

  /** Makes room in the bag for what the next quest gives. */
  async makeRoom() {
    if (inBag(this.player).length < 36) return;
    // Takes away everything that can be worn, directly and without any return, so pieces worth
    // wearing must be put on before.
    for (const item of [...inBag(this.player)]) {
      if (tables.itemJson[item.id].position) takeItem(this.player, item, item.num);
    }
    if (inBag(this.player).length > 30) await this.ask(new Msg.zhenglibaoguomsg({ type: 2 }));
  }

  /** Finishes at once, as the first minutes of any work are free. */
  async build(kind: buildingType) {
    await this.ask(new Msg.askBuildingMsg({ type: kind }));
    await this.ask(new Msg.clickHastenBtn({ hastenMode: Hasten.finish, hastenType: kind }));
  }

  private get weapon() {
    // Looked up at each use, because `wearBest` may have changed the piece. It throws if slot 1 is
    // empty.
    return worn(this.player).find(({ pos }) => pos === 1)!.oid;
  }

  private async clearDungeon() {
    await this.ask(new Msg.zhanyijinruguanka({ guanka: 10101, leixing: 1 }));
    // Has to be read before the first fight, which removes this answer from `heard`.
    const { xiaoguan } = this.latest(Msg.zhanyijinruguankaRet)!;
    for (const xiaoguanka of xiaoguan) await this.fight(new Msg.zhanyijinruxiaoguanka({ xiaoguanka }));
  }

  /** Takes an errand and talks to whom it names, which may lead to a fight. */
  async runErrand() {
    const { ask } = this;
    await ask(new Msg.questmianban({ type: 7 }));
    // Without an errand the id is 0 and the rest is left out. The id is kept in a variable because
    // the fight below clears the message it came from.
    const { id } = this.latest(Msg.questhuanrenwu) ?? { id: 0 };
    if (!id) return;
    await ask(new Msg.mapmove({ mapid: MapId.mainCity, x: 61, y: 47 }));
    await ask(new Msg.sceneready());
    // The soldiers are hired first, since the talk that follows may begin a fight.
    await ask(new Msg.buduizhaomu({ id: troop, num: 20 }));
    await this.fight(new Msg.npcduihua({ npcid: Number(tables.huanRenwu[id].proceed) }));
    await ask(new Msg.questmianban({ type: 8, id }));
  }

  private firstDeeds(): Deeds {
    const { ask, player } = this;
    return {
      talk: ({ npc }) => ask(new Msg.npcduihua({ npcid: npc })),
      clearStage: ({ times }) => this.reachStage(times),
      wear: () => this.wearBest(),
      learnSkill: async () => {
        const tree = Object.values(tables.skillJson).filter(({ Career }) => Career === player.role.job);
        // Simply asks for every skill of the hero's job and leaves it to the server to refuse
        // those that can't be learned yet.
        for (const { id } of tree) await ask(new Msg.tianfushengji({ type: 1, id }));
      },
      quickBattle: () => ask(new Msg.kuaisuzhaodou({ type: 2 })),
      recruit: ({ times }) => ask(new Msg.buduizhaomu({ id: troop, num: times })),
      strengthen: () => ask(new Msg.qianghua({ type: 1, itemid: this.weapon, ewaiitemid: '0' })),
      compose: () => ask(new Msg.hechengfasong({ type: 1, id: equipmentId(player.role.job, 1, guardsTier), num: 1 })),
      openAbility: ({ ability }) => ask(new Msg.gongNengYuGao({ type: 1, id: ability })),
      deployTroop: () => ask(new Msg.buduichuzhan({ id: troop })),
      wash: () => ask(new Msg.xilianitem({ type: 1, id: this.weapon, daojuyouxian: 1 })),
      punch: () => ask(new Msg.baoshi({ id: this.weapon, weihziid: 1, typeb: 1 })),
      setJewel: () =>
        ask(
          new Msg.baoshi({
            id: this.weapon,
            weihziid: 1,
            baoshiid: this.itemOf(attackJewel(player.role.job, 2)),
            typeb: 2,
          }),
        ),
      refine: () => ask(new Msg.posjingtong({ type: 2, pos: 1 })),
      decompose: () => ask(new Msg.fenjie({ type: 1, sj: inBag(player).map(({ oid }) => ({ id: oid })) })),
      trainTroop: () => ask(new Msg.buduishengji({ buduiid: troop })),
      tattoo: () => ask(new Msg.wenshengmianban({ type: 2, pos: 1, xhid: 1 })),
      learnRune: () => ask(new Msg.fuwenmianban({ type: 2, id: 9801 })),
      // Names the rune that `learnRune` asks for; the two ids have to stay the same.
      wearRune: () => ask(new Msg.fuwenmianban({ type: 5, id: 9801, zhaungbeiid: 1 })),
      lineUp: () => ask(new Msg.playzhanweigaibian({ id: 2 })),
      campaignLevel: () => this.clearDungeon(),
      dailyCopy: async () => {
        await ask(new Msg.dpve({ type: 0 }));
        // The copy's id is read from the panel's answer while the request is being built, thus
        // before `fight` clears that answer.
        await this.fight(new Msg.dpve({ type: 1, fbid: this.latest(Msg.dpveret_panel)!.data_tab[0].fbid }));
      },
      mazeFloor: () => this.fight(new Msg.dixiamigongmianban({ type: 2, nandu: 1 })),
      dig: async () => {
        await ask(new Msg.wabaokaishi({ type: 1 }));
        // Some finds have to be fought for.
        await this.fight(new Msg.wabaokaishi({ type: 2 }));
      },
      bounty: async () => {
        await ask(new Msg.xuanshang({ type: 2, weizhi: 1 }));
        await ask(new Msg.xuanshang({ type: 6, weizhi: 1 }));
      },
      ringQuest: () => this.runErrand(),
      build: () => this.build(buildingType.office),
      guestTalk: async () => {
        await this.build(buildingType.bar);
        await ask(new Msg.jiuguannpcmeiriduihua({ id: 1 }));
      },
      research: async () => {
        await this.build(buildingType.godCollege);
        await ask(new Msg.shenxueyuankejishengji({ id: 1 }));
      },
      towerFloor: () => this.fight(new Msg.openbabieta({ type: 2, level: 1 })),
    };
  }
}
