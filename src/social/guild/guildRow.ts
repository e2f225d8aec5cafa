import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

type GuildRow = Component<'gonghui.JoinRow'> | Component<'gonghui.OtherRow'>;

/** Fills the controls that both lists of guilds share. */
export function showGuild(row: GuildRow, { name, lv, huizhang, playnum, maxplaynum }: Msg.hanghuijichudb): void {
  const cell = row as Component<'gonghui.OtherRow'>;
  cell.getChild('name').text = name;
  cell.getChild('level').text = lv;
  cell.getChild('leader').text = huizhang;
  cell.getChild('members').text = `${playnum}/${maxplaynum}`;
}
