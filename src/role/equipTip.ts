/*
 * Tells about one piece of equipment and lets the player put it on, take it off or throw it away.
 * onResume stores what was tapped and finds its row, then fills the card in two stages: names,
 * gains and buttons at once, the basic attributes when the server has answered. The buttons work
 * later from those same stored fields, so act chooses its order by where the piece was tapped and
 * whether a companion was named.
 */
import { GameCommonFunc } from '../common/game';
import { showItem } from '../common/itemCell';
import { ItemBaseType, ViewEquipType } from '../constants/items';
import { none } from '../constants/pets';
import { putOn, wornIn } from '../data/bag/dressing';
import { slotsOf } from '../data/bag/slots';
import { DataPet } from '../data/pets/pet';
import { DataPlayer } from '../data/player/player';
import type { ItemRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { TipsManager } from '../framework/tips';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import { discard } from './discard';

/**
 * A mere kind of equipment, which nobody holds, comes with sItem null. Its row is then found by
 * equipBaseId.
 */
interface Viewed {
  type: ViewEquipType;
  sItem: Msg.itemdb | null;
  equipBaseId: number;
  petOid: string | null;
}

/** What the button does, by where the piece was tapped. Elsewhere there is no button. */
const actions: { readonly [type: number]: string | undefined } = {
  [ViewEquipType.bag]: '装备',
  [ViewEquipType.petEquipBag]: '装备',
  [ViewEquipType.selfBody]: '卸下',
  [ViewEquipType.petBody]: '卸下',
};

/**
 * The second role's slots are numbered this much higher than the main role's.
 */
const secondRole = 8;
const petJob = '99';
const gap = '\u00a0'.repeat(4);

/** A piece of equipment, and the way onto the body or off it. */
export class DialogEquipTips extends BaseDialog<'TIPS.DialogZhuangbeiTIPS1'> {
  private type = ViewEquipType.prepareView;
  private item: Msg.itemdb | null = null;
  /** The companion who wears the piece, or would wear it. */
  private petOid: string | null = null;
  private row?: ItemRow;

  onInit() {
    super.onInit();
    // It stays in the middle, however much it has to tell.
    this.getControl('card').setPivot(0, 0.5, true).y = this.root!.height / 2;
    this.getControlByPath('card.head.close').onClick(this.hide, this);
    this.getControlByPath('card.buttons.act').onClick(this.act, this);
    this.getControlByPath('card.buttons.discard').onClick(this.discard, this);
  }

  onResume({ type, sItem, equipBaseId, petOid }: Viewed) {
    super.onResume();
    this.type = type;
    this.item = sItem;
    this.petOid = petOid;
    // The id of a real piece goes before equipBaseId, which counts only when sItem is null.
    this.row = GameDBCfg.Instance.getItemCfg(sItem?.id ?? equipBaseId);
    // Without a row there is nothing to describe, and the steps below rely on having one.
    if (!this.row) {
      this.hide();
      return;
    }
    this.describe(this.row);
    this.tellGains();
    this.offer(this.row);
    this.askForBase(this.row.ID);
  }

  private describe(row: ItemRow) {
    const head = this.getControl('card').getChild('head');
    showItem(head.getChild('cell'), { id: row.ID });
    const wearer = row.Job === petJob ? '英灵' : GameCommonFunc.getJobName(row.Job ?? '');
    const words = head.getChild('words');
    words.getChild('name').text = row.name;
    words.getChild('name').color = GameCommonFunc.getQualityColorStr(row.Quality);
    words.getChild('need').text = `${wearer}${row.NeedLevel ?? 0}级装备`;
    words.getChild('slot').text = `${GameCommonFunc.getEquipPosName(row.position ?? 0)}　售价:${row.price ?? 0}金币`;
  }

  /** Lists what jewels, washing and a special effect add to this piece. */
  private tellGains() {
    // For a mere kind these defaults leave the lists empty, so the gray lines about missing jewels
    // and washing appear.
    const { bssx = [], xilian = [], tsid = 0 } = this.item ?? {};
    const jewels = bssx.map(({ shuxingid, shuxingnum }) => gain(shuxingid, shuxingnum));
    // A washed attribute with the value 0 is left out, and if none remains the gray line takes its
    // place.
    const wash = xilian.filter(({ sxnum }) => sxnum !== 0).map(({ sxid, sxnum }) => gain(sxid, sxnum));
    const card = this.getControl('card');
    // The basic attributes come later from the server. Until then those of the piece shown before
    // must not stand here.
    card.getChild('base').text = '';
    card.getChild('jewels').text = jewels.join('<br/>') || gray('未镶嵌宝石');
    card.getChild('wash').text = wash.join('<br/>') || gray('未进行洗练');
    const special = tsid ? GameDBCfg.Instance.getSpeacialEffectCfg(tsid)?.detail : undefined;
    // A real piece without an effect says so, while a mere kind leaves the line empty.
    card.getChild('special').text = this.item ? (special ?? '当前装备没有特殊效果') : '';
  }

  private offer({ Type }: ItemRow) {
    const buttons = this.getControl('card').getChild('buttons');
    const action = actions[this.type];
    buttons.visible = !!action;
    buttons.getChild('act').title = action ?? '';
    // The discard button lies in the same group, so it stays for a bag item that is neither hero
    // nor companion equipment.
    buttons.getChild('act').visible = Type === ItemBaseType.equip || Type === ItemBaseType.petEquip;
  }

  /** Only the server knows the basic attributes of a kind of equipment. */
  private askForBase(id: number) {
    this.hear('itemjichushuxinghuoquret', this.tellBase);
    send(new Msg.itemjichushuxinghuoqu({ id }));
  }

  private tellBase({ id, jcsx }: Msg.itemjichushuxinghuoquret) {
    // The player may have opened another piece since asking. Its card must not get the attributes
    // of the former one.
    if (id !== this.row?.ID) return;
    // For a mere kind the argument is undefined, which gives an empty map and thus lines without a
    // strengthened part.
    const strengthened = new Map(this.item?.qhsx.map(({ shuxingid, shuxingnum }) => [shuxingid, shuxingnum]));
    const lines = jcsx
      .filter(({ shuxingnum }) => shuxingnum !== 0)
      .map(({ shuxingid, shuxingnum }) => {
        const more = strengthened.get(shuxingid);
        // With a basic value of 30 and 5 from strengthening, the line ends in +30, a gap and 强化+5
        // with the 5 in green.
        return gain(shuxingid, shuxingnum) + (more ? `${gap}强化+[color=#1bd103]${more}[/color]` : '');
      });
    this.getControl('card').getChild('base').text = lines.join('<br/>');
  }

  /**
   * A named companion goes first, whichever way the piece moves. Otherwise hero equipment is put
   * on from the bag or taken off from elsewhere. What remains is companion equipment with no
   * companion chosen, which only earns a tip.
   */
  private act() {
    if (!this.item) return;
    if (this.petOid) this.dressPet(this.petOid, this.item);
    else if (this.row!.Type === ItemBaseType.equip) {
      if (this.type === ViewEquipType.bag) putOn(this.item, slotFor(this.row!));
      else send(new Msg.zhuangbeiwupin({ weiyiid: this.item.oid, pos: 0 }));
    } else TipsManager.Instance.addTips('请选择要穿戴的英灵');
    this.hide();
  }

  private dressPet(oid: string, item: Msg.itemdb) {
    const pets = model(DataPet);
    const isWorn = this.type === ViewEquipType.petBody;
    // Taking off uses the position that the companion data keeps for it. Putting on asks for one
    // that suits this item.
    const pos = isWorn ? pets.equipOutPos : pets.getCanEquipPos(item);
    // Taking off names no item: none goes out in place of its oid.
    const order = new Msg.yinglingzhuangbei({ oid, pos, itemoid: isWorn ? none : item.oid });
    // The slots may move up, so the pet takes no taps until its record has come.
    ask(order, 'yinglingdangeshuju', pets.view);
  }

  private discard() {
    // This calls the imported function, not the method itself. It only opens a question, so the
    // tip can close at once, before the player has decided.
    if (this.item) discard(this.item, this.row!.name);
    this.hide();
  }
}

/** The free slot of a pair, else the first, on the role whose equipment was shown last. */
function slotFor({ position = 0 }: ItemRow) {
  const { isShowMainRole } = model(DataPlayer);
  // If the pair were slots 3 and 4, the second role would use 11 and 12.
  const slots = slotsOf(position).map((slot) => slot + (isShowMainRole ? 0 : secondRole));
  return slots.find((slot) => !wornIn(slot)) ?? slots[0];
}

function gain(attribute: number, value: number) {
  return `${GameCommonFunc.getAttributeDisplayName(attribute)} +${value}`;
}

function gray(text: string) {
  return `[color=#808080]${text}[/color]`;
}
