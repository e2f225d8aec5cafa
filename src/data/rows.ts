/**
 * The columns that the client reads of each configuration table, by subject in `rows/`.
 * The publisher's files may hold more. To read another column, add it there.
 */
import type { BattleTables } from './rows/battles';
import type { CollectionTables } from './rows/collections';
import type { FigureTables } from './rows/figures';
import type { FunctionTables } from './rows/functions';
import type { InnerCityTables } from './rows/innerCity';
import type { ItemTables } from './rows/items';
import type { MapTables } from './rows/maps';
import type { ModeTables } from './rows/modes';
import type { PetTables } from './rows/pets';
import type { QuestTables } from './rows/quests';
import type { ShopTables } from './rows/shop';

export type * from './rows/battles';
export type * from './rows/collections';
export type * from './rows/figures';
export type * from './rows/functions';
export type * from './rows/innerCity';
export type * from './rows/items';
export type * from './rows/maps';
export type * from './rows/modes';
export type * from './rows/pets';
export type * from './rows/quests';
export type * from './rows/shop';

/** A table file: row id to row. Whole-number ids are walked in ascending order, whatever the file's order. */
export type Table<Row> = Record<string, Row>;

/** The scenes that a row may lead to. */
export type Town = 'MainCityScene' | 'AutoFightScene' | 'InnerScene';

/** The row of each table, by the field that the client keeps the table in. */
export interface Rows
  extends BattleTables,
    CollectionTables,
    FigureTables,
    FunctionTables,
    InnerCityTables,
    ItemTables,
    MapTables,
    ModeTables,
    PetTables,
    QuestTables,
    ShopTables {}
