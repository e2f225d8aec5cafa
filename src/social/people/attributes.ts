import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';

/** The labels, in the order of the attributes' numbers. */
// biome-ignore format: a label a line says no more
const labels = [
  'n37', 'n38', 'n39', 'n40', 'n51', 'n52', 'n53', 'n41', 'n42', 'n43', 'n44', 'n45', 'n46', 'n47', 'n48', 'n49', 'n50',
] as const;

/** The attributes of another player. */
export class DialogNetPlayerAttribute extends BaseDialog<'chakan.Dialogshuxing'> {
  onInit() {
    super.onInit();
    this.getControl('n54').onClick(this.close, this);
  }

  onResume(attributes: readonly Msg.shxuingDB[]) {
    super.onResume();
    for (const [i, name] of labels.entries()) {
      const value = attributes.find(({ shuxingid }) => shuxingid === i + 1)?.shuxingnum ?? 0;
      this.getControl(name).text = Math.floor(value);
    }
  }
}
