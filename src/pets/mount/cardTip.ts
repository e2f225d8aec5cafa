import { GameCommonFunc } from '../../common/game';
import { showFace } from '../../common/itemCell';
import { CommonCfg } from '../../constants/config';
import { GameEventType } from '../../constants/events';
import { GameDBCfg } from '../../data/tables';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';

/** The attributes that a card may raise, by their columns. */
const raised = [...CommonCfg.dicAttributeIDToKey].slice(0, 5);

interface Shown {
  readonly sItem: Msg.itemdb | null;
  readonly equipBaseId: number;
}

/** A card from the bag that calls a mount, if the player has none of its kind. */
export class DialogZuoQiTIPS extends BaseDialog<'zuoqi.DialogZuoQiTIPS'> {
  private oid = '';

  onInit() {
    super.onInit();
    this.getControl('n27').onClick(this.use, this);
    for (const name of ['n28', 'n39'] as const) this.getControl(name).onClick(this.close, this);
  }

  onResume(data: Shown) {
    super.onResume(data);
    const { sItem, equipBaseId: itemId } = data;
    this.oid = sItem?.oid ?? '';
    this.hear('clickItemRet', ({ btnState }) => {
      this.getControl('n27').enabled = btnState !== 0;
    });
    ask(new Msg.clickItem({ itemId }), 'clickItemRet', this.getControl('n27'));
    this.showCard(itemId);
  }

  private showCard(id: number) {
    const row = GameDBCfg.Instance.getItemCfg(id);
    if (!row) return;
    showFace(this.getControl('n41'), this.getControl('iconpinzhi'), id);
    this.getControl('n8').text = row.name;
    this.getControl('n35').text = `+${row.Pram2}%`;
    this.getControl('n38').text = row.Discribe;
    this.getControl('n44').fill(raised, (line, [attribute, column]) => {
      line.getChild('n0').text = `${GameCommonFunc.getAttributeDisplayName(attribute)}:`;
      line.getChild('n1').text = ` ${row[column] ?? 0}`;
    });
  }

  /** The mount's screen then shows who has come. */
  private use() {
    if (this.oid) send(new Msg.shiyongwuping({ oid: this.oid, num: 1 }));
    void show('DialogMount');
    raise(GameEventType.useMountCard);
    this.close();
  }
}
