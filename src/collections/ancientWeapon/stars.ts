import { ArmsPanel } from '../../constants/ancientWeapons';
import type { Msg } from '../../net/messages';
import { SideDialog, side } from './side';

/** In the order in which the server lists them. */
const stars = [
  { button: 'n31', name: '天枢' },
  { button: 'n30', name: '天璇' },
  { button: 'n29', name: '天玑' },
  { button: 'n28', name: '天权' },
] as const;

/** The controls of a star's button. */
const inStar = { level: 'n4', lock: 'n6' } as const;

/** The stars that watch over an ancient weapon. */
export class DialogStarProtect extends SideDialog<'Gudaibingzhuang.Dialogqunxingbihu'> {
  private sky?: Msg.starts_ret;

  constructor() {
    super(ArmsPanel.stars, 'starts_ret');
  }

  onInit() {
    super.onInit();
    this.getControl('n2').onClick(this.close, this);
    this.getControl(side.raise).onClick(this.raise, this);
    for (const [i, { button }] of stars.entries()) this.getControl(button).onClick(() => this.choose(i), this);
  }

  onResume() {
    this.hear('starts_ret', this.onStars);
    super.onResume();
  }

  private onStars(sky: Msg.starts_ret) {
    this.sky = sky;
    for (const [i, { button: name }] of stars.entries()) {
      const star = sky.dataTab[i];
      const button = this.getControl(name);
      button.visible = !!star;
      if (!star) continue;
      const isAwake = star.state === 1;
      button.getChild(inStar.lock).visible = !isAwake;
      button.getChild(inStar.level).text = isAwake ? `${star.lv}级` : '';
      button.enabled = isAwake;
    }
    this.choose(this.chosen);
  }

  private choose(index: number) {
    this.chosen = index;
    const star = this.sky?.dataTab[index];
    if (!this.sky || !star) return;
    const { button, name } = stars[index];
    const { csmid: id, num: held } = this.sky;
    this.getControl(button).selected = true;
    this.getControl(side.title).text = `${name} ${star.lv}级`;
    this.showMaterial(this.getControl(side.materialCount), this.getControl(side.material), {
      id,
      held,
      needed: star.csm,
    });
    this.showAttributes(this.getControl('n32'), star.atr);
  }
}
