import type { BattlePositionRow, StageRow, Table } from '../../src/data/rows';
import { chapters } from '../art/campaign';
import { battlefields, fieldAt } from '../art/pictures/battlefields';
import { campaignStages } from './campaign';
import { plainField } from './plunder';
import { rows } from './rows';
import { newbieFights } from './story';
import { idleStages, stagesPerMap } from './world';

/**
 * Where the left side stands, from the stage's centre: the hero, then two who step out before him, so that
 * nobody's name lies on another's head. Companions hover behind
 * and above their masters, so that place stays free as long as it can.
 */
const formation: [x: number, y: number][] = [
  [-245, 92],
  [-125, -4],
  [-135, 190],
  [-455, 92],
  [-445, 4],
  [-445, 180],
  [-335, -2],
  [-345, 188],
];
const facesRight = 1;
const facesLeft = 2;
/** Players who fight on the right have rows of their own. The sides don't change places here, so both are the same. */
const secondLayout = 1000;

const places: BattlePositionRow[] = [
  ...formation.map(([X, Y], i) => ({ ID: i + 1, DIR: facesRight, X, Y })),
  ...formation.map(([X, Y], i) => ({ ID: formation.length + i + 1, DIR: facesLeft, X: -X, Y })),
];

export const battlePositions: Table<BattlePositionRow> = rows([
  ...places,
  ...places.map((place) => ({ ...place, ID: place.ID + secondLayout })),
]);

/** The client looks a level of the maze up this much higher. */
const maze = 100_000;
const mazeLevels = 100;
const belowGround = 7;
/** Before the world boss. */
export const stageOfBoss = 2000;
const camp = 6;
/** Every battlefield also stands for itself, for fights that belong to no stage. */
export const openField = (battlefield: number) => 3000 + battlefield;

/** The roamed maps are the campaign's chapters, in their order. */
function fieldOf(stage: number) {
  const before = Math.max(stage - 1, 0);
  return fieldAt(chapters[Math.floor(before / stagesPerMap)].land, before % stagesPerMap);
}

/** What each stage is fought before. The idle stages look like the maps on which the hero meets their monsters. */
export const stages: Table<StageRow> = Object.fromEntries([
  ...Object.entries(campaignStages),
  ...Object.values(idleStages).map(({ ID }) => [ID, { featureID: fieldOf(ID) }]),
  ...Array.from({ length: mazeLevels }, (_, i) => [maze + i + 1, { featureID: belowGround }]),
  [stageOfBoss, { featureID: camp }],
  ...Object.keys(battlefields).map((id) => [openField(Number(id)), { featureID: Number(id) }]),
  [openField(plainField), { featureID: plainField }],
  ...Object.entries(newbieFights).map(([id, { field }]) => [id, { featureID: field }]),
]);
