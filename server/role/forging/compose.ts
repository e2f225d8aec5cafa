/*
 * Makes things out of materials and gold. A quote only sends the price and the materials, while an
 * order goes through `forge`, which checks amount, gold and materials before it takes anything. A
 * refusal comes back as text and is shown as a tip.
 */
import { tables } from '../../../content/tables/tables';
import { ComposeRequest } from '../../../src/constants/forging';
import { ComposeType, Currency } from '../../../src/constants/items';
import type { ComposeRow } from '../../../src/data/rows';
import { Msg } from '../../../src/net/messages';
import { chooseKinds, exchange, tellPieces } from '../../data/items';
import { canPay, pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';

const { quote, make } = ComposeRequest;
const mostAtOnce = 9999;

/**
 * Takes the first match, so each product may have only one recipe.
 */
const recipeFor = (product: number) => Object.values(tables.compose).find(({ NewMaterial }) => NewMaterial === product);

/**
 * A recipe has four fixed places for materials; those with a count of 0 are unused.
 */
const materialsOf = (row: ComposeRow) =>
  ([1, 2, 3, 4] as const)
    .map((slot) => ({ id: row[`Material${slot}`], num: row[`Count${slot}`] }))
    .filter(({ num }) => num > 0);

/** Requests name the product, not the recipe. */
export default (game: Game) => {
  game.on('hechengfasong', (player, { type, id, num }) => {
    const recipe = recipeFor(id);
    if (type === quote && recipe) {
      player.send(new Msg.hechengmianban({ goldnum: recipe.NeedGold, xh: materialsOf(recipe) }));
      return;
    }
    const refusal = recipe && type === make ? forge(player, recipe, num) : '没有这样的配方';
    if (refusal) {
      player.tip(refusal);
      return;
    }
    player.send(new Msg.hechengRet());
    player.did('compose', num);
  });
};

/** Returns why it is refused, if it is. */
function forge(player: Player, recipe: ComposeRow, num: number): string | undefined {
  // Written as a negated range so that NaN is refused too. Equipment is made one at a time.
  if (!(num >= 1 && num <= (recipe.Type === ComposeType.equip ? 1 : mostAtOnce))) return '数量不对';
  const price = recipe.NeedGold * num;
  if (!canPay(player, Currency.gold, price)) return '金币不足';
  // With a count of 4 in the recipe and 3 to be made, 12 are needed.
  const materials = materialsOf(recipe).map((material) => ({ ...material, num: material.num * num }));
  const chosen = chooseKinds(player, materials);
  if (!chosen) return '材料不足';
  // This can still fail for lack of room, so the gold is taken only afterwards. `canPay` has
  // already made sure that it is there.
  if (!exchange(player, chosen, [{ id: recipe.NewMaterial, num }])) return '背包已满';
  pay(player, Currency.gold, price);
  tellPieces(player);
  return undefined;
}
