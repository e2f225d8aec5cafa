import { GameCommonFunc } from '../../common/game';
import { ComposeType } from '../../constants/items';
import { DataManufacture } from '../../data/bag/manufacture';
import type { ComposeRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';

/** Recipes under one heading; without a heading they always lie open. */
export interface RecipeGroup {
  readonly title?: string;
  readonly recipes: readonly ComposeRow[];
  /** Leaves out what the bag's materials are not enough for. */
  readonly onlyMakeable?: boolean;
}

interface Wanted {
  readonly kind: ComposeType;
  /** The calling whose equipment is listed. */
  readonly job: number;
  readonly onlyMakeable: boolean;
}

export function recipeGroups({ kind, job, onlyMakeable }: Wanted): RecipeGroup[] {
  return groupsOf(kind, job)
    .map((group) => ({ ...group, onlyMakeable }))
    .filter((group) => listed(group).length > 0);
}

/** What the group lists if it is opened now. */
export const listed = ({ recipes, onlyMakeable }: RecipeGroup) => (onlyMakeable ? recipes.filter(isMakeable) : recipes);

export const howManyOf = (recipes: readonly ComposeRow[]) =>
  recipes.reduce((sum, { ID }) => sum + model(DataManufacture).getCanMakeComposeNum(ID), 0);

const isMakeable = (recipe: ComposeRow) => howManyOf([recipe]) > 0;

function groupsOf(kind: ComposeType, job: number): RecipeGroup[] {
  const manufacture = model(DataManufacture);
  const recipes = manufacture.getComposeItemsByType(kind) ?? [];
  if (kind === ComposeType.equip) return byLevel(recipes.filter((recipe) => isFor(recipe, job)));
  if (kind !== ComposeType.jewel) return [{ recipes }];
  return [...manufacture.getDicJewelByAttribute()].map(([attribute, jewels]) => ({
    title: GameCommonFunc.getAttributeDisplayName(attribute),
    recipes: jewels,
  }));
}

/** A piece may be for several callings: "12". */
const isFor = ({ NewMaterial }: ComposeRow, job: number) =>
  !!GameDBCfg.Instance.getItemCfg(NewMaterial)?.Job?.includes(String(job));

function byLevel(recipes: readonly ComposeRow[]): RecipeGroup[] {
  const levels = [...new Set(recipes.map(({ NeedLevel }) => NeedLevel))].sort((a, b) => a - b);
  return levels.map((level) => ({
    title: `${level}级装备`,
    recipes: recipes.filter(({ NeedLevel }) => NeedLevel === level),
  }));
}
