import { firstUses, waysToUses } from '../../content/tables/firstUses';
import { mainQuests } from '../../content/tables/quests';
import { lastStep, lessons, type NewbieFight, newbieFights } from '../../content/tables/story';
import { tables } from '../../content/tables/tables';
import { SceneType } from '../../src/constants/battles';
import type { buildingType } from '../../src/constants/buildings';
import { storyEnd } from '../../src/constants/guide';
import { MapId } from '../../src/constants/maps';
import type { GuideConditions } from '../../src/data/rows';
import { Msg } from '../../src/net/messages';
import { startFight } from '../battle/battles';
import { levelOf, workAt } from '../data/buildings';
import type { Recruit } from '../data/fighter';
import { finishedQuests } from '../data/progress';
import { monstersFor } from '../data/recruits';
import type { Role } from '../framework/accounts';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';

const steps = Object.keys(tables.guideJson).map(Number);

const guide = share('guide', () => ({ done: [] as number[] }));

/** Whether the hero is still in the opening story, where nothing else may happen. */
export const isInStory = (player: Player) => !guide(player).done.includes(storyEnd);

/** For tests and developers: no pointer may cover their screens. */
export function finishGuide(role: Role): void {
  guide({ role }).done = steps;
}

/** The first fights can't be lost: these enemies are too weak to beat anybody. */
export function enemiesOf({ power, enemies, attack }: NewbieFight): Recruit[] {
  const recruits = monstersFor(power, enemies, 1);
  return recruits.map((recruit) => ({ ...recruit, strength: { ...recruit.strength, attack } }));
}

/** The steps of the first hour. Whoever has finished those isn't asked to go through later additions. */
const early = steps.filter((step) => !firstUses.some(({ id }) => id === step));

const ways = [...lessons, ...waysToUses];
const inFights = firstUses.filter(({ screen }) => screen === 'DialogFight').map(({ id }) => id);

function learned(done: readonly number[]) {
  const broken = ways.filter((way) => !way.every((step) => done.includes(step))).flat();
  const whole = done.filter((step) => !broken.includes(step));
  return done.includes(lastStep) ? [...early, ...whole] : whole;
}

/** Each lesson prepares for the next quest, and is dropped once that quest is done. */
const prepared = lessons.map((way) => {
  const { TaskID } = JSON.parse(tables.guideJson[way[0]].Condition!) as GuideConditions;
  return { way, quest: mainQuests[mainQuests.findIndex(({ id }) => id === TaskID) + 1].id };
});

/**
 * Steps that have become pointless: they point out what opened some quests ago, the way to a plot that is already built
 * on, or what a finished quest needed.
 */
function oldNews(player: Player) {
  const finished = finishedQuests(player);
  const isTaken = (plot: buildingType) => levelOf(player, plot) > 0 || !!workAt(player, plot);
  const uses = firstUses.filter(
    ({ quest, building, lasts }) => finished.slice(0, -lasts).includes(quest) || (building && isTaken(building)),
  );
  const taught = prepared.filter(({ quest }) => finished.includes(quest));
  return [...uses.map(({ id }) => id), ...taught.flatMap(({ way }) => way)];
}

export default (game: Game) => {
  // This has to be sent first, as it decides whether the hero begins in the story.
  game.onEnter((player) => {
    player.send(new Msg.yindaowanchengRet({ yiwancheng: [...learned(guide(player).done), ...oldNews(player)] }));
  });

  game.onDoing((player, what) => {
    if (what === 'quest' || what === 'build') player.send(new Msg.yindaowanchengRet({ yiwancheng: oldNews(player) }));
  });

  /** The player has found the fight's speed button without the pointer. */
  game.onDoing((player, what) => {
    if (what !== 'speedUp') return;
    const kept = guide(player);
    const news = inFights.filter((id) => !kept.done.includes(id));
    kept.done = [...kept.done, ...news];
    if (news.length > 0) player.send(new Msg.yindaowanchengRet({ yiwancheng: news }));
  });

  game.on('yindaowancheng', (player, { id }) => {
    const kept = guide(player);
    if (!steps.includes(id) || kept.done.includes(id)) return;
    // The last step of a way completes all of it.
    const way = ways.find((way) => way.length > 1 && way.at(-1) === id);
    kept.done = [...new Set([...kept.done, ...(way ?? [id])])];
    if (way) player.send(new Msg.yindaowanchengRet({ yiwancheng: way }));
  });

  game.on('xinshouzhandou', (player, { id }) => {
    const fight = newbieFights[id];
    if (!fight) return;
    startFight(player, game, {
      kind: SceneType.guide,
      stage: id,
      map: MapId.story,
      enemies: enemiesOf(fight),
    });
  });
};
