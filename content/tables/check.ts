/*
 * Looks for ids that point at rows which don't exist, and describes each one in a line of text.
 * The numeric constants are looked up in itemJson first, then the listed columns are walked row by
 * row, each against the table it refers to. Nothing is thrown or changed: an empty result means
 * that all ids looked at were found. A column missing from the list isn't looked at, so a new
 * column of ids needs an entry there.
 */
import { Currency, ItemId } from '../../src/constants/items';
import { tables } from './tables';

type TableName = keyof typeof tables;

/** Columns that name rows of another table; several ids are joined by the text at the end. */
const references: [from: TableName, column: string, to: TableName, joined?: string][] = [
  ['mapDataJson', 'MusicID', 'musicJson', '+'],
  ['actorJson', 'FeatureID', 'featureJson'],
  ['skillJson', 'NextID', 'skillJson'],
  ['skillJson', 'PreID', 'skillJson', '+'],
  ['skillJson', 'StartID', 'skillEffectJson'],
  ['skillJson', 'ProjectileID', 'skillEffectJson'],
  ['skillJson', 'HitID', 'skillEffectJson'],
  ['skillJson', 'InjureEffect', 'skillEffectJson'],
  ['buff', 'Effect', 'skillEffectJson'],
  ['troopsJson', 'skillID', 'skillJson'],
  ['petJson', 'FeatureID', 'featureJson'],
  ['petJson', 'FollowSkills', 'skillJson', ','],
  ['petJson', 'Skillstolearn', 'skillJson', ','],
  ['autoFightJson', 'MonsterID', 'featureJson', '+'],
  ['robotJson', 'ClothID', 'featureJson'],
  ['robotJson', 'WeaponID', 'featureJson'],
  ['npcJson', 'FeatureID', 'featureJson'],
  ['autoFightLvJson', 'funcid', 'funcOpenJson'],
  ['autoFightLvJson', 'MonsterID', 'actorJson'],
  ['questJson', 'proceed', 'npcJson'],
  ['questJson', 'dialogID', 'poltJson'],
  ['questJson', 'FuncOpenId', 'funcOpenJson', '|'],
  ['buildingJson', 'kaiqitiaojian', 'questJson'],
  ['compose', 'NewMaterial', 'itemJson'],
  ['compose', 'Material1', 'itemJson'],
  ['compose', 'Material2', 'itemJson'],
  ['shopTabJson', 'TemplateId', 'itemJson'],
  ['obtainItemJson', 'obtainItemId', 'itemJson'],
  ['obtainItemJson', 'npcId', 'npcJson'],
  ['smallMapRedPointJson', 'npcID', 'npcJson'],
  ['chaptersJson', 'Contain', 'campaignJson', '|'],
  ['chaptersJson', 'NextID', 'chaptersJson'],
  ['campaignJson', 'DungeonId', 'chaptersJson'],
  ['campaignJson', 'ID', 'campaignDataJson'],
  ['campaignJson', 'Item', 'itemJson', ','],
  ['campaignDataJson', 'MonsterID', 'actorJson', ','],
  ['campaignDataJson', 'NlevelSequence', 'lvDataJson', ','],
  ['campaignDataJson', 'HlevelSequence', 'lvDataJson', ','],
  ['chongzhiJson', 'ProductId', 'productJson'],
];

/** Names every id that leads nowhere. 0 stands for none. */
export function danglingIds(): string[] {
  // A numeric enum also holds its values as keys that lead back to names, so only numbers are
  // kept. Were a name in both, the ItemId one would win.
  const unknown = Object.entries({ ...Currency, ...ItemId }).filter(
    ([, id]) => typeof id === 'number' && !(id in tables.itemJson),
  );
  return [...unknown.map(([name, id]) => `itemJson doesn't have ${id}, which is called ${name}`), ...danglingColumns()];
}

function danglingColumns(): string[] {
  return references.flatMap(([from, column, to, joined]) =>
    Object.entries(tables[from]).flatMap(([id, row]) => {
      // A row without this column gives the text "undefined", which is then reported like a lost
      // id.
      const value = String((row as Record<string, unknown>)[column]);
      const ids = joined ? value.split(joined) : [value];
      // Each part is judged alone: "3+0+7" looks up 3 and 7 and passes over 0.
      const lost = ids.filter((named) => named !== '0' && !(named in tables[to]));
      return lost.map((named) => `${from} ${id}: ${column} names ${named}, which ${to} doesn't have`);
    }),
  );
}
