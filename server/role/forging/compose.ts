import { tables } from '../../../content/tables/tables';
import { ComposeType } from '../../../src/constants/items';
import type { ComposeRow } from '../../../src/data/rows';
import { Msg } from '../../../src/net/messages';
import { addItem, hasRoom, takeKinds, tellPieces } from '../../data/items';
import { Currency, canPay, pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';

const [quote, make] = [0, 1];
const mostAtOnce = 9999;

const recipeFor = (product: number) => Object.values(tables.compose).find(({ NewMaterial }) => NewMaterial === product);

const materialsOf = (row: ComposeRow) =>
  ([1, 2, 3, 4] as const)
    .map((slot) => ({ id: row[`Material${slot}`], num: row[`Count${slot}`] }))
    .filter(({ num }) => num > 0);

/** Things are named by what comes out, not by their recipe. */
export default (game: Game) => {
  game.on('hechengfasong', (player, { type, id, num }) => {
    const recipe = recipeFor(id);
    if (!recipe) return;
    if (type === quote) player.send(new Msg.hechengmianban({ goldnum: recipe.NeedGold, xh: materialsOf(recipe) }));
    if (type !== make) return;
    const refusal = objectionTo(player, recipe, num) ?? forge(player, recipe, num);
    if (refusal) {
      player.tip(refusal);
      return;
    }
    player.send(new Msg.hechengRet());
    player.did('compose', num);
  });
};

function objectionTo(player: Player, { Type, NewMaterial }: ComposeRow, num: number): string | undefined {
  if (!(num >= 1 && num <= (Type === ComposeType.equip ? 1 : mostAtOnce))) return '数量不对';
  return hasRoom(player, NewMaterial) ? undefined : '背包已满';
}

/** Answers why not. */
function forge(player: Player, recipe: ComposeRow, num: number): string | undefined {
  const price = recipe.NeedGold * num;
  if (!canPay(player, Currency.gold, price)) return '金币不足';
  if (
    !takeKinds(
      player,
      materialsOf(recipe).map((material) => ({ ...material, num: material.num * num })),
    )
  ) {
    return '材料不足';
  }
  pay(player, Currency.gold, price);
  addItem(player, recipe.NewMaterial, num);
  tellPieces(player);
  return undefined;
}
