import { DataSkyAdventure } from '../../data/modes/sky';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';

/** The die's faces, from one to six. */
const faces = ['n10', 'n11', 'n12', 'n14', 'n13', 'n15'] as const;

/** The player chooses the number that a magic die will show. */
export class PanelMagicRandom extends BasePanel<'Tianjietanxian.Dialogmolishaizi'> {
  onInit() {
    super.onInit();
    this.root.fullScreen();
    this.getControl('n10').selected = true;
    this.getControl('n6').onClick(this.hide, this);
    this.getControl('n8').onClick(this.confirm, this);
  }

  private confirm() {
    const chosen = faces.findIndex((face) => this.getControl(face).selected);
    this.hide();
    model(DataSkyAdventure).event.dispatch(DataSkyAdventure.useMagicRandom, chosen + 1);
  }
}
