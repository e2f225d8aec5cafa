import { GameCommonFunc } from '../../common/game';
import { showFace } from '../../common/itemCell';
import { ArmsPanel, ArmsRequest } from '../../constants/ancientWeapons';
import { GameDBCfg } from '../../data/tables';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr } from '../../framework/dialogs';
import type { MessageName } from '../../net/dispatch';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import type { AnyComponent } from '../../ui/component';
import type { Label } from '../../ui/label';
import type { List } from '../../ui/list';

interface Material {
  readonly id: number;
  readonly held: number;
  readonly needed: number;
}

type Screen = 'Gudaibingzhuang.Dialogbujian' | 'Gudaibingzhuang.Dialogqunxingbihu';

/** The controls that all these screens have. */
export const side = { title: 'n21', material: 'n23', materialCount: 'n13', raise: 'n11' } as const;

/** A screen that opens above the ancient weapon's and lists things that belong to it. The chosen one can be raised. */
export abstract class SideDialog<K extends Screen> extends BaseDialog<K> {
  /** The index of the chosen thing. Answers of the server leave it as it is. */
  protected chosen = 0;

  protected constructor(
    private readonly panel: ArmsPanel,
    private readonly answer: MessageName,
  ) {
    super();
  }

  onResume() {
    super.onResume();
    ask(new Msg.arms_func({ type: ArmsRequest.look, panel: this.panel }), this.answer, this.raiseButton);
  }

  /** Asks for news of the weapon, whose screen lies below and shows them. */
  private tellWeapon() {
    send(new Msg.arms_func({ type: ArmsRequest.look, panel: ArmsPanel.weapon }), 'arms_ret');
  }

  private get raiseButton() {
    return (this.root as AnyComponent).getChild(side.raise);
  }

  protected raise() {
    const wish = new Msg.arms_func({ type: ArmsRequest.raise, panel: this.panel, order: this.chosen + 1 });
    ask(wish, this.answer, this.raiseButton);
    this.tellWeapon();
  }

  close() {
    this.tellWeapon();
    DialogMgr.Instance.destroyDialog(this.dlgName, false);
  }

  protected showMaterial(
    label: Label,
    button: Button<'Gudaibingzhuang.ButtonMaterial'>,
    { id, held, needed }: Material,
  ) {
    const row = GameDBCfg.Instance.getItemCfg(id);
    if (!row) return;
    label.text = `${row.name} :${held}${needed ? `/${needed}` : ''}`;
    showFace(button.getChild('icon'), button.getChild('iconpinzhi'), id);
    button.visible = true;
  }

  protected showAttributes(list: List<'Gudaibingzhuang.AttributeRow'>, attributes: readonly Msg.shxuingDB[]) {
    list.fill(attributes, (row, attribute) => {
      row.getChild('n0').text = `${GameCommonFunc.getAttributeDisplayName(attribute.shuxingid)}：`;
      row.getChild('n1').text = attribute.shuxingnum;
    });
  }
}
