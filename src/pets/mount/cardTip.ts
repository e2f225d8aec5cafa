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

/** The screen's controls. */
const part = { icon: 'n41', name: 'n8', speed: 'n35', description: 'n38', gains: 'n44', use: 'n27' } as const;

/** The attributes that a card may raise, with their columns. */
const raised = [...CommonCfg.dicAttributeIDToKey].slice(0, 5);

interface Shown {
  readonly sItem: Msg.itemdb | null;
  readonly equipBaseId: number;
}

/** A card from the bag that brings a mount, if the player doesn't have it yet. */
export class DialogZuoQiTIPS extends BaseDialog<'zuoqi.DialogZuoQiTIPS'> {
  private oid = '';

  onInit() {
    super.onInit();
    this.getControl(part.use).onClick(this.use, this);
    for (const name of ['n28', 'n39'] as const) this.getControl(name).onClick(this.close, this);
  }

  onResume(data: Shown) {
    super.onResume(data);
    const { sItem, equipBaseId: itemId } = data;
    this.oid = sItem?.oid ?? '';
    this.hear('clickItemRet', ({ btnState }) => {
      this.getControl(part.use).enabled = btnState !== 0;
    });
    ask(new Msg.clickItem({ itemId }), 'clickItemRet', this.getControl(part.use));
    this.showCard(itemId);
  }

  private showCard(id: number) {
    const row = GameDBCfg.Instance.getItemCfg(id);
    if (!row) return;
    showFace(this.getControl(part.icon), this.getControl('iconpinzhi'), id);
    this.getControl(part.name).text = row.name;
    this.getControl(part.speed).text = `+${row.Pram2}%`;
    this.getControl(part.description).text = row.Discribe;
    this.getControl(part.gains).fill(raised, (line, [attribute, column]) => {
      line.getChild('n0').text = `${GameCommonFunc.getAttributeDisplayName(attribute)}:`;
      line.getChild('n1').text = ` ${row[column] ?? 0}`;
    });
  }

  /** Opens the mount's screen, too, which then shows the new mount. */
  private use() {
    if (this.oid) send(new Msg.shiyongwuping({ oid: this.oid, num: 1 }));
    void show('DialogMount');
    raise(GameEventType.useMountCard);
    this.close();
  }
}
