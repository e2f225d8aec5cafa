import { BaseDialog } from '../../framework/dialog';

/** The picture of each site, by the site's row in the showcase table. */
const pictures = { 2: 'n8', 3: 'n7', 4: 'n6', 5: 'n9', 6: 'n3', 7: 'n10', 8: 'n4', 9: 'n5' } as const;

/** Covers the screen while the player digs, and takes all taps. */
export class Dialogwa extends BaseDialog<'Kaogu.Dialogwa'> {
  onInit() {
    super.onInit();
    for (const name of Object.values(pictures)) this.getControl(name).visible = false;
  }

  onResume(index: number) {
    super.onResume(index);
    const name = pictures[index as keyof typeof pictures];
    if (name) this.getControl(name).visible = true;
  }
}
