/*
 * Shows the scroll count of eight dig sites and leads to the site that is tapped. A site's
 * position in `sites` selects its scroll item, counted up from `ItemId.powerScroll`, both for the
 * display and for the site that is opened. Reordering the table would therefore pair sites with
 * the wrong scrolls. Counts are read from the bag at each resume and once more at the tap.
 */
import { ItemId } from '../../constants/items';
import { DataBag } from '../../data/bag/bag';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { type DigSite, scrollsADig, siteOffset } from './requests';

/** The dig sites in the order of their scrolls; `index` is the row in the showcase table. */
const sites = [
  { name: 'n12', index: 5, label: '力量挖掘场' },
  { name: 'n13', index: 6, label: '智力挖掘场' },
  { name: 'n14', index: 7, label: '体质挖掘场' },
  { name: 'n11', index: 8, label: '护甲挖掘场' },
  { name: 'n10', index: 9, label: '暴击挖掘场' },
  { name: 'n17', index: 4 },
  { name: 'n16', index: 3 },
  { name: 'n15', index: 2 },
] as const;

/** The controls of a site's button. */
const inSite = { name: 'n11', scrolls: 'n4', progress: 'n10', readyMark: 'n0' } as const;

/** The eight dig sites, and how many scrolls the player holds for each. */
export class DialogKaogu extends BaseDialog<'Kaogu.DialogKaogu'> {
  private readonly bag = model(DataBag);

  onInit() {
    super.onInit();
    sites.forEach((site, i) => {
      const button = this.getControl(site.name);
      // The last three sites have no `label`, so their buttons keep the text they already have.
      if ('label' in site) button.getChild(inSite.name).text = site.label;
      // For example, 'n11' is at position 3, so it opens with `powerScroll + 3` and showcase row
      // 8.
      button.onClick(() => this.openSite(ItemId.powerScroll + i, site.index), this);
    });
    this.getControl('n19').onClick(this.openHall, this);
    this.getControl('n2').onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    sites.forEach(({ name }, i) => {
      const count = this.bag.getItemNumByBaseId(ItemId.powerScroll + i);
      const site = this.getControl(name);
      site.getChild(inSite.scrolls).text = `${count}/${scrollsADig}`;
      // A percentage with a cap: half the scrolls of a dig give 50, twice as many still give 100.
      site.getChild(inSite.progress).value = Math.min(100, (100 * count) / scrollsADig);
      site.title = count >= scrollsADig ? '可挖掘' : '';
      site.getChild(inSite.readyMark).visible = count >= scrollsADig;
    });
  }

  private openSite(scroll: number, index: number) {
    // `iditem` carries the number of scrolls held, not an item's id; `id` is the scroll's id moved
    // by `siteOffset`.
    const site: DigSite = { iditem: this.bag.getItemNumByBaseId(scroll), id: scroll + siteOffset, index };
    show('DialogBaoxiangTips', site);
  }

  private openHall() {
    show('DialogZhanShi');
    this.close();
  }
}
