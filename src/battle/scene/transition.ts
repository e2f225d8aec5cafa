import { BaseDialog } from '../../framework/dialog';

/** Parts over the field when the loading screen goes. */
export class DialogFightTransition extends BaseDialog<'Zhandou.guodu'> {
  onInit() {
    super.onInit();
    this.root!.getTransition('zhankai').play({ onEnd: () => this.close() });
  }
}
