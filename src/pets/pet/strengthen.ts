import { showProgress } from '../../common/progress';
import { GameEventType } from '../../constants/events';
import { DataBag } from '../../data/bag/bag';
import { DataPet } from '../../data/pets/pet';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { PetLook } from './look';
import { Spending } from './spending';

/** The panel's controls. */
const part = {
  name: 'n1',
  figure: 'n53',
  powerIcon: 'n25',
  power: 'n24',
  item: 'n26',
  held: 'n27',
  count: 'n30',
  strengthen: 'n31',
} as const;

/** Of each aptitude: `mark` and `more` aren't in use. */
const rows = [
  { name: 'n34', mark: 'n35', bar: 'n33', more: 'n36' },
  { name: 'n38', mark: 'n39', bar: 'n37', more: 'n40' },
  { name: 'n46', mark: 'n47', bar: 'n45', more: 'n48' },
  { name: 'n50', mark: 'n51', bar: 'n49', more: 'n52' },
] as const;

/** Raises a pet's aptitudes, as far as its stars allow. */
export class PanelPetStrength extends BasePanel<'yingling.Panlqianghua'> {
  private readonly data = model(DataPet);
  private readonly bag = model(DataBag);
  private look!: PetLook;
  private spending!: Spending;

  onInit() {
    this.look = new PetLook(this.root, this.getControl(part.figure));
    this.spending = new Spending(this.getControl(part.count), (itemid, itemnum) => {
      const order = new Msg.yinglingqianghua({ oid: this.data.currentSelectPetOId, itemid, itemnum });
      ask(order, 'yinglingdangeshuju', this.getControl(part.strengthen));
    });
    this.getControl(part.strengthen).onClick(() => this.spending.spend(), this);
    for (const { mark, bar, more } of rows) {
      this.getControl(mark).visible = false;
      this.getControl(more).visible = false;
      this.getControl(bar).setRange(0, 0, 0);
    }
  }

  onResume() {
    this.enable(false);
    this.on(GameEventType.refreshSinglePetData, this.draw);
    this.on(DataBag.refreshBag, this.refreshConsume, this.bag.event);
    this.data.getCurrentShowPetData();
  }

  private enable(hasPet: boolean) {
    this.getControl(part.powerIcon).visible = hasPet;
    this.getControl(part.count).touchable = hasPet;
  }

  private draw(pet: Msg.yinglingdangeshuju) {
    this.enable(true);
    this.getControl(part.name).text = GameDBCfg.Instance.getPetCfg(pet.id)?.Name ?? '';
    this.getControl(part.power).text = pet.zhanli;
    for (const [i, { id, num, maxnum }] of pet.zizhishuju.slice(0, rows.length).entries()) {
      const { name, bar } = rows[i];
      this.getControl(name).text = this.data.getPetAttributeDisPlay(id);
      showProgress(this.getControl(bar), num, maxnum);
    }
    this.spending.item = pet.qianghuaitemid;
    this.refreshConsume();
    this.look.show(pet.id);
  }

  private refreshConsume() {
    const { item } = this.spending;
    const row = item ? GameDBCfg.Instance.getItemCfg(item) : undefined;
    this.getControl(part.item).text = row ? `当前剩余${row.name}` : '';
    this.getControl(part.held).text = row ? this.bag.getItemNumByBaseId(item) : '';
  }
}
