import { GameDBCfg } from '../../data/tables';
import { FrameAnimation } from '../../engine/animation';
import type { AnyComponent } from '../../ui/component';
import type { Control } from '../../ui/control';

/** Where the pet is inserted into the panel: in front of the meadow, behind the texts. */
const depth = 10;

/** The animation of the chosen pet, at a tab's marker. Each look is loaded once. */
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
