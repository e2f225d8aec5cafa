import { GameCommonFunc } from '../../common/game';
import { CommonCfg } from '../../constants/config';
import { type GoddessRequest, starsOfKind } from '../../constants/goddesses';
import type { NvShenM } from '../../data/pets/goddesses';
import { GameDBCfg } from '../../data/tables';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Waiting } from '../../net/requests';
import type { Label } from '../../ui/label';
import type { List } from '../../ui/list';

/** A request about a goddess. The server answers with all of them; until then `button` takes no taps. */
export function wish(type: GoddessRequest, wish: { id?: number; num?: number }, button: Waiting) {
  ask(new Msg.nvshengmianban({ type, ...wish }), 'nvshenmianbanret', button);
}

const kindOf = (stars: number) => Math.ceil(stars / starsOfKind);

/** A goddess who isn't awake yet is shown with all her stars. */
export const starsOf = ({ serverData }: NvShenM) => serverData?.xlv ?? CommonCfg.nvShenMaxStar;

export function colour(label: Label, goddess: NvShenM) {
  label.color = CommonCfg.nvShenColor[kindOf(starsOf(goddess))];
}

export function showStars(list: List<'nvshen.StarCell'>, goddess: NvShenM) {
  const stars = starsOf(goddess);
  const lit = stars - Math.floor((stars - 1) / starsOfKind) * starsOfKind;
  list.itemRenderer = (i, cell) => {
    cell.getChild('n0').url = `ui://nvshen/xingxing${i < lit ? kindOf(stars) : 'di'}`;
  };
  list.numItems = starsOfKind;
}

/** Two attributes a line. */
export function attributeText(attributes: readonly { id: number; n: number }[]): string {
  const texts = attributes.map(({ id, n }) => `${GameCommonFunc.getAttributeDisplayName(id)}:${n}  `);
  return texts.map((text, i) => (i % 2 && i < texts.length - 1 ? `${text}\n` : text)).join('');
}

/** 0 stands for no item. */
export const itemRow = (id: number) => (id ? GameDBCfg.Instance.getItemCfg(id) : undefined);

export function showName(label: Label, goddess: NvShenM) {
  const { type, name } = goddess.baseData;
  label.text = `${type}${name} Lv.${goddess.serverData?.lv ?? 1}`;
  colour(label, goddess);
}
