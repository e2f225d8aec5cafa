import { CommonCfg } from '../../constants/config';
import { ComposeType } from '../../constants/items';
import { BaseData, model } from '../../framework/data';
import type { Msg } from '../../net/messages';
import type { ComposeRow } from '../rows';
import { GameDBCfg } from '../tables';
import { DataBag } from './bag';

const slots = [1, 2, 3, 4] as const;

/** What the forging screens share: recipes, what they cost, and the locks for washing attributes. */
export class DataManufacture extends BaseData {
  xiLianLocks = 0;
  private readonly quotes = new Map<number, Msg.hechengmianban>();

  /** Returns nothing if there are no recipes of that kind. */
  getComposeItemsByType(type: ComposeType): ComposeRow[] | undefined {
    const recipes = Object.values(GameDBCfg.Instance.compose).filter(({ Type }) => Type === type);
    return recipes.length > 0 ? recipes : undefined;
  }

  /** The recipes of jewels by the attribute that they raise. */
  getDicJewelByAttribute(): Map<number, ComposeRow[]> {
    const groups = new Map<number, ComposeRow[]>();
    for (const recipe of this.getComposeItemsByType(ComposeType.jewel) ?? []) {
      const jewel = GameDBCfg.Instance.getItemCfg(recipe.NewMaterial);
      for (const [attribute, column] of CommonCfg.dicAttributeIDToKey) {
        if (jewel?.[column]) groups.set(attribute, [...(groups.get(attribute) ?? []), recipe]);
      }
    }
    return groups;
  }

  /** How many can be made of what is in the bag. */
  getCanMakeComposeNum(id: number): number {
    const row = GameDBCfg.Instance.getComposeCfg(id);
    const counts = slots
      .filter((slot) => row?.[`Count${slot}`])
      .map((slot) => Math.floor(model(DataBag).getItemNumByBaseId(row![`Material${slot}`]) / row![`Count${slot}`]));
    return counts.length > 0 ? Math.min(...counts) : 0;
  }

  /** Keeps the first price that comes for a recipe. */
  addConsumeData(id: number, quote: Msg.hechengmianban) {
    if (!this.quotes.has(id)) this.quotes.set(id, quote);
  }

  getConsumeData(id: number): Msg.hechengmianban | undefined {
    return this.quotes.get(id);
  }

  clear() {
    this.xiLianLocks = 0;
    this.quotes.clear();
  }
}
