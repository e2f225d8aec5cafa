import { GameDBCfg } from '../../data/tables';
import { FrameAnimation } from '../../engine/animation';
import type { AnyComponent } from '../../ui/component';
import type { Control } from '../../ui/control';

/** Above the ground on which it stands, below what lies over it. */
const depth = 10;

/** The chosen pet, moving, at the place that a tab has for it. Each look is fetched once. */
export class PetLook {
  private readonly figures = new Map<number, FrameAnimation>();

  constructor(
    private readonly panel: AnyComponent,
    private readonly marker: Control,
  ) {}

  show(petId: number) {
    const pet = GameDBCfg.Instance.getPetCfg(petId);
    const feature = pet && GameDBCfg.Instance.getFeatureCfg(pet.FeatureID);
    if (!feature) return;
    const shown = this.figures.get(feature.ID) ?? this.create(feature.neiguanrespath);
    this.figures.set(feature.ID, shown);
    for (const figure of this.figures.values()) figure.visible = figure === shown;
  }

  private create(atlas: string) {
    const figure = new FrameAnimation();
    figure.position.set(this.marker.x, this.marker.y);
    this.panel.addChildAt(figure, depth);
    void figure.load(atlas).then(() => figure.play('', 0, true));
    return figure;
  }
}
