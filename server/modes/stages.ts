import { equipmentId, kindsOfPieces, tierFor } from '../../content/tables/items';
import { petPiece } from '../../content/tables/petGear';
import { levelOfFirstPet } from '../../content/tables/pets';
import { enemiesOf, idleStages, isLords, mapOf, stagesPerMap } from '../../content/tables/world';
import { Result, SceneType } from '../../src/constants/battles';
import { Currency, ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { hasJustBegun, startFight } from '../battle/battles';
import { gainStamina, staminaOf } from '../data/hero';
import { clearedStage, clearStage } from '../data/progress';
import { monstersFor } from '../data/recruits';
import { award, type Reward } from '../data/rewards';
import { townspeople } from '../data/townspeople';
import { openByStage } from '../data/unlocking';
import type { Game, Player } from '../framework/game';

const stamina = 2;
const lastStage = Math.max(...Object.keys(idleStages).map(Number));
const lastOfHardLords = 100;

/**
 * The power that a hero should have at the beginning of each land, and at the end of the last. It rises steeply from
 * the fourth land on, where many more features make heroes stronger.
 */
const worthAtGates = [270, 1000, 1930, 3000, 12_900, 21_000, 29_500, 37_500];
export function powerFor(stage: number): number {
  const land = Math.min(Math.floor(stage / stagesPerMap), worthAtGates.length - 2);
  const [from, to] = worthAtGates.slice(land);
  return Math.round((from + (to - from) * (stage / stagesPerMap - land)) / 10) * 10;
}

/** Groups of four and most lords are harder than others of the same power, so they are made a little weaker. */
const isHard = (stage: number) =>
  isLords(stage) ? stage <= lastOfHardLords || stage === lastStage : enemiesOf(stage).length > 3;
const worthAt = (stage: number) => powerFor(stage) * (isHard(stage) ? 0.97 : 1);

export const recruitsAt = (stage: number) => monstersFor(worthAt(stage), enemiesOf(stage), stage);

const fightAt = (stage: number) => ({ stage, map: mapOf(stage), enemies: recruitsAt(stage) });

/** The same amounts are shown before the fight and given after it. */
const rewardsOf = (player: Player, stage: number): Reward[] => [
  { id: Currency.experience, num: 40 + stage * 12 },
  { id: Currency.gold, num: 200 + stage * 40 },
  isLords(stage) ? { id: Currency.diamond, num: 20 } : { id: ItemId.ore, num: 1 },
  ...pieceFor(player, stage),
  ...petPieceFor(player, stage),
];

/** Every third stage gives equipment that the hero can wear, one slot after the other. */
function pieceFor({ role: { job, lv } }: Player, stage: number): Reward[] {
  const kind = ((stage / 3 - 1) % kindsOfPieces) + 1;
  return stage % 3 === 0 ? [{ id: equipmentId(job, kind, tierFor(lv)), num: 1 }] : [];
}

/** Only for heroes who have a pet. */
function petPieceFor({ role: { lv } }: Player, stage: number): Reward[] {
  return stage % 6 === 2 && lv >= levelOfFirstPet ? [{ id: petPiece(stage, lv), num: 1 }] : [];
}

/** Others in the ranking. Each has come three quarters as far as the one before. */
const rivals = townspeople.toReversed().map(({ name }, i) => {
  return { name, guanka: Math.round(lastStage * 0.75 ** (i + 1)) };
});
const placesShown = 3;

function rankingWith(player: Player) {
  const own = { name: player.role.name, guanka: clearedStage(player) };
  const ranked = [...rivals, own].sort((a, b) => b.guanka - a.guanka);
  return ranked.slice(0, placesShown).map((each, i) => ({ ...each, paiming: i + 1 }));
}

/** The stages of the idle maps. */
export default (game: Game) => {
  game.on('guajiguankahuoqshuju', (player, { guanka }) => {
    player.send(
      new Msg.guajiguankahuoqshujuRet({
        tuijianzhanli: powerFor(guanka),
        xiaohaotili: stamina,
        tgjl: guanka > lastStage ? [] : rewardsOf(player, guanka),
        phb: rankingWith(player),
      }),
    );
  });

  game.on('tiaozhanguanka', (player, { guanka: stage, guankaleixing: kind }) => {
    if (hasJustBegun(player)) return;
    const refusal = objectionTo(player, stage);
    if (refusal) player.tip(refusal);
    else if (kind === SceneType.autoFight) challenge(player, stage);
    else if (kind === SceneType.common) startFight(player, game, { kind, ...fightAt(stage) });
  });

  function objectionTo(player: Player, stage: number): string | undefined {
    if (stage < 1) return '没有这样的关卡';
    if (stage > lastStage) return '你已经通过了所有关卡';
    if (stage > clearedStage(player) + 1) return '请先通过前面的关卡';
    if (staminaOf(player) < stamina) return '体力不足';
    return undefined;
  }

  function challenge(player: Player, stage: number) {
    gainStamina(player, -stamina);
    startFight(player, game, {
      kind: SceneType.autoFight,
      ...fightAt(stage),
      onEnd({ guanka }) {
        // Stages that were cleared before give nothing.
        if (guanka !== Result.won || stage !== clearedStage(player) + 1) return;
        clearStage(player);
        openByStage(player, stage);
        award(player, rewardsOf(player, stage));
        player.did('clearStage');
      },
    });
  }
};
