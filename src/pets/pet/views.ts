import { showItem } from '../../common/itemCell';
import { ItemTipsManager } from '../../common/itemTips';
import { showProgress } from '../../common/progress';
import { AttributeType, ItemBaseType, ViewEquipType } from '../../constants/items';
import { none } from '../../constants/pets';
import { DataBag } from '../../data/bag/bag';
import { DataPet } from '../../data/pets/pet';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { Hearing } from '../../framework/hearing';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { createComponent } from '../../ui/packages';
import { skillIcon } from './skillButton';

/** A view beside the pet: its growth, its attributes, or the gear in the bag. */
export abstract class View<K extends string> extends Hearing {
  constructor(readonly root: Component<K>) {
    super();
  }

  show(isShown: boolean): void {
    this.root.visible = isShown;
    this.stopHearing();
  }

  draw(_pet: Msg.yinglingdangeshuju): void {}
}

// biome-ignore lint/suspicious/noExplicitAny: of whatever component
export type AnyView = View<any>;

/** Of each aptitude. */
const bars = { 1: 'n0', 2: 'n2', 3: 'n4', 4: 'n6' } as const;
/** Of each basic attribute. */
const basics = { 1: 'n19', 2: 'n20', 3: 'n21', 4: 'n22' } as const;
const followSkills = ['n24', 'n25', 'n26'] as const;

class GrowQuality extends View<'yingling.CzzChengzhang'> {
  draw({ id, changzhangzhi, zizhishuju, sx }: Msg.yinglingdangeshuju) {
    const { root } = this;
    root.getChild('n9').text = changzhangzhi;
    for (const { id: aptitude, num, maxnum } of zizhishuju) {
      const bar = root.getChild(bars[aptitude as 1]);
      if (bar) showProgress(bar, num, maxnum);
    }
    for (const { sxid, sxn } of sx) {
      const value = root.getChild(basics[sxid as 1]);
      if (value) value.text = sxn;
    }
    const skills = GameDBCfg.Instance.getPetCfg(id)?.FollowSkills.split(',') ?? [];
    for (const [i, name] of followSkills.entries()) {
      const icon = root.getChild(name);
      icon.url = skills[i] && skillIcon(skills[i]);
      icon.onlyClick(() => tellFollowSkill(Number(skills[i])), this);
    }
  }
}

function tellFollowSkill(id: number) {
  const cfg = id ? GameDBCfg.Instance.getSkillCfg(id) : undefined;
  if (cfg) void show('DialogPetSkillTip', { isLearned: true, cfg, oid: none, isFollowSkill: true });
}

const { physicalAttack, physicalDefense, magicAttack, magicDefense, hp } = AttributeType;
const fighting = {
  [physicalAttack]: 'n45',
  [physicalDefense]: 'n46',
  [magicAttack]: 'n47',
  [magicDefense]: 'n48',
  [hp]: 'n51',
} as const;
const resistances = ['n52', 'n53', 'n54', 'n20', 'n21', 'n22'] as const;

class AttributeDetail extends View<'yingling.Cxiangxishuxing'> {
  draw({ sx }: Msg.yinglingdangeshuju) {
    const values = new Map(sx.map(({ sxid, sxn }) => [sxid, sxn]));
    for (const [id, name] of Object.entries(fighting)) this.root.getChild(name).text = values.get(Number(id)) ?? 0;
    for (const name of resistances) this.root.getChild(name).text = 0;
  }
}

const cells = 24;

/** The bag's pieces for pets; a tap offers one to the pet that is shown. */
class PetEquip extends View<'yingling.Cyinglingzhuangbei'> {
  private readonly bag = model(DataBag);

  show(isShown: boolean) {
    super.show(isShown);
    if (!isShown) return;
    this.on(DataBag.refreshBag, this.refresh, this.bag.event);
    this.refresh();
  }

  private refresh() {
    const pieces = this.bag.getBagItemsByType(ItemBaseType.petEquip);
    const list = this.root.getChild('n58');
    list.itemRenderer = (index, cell) => {
      const piece = pieces[index];
      showItem(cell, piece);
      cell.onlyClick(() => {
        const { currentSelectPetOId } = model(DataPet);
        ItemTipsManager.Instance.showPetEquipTipsByOid(piece ?? null, currentSelectPetOId, ViewEquipType.petEquipBag);
      }, this);
    };
    list.numItems = cells;
  }
}

/** By the components' names, in the order of their buttons. */
const views = {
  CzzChengzhang: () => new GrowQuality(createComponent('yingling', 'CzzChengzhang')),
  Cxiangxishuxing: () => new AttributeDetail(createComponent('yingling', 'Cxiangxishuxing')),
  Cyinglingzhuangbei: () => new PetEquip(createComponent('yingling', 'Cyinglingzhuangbei')),
};

export function createView(index: number): AnyView {
  const [name, make] = Object.entries(views)[index];
  const view: AnyView = make();
  view.root.name = name;
  return view;
}
