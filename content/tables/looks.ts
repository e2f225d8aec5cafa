import type { ActorRow, FeatureRow, MusicRow, RobotRow, Table } from '../../src/data/rows';
import { ancientWeapons, clothes, goddesses, type LookEntry, monsters, npcs, riding, troops, weapons } from '../art/catalogue';
import { fashions } from '../art/fashion/catalogue';
import { bosses } from '../art/monsters/monsters';
import { pets } from '../art/pets';
import { adventurers } from './adventurers';
import { companionActors, companionFeatures } from './companions';
import { rows } from './rows';

const feature = (id: number, name: string, change: Partial<FeatureRow>): FeatureRow => ({
  ID: id,
  name,
  respath: '',
  dirres: '',
  neiguanrespath: '',
  scale: 1,
  hitpoint1X: 0,
  hitpoint1Y: 60,
  dialogpointX: 0,
  dialogpointY: 150,
  ...change,
});

const worn = ({ id, name, folder, address }: LookEntry) => feature(id, name, { dirres: folder, respath: address, neiguanrespath: folder });

export const features: Table<FeatureRow> = rows([
  ...[...weapons, ...ancientWeapons].map((arms) => worn(arms)),
  ...[...clothes, ...fashions].map(worn),
  ...monsters.map(({ id, name, art, address, atRest }) =>
    feature(id, name, {
      dirres: art, respath: address, neiguanrespath: atRest, hitpoint1Y: bosses.includes(art) ? 110 : 45,
    }),
  ),
  ...troops.map(({ id, name, address }) => feature(id, name, { respath: address })),
  ...npcs.map(({ id, art, address }) => feature(id, art, { dirres: art, respath: address })),
  ...riding.map(({ id, name, address, atRest }) => feature(id, name, { respath: address, neiguanrespath: atRest })),
  ...pets.map(({ id, name, art, address, atRest }) => feature(id, name, { dirres: art, respath: address, neiguanrespath: atRest })),
  ...companionFeatures,
]);

export const actors: Table<ActorRow> = rows([
  ...monsters.map(({ id, name }) => ({ ActorID: id, Name: name, Type: 2, FeatureID: id })),
  ...troops.map(({ id, name }) => ({ ActorID: id, Name: name, Type: 6, FeatureID: id })),
  ...pets.map(({ id, name }) => ({ ActorID: id, Name: name, Type: 7, FeatureID: id })),
  ...goddesses.map(({ id, name }) => ({ ActorID: id, Name: name, Type: 8, FeatureID: 0 })),
  ...companionActors,
]);

/** Those who roam the same fields are archers. */
const archers = adventurers.filter(([, job]) => job === 2);
/** Not the clothes of a new hero, or players would meet their double. */
const archerClothes = clothes.filter(({ job, index }) => job === 'sheshou' && index > 0);
const archerWeapons = weapons.filter(({ job }) => job === 'sheshou');

export const robots: Table<RobotRow> = rows(
  archers.map(([Name], i) => ({
    ID: i + 1,
    Name,
    ClothID: archerClothes[i % archerClothes.length].id,
    WeaponID: archerWeapons[(i >> 1) % archerWeapons.length].id,
  })),
);

export const music: Table<MusicRow> = {
  1: { Path: 'res/sound/login.mp3' },
  2: { Path: 'res/sound/town.mp3' },
  3: { Path: 'res/sound/field.mp3' },
  10002: { Path: 'res/sound/battle.mp3' },
  10003: { Path: 'res/sound/battle.mp3' },
  10004: { Path: 'res/sound/boss.mp3' },
  10005: { Path: 'res/sound/battle.mp3' },
  10006: { Path: 'res/sound/boss.mp3' },
};
