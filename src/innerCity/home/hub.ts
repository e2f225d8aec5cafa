/*
 * Shows the yard and leads from it to the farm, the ranch, the cat house, the store of the fire
 * and back. Each time the yard resumes it asks the server which features are open; the answer
 * enables or disables the doors and leaves the ranch's state behind for the farm. The fire is
 * reached through a small dialog in between, which takes the yard down on the way.
 */
import { HomeFeature } from '../../constants/home';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr, show } from '../../framework/dialogs';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

/**
 * Keyed by the ids the server uses in `homeTab`, so an entry with an id that has no door here is
 * passed over in `onHomeRet`.
 */
const doors = {
  [HomeFeature.farm]: 'n6',
  [HomeFeature.ranch]: 'n5',
  [HomeFeature.fire]: 'n7',
  [HomeFeature.catHouse]: 'n4',
} as const;

/** The yard, with a door for each thing to do at home. */
export class DialogHome extends BaseDialog<'jiayuan.Dialogjiayou'> {
  /** The farm has a way to the ranch only when that is open. */
  private ranchOpenState = 0;

  onInit() {
    super.onInit();
    this.getControl(doors[HomeFeature.farm]).onClick(async () => {
      // The yard hides only once the next screen has been shown, so there is no gap between the
      // two.
      await show('DialogFarm', this.ranchOpenState);
      this.hide();
    }, this);
    this.getControl(doors[HomeFeature.ranch]).onClick(() => this.goTo('DialogRanch'), this);
    this.getControl(doors[HomeFeature.catHouse]).onClick(() => this.goTo('DialogCatHome'), this);
    this.getControl(doors[HomeFeature.fire]).onClick(() => show('DialogEnterHomeFire'), this);
    this.getControl('n9').onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('openHomeRet', this.onHomeRet);
    send(new Msg.openHome());
  }

  private onHomeRet({ homeTab }: Msg.openHomeRet) {
    for (const { ID, openFlag } of homeTab) {
      const name = doors[ID as HomeFeature];
      if (name) this.getControl(name).enabled = openFlag !== 0;
      if (ID === HomeFeature.ranch) this.ranchOpenState = openFlag;
    }
  }

  private async goTo(screen: 'DialogRanch' | 'DialogCatHome') {
    await show(screen);
    this.hide();
  }
}

/** The way to the fire. */
export class DialogEnterHomeFire extends BaseDialog<'Zhusuo.DialogJRzhusuo'> {
  onInit() {
    super.onInit();
    this.getControl('n7').onClick(this.enter, this);
    this.getControl('n14').onClick(this.close, this);
  }

  /**
   * The yard is destroyed, not hidden as on the way to the other screens, so coming back has to
   * show it anew.
   */
  private enter() {
    this.close();
    DialogMgr.Instance.destroyDialog('DialogHome');
    show('DialogHomeFire');
  }
}
