import { GameDBCfg } from '../../data/tables';
import { show } from '../../framework/dialogs';
import type { Component } from '../../ui/component';

const rules = [
  '1．领悟会重新生成士兵的特性种类，并有机率获得比当前特性等级高―级的特性。',
  '2．每次领悟会获得祝福值，祝福值到达上限后﹐下一次领悟必定会领悟到高一级的特性。',
  '3.领悟得到的特性只有替换后才会生效。',
  '4.只有当前配置士兵的特性会起作用。',
  '5.特性最高为10级，每次升级后祝福值会清零',
];

export const showTraitRules = () => void show('DialogConfrimAlert', rules.join('\n'));

/** Returns the trait's row; without one the card stays as it is. */
export function showTrait(card: Component<'budui.TraitCard'>, trait: number) {
  const row = trait ? GameDBCfg.Instance.getTroopsCharacterCfg(trait) : undefined;
  if (!row) return undefined;
  card.getChildByPath('picture.face').url = row.Icon;
  card.getChild('name').text = row.Name;
  card.getChild('level').text = `${row.lv}级`;
  return row;
}
