import { DataGuild } from '../../data/guild/guild';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { showGuild } from './guildRow';

/** The other guilds, as a member sees them. */
export class DialogOtherGuilds extends BaseDialog<'gonghui.Dialogqita'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('guilds').setVirtual();
  }

  onResume(data?: unknown) {
    super.onResume(data);
    const { sj = [] } = model(DataGuild).hanghuimeiyouhanghuiret ?? {};
    this.getControl('guilds').fill(sj, showGuild);
  }
}
