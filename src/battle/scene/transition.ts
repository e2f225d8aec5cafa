import { Wind } from '../../framework/clouds';
import { BaseDialog } from '../../framework/dialog';

/** Clouds that part over the field when the loading screen closes. */
export class DialogFightTransition extends BaseDialog<'Zhandou.guodu'> {
  onInit() {
    super.onInit();
    new Wind([this.getControl('n0'), this.getControl('n1')]).blow();
    this.root!.getTransition('zhankai').play({ onEnd: () => this.close() });
  }
}
