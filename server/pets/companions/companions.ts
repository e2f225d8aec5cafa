import {
  BattleSlot,
  companionFoods,
  goldOfTraining,
  GuaiGuaiSendMsgType as Wish,
} from '../../../src/constants/companions';
import { FuncOpenByDay } from '../../../src/constants/functions';
import { Currency } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { takeKinds, tellBag } from '../../data/items';
import { hasOpened } from '../../data/unlocking';
import { pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';
import {
  type Companion,
  companionIn,
  copiesForStar,
  feed,
  findCompanion,
  gainStar,
  hasMastered,
  helpersOf,
  isGrown,
  lessonOf,
  letGo,
  skillIdsOf,
  train,
} from './kept';
import { tellCompanion, tellCompanions } from './told';

type Request = Pick<Msg.guaiguai, 'id' | 'oidtab'>;

/** What is done with one companion. Afterwards the player is always sent the state of all. */
const deeds: Partial<Record<Wish, (player: Player, companion: Companion, request: Request) => void>> = {
  [Wish.LevelUpGuaiGuai](player, companion, { id }) {
    const food = companionFoods.find((each) => each.id === id);
    if (!food) return;
    if (isGrown(companion)) player.tip('它吃不下了，先升星吧');
    else if (!takeKinds(player, [{ id, num: 1 }])) player.tip('食物不足');
    else {
      feed(companion, food.exp);
      tellBag(player);
      player.did('feedCompanion');
    }
  },

  [Wish.StarUpGuaiGuai](player, companion, { oidtab }) {
    const needed = copiesForStar(companion);
    const copies = helpersOf(player, companion, oidtab).filter(({ id, stars }) => id === companion.id && stars === 1);
    if (needed === 0) player.tip('怪怪已满星');
    else if (!isGrown(companion)) player.tip('等级还没有到升星的时候');
    else if (copies.length < needed) player.tip(`还需要${needed - copies.length}只同种的一星怪怪`);
    else {
      letGo(player, copies.slice(0, needed));
      gainStar(companion);
    }
  },

  [Wish.LevelUpSkill](player, companion, { id, oidtab }) {
    const skill = companion.skills[skillIdsOf(companion).indexOf(id)];
    const partners = helpersOf(player, companion, oidtab);
    if (!skill) return;
    if (hasMastered(skill)) player.tip('这个技能已经练到顶了');
    else if (partners.length === 0) player.tip('请选择一起训练的怪怪');
    else if (
      pay(
        player,
        Currency.gold,
        partners.reduce((sum, { stars }) => sum + goldOfTraining[stars], 0),
      )
    ) {
      letGo(player, partners);
      train(
        skill,
        partners.reduce((sum, partner) => sum + lessonOf(partner), 0),
      );
    }
  },

  [Wish.ToBattle](player, companion, { id: slot }) {
    if (!(slot in BattleSlot)) return;
    if (slot === BattleSlot.assistant && !hasOpened(player, FuncOpenByDay.guaiguaiFuZhenBattle)) {
      player.tip('助战位置还没有开放');
      return;
    }
    const former = slot === BattleSlot.rest ? undefined : companionIn(player, slot);
    if (former) former.slot = BattleSlot.rest;
    companion.slot = slot;
    tellSlots(player);
  },
};

function tellSlots(player: Player): void {
  const [zid, fid] = [BattleSlot.main, BattleSlot.assistant].map((slot) => companionIn(player, slot)?.id ?? 0);
  player.send(new Msg.guaiguaishangxian({ zid, fid }));
}

/** Companions are tamed monsters. Two of them can fight beside the hero. */
export default (game: Game) => {
  game.onEnter(tellSlots);

  game.on('guaiguai', (player) => tellCompanions(player, game.clock), [Wish.openDialogMain]);

  game.on(
    'guaiguai',
    (player, { oid }) => {
      const companion = findCompanion(player, oid);
      if (companion) tellCompanion(player, companion);
      else player.tip('它已经离开了');
    },
    [Wish.getSingleAttribute],
  );

  game.on(
    'guaiguai',
    (player, { type, oid, ...request }) => {
      const companion = findCompanion(player, oid);
      if (companion) deeds[type as Wish]!(player, companion, request);
      tellCompanions(player, game.clock);
    },
    Object.keys(deeds).map(Number),
  );
};
