import { Job, Sex } from '../constants/figures';
import { GameDBCfg } from '../data/tables';
import { FrameAnimation } from '../engine/animation';
import type { Control } from '../ui/control';

export interface DollLooks {
  readonly job: number;
  readonly sex: number;
  readonly clothes: number;
  readonly weapon: number;
}

const canvas = { width: 300, height: 340 };

/** A hero with clothes and weapon, for screens. The figure stands on a marker control. */
export class PaperDoll {
  private readonly clothes = new FrameAnimation();
  private readonly weapon = new FrameAnimation();

  constructor(marker: Control, size = 1) {
    for (const layer of [this.weapon, this.clothes]) {
      layer.scale.set(size);
      layer.position.set((-canvas.width / 2) * size, -canvas.height * size);
      marker.node.addChild(layer);
    }
  }

  /** Can be called again while the last look still loads: the latest call wins. */
  async show({ job, sex, clothes, weapon }: DollLooks) {
    const inFront = job === Job.SheShou && sex === Sex.Female;
    const { parent } = this.clothes;
    parent?.addChild(...(inFront ? [this.clothes, this.weapon] : [this.weapon, this.clothes]));
    await Promise.all([dress(this.clothes, clothes, sex), dress(this.weapon, weapon, sex)]);
    this.weapon.index = this.clothes.index;
  }

  set visible(value: boolean) {
    this.clothes.visible = value;
    this.weapon.visible = value;
  }
}

/** Nothing is shown for 0. An unknown look changes nothing. */
async function dress(layer: FrameAnimation, look: number, sex: number) {
  if (look === 0) layer.clear();
  const row = look ? GameDBCfg.Instance.getFeatureCfg(look) : undefined;
  if (!row) return;
  await layer.load(`res/atlas/sprites/NeiGuan/${sex}/${row.neiguanrespath}.atlas`);
  layer.play('', 0, true);
}
