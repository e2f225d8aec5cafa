import { GuildLogic } from '../../common/guild';
import { iconOf } from '../../common/itemCell';
import { GuildBossRequest } from '../../constants/guild';
import { DataGuild } from '../../data/guild/guild';
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { notRanked } from './boss';

const medals = 3;
type Row = Component<'gonghui.PlayerRow'> | Component<'gonghui.GuildRankRow'>;

/** The damage done to the guild boss: by the guild's members, and by all guilds. */
export class DialogBOSSPaihangbang extends BaseDialog<'gonghui.DialogBOSSPaihangbang'> {
  private readonly guild = model(DataGuild);

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.hide, this);
    this.getControl('playersTab').onChange(this.turn, this);
    this.getControl('guildsTab').onChange(this.turn, this);
    for (const rows of ['players.rows', 'guilds.rows'] as const) this.getControlByPath(rows).setVirtual();
    const own = this.getControl('guilds').getChild('own');
    showPlace(own, '', '', '');
    own.getChild('reward').visible = false;
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataGuild.Event_DataGuild_RefreshGuildBossGuildRank, this.showGuilds, this.guild.event);
    this.showPlayers();
  }

  /** Shows the other tab. The guilds' ranking is requested each time it opens. */
  private turn() {
    const showsGuilds = this.getControl('guildsTab').selected;
    if (showsGuilds === this.getControl('guilds').visible) return;
    this.getControl('guilds').visible = showsGuilds;
    this.getControl('players').visible = !showsGuilds;
    if (showsGuilds) GuildLogic.Instance.openGuildBoss(GuildBossRequest.guilds);
  }

  private showPlayers() {
    const tab = this.getControl('players');
    const { phb = [] } = this.guild.hanghuibossmianban ?? {};
    tab.getChild('rows').fill(phb, (cell, { mingci, name, shanghai }) => {
      showPlace(cell, mingci, name, shanghai);
    });
    tab.getChild('none').visible = phb.length === 0;
    const { roleName } = model(DataPlayer);
    const own = phb.find(({ name }) => name === roleName);
    showPlace(tab.getChild('own'), own?.mingci ?? notRanked, roleName, own?.shanghai ?? 0);
  }

  private showGuilds() {
    const tab = this.getControl('guilds');
    const { sj = [] } = this.guild.hanghuibosssuoyouhanghuipaihang ?? {};
    tab.getChild('rows').fill(sj, showGuild);
    const { name = '' } = this.guild.hanghuimianbandakairet ?? {};
    showGuild(tab.getChild('own'), sj.find((guild) => guild.name === name) ?? { name });
  }
}

function showPlace(row: Row, place: number | string, name: string, damage: number | string) {
  const cell = row as Component<'gonghui.PlayerRow'>;
  const hasMedal = typeof place === 'number' && place <= medals;
  cell.getChild('medal').url = hasMedal ? `ui://Common/medal_${place}` : '';
  cell.getChild('place').text = hasMedal ? '' : place;
  cell.getChild('name').text = name;
  cell.getChild('damage').text = damage;
}

function showGuild(
  cell: Component<'gonghui.GuildRankRow'>,
  { paihang, name = '', shanghai = 0, jl = [] }: Partial<Msg.hanghuibosssuoyouhanghuidb>,
) {
  showPlace(cell, paihang ?? notRanked, name, shanghai);
  const [prize] = jl;
  const reward = cell.getChild('reward');
  reward.visible = !!iconOf(prize?.id);
  reward.getChild('icon').url = iconOf(prize?.id);
  reward.getChild('count').text = prize?.n ?? '';
}
